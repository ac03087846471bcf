#pragma once

#include "kit/InputHold.h"
#include "kit/UIViewController.h"

#include <map>

/// Shows controllers as sheets that slide up from the bottom, each over a dim layer of its own.
///
///     calloutViewController()->slideUp(make<GiftViewController>());
///     calloutViewController()->slideOff(this, page, [page] { page->refresh(); });
///
/// A sheet is destroyed once it has slid off. Controllers can also be added as plain children, without sliding.
class UICalloutViewController : public UIViewController {
public:
    explicit UICalloutViewController(UIView* rootView = nullptr) : rootView(rootView) {}

    /// The screen behind, which a sheet may want to hide.
    void setRootView(UIView* view) { rootView = view; }

    virtual void slideUp(Ref<UIViewController> controller, bool hideRootView = false, double dimmingOpacity = 0.5,
                         std::uint32_t dimmColor = 0);

    /// Slides a sheet off, destroys it and then calls the function. Nothing happens for a controller that is no sheet.
    virtual void slideOff(UIViewController* controller, Callback<> onComplete = {});
    template <class F>
    void slideOff(UIViewController* controller, Object* owner, F onComplete)
    {
        slideOff(controller, Callback<>(owner, std::move(onComplete)));
    }
    void slideOffAll();

    /// True from the start of its way up to the end of its way off.
    bool isSheet(const UIViewController* controller) const { return _sheets.contains(controller); }

    using UIViewController::calloutViewController;
    UICalloutViewController* calloutViewController() override { return this; }
    void removeChildViewController(UIViewController* child) override;

protected:
    void loadView() override;

    /// Fades the dim layer in as a sheet slides up.
    virtual void showDimLayer(UIColor& dim, double opacity);

    /// Whether the root view shows once this sheet has gone.
    bool checkRootviewVisible(const UIViewController* currentViewController) const;

    Weak<UIView> rootView;

private:
    struct Sheet {
        Ref<UIView> dimLayer;
        bool hidesRoot = false;
        std::optional<InputHold> hold; ///< while it slides
        Callback<bool> arrived;        ///< at the end of its present way
        bool leaves = false;
    };

    std::map<const UIViewController*, Sheet> _sheets;
};
