/*
 * Writes a description of a card or of a buff icon's skills into a panel that fades in and out.
 * Both update methods only gather blocks of text and pass them to tell, which replaces the old
 * texts, stacks the new ones, fits the panel to them and fades the whole in. The one sprite serves
 * both uses, so each call overwrites what was shown before.
 */
#include "battle/screen/CardStatusSprite.h"

#include "base/Number.h"
#include "base/Text.h"
#include "battle/combatants/BuffIcon.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "model/WordDataManager.h"
#include "presentation/StyledLabel.h"

namespace {
constexpr double left = 45;

// A card may lack a skill: null gives the word for none and a blank description, so the block
// keeps its two lines.
std::string describe(const std::string& kind, const ISkillInfo* skill)
{
    const auto& none = WordDataManager::WordCode.none;
    return str(kind, ": ", skill ? skill->name() : none, "\n   ", skill ? skill->description() : " ", "\n");
}
}

CardStatusSprite::CardStatusSprite()
{
    touchable(false);
    _panel->x(left);
    addChild(_panel);
    addChild(_texts);
}

void CardStatusSprite::tell(const std::vector<std::string>& blocks, double y, double width, double gap)
{
    _panel->y(y);
    _texts->destroyChildren();
    // Each text is placed by the measured height of those above. With y = 50, two texts 60 high
    // and a gap of 5, top runs 80, 145, 210, and the panel becomes 210 high.
    double top = y + 30;
    for (const auto& block : blocks) {
        const auto text = _texts->addChild(
            make<TextField>(width, 0, block, WordDataManager::CorrectFont("Kozuka"), 18, StyledLabel::COLOUR_BROWN));
        text->autoSize(AutoSize::height);
        text->hAlign(HAlign::left);
        text->vAlign(VAlign::top);
        text->moveTo(left + 20, top);
        top += text->height() + gap;
    }
    _panel->bg_height(top - y + 50);
    _panel->updateBolder();
    visible(true);
    stopTweens(this); // or the end of its fading hides it again
    tween(this, 0.2s).to(prop::alpha, 1);
}

void CardStatusSprite::updateUserCard(const ActiveSkillPlayerBuff& skill, double attack)
{
    const auto& words = WordDataManager::WordCode;
    // Needs a skill whose card and card data are set; both are followed without a test.
    const auto& card = *skill.userCard->cardData();
    const auto extra = skill.activeSkillExtra > 0 ? std::to_string(skill.activeSkillExtra) : "-";
    tell({str(words.name, ": ", card.name, "\n", words.attack, ": ", toInt(roundHalfUp(attack)), "\n",
              words.activeiround, ": ", skill.remainTurn(), "/", skill.activeSkillRound, "\n", words.extraskill, ": ",
              extra, "\n"),
          describe(words.activeskill, card.activeSkill), describe(words.passiveskill, card.passiveSkill),
          describe(words.leaderskill, card.leaderPassiveSkill)},
         50, 480, 5);
}

void CardStatusSprite::updateSkillInfo(const BuffIcon& icon)
{
    std::string active, passive, leader;
    for (std::size_t i = 0; i < icon.activeSkills.size(); ++i) {
        // The two lists run in parallel, so each active skill needs its entry in the rounds at the
        // same index.
        const int rounds = icon.activeSkillAliveRounds[i];
        active += "(Active) ";
        // Rounds outside 1 to 98 are left unwritten: 3 gives "(Active) (3) ", 99 just "(Active) ".
        if (rounds >= 1 && rounds <= 98) active += str("(", rounds, ") ");
        active += icon.activeSkills[i]->description() + "\n";
    }
    for (const auto* skill : icon.passiveSkills) passive += "(Passive) " + skill->description() + "\n";
    for (const auto* skill : icon.leaderSkills) leader += "(Leader) " + skill->description() + "\n";
    std::vector<std::string> blocks;
    // Kinds without a skill get no block, so they take no room in the panel.
    for (auto* block : {&active, &passive, &leader})
        if (!block->empty()) blocks.push_back(std::move(*block));
    tell(blocks, 165, 520, 0);
}

void CardStatusSprite::hide()
{
    stopTweens(this);
    tween(this, 0.2s).to(prop::alpha, 0).then(this, [this] { visible(false); });
}
