#include "driver/CardKeeper.h"

#include "api/EnhancedCardAPI.h"
#include "api/EvolveCardAPI.h"
#include "api/ManageTroopAPI.h"
#include "api/SellCardAPI.h"
#include "api/ShopAPI.h"
#include "model/CardGrowth.h"
#include "model/Elements.h"
#include "model/GameCalculations.h"
#include "model/GameMetaData.h"
#include "rules/ComputeUtil.h"
#include "rules/TroopTotals.h"

#include <cmath>
#include <map>
#include <set>

namespace {
constexpr int freePlaces = 12; ///< in the bag, for what a battle brings

UserData& player()
{
    return *UserData::getInstance();
}

/// Those without a skill are there to be sold, fed to others, or used up when others evolve.
bool fights(const CardData& card)
{
    return card.activeSkill || card.passiveSkill || card.leaderPassiveSkill;
}

bool isIn(const Troop& troop, const UserCard* card)
{
    return std::ranges::count(troop, card, [](const auto& member) { return member.get(); }) > 0;
}

int experienceOf(const UserCard& card)
{
    return card.cardData()->enchantEXP(card.level);
}

/// What the troop's cards need to evolve, now and a step later.
std::map<int, int> wantedMaterials(const Troop& troop)
{
    std::map<int, int> wanted;
    for (const auto& card : troop) {
        const CardData* data = card ? card->cardData() : nullptr;
        for (int step = 0; step < 2 && data && data->evolveAble; ++step) {
            for (const auto& [kind, quantity] : data->evolveRequirements) wanted[kind] += quantity;
            data = GameMetaData::getCardDataByID(data->evolveResultCardID);
        }
    }
    return wanted;
}
}

double CardKeeper::worth(const CardData& card, int level)
{
    const double attack = card.baseATK() + card.grownATK.over(level - 1);
    const double life = card.baseHP() + card.grownHP.over(level - 1);
    const double recovery = card.baseRCR() + card.grownRCR.over(level - 1);
    return attack + 0.4 * life + 0.2 * recovery;
}

CardKeeper::Strength CardKeeper::strength(const Troop& troop, const UserCard* companion)
{
    const TroopTotals totals(troop, player().element, companion);
    Strength strength{0, totals.HP().raised, totals.RCR().raised};
    for (const auto element : {Elements::FIRE, Elements::WATER, Elements::FOREST, Elements::LIGHT, Elements::DARK})
        strength.attack += totals.ATK(element).raised;
    return strength;
}

Troop CardKeeper::strongest(const std::function<double(const UserCard&)>& worth)
{
    constexpr std::size_t candidates = 18;
    struct Candidate {
        Ref<UserCard> card;
        double worth;
        int cost;
    };
    std::vector<Candidate> all;
    for (const auto& card : player().cards())
        if (fights(*card->cardData())) all.push_back({card, worth(*card), card->cardData()->cost()});
    std::ranges::stable_sort(all, std::greater(), &Candidate::worth);
    // Each kind once, as players who love their cards have it: no single one should carry the campaign.
    std::set<std::string_view> kinds;
    std::erase_if(all,
                  [&](const Candidate& candidate) { return !kinds.insert(candidate.card->cardData()->name).second; });
    // For each cost the best five are enough.
    std::map<int, int> ofCost;
    std::erase_if(all, [&](const Candidate& candidate) { return ++ofCost[candidate.cost] > 5; });
    if (all.size() > candidates) {
        // The cheapest stay, so that five always find room.
        std::ranges::stable_sort(all.begin() + candidates - 5, all.end(), std::less(), &Candidate::cost);
        all.resize(candidates);
    }

    double best = -1;
    std::vector<Ref<UserCard>> chosen, trial;
    const std::function<void(std::size_t, double, int)> choose = [&](std::size_t next, double sum, int cost) {
        if (sum > best) {
            best = sum;
            chosen = trial;
        }
        if (trial.size() == 5) return;
        for (; next < all.size(); ++next) {
            if (cost + all[next].cost > player().cost()) continue;
            trial.push_back(all[next].card);
            choose(next + 1, sum + all[next].worth, cost + all[next].cost);
            trial.pop_back();
        }
    };
    choose(0, 0, 0);

    // Whoever leads best leads.
    Troop troop;
    std::ranges::copy(chosen, troop.begin());
    Troop led = troop;
    double most = 0;
    for (std::size_t leader = 0; leader < chosen.size(); ++leader) {
        Troop tried = troop;
        std::swap(tried[0], tried[leader]);
        const auto [attack, life, recovery] = strength(tried);
        if (const double all = double(attack) * (life + recovery); all > most) {
            most = all;
            led = tried;
        }
    }
    return led;
}

void CardKeeper::tend(const Plan& plan)
{
    // Whose blows count twice is worth half as much again.
    const auto chance = [boss = plan.boss](const UserCard& card) {
        const std::string_view element = card.cardData()->element;
        return ComputeUtil::checkLoseWay(element, boss) ? 1.5 : ComputeUtil::checkWinWay(element, boss) ? 0.6 : 1.0;
    };
    // A new card is valued by what it can become when it is raised as high as the best one is.
    int reach = 1;
    if (plan.grows)
        for (const auto& card : player().cards()) reach = std::max(reach, card->level);
    const auto promise = [&](const UserCard& card) {
        return chance(card) *
               worth(*card.cardData(), std::max(card.level, std::min<int>(reach, card.cardData()->maxLevel())));
    };
    Troop future = strongest(promise);
    do {
        sellUseless(future);
        if (plan.grows) feed(future);
    } while (plan.grows && evolve(future));
    const double caution = std::min(1.0, 0.2 * plan.lost);
    lineUp(strongest([&](const UserCard& card) {
        return chance(card) * (worth(card) + caution * (0.6 * card.HP() + 0.8 * card.RCR()));
    }));
    makeRoom();
}

