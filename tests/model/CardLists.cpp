/*
 * Checks how lists of cards are ordered, which back a card shows and how the chat badge forgets a
 * friend. The sort functions return new lists, and the tests compare these with the untouched bag.
 * The notification is one shared instance, so the badge test must take its listener off again.
 */
#include "model/ArdentGameNotification.h"
#include "model/BackCardCalculation.h"
#include "model/GameMetaData.h"
#include "model/SortCard.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
TEST(CardOrders, PutTheHighestFirstAndEqualCardsById)
{
    GameMetaData::initialize();
    // The order of this list stands for the order in which the cards were gained, so sortByTime
    // has to return it reversed.
    SortCard::Cards bag;
    // Cards 1, 20 and 107 fight; 213 sells for a fixed price.
    for (const auto& [id, level] : {std::pair{107, 9}, {213, 1}, {20, 9}, {1, 2}, {20, 30}}) {
        auto card = make<UserCard>();
        card->cardDataID(id);
        card->level = level;
        bag.push_back(card);
    }
    // Compares neighbours as pairs of negated value and id, which makes a falling value and a
    // rising id one ascending order. By stars, 1 and 213 both have one, so 1 comes first. Equal
    // pairs are allowed, as card 20 is there twice, and the size check notices a lost card.
    const auto highestFirst = [&](const SortCard::Cards& sorted, auto value) {
        EXPECT_EQ(sorted.size(), bag.size());
        for (std::size_t i = 1; i < sorted.size(); ++i) {
            const auto last = std::pair(-value(*sorted[i - 1]), sorted[i - 1]->cardDataID());
            EXPECT_LE(last, std::pair(-value(*sorted[i]), sorted[i]->cardDataID()));
        }
    };
    highestFirst(SortCard::sortByRarity(bag), [](const UserCard& card) { return card.cardData()->star; });
    highestFirst(SortCard::sortByLv(bag), [](const UserCard& card) { return card.level; });
    highestFirst(SortCard::sortByHp(bag), [](const UserCard& card) { return card.HP(); });
    highestFirst(SortCard::sortByAtk(bag), [](const UserCard& card) { return card.ATK(); });
    highestFirst(SortCard::sortByRcr(bag), [](const UserCard& card) { return card.RCR(); });
    EXPECT_THAT(SortCard::sortByTime(bag), ElementsAre(bag[4], bag[3], bag[2], bag[1], bag[0]));
    EXPECT_EQ(SortCard::sortByValue(bag).front()->cardDataID(), 213) << "its price doesn't depend on its level";

    std::vector<int> byElement;
    for (const auto& card : SortCard::sortByElement(bag)) byElement.push_back(card->cardDataID());
    EXPECT_THAT(byElement, ElementsAre(20, 20, 1, 213, 107)) << "water, fire, forest, light";
    EXPECT_THAT(SortCard::sortByElement({}), IsEmpty());
}

TEST(CardOrders, FourBacksHideTheStars)
{
    GameMetaData::initialize();
    // Indexed by stars: each back covers three numbers of stars, and ten has its own.
    constexpr int backs[] = {0, 1, 1, 1, 2, 2, 2, 3, 3, 3, 4};
    for (const auto& card : GameMetaData::cardDataByID())
        EXPECT_EQ(BackCardCalculation::getBackCardLeventByCardID(card.cardDataID), backs[card.star]);
}

TEST(Badges, ForgetAFriendWhoseMessagesWereRead)
{
    auto& notification = ArdentGameNotification::getInstance();
    EXPECT_EQ(notification.removeChatList("7"), -1);
    int updates = 0;
    notification.signalUpdateChat.add(nullptr, [&updates] { ++updates; });
    // Ids and message counts are parallel lists. Removing 7 takes the first match, at index 1, and
    // its count 2; the later 7 keeps its 4.
    notification.updateChatList({5, 7, 9, 7}, {1, 2, 3, 4});
    EXPECT_EQ(notification.removeChatList("7"), 1);
    EXPECT_EQ(notification.removeChatList("8"), -1);
    EXPECT_THAT(notification.idList(), ElementsAre(5, 9, 7));
    EXPECT_THAT(notification.numList(), ElementsAre(1, 3, 4));
    EXPECT_EQ(updates, 1);
    // The listener refers to a local counter, and the shared instance outlives this test.
    notification.signalUpdateChat.removeAll();
}
}
