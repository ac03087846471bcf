#include "api/DuelRoomRandomAPI.h"
#include "api/EvolveCardAPI.h"
#include "api/GiftRedeemAPI.h"
#include "api/PartnerPayments.h"
#include "api/RedeemCodeAPI.h"
#include "api/ShopAPI.h"
#include "api/StartLevel.h"
#include "api/SummonAPI.h"
#include "api/UseEnergyAPI.h"
#include "api/UseLifeBottleAPI.h"
#include "base/Random.h"
#include "base/WallClock.h"
#include "menu/Menu.h"
#include "menu/MenuOnServer.h"
#include "menu/cards/EnhanceCardViewController.h"
#include "menu/cards/SellConfirmViewController.h"
#include "menu/duel/DualRoomViewController.h"
#include "menu/hub/MainSettingViewController.h"
#include "menu/pages/PageModel.h"
#include "menu/shop/KestroInappUtil.h"
#include "menu/shop/TestStore.h"
#include "model/GameInitialData.h"
#include "model/Goods.h"
#include "model/LevelFlags.h"
#include "model/WorldMapData.h"
#include "server/rules/Cards.h"
#include "server/rules/Gifts.h"
#include "server/rules/Shop.h"

#include <random>

namespace {
/// What the player owns, as the game shows it or as the server keeps it.
struct Record {
    std::map<std::string, int> numbers;
    std::vector<std::array<int, 6>> cards; ///< id, kind, level, experience, skill level, slot

    bool operator==(const Record&) const = default;
    friend void PrintTo(const Record& record, std::ostream* out)
    {
        for (const auto& [name, number] : record.numbers) *out << name << ' ' << number << ", ";
        for (const auto& card : record.cards) *out << '[' << join(card, ' ') << ']';
    }
};

/// A player who goes from page to page and does all that costs or brings something, while answers get lost, come late
/// or are refusals. Everything follows from the seed, but for what the two sides' threads do at the same moment.
struct Life : MenuOnServer {
    explicit Life(unsigned seed) : random(seed)
    {
        chance::seed(seed);
        wallClock::freeze(1'735'084'800'000);
        // As in the program, nothing can be touched while the player waits for an answer.
        requestHost.showSpinner = requestHost.freeze = [this](const Object* request) {
            game->gate().hold(std::to_string(std::uintptr_t(request)));
        };
        requestHost.hideSpinner = requestHost.unFreeze = [this](const Object* request) {
            game->gate().lift(std::to_string(std::uintptr_t(request)));
        };
        change(
            "UPDATE player SET level = 40, gems = 300, coin = 1000000, lifeBottle = 3, energyBottle = 5, bagSlot = 60 "
            "WHERE id = ?",
            toInt(player->id()));
        LevelFlags cleared(stored().cleared);
        cleared.set(45);
        change("UPDATE player SET cleared = ? WHERE id = ?", cleared.text(), toInt(player->id()));
        for (const int kind : {13, 13, 13, 243, 243, 213, 213}) give(kind);
        for (const auto& [material, quantity] : GameMetaData::getCardDataByID(13)->evolveRequirements)
            for (int i = 0; i < 2 * quantity; ++i) give(material);
        make<PlayerInfoAPI>()->load();
        make<PlayerCardAPI>()->load();
        EXPECT_TRUE(settle([this] { return player->cards().size() > 7 && player->gems() == 300; }));
        addMenu();
        StoreBilling::installed() =
            make<TestStore>([](const std::string&, Callback<> yes, Callback<>) { yes.finish(); });
        enter();
    }
    ~Life() override
    {
        leave();
        requestHost = {};
        wallClock::release();
    }
    void TestBody() override {}

    void enter(std::string_view page = "")
    {
        menu = make<MainSettingViewController>(std::string(page));
        show(menu);
        pass(1s, patience);
    }
    void leave()
    {
        menu->removeFromParentViewController();
        menu->destroy();
    }

    int below(int limit) { return int(random() % unsigned(limit)); }
    template <class List>
    auto oneOf(const List& list)
    {
        return *std::next(std::begin(list), below(int(std::size(list))));
    }
    void give(int kind)
    {
        Transaction transaction(server.house().db);
        cards::give(server.house().db, toInt(player->id()), kind, 10);
        transaction.commit();
    }

