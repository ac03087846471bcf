#include "menu/social/MyPageView.h"

#include "api/FBShareMyWallAPI.h"
#include "base/Text.h"
#include "display/TextField.h"
#include "menu/cards/LongPress.h"
#include "menu/cards/StatBars.h"
#include "menu/social/ShareButton.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/SingleCardIconHold.h"
#include "presentation/StyledLabel.h"
#include "rules/ComputeUtil.h"
#include "rules/PassiveSkillArchiveController.h"

namespace {
constexpr double left = 40, bodyWidth = 560, headerHeight = 100;
constexpr double troopY = 130, statsY = 300, guildY = 362, sectionsY = 530;
constexpr double slotWidth = 112, slotHeight = 156;

struct Totals {
    int HP, ATK, RCR;
};

/// What the troop brings into a battle without a companion.
Totals totalsOf(const UserData& player)
{
    PassiveSkillArchiveController skills;
    const Troop& troop = player.troop();
    for (int slot = 0; slot < int(troop.size()); ++slot)
        if (troop[slot]) skills.addCard(*troop[slot], slot, slot == 0);
    double HP = 0, ATK = 0, RCR = 0;
    for (const auto& card : troop) {
        if (!card) continue;
        ATK +=
            skills.getBuffAttack(ComputeUtil::addPlayerAttack(card->ATK(), player.element), card->cardData()->element);
        HP += skills.getIncreasedMaxHP(ComputeUtil::addPlayerMaxHP(card->HP(), player.element));
        RCR += skills.getIncreasedTotalRCRPercent(ComputeUtil::addPlayerRcr(card->RCR(), player.element));
    }
    return {int(HP), int(ATK), int(RCR)};
}

Ref<TextField> write(Container& on, const std::string& text, const std::string& font, double size, HAlign align,
                     const Rect& place, std::uint32_t colour = 0xFFFFFF)
{
    const auto field = on.addChild(make<TextField>(place.width, place.height, text, font, size, colour));
    field->hAlign(align);
    field->moveTo(place.x, place.y);
    return field;
}

Ref<Image> put(Container& on, const Ref<Texture>& picture, double x, double y)
{
    const auto image = on.addChild(make<Image>(picture));
    image->moveTo(x, y);
    return image;
}
}

UIScrollView* MyPageView::initWithFrame(CGRect frame)
{
    addTroop();
    const UserData& player = *UserData::getInstance();
    const Totals totals = totalsOf(player);
    addContent(make<StatBars>(totals.HP, totals.ATK, totals.RCR))->moveTo(left, statsY);
    addGuild();
    addHeader();
    return UIScrollView::initWithFrame(frame);
}

// The body scrolls below it.
void MyPageView::addHeader()
{
    const auto header = addChild(make<Container>());
    const auto stone = put(*header, Bigasset::status_stone_bar, 0, headerHeight - Bigasset::status_stone_bar->height());
    put(*header, Bigasset::bg_status_bar, 0, stone->y());
    const auto field = put(*header, Bigasset::gray_field, 100, 48);
    field->width(230);
    field->alpha(0.5);
    put(*header, Bigasset::gray_arrow_to_right, 330, 48)->alpha(0.5);

    const UserData& player = *UserData::getInstance();
    const auto id = header->addChild(
        make<StyledLabel>("#ID       " + player.id(), 1, StyledLabel::STYLE_KOZUKA_BROWN, 0, 0, 250, 0xFFFFFF, true));
    id->moveTo(112, 8);
    addCostLabel(player.troopCost());

    const auto portrait = header->addChild(make<Container>());
    portrait->moveTo(left + 3, 23);
    put(*header, Bigasset::frame_profile, left, 20);
    imageLoader->loadByUrl("icon/icon48x48.png", this, [portrait](Bitmap& picture) {
        portrait->addChild(make<Image>(Texture::fromBitmap(picture)));
    });
    const auto share =
        header->addChild(make<ShareButton>(_page, []() -> Ref<WallPost> { return make<FBShareMyWallAPI>(); }));
    share->moveTo(left + bodyWidth - share->width(), 2);
}

void MyPageView::addCostLabel(int currentCost)
{
    const int limit = UserData::getInstance()->cost();
    put(*this, Bigasset::miniicon_cost, 112, 52);
    write(*this, str("Cost: ", currentCost, "/", limit), "FuturaX", 28, HAlign::left, {150, 48, 220, 41},
          currentCost > limit ? 0xFF0000 : 0xFFFFFF);
}

