-- The progress on one map: a row for every level that was won. A new player has none.
CREATE TABLE Level (
    Number INTEGER PRIMARY KEY,
    Stars  INTEGER NOT NULL, -- 0 to 3
    Status INTEGER NOT NULL, -- 1 won, 5 unlocked by a developer
    World  INTEGER NOT NULL,
    Score  INTEGER NOT NULL  -- the best so far
);