    /// Lets time go by. With little patience answers take their share of it.
    void pass(Seconds time, Seconds patience = 5s)
    {
        for (; time > 0s; time -= 0.1s) {
            settleBackground(patience);
            stepFrame(0.1s);
            frame(0s);
        }
    }

    Record shown() const
    {
        Record record{{{"gems", player->gems()},
                       {"coins", player->coin()},
                       {"energy", player->energy()},
                       {"life bottles", player->lifeBottle()},
                       {"energy bottles", player->energyBottle()},
                       {"slots", player->bagslot()},
                       {"level", player->level()},
                       {"exp", player->exp()}}};
        for (const auto& card : player->cards()) {
            const int slot = int(std::ranges::find(player->troop(), card) - player->troop().begin());
            record.cards.push_back({card->userCardID, card->cardDataID(), card->level, card->exp, card->skillLevel,
                                    slot < int(player->troop().size()) ? slot : -1});
        }
        std::ranges::sort(record.cards);
        return record;
    }
    Record kept()
    {
        const Player player = stored();
        Record record{{{"gems", player.gems},
                       {"coins", player.coin},
                       {"energy", player.energy()},
                       {"life bottles", player.lifeBottle},
                       {"energy bottles", player.energyBottle},
                       {"slots", player.bagSlot},
                       {"level", player.level},
                       {"exp", player.exp}}};
        const Transaction transaction(server.house().db);
        for (const auto& card : cards::of(server.house().db, player.id))
            record.cards.push_back({card.id, card.dataId, card.level, card.exp, card.skillLevel, card.troop});
        std::ranges::sort(record.cards);
        return record;
    }

    /// Taps something if a finger gets there.
    bool press(std::string_view name)
    {
        pass(1s, patience);
        Node* node = named(*presenter->view(), name); // popups lie above
        if (!node) node = named(*game, name);
        if (!node || !game->gate().open()) return false;
        const Point middle = node->bounds(nullptr).middle();
        if (!game->hit(middle) || !game->hit(middle)->isInside(node)) return false;
        tap(middle.x, middle.y);
        pass(0.5s, patience);
        return true;
    }

    void goSomewhere()
    {
        static constexpr std::array pages{
            PageModel::PAGE_WORLD, PageModel::PAGE_INVENTORY, PageModel::PAGE_SELL_CARDS, PageModel::PAGE_MANAGE_TROOP,
            PageModel::PAGE_SHOP,  PageModel::PAGE_MY_PAGE,   PageModel::PAGE_SOCIAL,     PageModel::PAGE_NEWS,
            PageModel::PAGE_MENU,  PageModel::PAGE_DUEL};
        open(oneOf(pages));
    }
    void open(std::string_view page)
    {
        note(page);
        PageModel::getInstance().changePage(page);
        pass(2s, patience);
    }
    void push(Ref<UIViewController> page)
    {
        menu->navigationController()->pushViewControllerAnimated(std::move(page));
        pass(2s, patience);
    }

    /// Has something go wrong with the next requests to a path.
    void disturb(const std::string& path)
    {
        static constexpr std::array mishaps{"cut=before", "cut=after", "cut=after", "refuse=Not+now&code=3",
                                            "delay=20"};
        const std::string mishap = str("path=", path, '&', oneOf(mishaps));
        const int times = below(5);
        note(str(mishap, times >= 3 ? " always" : str(' ', times + 1, " times")));
        disturbed.insert(path);
        if (times >= 3) return trial(mishap + "&always=1");
        for (int i = 0; i <= times; ++i) trial(mishap);
    }
    void calm()
    {
        note("all is well");
        for (const auto& path : std::exchange(disturbed, {})) trial("path=" + path);
        trial("trouble=0");
    }

    /// Asks for something that may cost so much, once for each time that the player has wanted it.
    bool want(const std::string& what, const Ref<ServerRequest>& request, const std::map<std::string, int>& price = {})
    {
        const bool isPaid = request->isLeftOpen() && taken.contains(what);
        note(str(what, isPaid ? " again" : ""));
        const Record before = kept();
        bool isAnswered = false;
        request->onComplete(listener, [&] { isAnswered = true; });
        request->load();
        await();
        request->destroy();
        const Record after = kept();
        for (const auto& [name, most] : price)
            EXPECT_LE(before.numbers.at(name) - after.numbers.at(name), isPaid ? 0 : most) << name << diary;
        // Something else may come meanwhile, such as the energy of a duel that was left.
        const bool costs = std::ranges::any_of(
            price, [&](const auto& each) { return after.numbers.at(each.first) < before.numbers.at(each.first); });
        if (isAnswered)
            taken.erase(what);
        else if (price.empty() ? after != before : costs)
            taken.insert(what);
        return isAnswered;
    }
    /// Until the screen takes touches again, and nothing is told any more.
    void await()
    {
        for (int wait = 0; wait < 600 && !game->gate().open(); ++wait) {
            if (find(*native, "OK")) tapText(*native, "OK"); // an alert
            pass(0.1s, patience);
        }
        EXPECT_TRUE(game->gate().open()) << join(game->gate().holders(), ' ') << diary;
    }

