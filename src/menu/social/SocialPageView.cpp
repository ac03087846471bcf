/*
 * Builds the rows of a menu list. A row is put together, flattened, added to the page and then
 * wrapped in a touch composer, which goes back to the caller to attach what a tap does.
 */
#include "menu/social/SocialPageView.h"

#include "base/Text.h"
#include "presentation/CountBadge.h"

Ref<TouchComposerWithSound> SocialPageView::addButtonWithIcon(Ref<Texture> icon, const std::string& label, int count)
{
    const auto row = make<MenuItemView>();
    row->initAsTextLabelMenuItem(label, std::move(icon));
    // The default count of 0 leaves the row without a badge.
    if (count > 0) {
        const auto badge = row->addChild(make<CountBadge>(count));
        badge->name(str(label, ' ', count));
        badge->moveTo(100, 58);
    }
    // Comes after the badge is added, so that the badge is part of what gets flattened.
    row->flatten();
    addRow(row);
    return make<TouchComposerWithSound>(row)->initAsAlphaButtonWithSound();
}

Ref<TouchComposerWithSound> SocialPageView::addButtonWithIconAndImage(Ref<Texture> icon, const std::string& label,
                                                                      Ref<Texture> banner)
{
    const auto group = make<Container>();
    const auto picture = group->addChild(make<Image>(std::move(banner)));
    picture->width(560);
    picture->x(40);
    const auto row = group->addChild(make<MenuItemView>());
    row->initAsTextLabelMenuItem(label, std::move(icon));
    row->y(120);
    group->flatten();
    addRow(group);
    // The composer takes the group rather than the row, so that the picture belongs to the button
    // too.
    return make<TouchComposerWithSound>(group)->initAsAlphaButtonWithSound();
}
