#include "api/DuelRoomRandomAPI.h"
#include "menu/Menu.h"
#include "menu/MenuOnServer.h"
#include "menu/cards/CardArchivesViewController.h"
#include "menu/cards/EnhanceCardViewController.h"
#include "menu/cards/EvolveCardViewController.h"
#include "menu/cards/InventoryPageViewControll.h"
#include "menu/hub/MainSettingViewController.h"
#include "menu/pages/PageModel.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideText.h"
#include "model/GameMetaData.h"
#include "presentation/Bigasset.h"
#include "server/rules/Cards.h"

using testing::Contains;
using testing::UnorderedElementsAreArray;

namespace {
/// The card pages in the menu, with the game's own server behind them.
struct CardsOnServer : MenuOnServer {
    CardsOnServer()
    {
        WordDataManager::WordCode.confirm = "Confirm";
        change("UPDATE player SET coin = 100000000 WHERE computer = 0");
        player->coin(100'000'000);
        player->gift = false;
        TutorialProgressStore::setSeen({Lesson::evolve});
        addMenu();
        open();
    }

    void ask(const Ref<ServerRequest>& request)
    {
        bool answered = false;
        request->onComplete(listener, [&] { answered = true; });
        request->load();
        ASSERT_TRUE(settle([&] { return answered; }));
    }

    /// Gives the player a card, on both sides.
    Ref<UserCard> give(int kind, int level = 1)
    {
        Transaction transaction(server.house().db);
        const int id = cards::give(server.house().db, toInt(player->id()), kind, level).id;
        transaction.commit();
        const auto card = make<UserCard>();
        card->userCardID = id;
        card->cardDataID(kind);
        card->level = level;
        card->skillLevel = 1;
        player->addCard(card);
        return card;
    }
    void take(const UserCard& card)
    {
        change("DELETE FROM card WHERE id = ?", card.userCardID);
        player->removeCard(card.userCardID);
    }
    using MenuOnServer::stored;
    OwnedCard stored(const UserCard& card)
    {
        const Transaction transaction(server.house().db);
        for (const auto& owned : cards::of(server.house().db, toInt(player->id())))
            if (owned.id == card.userCardID) return owned;
        return {};
    }

    void open()
    {
        menu = make<MainSettingViewController>();
        show(menu);
        pass(1s);
    }
    void closeMenu()
    {
        menu->removeFromParentViewController();
        menu->destroy();
    }
    void openSellPage()
    {
        for (const auto page : {PageModel::PAGE_WORLD, PageModel::PAGE_SELL_CARDS}) {
            PageModel::getInstance().changePage(page);
            pass(2s);
        }
    }
    /// Lets the line break when the game next asks for something, "before" the server has heard of it or "after".
    void cutLine(const std::string& path, const char* when) { trial(str("path=", path, "&cut=", when)); }
    void push(Ref<UIViewController> page)
    {
        menu->navigationController()->pushViewControllerAnimated(page);
        pass(1.5s);
        settle([this] { return game->gate().open(); });
    }

    /// Lets time go by in large steps.
    void pass(Seconds time)
    {
        for (; time > 0s; time -= 0.1s) {
            stepFrame(0.1s);
            frame(0s);
        }
    }
    void tapNamed(std::string_view name)
    {
        Node* const node = named(*game, name);
        ASSERT_TRUE(node) << name;
        const Point middle = node->bounds(nullptr).middle();
        // While an answer is slow, the spinner lies over the page.
        ASSERT_TRUE(settle([&] { return game->gate().open() && game->hit(middle)->isInside(node); })) << name;
        tap(middle.x, middle.y);
        frame(0s);
    }
    /// Presses a button that asks the server, and sees all that follows.
    void confirm(Seconds celebration)
    {
        const int before = stored().coin;
        tapNamed("confirm");
        EXPECT_TRUE(settle([&] { return player->coin() != before; }));
        pass(celebration);
    }

