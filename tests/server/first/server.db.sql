-- The accounts' file as the first players have it: whatever comes later has to open it. Mira's first battle is still on.
CREATE TABLE player (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    login TEXT UNIQUE,
    password TEXT NOT NULL DEFAULT '',
    madeBy TEXT NOT NULL DEFAULT '',
    created INTEGER NOT NULL,
    name TEXT NOT NULL DEFAULT '',
    element TEXT NOT NULL DEFAULT '',
    status TEXT NOT NULL DEFAULT 'player',
    computer INTEGER NOT NULL DEFAULT 0,
    level INTEGER NOT NULL DEFAULT 1,
    exp INTEGER NOT NULL DEFAULT 0,
    coin INTEGER NOT NULL DEFAULT 0,
    gems INTEGER NOT NULL DEFAULT 0,
    lifeBottle INTEGER NOT NULL DEFAULT 0,
    energyBottle INTEGER NOT NULL DEFAULT 0,
    bagSlot INTEGER NOT NULL DEFAULT 30,
    energyFullAt INTEGER NOT NULL DEFAULT 0,
    cleared TEXT NOT NULL DEFAULT '',
    loginDay INTEGER NOT NULL DEFAULT 0,
    loginStreak INTEGER NOT NULL DEFAULT 0,
    freeDrawDay INTEGER NOT NULL DEFAULT 0,
    referrer INTEGER NOT NULL DEFAULT 0,
    device TEXT NOT NULL DEFAULT '',
    wins INTEGER NOT NULL DEFAULT 0,
    losses INTEGER NOT NULL DEFAULT 0,
    battles INTEGER NOT NULL DEFAULT 0,
    mostCombo INTEGER NOT NULL DEFAULT 0,
    mostAttack INTEGER NOT NULL DEFAULT 0,
    mostHeal INTEGER NOT NULL DEFAULT 0);
CREATE INDEX player_rank ON player (wins DESC, losses);
CREATE INDEX player_level ON player (level);
CREATE INDEX player_referrer ON player (referrer);
CREATE INDEX player_device ON player (device);
INSERT INTO sqlite_sequence (name, seq) VALUES ('player', 100000), ('card', 20000);
CREATE TABLE login (id INTEGER PRIMARY KEY, token TEXT UNIQUE NOT NULL, player INTEGER NOT NULL, time INTEGER
    NOT NULL);
CREATE INDEX login_player ON login (player);
CREATE TABLE answer (player INTEGER NOT NULL, request TEXT NOT NULL, body TEXT NOT NULL, time INTEGER NOT
    NULL, PRIMARY KEY (player, request)) WITHOUT ROWID;
CREATE INDEX answer_time ON answer (time);
CREATE TABLE card (id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, data INTEGER NOT NULL, level
    INTEGER NOT NULL DEFAULT 1, exp INTEGER NOT NULL DEFAULT 0, skillLevel INTEGER NOT NULL DEFAULT 1, troop
    INTEGER NOT NULL DEFAULT -1);
CREATE INDEX card_player ON card (player);
CREATE UNIQUE INDEX card_troop ON card (player, troop) WHERE troop >= 0;
CREATE TABLE archive (player INTEGER NOT NULL, data INTEGER NOT NULL, PRIMARY KEY (player, data)) WITHOUT
    ROWID;
CREATE TABLE battle (id INTEGER PRIMARY KEY AUTOINCREMENT, serial TEXT UNIQUE NOT NULL, player INTEGER NOT
    NULL, level INTEGER NOT NULL, exp INTEGER NOT NULL, coin INTEGER NOT NULL, cards TEXT NOT NULL, time
    INTEGER NOT NULL, won INTEGER NOT NULL DEFAULT 0);
CREATE INDEX battle_player ON battle (player);
CREATE TABLE gift (id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, occasion INTEGER NOT NULL,
    card INTEGER NOT NULL, coin INTEGER NOT NULL, gems INTEGER NOT NULL, lifeBottle INTEGER NOT NULL,
    energyBottle INTEGER NOT NULL, exp INTEGER NOT NULL);
CREATE INDEX gift_player ON gift (player);
CREATE TABLE code (player INTEGER NOT NULL, code TEXT NOT NULL, PRIMARY KEY (player, code)) WITHOUT ROWID;
CREATE TABLE friend (player INTEGER NOT NULL, friend INTEGER NOT NULL, PRIMARY KEY (player, friend)) WITHOUT
    ROWID;
