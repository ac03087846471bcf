#include "menu/quests/SelectCompanionItemView.h"

#include "base/Text.h"
#include "display/TextField.h"
#include "model/ArdentideText.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
Ref<Texture> pictureOf(const UserCard* card)
{
    Texture* const picture = card ? Cardasset::getTextureByID(card->cardDataID()) : nullptr;
    return picture ? Ref<Texture>(picture) : Bigasset::icon_normol_bg;
}
}

SelectCompanionItemView::SelectCompanionItemView(const FightingPartnerData& player) :
    card(make<Image>(pictureOf(player.card)))
{
    addChild(_plate);
    const auto add = [this](const Ref<Texture>& picture, double x, double y) {
        const auto image = _plate->addChild(make<Image>(picture));
        image->moveTo(x, y);
        return image;
    };
    const auto bar = add(Bigasset::list_menu_B, 0, 0);
    bar->x((640 - bar->width()) / 2);

    const double room = player.isFriend ? 195 : 232; // up to a level of three digits
    const auto name = _plate->addChild(make<TextField>(room, 34, player.name, "KozukaBold", 24, 0xFFFFFF));
    name->hAlign(HAlign::left);
    name->autoScale(true);
    name->moveTo(164, 39 - name->height() / 2);
    if (player.isFriend) add(Bigasset::miniicon_friend, name->x() + name->textBounds().width + 5, 27);
    write(str("#", player.level), "Futura", 32, HAlign::right, {390, 6, 100, 60});

    add(Bigasset::icon_companian, 40, 105);
    if (const auto element = ArdentideUtil::getMiniIconElementByElement(player.element))
        _plate->addChild(element)->moveTo(405, 99);
    write(std::to_string(player.fragment), "Futura", 24, HAlign::left, {440, 95, 60, 30});
    add(Bigasset::miniicon_worldrank, 500, 99);
    write(ArdentideUtil::addCommaOnText(std::to_string(player.worldranking)), "Futura", 24, HAlign::left,
          {535, 95, 100, 30});

    const auto frame = Bigasset::frame_profile;
    const auto backing = add(Bigasset::blacktexture, 517, 17);
    backing->width(frame->width());
    backing->height(frame->height());
    _plate->flatten();

    const auto portrait = addChild(make<Container>());
    _pictures->loadByUrl("icon/icon48x48.png", this, [portrait](Bitmap& picture) {
        portrait->addChild(make<Image>(Texture::fromBitmap(std::move(picture))));
    });
    portrait->moveTo(520, 20);
    addChild(make<Image>(frame))->moveTo(517, 17);
    addChild(card)->x(40);
    if (!player.card) return;
    const auto level = addChild(make<TextField>(100, 40, str("#", player.card->level), "Futura", 24, 0xFFFFFF));
    level->hAlign(HAlign::right);
    level->vAlign(VAlign::bottom);
    level->moveTo(38, 85 - 25);
}

void SelectCompanionItemView::write(const std::string& text, const std::string& font, double size, HAlign align,
                                    const Rect& place)
{
    const auto field = _plate->addChild(make<TextField>(place.width, place.height, text, font, size, 0xFFFFFF));
    field->hAlign(align);
    field->moveTo(place.x, place.y);
}

void SelectCompanionItemView::destroy()
{
    _pictures->destroy();
    MenuItemView::destroy();
}
