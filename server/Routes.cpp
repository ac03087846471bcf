#include "server/Routes.h"

const std::map<std::string_view, OpenRoute> openRoutes{
    {"api/server/version", version},       {"api/user/emailregister", emailRegister},
    {"api/user/emaillogin", emailLogin},   {"api/user/facebooklogin", facebookLogin},
    {"api/user/tenliologin", tenlioLogin}, {"store/purchase", storePurchase},
};

namespace {
constexpr bool once = true;
}

const std::map<std::string_view, Route> routes{
    // the player's record
    {"api/user/begining", {begining, Route::account, once}},
    {"api/user/playerinfo", {playerInfo, Route::player, once}},
    {"api/user/playercards", {playerCards}},
    {"api/user/playerstat", {playerStat}},
    {"api/user/syncenergy", {syncEnergy}},
    {"api/user/notification", {notification, Route::account}},

    // quests
    {"api/games/startlevel", {startLevel, Route::player, once}},
    {"api/games/finishlevel", {finishLevel, Route::player, once}},
    {"api/games/fightingpartner", {fightingPartner}},
    {"api/games/events", {events}},
    {"api/user/uselifebottle", {useLifeBottle, Route::player, once}},
    {"api/user/useenergybottle", {useEnergyBottle, Route::player, once}},

    // cards
    {"api/user/managetroop", {manageTroop}},
    {"api/user/playercardsarchives", {playerCardsArchives}},
    {"api/card/enhance", {enhanceCard, Route::player, once}},
    {"api/card/evolve", {evolveCard, Route::player, once}},
    {"api/card/sell", {sellCards, Route::player, once}},

    // the shop and its payments
    {"api/shop/buy", {buy, Route::player, once}},
    {"api/shop/draw", {draw, Route::player, once}},
    {"api/shop/sendTransaction", {sendTransaction, Route::player, once}},
    {"api/shop/sendTransactionAndroid", {sendTransactionAndroid, Route::player, once}},
    {"api/pay_tenlio/request", {tenlioRequest, Route::player, once}},
    {"api/pay_tenlio/query", {tenlioQuery, Route::player, once}},
    {"api/pay_qex/request", {qexRequest, Route::player, once}},
    {"api/pay_qex/query", {qexQuery, Route::player, once}},

    // friends, chat, gifts and news
    {"api/friend", {friendList}},
    {"api/friend/requestlist", {friendRequests}},
    {"api/friend/search", {searchPlayer}},
    {"api/friend/searchname", {searchName}},
    {"api/friend/add", {addFriend, Route::player, once}},
    {"api/friend/subtract", {removeFriend}},
    {"api/chat", {chat}},
    {"api/chat/say", {chatSay, Route::player, once}},
    {"api/user/giftlist", {giftList}},
    {"api/user/giftopen", {openGift, Route::player, once}},
    {"api/user/myreferer", {myReferer}},
    {"api/user/referer", {referer, Route::player, once}},
    {"api/user/redeemableandroid", {redeemable}},
    {"api/user/redeemableios", {redeemable}},
    {"api/promotioncode/redeemcode", {redeemCode, Route::player, once}},
    {"api/website/news", {news}},

    // duels
    {"api/duel/prizestatus", {prizeStatus}},
    {"api/duel/random_start", {randomStart, Route::player, once}},
    {"api/duel/roomcreate", {roomCreate, Route::player, once}},
    {"api/duel/joinroom", {joinRoom, Route::player, once}},
    {"api/duel/roomlist", {roomList}},
    {"api/duel/checkpassword", {checkPassword}},
    {"api/duel/leave", {leaveDuel, Route::player, once}},
    {"api/duel/alive", {duelAlive}},
    {"api/duel/turn", {duelTurn}},
    {"api/duel/weeklyranking", {weeklyRanking}},
    {"api/duel/worldranking", {worldRanking}},

    // game masters
    {"api/user/changeenergy", {changeEnergy, Route::gameMaster, once}},
    {"api/user/addcoin", {addCoin, Route::gameMaster, once}},
    {"api/user/addgems", {addGems, Route::gameMaster, once}},
    {"api/user/addenergybottle", {addEnergyBottle, Route::gameMaster, once}},
    {"api/user/addlifebottle", {addLifeBottle, Route::gameMaster, once}},
    {"api/user/addcard", {addCard, Route::gameMaster, once}},
    {"api/user/playerreset", {playerReset, Route::gameMaster, once}},
};