void MyPageView::addTroop()
{
    const Troop& troop = UserData::getInstance()->troop();
    for (int slot = 0; slot < int(troop.size()); ++slot) {
        const auto place = addContent(make<Container>());
        place->moveTo(left + slot * slotWidth, troopY);
        if (troop[slot]) {
            addCard(*place, *troop[slot]);
        }
        else {
            place->addChild(make<Quad>(slotWidth, slotHeight, 0x000000));
            put(*place, Bigasset::icon_normol_bg, 6, 6);
        }
        const auto badge = place->addChild(ArdentideUtil::getTroopIconByIndex(slot));
        badge->moveTo((slotWidth - badge->width()) / 2, -badge->height() / 2);
        badge->touchable(false);
    }
}

void MyPageView::addCard(Container& place, UserCard& card)
{
    const CardData& data = *card.cardData();
    place.addChild(ArdentideUtil::getBgByElement(data.element));
    const auto picture = put(place, Ref<Texture>(Cardasset::getTextureByID(card.cardDataID())), 6, 6);
    const auto detail = make<SingleCardIconHold>(Ref<UserCard>(&card), nullptr, this, &_page);
    const auto touch = make<TouchComposerWithSound>(picture);
    make<LongPress>(touch, 300ms, Point{15, 10})->held(this, [detail] {
        detail->callCardDetailFunction();
    });
    const auto arrow = put(place, Bigasset::mini_arrow_bg, 0, 118);
    put(place, Bigasset::miniicon_cost, 0, 118);
    write(place, str(data.cost()), "Futura", 24, HAlign::left, {34, 118, 40, arrow->height()});
    write(place, card.level >= data.maxLevel() ? "*" : str("#", card.level), "Futura", 24, HAlign::right,
          {66, 118, 42, arrow->height()})
        ->autoScale(true); // beside a cost of two digits
}

void MyPageView::addGuild()
{
    const auto& words = WordDataManager::WordCode;
    const std::string font = WordDataManager::CorrectFont("Kozuka");
    const auto panel = addContent(make<Container>());
    panel->moveTo(left, guildY);
    put(*panel, Bigasset::list_menu_B, 0, 0);
    put(*panel, Bigasset::iconbg_flag_with_white, -3, -3);
    write(*panel, str(words.guild, "  ", words.none), font, 24, HAlign::left, {104, 6, 240, 36});
    write(*panel, str(words.level, "     -"), font, 22, HAlign::left, {104, 44, 160, 34});
    write(*panel, str(words.member, "     -"), font, 22, HAlign::left, {270, 44, 180, 34});
    put(*panel, Bigasset::miniicon_worldrank, 460, 44);
    write(*panel, "-", font, 22, HAlign::left, {500, 44, 40, 34});
    panel->flatten();
}

void MyPageView::setPlayerStat(const XmlNode& data)
{
    const auto panel = addContent(make<Container>());
    panel->moveTo(left, sectionsY);
    const auto dark = put(*panel, Bigasset::blacktexture, 0, 0);
    dark->width(bodyWidth);
    dark->alpha(0.6);
    double y = 20;
    for (const XmlNode& section : data.children("section")) y = addSection(*panel, section, y);
    dark->height(y);
    const auto cap = put(*panel, Bigasset::topbar_head_down, 0, -30);
    const auto icon = put(*panel, Bigasset::icon_guidance, 0, 0);
    icon->moveTo((bodyWidth - icon->width()) / 2, cap->y() - icon->height() / 2);
    put(*panel, Bigasset::bottombar_up, 0, y);
    panel->touchable(false);
    panel->flatten();
}

double MyPageView::addSection(Container& panel, const XmlNode& section, double y)
{
    put(panel, Bigasset::bar_red_long, 0, y);
    write(panel, section.attribute("name"), "Futura", 26, HAlign::left, {20, y, 500, 39});
    y += 50;
    for (const XmlNode& item : section.children("item")) {
        write(panel, item.attribute("name"), "Futura", 26, HAlign::left, {20, y, 360, 36});
        write(panel, item.attribute("value"), "Futura", 26, HAlign::right, {300, y, 240, 36});
        y += 40;
    }
    return y + 10;
}

void MyPageView::destroy()
{
    imageLoader->destroy();
    UIScrollView::destroy();
}
