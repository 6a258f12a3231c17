-- The popups that wait to be shown when the map opens, lowest priority and sub-priority first.
--
-- The queue stops at an entry that opens nothing, so the order matters: first the map gift, which the map waits for;
-- then those that always open; then those that may not; last those that never do.
--
-- Players who have the table already get a changed one only with a new "VersionDBStack" in the window queue.
CREATE TABLE WindowStack (
    Tag          TEXT PRIMARY KEY,
    Prioridad    INTEGER NOT NULL,
    Subprioridad INTEGER NOT NULL,
    ONCE         INTEGER NOT NULL,
    MovePortrait INTEGER NOT NULL,
    Lvl          TEXT NOT NULL, -- '0', or the highest levels at which the entry is offered
    Time         TEXT NOT NULL, -- '0', or 'MM,DD,YY-MM,DD,YY'; both bounds are the day's first moment
    Available    INTEGER NOT NULL,
    UNIQUE (Prioridad, Subprioridad)
);

INSERT INTO WindowStack VALUES
    ('Get_giftlvl',   1, 1, 0, 0, '6,17,35,52,70,87,105,122,140,157,175,192,210,227,245,262,280,' ||
                                  '297,315,332,350,367,385,402,420,437,455,472,490,507,525,542,560', '0', 0),
    ('StarBottle',    2, 1, 0, 0, '0', '0', 0),
    ('Daily_reward7', 2, 2, 0, 0, '0', '0', 0),
    ('LifeWindow',    2, 3, 0, 0, '0', '0', 0),
    ('SeasonSale',    3, 1, 0, 0, '0', '0', 0),
    ('Store',         3, 2, 0, 0, '7,14,21,48,62,109,160', '0', 0),
    ('RateUs',        3, 3, 0, 0, '27,80,200', '0', 0),
    ('WindowOffer',   3, 4, 0, 0, '0', '0', 0),
    ('DeepLink',      4, 1, 0, 0, '0', '0', 1), -- for a link that came before the first visit
    ('SE_win',        4, 2, 1, 0, '0', '08,30,18-09,04,18', 0),
    ('SE_win2',       4, 3, 1, 0, '0', '09,02,18-09,04,18', 0),
    ('LevelWindow',   5, 1, 0, 1, '0', '0', 0),
    ('Roulette',      5, 2, 0, 0, '10', '0', 0),
    ('Endless',       5, 3, 1, 0, '20', '0', 0);
