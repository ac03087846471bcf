#include "menu/cards/SkillDetailItem.h"

#include "display/TextField.h"
#include "model/Elements.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

void SkillDetailItem::addElementEffect(std::string_view element)
{
    const auto& words = WordDataManager::WordCode;
    std::string title, description;
    if (element == Elements::FIRE) title = "Fire Element Spell Level 1", description = words.firefragmentdetail;
    if (element == Elements::WATER) title = "Water Element Spell Level 1", description = words.waterfragmentdetail;
    if (element == Elements::FOREST) title = "Forest Element Spell Level 1", description = words.forestfragmentdetail;
    add(ArdentideUtil::getMiniIconElementByElement(element), title, description);
}

void SkillDetailItem::addFollwerSkillText(const PassiveSkill& skill, bool isLeader)
{
    add(make<Image>(isLeader ? Bigasset::miniicon_leaderskill : Bigasset::miniicon_passiveskill), skill.name(),
        skill.description());
}

void SkillDetailItem::add(Ref<Node> icon, const std::string& title, const std::string& description)
{
    constexpr double bandHeight = 40, pitch = 110;
    addChild(make<Image>(Bigasset::bar_red_long))->moveTo(-20, _y);
    if (icon) addChild(icon)->moveTo(0, _y + (bandHeight - icon->height()) / 2);

    const auto name = addChild(make<TextField>(450, bandHeight, title, "Kozuka", 22, 0xFFFFFF));
    name->hAlign(HAlign::left);
    name->autoScale(true);
    name->moveTo(40, _y);
    const auto text =
        addChild(make<TextField>(520, 100, description, WordDataManager::CorrectFont("Kozuka"), 18, 0xFFFFFF));
    text->hAlign(HAlign::left);
    text->vAlign(VAlign::top);
    text->y(_y + bandHeight);
    _y += pitch;
}
