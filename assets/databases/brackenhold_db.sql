-- The tables of the studio's older title, which the path mode, the flat maps and the older store still use.
CREATE TABLE Characters (
    name       TEXT PRIMARY KEY,
    cant       INTEGER NOT NULL,
    maxStorage INTEGER NOT NULL,
    unlocked   INTEGER NOT NULL,
    costo      INTEGER NOT NULL
);
CREATE TABLE Requeriments (
    level     INTEGER NOT NULL,
    character TEXT NOT NULL REFERENCES Characters,
    cant      INTEGER NOT NULL,
    PRIMARY KEY (level, character)
);
CREATE TABLE InfoGame (version TEXT NOT NULL, mapPosition INTEGER NOT NULL);
CREATE TABLE level (
    level  INTEGER PRIMARY KEY,
    stars  INTEGER NOT NULL,
    end    INTEGER NOT NULL,
    estado INTEGER NOT NULL, -- 1 locked, 5 next, 6 conquered
    user   TEXT NOT NULL
);
CREATE TABLE Wallet (user TEXT NOT NULL, cant_coins INTEGER NOT NULL);
CREATE TABLE PowerUps (name TEXT PRIMARY KEY, cant INTEGER NOT NULL);

INSERT INTO Characters VALUES
    ('soldier', 12, 20, 1, 50),
    ('archer',   5, 10, 1, 100),
    ('goblin',   2, 10, 1, 150),
    ('spider',   0,  5, 0, 250),
    ('fauno',    0,  5, 0, 400);

-- The first troops last for four levels; the fifth needs more.
INSERT INTO Requeriments VALUES
    (1, 'soldier', 1),
    (2, 'soldier', 2),
    (3, 'soldier', 2), (3, 'archer', 1),
    (4, 'soldier', 3), (4, 'archer', 2), (4, 'goblin', 1),
    (5, 'soldier', 4), (5, 'archer', 2), (5, 'goblin', 3);

INSERT INTO level VALUES
    (1, 0, 0, 5, 'user'), (2, 0, 0, 1, 'user'), (3, 0, 0, 1, 'user'), (4, 0, 0, 1, 'user'), (5, 0, 0, 1, 'user');

INSERT INTO PowerUps VALUES ('Freeze', 9), ('Reverse', 9), ('Destroy', 6), ('Slow', 6), ('Swap', 3), ('Comodin', 3);