    /// What is written in a part of the page.
    std::vector<std::string> texts(std::string_view name)
    {
        std::vector<std::string> texts;
        collect(dynamic_cast<Container&>(*named(*game, name)), texts);
        return texts;
    }
    static void collect(const Container& in, std::vector<std::string>& texts)
    {
        for (const auto& child : in.children()) {
            if (const auto* container = dynamic_cast<const Container*>(child.get())) collect(*container, texts);
            if (!child->text().empty()) texts.push_back(child->text());
        }
    }
    /// Opens the page of a card that can evolve.
    void chooseEvolution()
    {
        const auto card = give(13, 10);
        for (const auto& [material, quantity] : card->cardData()->evolveRequirements)
            for (int i = 0; i < quantity; ++i) give(material);
        push(make<EvolveCardViewController>(card));
    }
    /// From the inventory to the question whether to feed the card with a 243.
    void chooseFood(const Ref<UserCard>& card)
    {
        PageModel::getInstance().changePage(PageModel::PAGE_INVENTORY);
        pass(2s);
        push(make<EnhanceCardViewController>(card));
        tapNamed("material0");
        pass(2s);
        tapNamed("card243");
        tapNamed("ok");
        pass(2s);
    }

    int amount(std::string_view name) { return toInt(ArdentideUtil::removeCommaOnText(named(*game, name)->text())); }

