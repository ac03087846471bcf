/*
 * Covers the screen with an invisible layer that takes the touches, and puts a touch area with an
 * arrow over each candidate. The init methods differ only in whom they offer and where those
 * stand; all end in add, which builds the area and its click. The first choice takes the layer
 * away and passes the chosen slot or monster to the callback.
 */
#include "battle/screen/DummyCard.h"

#include "battle/GameTimePossitionEnum.h"
#include "battle/board/ArrowAnimation.h"
#include "battle/combatants/MonsterHeroViewController.h"
#include "display/Image.h"
#include "kit/TouchComposer.h"

using namespace GameTimePossitionEnum;

DummyCard::DummyCard()
{
    addChild(make<Quad>(640, 960))->alpha(0); // nothing else can be touched
}

void DummyCard::add(const Rect& area, double arrowY, std::function<void()> choose)
{
    const auto place = addChild(make<Quad>(area.width, area.height));
    place->moveTo(area.x, area.y);
    place->alpha(0);
    make<TouchComposer>(place)->click(this, [this, choose = std::move(choose)] {
        // The layer leaves the screen before the choice is told, so whatever the choice starts
        // isn't covered by it. Destroying comes last, when the callback has returned.
        removeFromParent();
        choose();
        destroy();
    });
    const auto arrow = addChild(make<ArrowAnimation>());
    arrow->moveTo(area.x + (area.width - arrow->width()) / 2, arrowY);
}

void DummyCard::initWithActiveSkillPlayerBuff(const std::array<Ref<ActiveSkillPlayerBuff>, 6>& cards, int caster,
                                              Callback<int> chosen)
{
    for (int slot = 0; slot < std::ssize(cards); ++slot) {
        // Empty slots are passed over, but the others keep their own index, which is what the
        // callback gets.
        if (cards[slot] && slot != caster) addCard(slot, INITAL_CARD_Y, chosen);
    }
}

void DummyCard::initWithActiveSkillOpponentBuff(const std::array<Ref<ActiveSkillPlayerBuff>, 6>& cards,
                                                Callback<int> chosen)
{
    for (int slot = 0; slot < std::ssize(cards); ++slot)
        if (cards[slot]) addCard(slot, INITAL_OPPONENT_CARD_Y, chosen);
}

void DummyCard::addCard(int slot, double rowY, Callback<int> chosen)
{
    // Centres the card's area within its slot: half of the width the slot has to spare lies on
    // each side.
    const double x = MARGIN_LEFT_RIGHT_CARD + slot * SLOT_CARD_WIDTH + (SLOT_CARD_WIDTH - CARD_WIDTH) / 2;
    // For a row at 700 the area reaches from 685 to 800 and the arrow stands at 635.
    add({x, rowY - 15, CARD_WIDTH, 115}, rowY - 65, [chosen, slot]() mutable { chosen.finish(slot); });
}

void DummyCard::initWithMonsters(const std::vector<Ref<MonsterHeroViewController>>& monsters,
                                 Callback<MonsterHeroViewController*> chosen)
{
    constexpr double ground = 280, height = 266;
    for (const auto& monster : monsters) {
        const auto* body = monster->view();
        // The areas share one ground line, whatever the monster's height: they reach from y = 14
        // to 280, with the arrow at 54. Only place and width come from the body.
        add({body->x(), ground - height, body->width(), height}, ground - height + 40,
            [chosen, monster]() mutable { chosen.finish(monster); });
    }
}