bool CardKeeper::evolve(const Troop& troop)
{
    for (const auto& card : troop) {
        if (!card || !card->cardData()->evolveAble || card->level < card->cardData()->maxLevel()) continue;
        const int price = GameCalculations::getEvolveCardCostByStarLevel(card->cardData()->star);
        if (player().coin() < price) continue;
        EvolveCardAPI::Materials materials;
        std::size_t found = 0;
        bool complete = true;
        for (const auto& [kind, quantity] : card->cardData()->evolveRequirements) {
            int missing = quantity;
            for (const auto& spare : player().spareCards(kind))
                if (missing > 0 && !isIn(troop, spare)) {
                    materials.at(found++) = spare;
                    --missing;
                }
            complete = complete && missing == 0;
        }
        if (!complete) continue;
        _requests.send(make<EvolveCardAPI>(card, materials));
        return true;
    }
    return false;
}

std::vector<int> CardKeeper::missingMaterials()
{
    std::vector<int> missing;
    for (const auto& card : player().troop()) {
        if (!card || !card->cardData()->evolveAble || card->level < card->cardData()->maxLevel()) continue;
        for (const auto& [kind, quantity] : card->cardData()->evolveRequirements)
            if (int(player().spareCards(kind).size()) < quantity) missing.push_back(kind);
    }
    return missing;
}

void CardKeeper::feed(const Troop& troop)
{
    const auto wanted = wantedMaterials(troop);
    while (true) {
        // The weakest first, so that all grow together.
        UserCard* hungry = nullptr;
        for (const auto& card : troop)
            if (card && card->level < card->cardData()->maxLevel() && (!hungry || card->level < hungry->level))
                hungry = card.get();
        if (!hungry) return;

        const int price = GameCalculations::getEnchantCostByCardLevel(hungry->level);
        const bool isCheap = 20 * price < player().coin();
        std::array<int, 5> meal{};
        std::size_t portions = 0;
        Cards eaten;
        for (const auto& card : player().spareCards()) {
            const bool teaches = hungry->skillLevel < CardGrowth::highestSkillLevel &&
                                 CardGrowth::sureSkillLevels(*hungry->cardData(), *card->cardData()) > 0;
            const bool pays = experienceOf(*card) * 2 >= price || teaches || isCheap;
            if (isIn(troop, card) || wanted.contains(card->cardDataID()) || !pays) continue;
            if (portions == meal.size() || int(portions + 1) * price > player().coin()) break;
            meal[portions++] = card->userCardID;
            eaten.push_back(card);
        }
        if (portions == 0) return;
        const auto enhanced = _requests.send(make<EnhancedCardAPI>(hungry->userCardID, meal))->enhanceCard;
        for (const auto& card : eaten) player().removeCard(card->userCardID);
        hungry->level = enhanced.reciveLv;
        hungry->exp = enhanced.reciveExp;
        hungry->skillLevel = enhanced.skillLv;
    }
}

void CardKeeper::sellUseless(const Troop& future)
{
    constexpr int inStock = 2; // of each material, for cards to come
    const auto wanted = wantedMaterials(future);
    std::map<int, int> kept;
    std::vector<int> sold;
    for (const auto& card : player().spareCards()) {
        const CardData& data = *card->cardData();
        const bool isGold = data.sellAutoValue;
        const auto need = wanted.find(data.cardDataID);
        const int most = std::max(inStock, need == wanted.end() ? 0 : need->second);
        const bool isUseless = !fights(data) && !data.enchantAutoValue && ++kept[data.cardDataID] > most;
        if (!isIn(future, card) && (isGold || isUseless)) sold.push_back(card->userCardID);
    }
    sell(sold);
}

void CardKeeper::sell(const std::vector<int>& cards)
{
    constexpr std::size_t atOnce = 10; // as on the page
    for (std::size_t first = 0; first < cards.size(); first += atOnce) {
        const auto begin = cards.begin() + first;
        const std::vector<int> some(begin, begin + std::min(atOnce, cards.size() - first));
        _requests.send(make<SellCardAPI>(some));
        for (const int id : some) player().removeCard(id);
    }
}

void CardKeeper::lineUp(const Troop& troop)
{
    std::array<int, 5> ids{};
    for (std::size_t slot = 0; slot < troop.size(); ++slot) ids[slot] = troop[slot] ? troop[slot]->userCardID : 0;
    _requests.send(make<ManageTroopAPI>(ids));
    for (int slot = 0; slot < int(troop.size()); ++slot) player().updateTroop(nullptr, slot);
    for (int slot = 0; slot < int(troop.size()); ++slot) player().updateTroop(troop[slot], slot);
}

void CardKeeper::makeRoom()
{
    auto spare = player().spareCards();
    const auto missing = [] { return int(player().cards().size()) + freePlaces - player().bagslot(); };
    while (missing() > 0 && player().bagslot() < 60 && player().gems() > 0) _requests.send(make<ShopAPI>("bag_slot"));
    if (missing() <= 0) return;
    // Materials go last.
    std::ranges::stable_sort(spare, std::less(), [](const auto& card) {
        return fights(*card->cardData()) ? worth(*card) : 1e6 * card->cardData()->star;
    });
    std::vector<int> sold;
    for (const auto& card : spare)
        if (int(sold.size()) < missing()) sold.push_back(card->userCardID);
    sell(sold);
}
