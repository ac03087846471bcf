#include "battle/combatants/TroopHeroViewController.h"

#include "battle/combatants/BuffController.h"
#include "battle/combatants/PlayerHeroView.h"
#include "battle/skills/ActiveSkillMonsterArchiveController.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "presentation/Cardasset.h"

TroopHeroViewController::TroopHeroViewController(Ref<PlayerHeroView> view) :
    _view(std::move(view)), _icons(make<BuffController>(*_view->statusBarView))
{
}

TroopHeroViewController::~TroopHeroViewController() = default;

void TroopHeroViewController::showCard(int slot, UserCard& card)
{
    const auto picture = make<Image>(Cardasset::getTextureByID(card.cardDataID()));
    picture->width(100);
    picture->height(100);
    cards[slot] = _view->addCards(picture, slot, card.cardData()->element);
}

std::set<int> TroopHeroViewController::slotsWithPassive(std::string_view passiveType) const
{
    std::set<int> slots; // a card whose leader and passive skill are both of this kind counts once
    for (const auto& passive : passiveSkillController().passiveCard)
        if (passive.passiveType == passiveType) slots.insert(passive.cardIndex);
    return slots;
}

Node* TroopHeroViewController::view() const
{
    return _view;
}

BuffController& TroopHeroViewController::buffController() const
{
    return *_icons;
}

void TroopHeroViewController::updateHPStatus(Done onComplete)
{
    _view->statusBarView->setHp(hp(), maxHP(), std::move(onComplete));
}

void TroopHeroViewController::hideRCR(bool value)
{
    _view->statusBarView->giveWay(value);
}

void TroopHeroViewController::addTurn()
{
    for (const auto& skill : activeSkillBuffs)
        if (skill) skill->decreaseTurnCountDown();
    activeSkillController()->decreaseTurnAliveToBuffs();
}

void TroopHeroViewController::updateTurn()
{
    for (std::size_t slot = 0; slot < cards.size(); ++slot)
        if (const auto& skill = activeSkillBuffs[slot]; skill && skill->activeSkill)
            cards[slot]->activeTurn(skill->remainTurn(), skill->isReadyToUse());
}

void TroopHeroViewController::checkSkillAlive()
{
    activeSkillController()->checkBuffAlive();
    for (const auto& buff : activeSkillController()->allBuffs())
        if (auto* const icon = _icons->getSkillIconByCurseType(buff->activeSkill->base().skillCurseType))
            icon->updateActiveBuffAliveRound(*buff->activeSkill, buff->aliveActiveRound);
}

void TroopHeroViewController::isMute(bool value)
{
    _isMute = value;
    for (const auto& card : cards)
        if (card) card->isMute(value);
}

void TroopHeroViewController::destroy()
{
    for (const auto& card : cards)
        if (card) card->destroy();
    for (const auto& skill : activeSkillBuffs)
        if (skill) skill->destroy();
    activeSkillController()->destroy();
    _view->destroy();
    IHeroViewController::destroy();
}
