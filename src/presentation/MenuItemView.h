#pragma once

#include "display/Container.h"
#include "display/Image.h"
#include "kit/UITouchResponder.h"

/// A row of a menu: a long bar, an icon on a flag at its left, and a label.
///
///     auto row = make<MenuItemView>();
///     row->initAsTextLabelMenuItem(words.friends, Bigasset::icon_friend);
///     row->touchResponder->addEventListener(UITouchEvent::TOUCH_TAB, this, [this] { openFriends(); });
class MenuItemView : public Container {
public:
    enum Background { BG_LIST_TYPE_A, BG_LIST_TYPE_B };

    /// Rows without an icon always show the bar A.
    MenuItemView* initAsTextLabelMenuItem(const std::string& label, Ref<Texture> iconTexture = {},
                                          Background BgColor = BG_LIST_TYPE_A);

    const Ref<UITouchResponder> touchResponder = make<UITouchResponder>();

    using Container::touchable;
    void touchable(bool value) override;

    void destroy() override;

protected:
    void initIconBackground(Ref<Node> icon, Background BgColor = BG_LIST_TYPE_A);
    void initDefaultBackground();

    /// Place an element beside the icon, or in the middle of what lies right of the inset.
    void leftElementByLeftPadding(Node& element, double leftPadding);
    void centerElementByLeftPadding(Node& element, double leftPadding);

    static constexpr double bWidth = 626; ///< the room in which content is placed
    static constexpr double bHeight = 86;
    static constexpr double withIconLeftPadding = 144;

    Ref<Image> background;
    Ref<Node> displayView; ///< the label, or what a subclass shows instead

private:
    void addBar(Ref<Texture> bar);

    Callback<const Touch&> _touches;
};
