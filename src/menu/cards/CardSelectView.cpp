#include "menu/cards/CardSelectView.h"

#include "base/Text.h"
#include "menu/cards/StatBars.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/MenuItemView.h"

namespace {
constexpr double sheetX = 40, sheetY = 330, sheetHeight = 180;
}

void CardSelectView::addPartnerData(const UserCard& card)
{
    const CardData& data = *card.cardData();
    _summary = addChild(make<Container>());
    const auto sheet = _summary->addChild(
        make<BG9Slide>(sheetHeight, make<Image>(Bigasset::icon_gallery), BG9Slide::WITH_JEWEL_DOWN, true));
    sheet->moveTo(sheetX, sheetY);

    addText(data.name, "Kozuka", 26, {180, 350, 260, 32});
    const std::string cap = card.level >= data.maxLevel() ? "Max" : str(data.maxLevel());
    addText(str("Lv ", card.level, "/", cap), "FuturaX", 24, {450, 350, 130, 32})->hAlign(HAlign::right);
    addSkill(Bigasset::miniicon_activeskill, data.activeSkill, 380);
    addSkill(Bigasset::miniicon_passiveskill, data.passiveSkill, 407);
    addSkill(Bigasset::miniicon_leaderskill, data.leaderPassiveSkill, 434);
    _summary->addChild(make<StatBars>(card.HP(), card.ATK(), card.RCR()))->moveTo(sheetX, sheetY + sheetHeight - 26);
    _summary->flatten();

    const auto picture = addChild(make<Image>(Cardasset::getTextureByID(card.cardDataID())));
    picture->moveTo(66, 364);
    _rowY = sheetY + sheetHeight + 20;
}

TextField* CardSelectView::addText(const std::string& text, const std::string& font, double size, const Rect& place)
{
    const auto field = _summary->addChild(make<TextField>(place.width, place.height, text, font, size, darkBrown));
    field->hAlign(HAlign::left);
    field->autoScale(true);
    field->moveTo(place.x, place.y);
    return field;
}

void CardSelectView::addSkill(Texture* icon, const ISkillInfo* skill, double y)
{
    _summary->addChild(make<Image>(icon))->moveTo(178, y);
    addText(skill ? skill->name() : WordDataManager::WordCode.none, WordDataManager::CorrectFont("Kozuka"), 20,
            {216, y, 360, 32});
}

void CardSelectView::addIcon(const UserCard& card)
{
    _summary->addChild(make<Image>(Bigasset::miniicon_cost))->moveTo(440, 380);
    addText(str("Cost : ", card.cardData()->cost()), "FuturaX", 22, {476, 380, 110, 32});
    _summary->flatten();
}

void CardSelectView::addButton(bool isInventory, bool isCanSelect, bool isEvolvable)
{
    const auto& words = WordDataManager::WordCode;
    detailTouch = addRow("detail", Bigasset::icon_detail, words.carddetail);
    if (isInventory) enhanceTouch = addRow("enhance", Bigasset::icon_enchance, words.enhance);
    if (isInventory && isEvolvable) evolveTouch = addRow("evolve", Bigasset::icon_evolve2, words.evolve);

    const auto cancel = yellowButton(words.cancel);
    cancelTouch = make<TouchComposerWithSound>(cancel)->initAsAlphaButtonWithSound();
    if (isInventory || !isCanSelect) return add1Button(cancel, frame().width, _rowY);
    const auto ok = redButton(words.ok);
    selecetTouch = make<TouchComposerWithSound>(ok)->initAsAlphaButtonWithSound();
    add2Button(ok, cancel, frame().width, _rowY);
}

Ref<TouchComposerWithSound> CardSelectView::addRow(const char* name, Texture* icon, const std::string& text)
{
    const auto row = addChild(make<MenuItemView>());
    row->name(name);
    row->initAsTextLabelMenuItem(text, icon, MenuItemView::BG_LIST_TYPE_B);
    row->y(_rowY);
    _rowY += 98;
    return make<TouchComposerWithSound>(row)->initAsAlphaButtonWithSound();
}
