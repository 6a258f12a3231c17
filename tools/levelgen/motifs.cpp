/*
 * Keeps the drawings that towers are decorated with and works out how often one fits round a
 * tower. Each drawing is a list of text rows of equal length, in which a dot is a gap and the
 * other characters tell its parts apart. The stance given with it decides how copies are counted:
 * wrapping motifs have to fill the round exactly, while the others may vary between fewestCopies()
 * and mostCopies(). all() and accents() are two separate lists, each built once and then shared,
 * so a plan can keep a pointer to a motif.
 */
#include "levelgen/motifs.h"

#include "storage/level_template.h"

#include <algorithm>

using enum Motif::Stance;

// Adds up one character over all rows. The heart gives 12 for '#', 3 for '+' and 1 for 'o'. A part
// that the drawing lacks gives 0, as 'o' does for the wall, the gem and the bolt, so a caller must
// not divide by the result unchecked.
int Motif::count(char part) const {
    int total = 0;
    for (const std::string_view row : rows) total += static_cast<int>(std::ranges::count(row, part));
    return total;
}

// The lower end of the range whose upper end is mostCopies(). For a wrapping motif both ends are
// the same, which leaves a single possible number.
int Motif::fewestCopies() const {
    // With fewer, the tower would be bare for most of a turn.
    return stance == Wraps ? mostCopies() : width() < 5 ? 3 : 2;
}

// The upper end of the range, found from the width alone; the height of the drawing plays no part.
int Motif::mostCopies() const {
    // A wrapping motif carries its own gaps and joins the next copy edge to edge, so its width is
    // used as it is. The division drops any remainder, so the pattern closes only if the width
    // divides the columns. Other motifs count one column more, which keeps neighbours apart, and
    // stop at 6 copies. If there were 30 columns, a spiral 15 wide would come twice, a star 7 wide
    // 30 / 8 = 3 times, and a gem 3 wide 6 times instead of 7.
    return stance == Wraps ? LevelTemplate::columns / width() : std::min(LevelTemplate::columns / (width() + 1), 6);
}