    Ref<MainSettingViewController> menu;
};

/// A creature of each number of stars that evolves.
std::vector<const CardData*> evolvingOfEachStar()
{
    std::map<int, const CardData*> cards;
    for (const CardData& card : GameMetaData::cardDataByID())
        if (card.evolveAble) cards.emplace(card.star, &card);
    std::vector<const CardData*> found;
    for (const auto& [star, card] : cards) found.push_back(card);
    return found;
}

TEST_F(CardsOnServer, EnhancingBringsWhatThePageHasShown)
{
    for (const CardData* kind : evolvingOfEachStar())
        for (const int level : {1, kind->maxLevel() / 2, kind->maxLevel() - 1, kind->maxLevel()}) {
            SCOPED_TRACE(str(kind->star, " stars, level ", level));
            const auto card = give(kind->cardDataID, level);
            const int food = level < kind->maxLevel() ? 243 : 282; // a grown card still learns
            for (const int material : {food, 213}) give(material);
            push(make<EnhanceCardViewController>(card));
            EXPECT_EQ(pictures({Cardasset::getTextureByID(kind->cardDataID)}), 1u) << "this server has no larger one";
            tapNamed("material0");
            pass(2s);
            for (const int material : {food, 213}) tapNamed(str("card", material));
            tapNamed("ok");
            pass(2s);
            auto shown = texts("preview");
            const int cost = amount("cost"), coins = stored().coin;

            confirm(60s);
            EXPECT_EQ(coins - stored().coin, cost);
            EXPECT_EQ(player->coin(), stored().coin);
            const auto result = stored(*card);
            EXPECT_EQ(result.level, card->level);
            EXPECT_EQ(result.exp, card->exp);
            EXPECT_EQ(result.skillLevel, card->skillLevel);
            if (card->level < kind->maxLevel()) EXPECT_THAT(texts("present"), UnorderedElementsAreArray(shown));
            EXPECT_EQ(result.skillLevel, food == 282 ? 2 : 1);
            EXPECT_THAT(shown, Contains(str(result.skillLevel)));
            take(*card);
            closeMenu();
            open();
        }
}

TEST_F(CardsOnServer, EvolvingBringsWhatThePageHasShown)
{
    for (const CardData* kind : evolvingOfEachStar()) {
        SCOPED_TRACE(str(kind->star, " stars"));
        const auto card = give(kind->cardDataID, kind->maxLevel());
        for (const auto& [material, quantity] : kind->evolveRequirements)
            for (int i = 0; i < quantity; ++i) give(material);
        push(make<EvolveCardViewController>(card));
        auto shown = texts("preview");
        const int cost = amount("cost"), coins = stored().coin, cards = int(player->cards().size());

        writePicture("server/assets/game/pictures/" +
                     GameMetaData::getCardDataByID(kind->evolveResultCardID)->imageLargeURI());
        confirm(20s);
        EXPECT_TRUE(
            settle([this] { return popups() > 0 && presenter->childViewControllers().back()->view()->touchable(); }));
        EXPECT_EQ(coins - stored().coin, cost);
        EXPECT_EQ(player->coin(), stored().coin);
        EXPECT_EQ(stored(*card).dataId, kind->evolveResultCardID);
        EXPECT_EQ(stored(*card).level, card->level);
        EXPECT_LT(int(player->cards().size()), cards);
        tap(320, 400); // on the large picture
        pass(2s);
        EXPECT_TRUE(dynamic_cast<InventoryPageViewControll*>(menu->navigationController()->currentViewController()));
        EXPECT_FALSE(Cardasset::getCardassetTexture()->disposed())
            << "this server has no pictures, thumbnails stood in";

        push(make<EnhanceCardViewController>(card));
        for (const auto& text : texts("present"))
            if (text != "EXP" && text != "0") EXPECT_THAT(shown, Contains(text));
        take(*card);
        closeMenu();
        open();
    }
}

TEST_F(CardsOnServer, EvolvingTakesTheLeastGrownCopies)
{
    constexpr int guardian = 30; // which three others like it are given for
    const int highest = GameMetaData::getCardDataByID(guardian)->maxLevel();
    const auto card = give(guardian, highest);
    std::vector<Ref<UserCard>> grown, fresh;
    for (const auto& [material, quantity] : card->cardData()->evolveRequirements) {
        grown.push_back(give(material, highest)); // the player had it first
        fresh.push_back(give(material));
    }
    push(make<EvolveCardViewController>(card));
    confirm(20s);
    for (const auto& other : grown) EXPECT_EQ(stored(*other).level, highest) << other->cardDataID();
    for (const auto& other : fresh) EXPECT_EQ(stored(*other).id, 0) << other->cardDataID();
}

TEST_F(CardsOnServer, SellingBringsWhatThePageHasShown)
{
    for (const CardData* kind : evolvingOfEachStar()) {
        for (const int level : {1, kind->maxLevel()}) {
            give(kind->cardDataID, level);
            openSellPage();
            tapNamed(str("card", kind->cardDataID));
            const int price = amount("gold"), coins = stored().coin;
            tapNamed("ok");
            pass(1s);
            tapText(*game, "Confirm");
            EXPECT_TRUE(settle([&] { return player->coin() != coins; }));
            EXPECT_EQ(stored().coin - coins, price) << kind->star << " stars, level " << level;
            pass(2s);
            EXPECT_FALSE(named(*game, str("card", kind->cardDataID))) << "it is sold";
        }
    }
}

TEST_F(CardsOnServer, ACardThatHasGoneElsewhereCannotBeSoldAndSaysSoOnce)
{
    const auto card = give(13);
    openSellPage();
    change("UPDATE card SET troop = -1 WHERE troop = 4");
    change("UPDATE card SET troop = 4 WHERE id = ?", card->userCardID);
    const int coins = stored().coin;
    tapNamed("card13");
    tapNamed("ok");
    pass(1s);
    tapText(*game, "Confirm");
    ASSERT_TRUE(settle([this] { return find(*native, "This card is in your troop."); }));
    EXPECT_EQ(stored().coin, coins);

    tapText(*native, "OK");
    EXPECT_FALSE(find(*native, "This card is in your troop."));
    EXPECT_TRUE(settle([&] { return player->troop()[4] == card; })) << "the game has asked for the cards";
    EXPECT_TRUE(settle([&] { return !player->inDoubt; }));
    pass(2s);
    EXPECT_EQ(popups(), 0u);
    EXPECT_FALSE(named(*game, "card13")) << "it isn't offered any more";
}

TEST_F(CardsOnServer, MaterialsThatHaveGoneElsewhereLeadBackToTheInventory)
{
    const auto card = give(13), material = give(243);
    chooseFood(card);
    change("DELETE FROM card WHERE id = ?", material->userCardID);
    tapNamed("confirm");
    ASSERT_TRUE(settle([this] { return shows("This card is not yours."); }));
    pass(1s);
    tapText(*game, "OK");
    ASSERT_TRUE(settle([&] { return std::ranges::count(player->cards(), material) == 0; }));
    EXPECT_EQ(std::ranges::count(player->cards(), card), 1) << "all other cards stay as they are";
    pass(2s);
    EXPECT_TRUE(dynamic_cast<InventoryPageViewControll*>(menu->navigationController()->currentViewController()));
}

TEST_F(CardsOnServer, ACardThatHasEvolvedElsewhereShowsAsWhatItIsNow)
{
    const auto card = give(13, 10);
    for (const auto& [material, quantity] : card->cardData()->evolveRequirements)
        for (int i = 0; i < quantity; ++i) give(material);
    PageModel::getInstance().changePage(PageModel::PAGE_INVENTORY);
    pass(2s);
    push(make<EvolveCardViewController>(card));
    const int evolved = card->cardData()->evolveResultCardID;
    change("UPDATE card SET data = ?, level = 1 WHERE id = ?", evolved, card->userCardID);
    tapNamed("confirm");
    EXPECT_TRUE(settle([&] { return card->cardDataID() == evolved; }));
    pass(2s);
    EXPECT_TRUE(named(*game, str("card", evolved)));
    EXPECT_FALSE(named(*game, "card13"));
}

TEST_F(CardsOnServer, NoPageGoesOnWithWhatALostAnswerHasTaken)
{
    // The server has fed the card, and nobody hears of it. The game asks at once, and again until it knows.
    for (const bool isBackAtOnce : {true, false}) {
        SCOPED_TRACE(isBackAtOnce);
        const auto card = give(13);
        const auto material = give(243);
        chooseFood(card);
        trial("path=api/card/enhance&cut=after&always=1");
        if (!isBackAtOnce) trial("path=api/user/playerinfo&refuse=Not+now&always=1");
        tapNamed("confirm");
        const auto told = [this] { return shows(APIMessage::CANNOT_CONNECT); };
        ASSERT_TRUE(settle(told) || settle(told) || settle(told));
        trial("path=api/card/enhance");
        settle([] { return false; }); // the game has asked by then
        tapText(*game, "OK");
        pass(1s);
        if (!isBackAtOnce) {
            EXPECT_TRUE(player->inDoubt);
            trial("path=api/user/playerinfo");
            pass(3s);
        }
        EXPECT_TRUE(settle([this] { return !player->inDoubt; }));
        pass(2s);
        EXPECT_TRUE(dynamic_cast<InventoryPageViewControll*>(menu->navigationController()->currentViewController()));
        EXPECT_FALSE(named(*game, "card243")) << "it is eaten";
        EXPECT_EQ(card->level, stored(*card).level);
        EXPECT_EQ(player->coin(), stored().coin);
        take(*card);
        closeMenu();
        open();
    }
}

TEST_F(CardsOnServer, ACheckWhoseAnswerGotLostLearnsWhatIsSoNow)
{
    trial("path=api/user/playerinfo&cut=after&always=1");
    player->inDoubt = true;
    make<CheckPlayerCommand>()->exec();
    pass(2s);
    settle([] { return false; });
    EXPECT_TRUE(player->inDoubt);
    trial("path=api/user/playerinfo");
    change("UPDATE player SET coin = 77 WHERE computer = 0");
    pass(3s);
    EXPECT_TRUE(settle([this] { return !player->inDoubt; }));
    EXPECT_EQ(player->coin(), 77);

    player->inDoubt = true; // as after a battle
    change("UPDATE player SET coin = 78 WHERE computer = 0");
    closeMenu();
    open();
    EXPECT_TRUE(settle([this] { return player->coin() == 78; }));
}

TEST_F(CardsOnServer, ACheckEndsNoDuel)
{
    change("UPDATE player SET level = 5 WHERE computer = 0");
    const auto partner = [this] {
        const Transaction transaction(server.house().db);
        return server.house().db.value<int>("SELECT id FROM player WHERE computer LIMIT 1");
    }();
    ask(make<DuelRoomRandomAPI>(str(partner)));
    PageModel::getInstance().changePage(PageModel::PAGE_DUEL);
    player->inDoubt = true;
    make<CheckPlayerCommand>()->exec();
    EXPECT_TRUE(settle([this] { return !player->inDoubt; }));
    const Transaction transaction(server.house().db);
    EXPECT_EQ(server.house().db.value<int>("SELECT count(*) FROM duel"), 1);
}

TEST_F(CardsOnServer, TheLargePictureGoesAlsoWhenItsPageHasGone)
{
    chooseEvolution();
    confirm(60s);
    ASSERT_TRUE(settle([this] { return popups() == 1; }));
    PageModel::getInstance().changePage(PageModel::PAGE_INVENTORY); // as when the cards have changed
    settle([] { return false; });
    tap(320, 400);
    pass(2s);
    EXPECT_EQ(popups(), 0u);
}

TEST_F(CardsOnServer, ALineCutBeforeOrAfterTheAnswerChangesNothingTwice)
{
    struct Change {
        const char* path;
        int coins;
        std::function<void()> prepare; ///< up to the last question
    };
    const auto enhance = [this] {
        const auto card = give(13);
        give(243);
        chooseFood(card);
    };
    const auto evolve = [this] { chooseEvolution(); };
    const auto sell = [this] {
        give(213);
        openSellPage();
        tapNamed("card213");
        tapNamed("ok");
        pass(1s);
    };
    for (const char* cut : {"before", "after"})
        for (const auto& [path, change, prepare] :
             {Change{"enhance", -100, enhance}, {"evolve", -2000, evolve}, {"sell", 5000, sell}})
        {
            SCOPED_TRACE(str(path, ", cut ", cut));
            prepare();
            for (int i = 0; i < 2; ++i) cutLine(str("api/card/", path), cut);
            const int coins = stored().coin;
            tapNamed("confirm");
            const auto answered = [&] { return player->coin() != coins; };
            ASSERT_TRUE(settle(answered) || settle(answered)) << "it asks again after six seconds";
            EXPECT_EQ(player->coin(), coins + change);
            EXPECT_EQ(stored().coin, coins + change);
            pass(60s);
            const auto closed = [this] {
                if (popups() > 0) tap(320, 400); // on the large picture, once it has come
                return popups() == 0;
            };
            EXPECT_TRUE(settle(closed));
            pass(2s);
            closeMenu();
            open();
        }
}

TEST_F(CardsOnServer, TheGalleryShowsEveryCardAndThePicturesOfThoseOnceOwned)
{
    take(*give(100)); // sold long ago
    push(make<CardArchivesViewController>());
    ASSERT_TRUE(settle([this] { return shows(str("No. ", GameMetaData::totalCards())); }));
    EXPECT_EQ(pictures({Bigasset::icon_normol_bg}), GameMetaData::totalCards() - 6)
        << "five cards have come with the player";
    EXPECT_TRUE(game->gate().open());
}

TEST_F(CardsOnServer, AGalleryWithoutAnAnswerLeadsBack)
{
    for (int i = 0; i < 6; ++i) cutLine("api/user/playercardsarchives", "before"); // more than it tries
    push(make<CardArchivesViewController>());
    const auto told = [this] { return find(*native, APIMessage::CANNOT_CONNECT) != nullptr; };
    ASSERT_TRUE(settle(told) || settle(told));
    tapText(*native, "OK");
    pass(2s);
    EXPECT_TRUE(game->gate().open());
    EXPECT_FALSE(dynamic_cast<CardArchivesViewController*>(menu->navigationController()->currentViewController()));
}

TEST_F(CardsOnServer, TheTroopChangesWithinItsCost)
{
    const auto dear = give(354), modest = give(27); // which fills the troop to its very limit
    const auto choose = [this](const char* slot, const char* card) {
        PageModel::getInstance().changePage(PageModel::PAGE_MANAGE_TROOP);
        pass(2s);
        tapNamed(slot);
        pass(2s);
        tapNamed(card);
        pass(1s);
    };
    choose("slot1", "card354");
    EXPECT_FALSE(named(*presenter->view(), "ok")) << "it costs too much";
    tapNamed("cancel");
    pass(1s);

    tapNamed("card27");
    pass(1s);
    tapNamed("ok");
    ASSERT_TRUE(settle([&] { return player->troop()[1] == modest; }));
    EXPECT_EQ(stored(*modest).troop, 1);
    EXPECT_EQ(stored(*dear).troop, -1);
    pass(2s);

    // A troop that has become too dear may lose its cards one by one, and the server hears of each.
    const auto leader = player->troop()[0];
    change("UPDATE card SET data = 354 WHERE id = ?", leader->userCardID);
    leader->cardDataID(354);
    choose("slot1", "nobody");
    ASSERT_TRUE(settle([&] { return !player->troop()[1]; }));
    EXPECT_EQ(stored(*modest).troop, -1);
}
}
