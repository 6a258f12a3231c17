-- Turns the older title's database into the developers' copy, with everything open and in plenty.
UPDATE Characters SET cant = 99, maxStorage = 99, unlocked = 1;
UPDATE PowerUps SET cant = 99;
UPDATE level SET estado = 5;