// clang-format off
std::span<const Motif> Motif::all() {
    // The rows of a drawing must stay equally long, with dots filling the gaps. A drawing that
    // wraps must also meet itself: in the wave, the '#' at the right end of the middle row touches
    // the one at the left end of the next copy. The wrapping drawings are 6, 10 or 15 wide, and a
    // new one needs a width that divides the tower's columns just as evenly. The list runs from
    // floating to standing to wrapping motifs.
    static const Motif motifs[] = {
        {"heart", Floats, {
            ".#.#.",
            "#+#+#",
            "##o##",
            ".#+#.",
            "..#.."}},
        {"big heart", Floats, {
            ".##.##.",
            "#++#++#",
            "#..o..#",
            ".#...#.",
            "..#+#..",
            "...#..."}},
        {"diamond", Floats, {
            "..#..",
            ".#+#.",
            "#+o+#",
            ".#+#.",
            "..#.."}},
        {"ring", Floats, {
            ".#+#.",
            "#...#",
            "+.o.+",
            "#...#",
            ".#+#."}},
        {"cross", Floats, {
            "..+..",
            "..#..",
            "+#o#+",
            "..#..",
            "..+.."}},
        {"saltire", Floats, {
            "+...+",
            ".#.#.",
            "..#..",
            ".#o#.",
            "+...+"}},
        {"star", Floats, {
            "...+...",
            "..###..",
            "+##o##+",
            ".#####.",
            ".+...+."}},
        {"cat", Floats, {
            "+...+",
            "##.##",
            "#####",
            "#+#+#",
            ".#o#."}},
        {"paw", Floats, {
            ".+.+.",
            "+...+",
            "..#..",
            ".#o#.",
            ".###."}},
        {"fish", Floats, {
            "..##..+",
            ".####+.",
            "#o###+.",
            "..##..+"}},
        {"butterfly", Floats, {
            "##.##",
            "#+.+#",
            ".#o#.",
            "#+.+#",
            "#...#"}},
        {"bow", Floats, {
            "#...#",
            "##.##",
            "#+o+#",
            "##.##",
            "#...#"}},
        {"moon", Floats, {
            ".##+",
            "##..",
            "#+.o",
            "##..",
            ".##+"}},
        {"bolt", Floats, {
            "..#+",
            ".##.",
            "+##+",
            ".##.",
            "+#.."}},
        {"arrow", Floats, {
            "..+..",
            ".###.",
            "+.#.+",
            "..#..",
            ".o#.."}},
        {"chevrons", Floats, {
            "#...#",
            ".#o#.",
            "+.#.+",
            ".+.+."}},
        {"hourglass", Floats, {
            "+###+",
            ".#o#.",
            "..#..",
            ".#.#.",
            "+###+"}},
        {"snail shell", Floats, {
            "#####+",
            "#.....",
            "#.+##.",
            "#.o.#.",
            "+####."}},
        {"smile", Floats, {
            ".+.+.",
            ".....",
            "#.o.#",
            ".###."}},
        {"bone", Floats, {
            "+.....+",
            ".##o##.",
            ".#####.",
            "+.....+"}},
        {"bell", Floats, {
            "..+..",
            ".###.",
            ".#o#.",
            "#####",
            "+.+.+"}},
        {"cloud", Floats, {
            ".##..",
            "##o##",
            ".###.",
            "+.+.+"}},
        {"key", Floats, {
            "###....",
            "#o####+",
            "###.+.+"}},
        {"note", Floats, {
            "..##+",
            "..#.+",
            "..#..",
            "###o.",
            "+#..."}},
        {"pocket", Floats, {
            "+...+",
            "#.o.#",
            "#...#",
            ".#+#."}},
        {"basket", Floats, {
            "#.o.#",
            "#+++#",
            ".###."}},
        {"window", Floats, {
            "+###+",
            "#...#",
            "#.o.#",
            "+###+"}},
        {"gem", Floats, {
            ".#.",
            "#+#",
            "#+#",
            ".#."}},
        {"slash", Floats, {
            "...#+",
            "..##.",
            ".##o.",
            "+#..."}},
        {"beads", Floats, {
            "#+#",
            ".o.",
            "#+#"}},
        {"dice", Floats, {
            "+.#.+",
            ".#o#.",
            "+.#.+"}},
        {"arch", Stands, {
            ".#+#.",
            "##.##",
            "#.o.#",
            "#...#",
            "+...+"}},
        {"gate", Stands, {
            "+##+##+",
            ".#...#.",
            ".#.o.#.",
            ".#...#."}},
        {"pyramid", Stands, {
            "...o...",
            "...+...",
            "..###..",
            ".##+##.",
            "##+#+##"}},
        {"hill", Stands, {
            "..o..",
            "..+..",
            ".#+#.",
            "#####"}},
        {"stairs", Stands, {
            "....o",
            "...+#",
            "..+##",
            ".+###",
            "+####"}},
        {"pillar", Stands, {
            ".o.",
            "+#+",
            ".#.",
            ".#.",
            "+#+"}},
        {"fir", Stands, {
            "..+..",
            ".###.",
            "..#..",
            "+###+",
            "##o##",
            "..#.."}},
        {"mushroom", Stands, {
            ".###.",
            "#+#+#",
            "##o##",
            "..#..",
            ".+#+."}},
        {"flower", Stands, {
            ".+#+.",
            ".#o#.",
            ".+#+.",
            "#.#.#",
            ".###."}},
        {"crown", Stands, {
            "+.+.+",
            "#.#.#",
            "##o##",
            "#####"}},
        {"house", Stands, {
            "..+..",
            ".+#+.",
            "+###+",
            ".#o#.",
            ".#.#."}},
        {"castle", Stands, {
            "+.+.+.+",
            "#######",
            ".#.o.#.",
            ".#...#."}},
        {"cactus", Stands, {
            "..+..",
            "+.#..",
            "#o#.+",
            "###.#",
            "..###",
            "..#.."}},
        {"boat", Stands, {
            "...+...",
            "..+#...",
            ".+##o..",
            "#..#..#",
            ".#####."}},
        {"cup", Stands, {
            "+.o.+",
            "#...#",
            ".###.",
            "..#..",
            ".+#+."}},
        {"wall", Stands, {
            "+#",
            "##",
            "#+",
            "##",
            "+#",
            "##"}},
        {"well", Stands, {
            "+..+",
            "#..#",
            "#o.#",
            "#++#"}},
        {"fence", Stands, {
            "+.+.+",
            "#####",
            "#o#.#"}},
        {"band", Wraps, {
            "..o...",
            "###+##"}},
        {"double band", Wraps, {
            "###+..",
            ".o....",
            "+..###"}},
        {"wave", Wraps, {
            ".#+#......",
            "#.o.#....#",
            ".....#+##."}},
        {"zigzag", Wraps, {
            "...+..",
            "..#.#.",
            ".#.o.#",
            "#....."}},
        {"spiral", Wraps, {
            "............##+",
            ".........##+...",
            "......###...o..",
            "...##+.........",
            "###....o......."}},
        {"steep spiral", Wraps, {
            ".....+....",
            "....#.....",
            "...##...o.",
            "..##......",
            ".##.......",
            "+#........"}},
        {"battlements", Wraps, {
            "#+#.o.",
            "#.####"}},
        {"arcade", Wraps, {
            "..#+#.",
            ".#.o.#",
            "#.....",
            "#....."}},
        {"garland", Wraps, {
            "+.........",
            ".#...o...#",
            "..##...##.",
            "....#+#..."}},
        {"chain", Wraps, {
            ".###......",
            "+.o.+#####",
            ".###......"}},
        {"chequers", Wraps, {
            "##...+..o.",
            "##........",
            ".....##...",
            "+....##..."}},
    };
    // The array is static, so the span and pointers into it outlive the call.
    return motifs;
}

// Small drawings kept out of all(), so that whoever picks from there never gets one as the main
// motif. They consist of '#' and gaps alone, so count() gives 0 for '+' and 'o'. All of them float
// and are at most 3 wide, so fewestCopies() is 3 for each.
std::span<const Motif> Motif::accents() {
    static const Motif motifs[] = {
        {"post", Floats, {
            "#",
            "#",
            "#"}},
        {"spark", Floats, {
            ".#.",
            "###",
            ".#."}},
        {"dash", Floats, {
            "###"}},
        {"colon", Floats, {
            "#",
            ".",
            "#"}},
        {"vee", Floats, {
            "#.#",
            ".#."}},
    };
    // Also static, and apart from the array in all(), so an accent's address never equals that of
    // a main motif.
    return motifs;
}
// clang-format on
