#pragma once

#include "kit/UIScrollView.h"
#include "menu/pages/SettingPageViewController.h"

/// A page that has its title bar whenever it is on screen, however it came there.
///
///     class GuildPageViewController final : public TitledPageViewController {
///         void loadView() override { showBelowTitle(_guild); }
///         std::string title() const override { return WordDataManager::WordCode.guild; }
///         const Ref<GuildPageView> _guild = make<GuildPageView>();
///     };
class TitledPageViewController : public SettingPageViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void viewDidAppear(bool animated) override;

protected:
    virtual std::string title() const = 0;

    /// Pages that the bottom menu or the world map opens lead back to the map, most others to the page below.
    virtual bool isBackToWorld() const { return false; }
    virtual void back();

    /// What a button does that leads to another page.
    template <class Page>
    auto opens()
    {
        return [this] { navigationController()->pushViewControllerAnimated(make<Page>()); };
    }

    /// Puts another page in the place of this one, without a movement, and ends this one.
    void replaceWith(Ref<UIViewController> page);

    /// Makes another page the only one. This one ends with the way there.
    void goTo(Ref<UIViewController> page);

private:
    void showTitle();

    bool _hasTitle = false;
};