    Ref<UserCard> spare(int kind)
    {
        const auto cards = player->spareCards(kind);
        return cards.empty() ? nullptr : cards.front();
    }

    void buy()
    {
        static constexpr std::array goods{"life_bottle", "energy_bottle", "bag_slot"};
        const std::string type = oneOf(goods);
        want(type, make<ShopAPI>(type), {{"gems", 1}});
    }
    void summon()
    {
        const auto& summon = oneOf(goods::summons());
        want(summon.type, make<SummonAPI>(summon.type), {{"gems", summon.gems}});
    }
    void drink() { want("drink", make<UseEnergyAPI>(), {{"energy bottles", 1}}); }
    void fight()
    {
        WorldMapData::Init();
        const CQuestLevelData& level = *WorldMapData::LevelData.find(46);
        if (!want("fight", make<StartLevel>(level, 1), {{"energy", level.energy}})) return;
        presenter->slideOffAll(); // nobody gets to a battle past a question
        leave();
        if (below(2)) want("revive", make<UseLifeBottleAPI>(), {{"life bottles", 1}});
        if (below(2)) return enter(); // the player has given up
        calm();                       // whose report is refused is signed out
        note("victory");
        wallClock::advance(3'600'000);
        const Troop& troop = player->troop();
        GameInitialData::battleDeck.initWithCards(troop[0], troop[1], troop[2], troop[3], troop[4]);
        if (below(2)) trial("path=api/games/finishlevel&cut=after");
        enter(PageModel::PAGE_END_BATTLE);
        await();
        const Weak result = menu->navigationController()->currentViewController();
        for (int wait = 0; wait < 60 && result; ++wait) press("ok"); // comes when all rewards are shown
        EXPECT_FALSE(result) << diary;
    }
    /// Another device plays for the same player, and this one hears of it when something is refused.
    void spendElsewhere()
    {
        calm();
        note("elsewhere");
        change("UPDATE player SET gems = max(0, gems - 7), coin = coin + 5 WHERE id = ?", toInt(player->id()));
        trial("path=api/shop/buy&refuse=Not+now");
        buy();
    }
    void openGift()
    {
        const auto gifts = [&] {
            const Transaction transaction(server.house().db);
            return gifts::waiting(server.house().db, toInt(player->id()));
        }();
        if (gifts.empty()) return;
        const std::string gift = str(oneOf(gifts).id);
        want("gift " + gift, make<GiftRedeemAPI>(gift));
    }
    void redeem()
    {
        static constexpr std::array codes{"WELCOME", "TIDE2014", "GUARDIAN"};
        const std::string code = oneOf(codes);
        want("code " + code, make<RedeemCodeAPI>(code));
    }
    void duel()
    {
        const int partner = [&] {
            const Transaction transaction(server.house().db);
            return server.house().db.value<int>("SELECT id FROM player WHERE computer LIMIT 1");
        }();
        pass(1s); // or the last duel is left when this one has begun
        open(PageModel::PAGE_DUEL);
        const auto request = make<DuelRoomRandomAPI>(str(partner));
        if (!want("duel", request, {{"energy", 5}})) return;
        push(make<DualRoomViewController>(request->roomState, FightingPartnerData{.card = player->troop()[0]}));
        if (below(2)) goSomewhere(); // which leaves the room
    }
    void pay()
    {
        const auto page = make<PayTenlioBuyAPI>();
        want("page", page);
        if (!page->tenlio_url.empty()) {
            Transaction transaction(server.house().db);
            shop::pay(server.house().db, page->tenlio_url.substr(page->tenlio_url.find('=') + 1), 20);
            transaction.commit();
        }
        want("payments", make<PayTenlioCheckAPI>());
    }
    void buyGems()
    {
        note("gems");
        KestroInappUtil::getInstance()->buy("buy_5_gem");
        await();
    }
    void sell()
    {
        const auto card = spare(213);
        if (!card) return;
        note("sell");
        presenter->slideUp(make<SellConfirmViewController>(Callback<>(), SortCard::Cards{card}, 0));
        press("confirm");
        await();
    }
    void enhance()
    {
        const auto card = spare(13);
        if (!card || !spare(243)) return;
        note("enhance");
        open(PageModel::PAGE_INVENTORY);
        push(make<EnhanceCardViewController>(card));
        if (press("material0") && press("card243") && press("ok")) press("confirm");
        await();
    }
    void evolve()
    {
        const auto card = spare(13);
        if (!card) return;
        EvolveCardAPI::Materials materials;
        int slot = 0;
        for (const auto& [kind, quantity] : card->cardData()->evolveRequirements)
            for (int unit = 0; unit < quantity; ++unit, ++slot)
                for (const auto& spare : player->spareCards())
                    if (spare->cardDataID() == kind && spare != card && std::ranges::count(materials, spare) == 0)
                        materials[slot] = spare;
        want("evolve", make<EvolveCardAPI>(card, materials), {{"coins", 2000}});
    }
    void lineUp()
    {
        note("troop");
        open(PageModel::PAGE_MANAGE_TROOP);
        if (press(str("slot", 1 + below(4))) && !press("card13")) press("nobody");
        press("ok");
        await();
    }