CREATE TABLE request (player INTEGER NOT NULL, friend INTEGER NOT NULL, PRIMARY KEY (player, friend)) WITHOUT
    ROWID;
CREATE INDEX request_friend ON request (friend);
CREATE TABLE chat (id INTEGER PRIMARY KEY AUTOINCREMENT, sender INTEGER NOT NULL, receiver INTEGER NOT NULL,
    message TEXT NOT NULL, time INTEGER NOT NULL, read INTEGER NOT NULL DEFAULT 0);
CREATE INDEX chat_pair ON chat (sender, receiver);
CREATE INDEX chat_unread ON chat (receiver) WHERE NOT read;
CREATE TABLE purchase (id TEXT PRIMARY KEY, player INTEGER NOT NULL, product TEXT NOT NULL) WITHOUT ROWID;
CREATE TABLE payment (id TEXT PRIMARY KEY, player INTEGER NOT NULL, partner TEXT NOT NULL, gems INTEGER NOT
    NULL, paid INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID;
CREATE INDEX payment_player ON payment (player);
CREATE TABLE duel (id INTEGER PRIMARY KEY AUTOINCREMENT, a INTEGER NOT NULL, b INTEGER NOT NULL DEFAULT 0,
    aPartner TEXT NOT NULL, bPartner TEXT NOT NULL DEFAULT '', aSeen INTEGER NOT NULL, bSeen INTEGER NOT NULL
    DEFAULT 0, random INTEGER NOT NULL, password TEXT NOT NULL, state TEXT NOT NULL DEFAULT 'open', next
    INTEGER NOT NULL DEFAULT 0, winner INTEGER NOT NULL DEFAULT 0);
CREATE INDEX duel_state ON duel (state);
CREATE INDEX duel_a ON duel (a);
CREATE INDEX duel_b ON duel (b);
CREATE TABLE turn (duel INTEGER NOT NULL, number INTEGER NOT NULL, player INTEGER NOT NULL, data TEXT NOT
    NULL, PRIMARY KEY (duel, number)) WITHOUT ROWID;
CREATE TABLE score (round INTEGER NOT NULL, player INTEGER NOT NULL, wins INTEGER NOT NULL, losses INTEGER NOT
    NULL, PRIMARY KEY (round, player)) WITHOUT ROWID;
CREATE TABLE secret (value TEXT NOT NULL);

INSERT INTO secret (value) VALUES ('0123456789abcdef');
INSERT INTO player (created, name, element, computer, level, wins) VALUES
    (0, 'Tobin', 'fire', 1, 2, 3), (0, 'Sorrel', 'water', 1, 2, 0), (0, 'Kaede', 'fire', 1, 3, 7);
INSERT INTO player (login, created, name, element, level, exp, coin, gems, lifeBottle, energyFullAt, cleared, loginDay,
    loginStreak, wins, losses)
    VALUES ('email:mira@tide.example', 1399999000, 'Mira', 'water', 1, 30, 2345, 4, 1, 1399999000,
    '00000000000000000000', 16200, 3, 5, 2);
INSERT INTO card (player, data, level, troop) SELECT id, 13, 1, 0 FROM player WHERE computer;
INSERT INTO card (player, data, level, exp, skillLevel, troop) VALUES
    (100004, 15, 3, 20, 2, 0), (100004, 1, 1, 0, 1, 1), (100004, 243, 1, 0, 1, -1);
INSERT INTO login (token, player, time) VALUES ('6a8abf08435a294017bac4fba7e0fc44a5070e130df456c7168de35afb806af3', 100004, 1399999000);
INSERT INTO archive (player, data) VALUES (100004, 15), (100004, 1), (100004, 243);
INSERT INTO battle (serial, player, level, exp, coin, cards, time)
    VALUES ('the tutorial''s', 100004, 45, 24, 60, '391', 1399999500);
INSERT INTO gift (player, occasion, card, coin, gems, lifeBottle, energyBottle, exp) VALUES (100004, 0, 0, 0, 2, 0, 0, 0);
INSERT INTO friend (player, friend) VALUES (100004, 100001), (100001, 100004);
INSERT INTO chat (sender, receiver, message, time) VALUES (100001, 100004, 'Welcome!', 1399999600);
