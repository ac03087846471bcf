-- The game's own file, in which Mira is signed in and has begun the tutorial.
CREATE TABLE stores (name TEXT PRIMARY KEY, content BLOB);
INSERT INTO stores VALUES ('tutorial', x'0a0b010b70617274310301');
INSERT INTO stores VALUES ('qzlogin', x'0A0B010D78746F6B656E060D6D6972612773136C6F67696E54797065040001');