    struct Operation {
        void (Life::*play)();
        std::vector<std::string> paths;
    };

    void play()
    {
        static const std::vector<Operation> operations{
            {&Life::buy, {"api/shop/buy"}},
            {&Life::summon, {"api/shop/draw"}},
            {&Life::drink, {"api/user/useenergybottle"}},
            {&Life::fight, {"api/games/startlevel", "api/user/uselifebottle"}},
            {&Life::spendElsewhere, {"api/user/playerinfo"}},
            {&Life::openGift, {"api/user/giftopen"}},
            {&Life::redeem, {"api/promotioncode/redeemcode"}},
            {&Life::duel, {"api/duel/random_start", "api/duel/leave"}},
            {&Life::pay, {"api/pay_tenlio/request", "api/pay_tenlio/query"}},
            {&Life::buyGems, {"api/shop/sendTransaction"}},
            {&Life::sell, {"api/card/sell"}},
            {&Life::enhance, {"api/card/enhance"}},
            {&Life::evolve, {"api/card/evolve"}},
            {&Life::lineUp, {"api/user/managetroop"}},
        };
        for (int step = 0; step < 5; ++step) {
            patience = below(2) ? 5s : 0.001s;
            await();
            if (below(3) == 0) presenter->slideOffAll();
            if (below(2)) goSomewhere();
            const Operation operation = oneOf(operations);
            if (below(3)) disturb(oneOf(operation.paths));
            if (below(4) == 0) disturb(below(2) ? "api/user/playerinfo" : "api/user/playercards");
            if (below(4) == 0) {
                note("trouble");
                trial("trouble=3"); // with every third request
            }
            (this->*operation.play)();
            if (below(2)) {
                calm();
                (this->*oneOf(operations).play)();
                (this->*operation.play)(); // what got lost may come only now
            }
            if (below(3) == 0) calm();
            if (below(3) == 0) pass(below(8) * 1s, patience);
        }
        calm();
        pass(15s);
        EXPECT_EQ(shown(), kept()) << diary;
    }

    void note(std::string_view what) { diary += str("\n    ", what); }

    std::mt19937 random;
    Seconds patience = 5s;
    std::set<std::string> disturbed;
    std::set<std::string> taken; ///< what the server has done, and the player hasn't heard of
    std::string diary;
    Ref<MainSettingViewController> menu;
};

/// Plays the seeds from MISHAPS, such as "1-1000" or "57".
TEST(Mishaps, LeaveWhatTheServerHasAndChargeOnce)
{
    const char* const wish = std::getenv("MISHAPS");
    const auto bounds = split(wish ? wish : "1-20", '-');
    for (int seed = toInt(bounds.front()); seed <= toInt(bounds.back()); ++seed) {
        SCOPED_TRACE(str("seed ", seed));
        Life(seed).play();
    }
}
}
