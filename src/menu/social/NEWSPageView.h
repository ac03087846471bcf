#pragma once

#include "kit/UIScrollView.h"
#include "menu/social/CPromotion.h"
#include "presentation/ButtonLabel.h"
#include "presentation/ImageLoaders.h"
#include "presentation/MenuItemView.h"
#include "presentation/TouchComposerWithSound.h"

/// The news as a stack of pictures. The player swipes the top one up or down, and it goes to the back.
class NEWSPageView final : public UIScrollView {
public:
    UIScrollView* initWithFrame(CGRect frame) override;
    void destroy() override;

    /// Shows the promotions of the server's reply.
    void setPromotion(const XmlNode& data);

    Signal<> SIGNAL_CLICK_DUEL, SIGNAL_CLICK_SHOP, SIGNAL_CLICK_QUEST_EVENT, SIGNAL_CLICK_NOTICE;
    Signal<const CPromotion&> SIGNAL_CLICK_INFO;

private:
    Ref<ButtonLabel> addButton(const std::string& text);
    void addTexts();
    void take(CPromotion& promotion, const Bitmap& picture);
    void buildStack();
    void ChangeDetail(int index);
    void openSection();

    void touchCard(const Touch& touch);
    void drag(Point way);
    void release();
    void leave(double way);
    void GoNextEvent();
    void settle(CPromotion& promotion, int place);

    CPromotion& top() { return promotionLists[currentPromotion]; }
    int count() const { return static_cast<int>(promotionLists.size()); }

    std::vector<CPromotion> promotionLists;
    int currentPromotion = 0; ///< the one on top
    const Ref<ImageLoaders> _pictures = make<ImageLoaders>();

    Ref<Container> _panel, _texts, _stack;
    Ref<TextField> _date, _detail;
    Ref<ButtonLabel> _sectionButton, _detailButton;
    Ref<MenuItemView> _notice;

    std::optional<Point> _finger; ///< where the present drag began
};
