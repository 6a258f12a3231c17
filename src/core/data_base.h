#pragma once

#include "data/level_defaults.h"
#include "engine/component.h"
#include "storage/goals.h"
#include "storage/level_template.h"
#include "storage/star_table.h"

#include <array>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

class HintsManager;

/// A built-in rival on a level's local leaderboard.
struct LocalScore {
    int number = 0; ///< Which rival, 1 to 4.
    int score = 0;

    bool operator==(const LocalScore&) const = default;
};

/// The data of the level being played, and the player's achievements. It holds the level's template and star
/// thresholds, counts its goals and moves down, and tells the game controller when one runs out.
///
/// The one that the game works with sits on the controller's object, as `GameControll::instance->dataBase`. It is
/// implemented in level_data.cpp, level_counters.cpp and achievements.cpp.
class DataBase : public Component {
public:
    DataBase();

    // Texts. These are the shared tables of data/texts.h; a missing key gives the empty text.

    /// The code of the current language; see `languages::all`.
    int osLang = 0;
    /// The lines of the loading screen.
    std::vector<std::string> options;

    /// Chooses the language again, and reloads the achievements.
    void updateLang();
    const std::string& getInGameText(std::string_view dataKey) const;
    const std::string& getGUI_Text(std::string_view dataKey) const { return getInGameText(dataKey); }
    const std::string& getcatDesText(std::string_view dataKey) const;
    const std::string& getItemDesText(std::string_view dataKey) const;

    // The level's template.

    /// The same in every template.
    static constexpr float rotationSpeed = 6.0f;
    static constexpr float upSpeed = 3.0f;
    static constexpr float npcBaseSpeed = 0.22f;

    LevelTemplate towerTemplateGrid;
    /// Whether a template or a star table has been read in this run.
    bool findTowerTemplate = false;
    std::vector<LevelDefaults> levelsDefendData = LevelDefaults::tapMode();
    std::vector<LevelDefaults> levelsConquerData = LevelDefaults::pathMode();
    /// The columns in which characters enter; empty when the template marks none.
    std::vector<int> charSpawners;

    /// Reads the template and star thresholds of the controller's level. A missing template changes nothing.
    void readTowerTemplate();
    /// Reads a level for the level window's preview, and shows its goals where there is a panel.
    void readConditionsForLevel(int level, HintsManager* goalPanel = nullptr);
    void loadSpawners();
    void overrideData();

    /// -1 for a goal that the level does not have, and for an unknown key.
    int getTemplateData(std::string_view key) const { return towerTemplateGrid.data(key); }
    int getTemplateMetaData(std::string_view key) const { return towerTemplateGrid.metaData(key); }
    /// 0 while no template has been read.
    int getDataForLevelDefend(std::string_view key) const { return findTowerTemplate ? getTemplateData(key) : 0; }
    int getDataForLevelConquer(std::string_view key) const { return getDataForLevelDefend(key); }
    int getConditionForLevelDefend(std::string_view key) const { return getDataForLevelDefend(key); }
    int getInitialConditionForLevelDefend(std::string_view key) const;
    int getFrecuencyConditionForLevelDefend(std::string_view key) const;

    /// Rows are the board's: 0 is the bottom, and the template's "ren" is the hidden entry row.
    bool validRowTemplate(int row) const;
    int getGridData(int row, int column) const;

    // Stars and score.

    /// They also serve a level that its star table does not reach.
    static constexpr std::array defaultStars{5000, 15000, 30000};
    int star1 = defaultStars[0];
    int star2 = defaultStars[1];
    int star3 = defaultStars[2];
    int blockValue = 24;

    /// The star table of the controller's map, read on first use.
    const StarTable& loadStarPoints();
    const StarTable& loadStarPoints(MapKind map);
    /// The score for star 1, 2 or 3 of a level on the controller's map, or on the given one.
    int readStarPointsForLevel(int star, int level);
    int readStarPointsForLevel(int star, int level, MapKind map);
    /// Where a star's mark stands on the HUD's score bar, from -31 at its left end to 33 at its right.
    int starMarkPosition(int threshold) const;
    /// The score of a removed group.
    float calcComboValue(int cubes) const;

    /// The four rivals of the level whose thresholds were read last, best first.
    std::array<LocalScore, 4> getLocalScores(int level) const;
    int getPlushieName(int level, int position) const;
    int getPlushiePoints(int position) const;

    // The level's counters. -1 means that the level does not use one.

    /// What is left of each goal.
    Counters winConditions;
    /// "moves", "bbombs", "pool8s" and "voodieBallons": the level is lost when one reaches 0.
    Counters looseConditions;
    /// Every how many destroyed cubes a kind spawns; never at 0 or less.
    Counters frecuencyConditions;
    /// In the endless mode, every how many destroyed cubes a frequency moves a step.
    Counters frecuencyInterval;

    void loadWinConditions();
    void resetConditions();
    void setWinCondition(std::string_view key, int value);
    /// False when the goal is not the level's, or is already reached.
    bool updateWinCondition(std::string_view key, int amount);
    bool winConditionsAchived() const;
    void mapWinConditions(HintsManager& goalPanel) const;

    void setLooseCondition(std::string_view key, int value);
    /// A negative amount gives moves back.
    void updateLooseCondition(std::string_view key, int amount);
    bool looseConditionsAchived() const;
    bool canGetExtraMoves() const { return true; }

    void setFrecuencyCondition(std::string_view key, int value);
    bool matchFrecuencyForCondition(std::string_view key, int totalBlocksDestroyed) const;
    void loadArcadeFrecuency();
    void setArcadeFrecuencyInterval(std::string_view key, int value);
    void increaseDecreaseFrecuency(std::string_view key, int totalBlocksDestroyed);

    // The path mode's check that the player has the troops for the next level.

    bool nextLevelAvalible = false;
    void reviewRequerimentsForNextLevel();
    void consumeRequerimentsForNextLevel();

    /// For developers: logs every text that a translation has left in English. The first does so after two seconds.
    void delayCompare() { after(2, ComparadorDeDiccionarios); }
    static void ComparadorDeDiccionarios();

    // Achievements. Each change is stored at once, and what has been reached stays reached.

    static constexpr int achivementAvailable = 52;
    static const std::array<int, achivementAvailable> achivementReachValue;
    std::vector<int> achivements;
    /// 0 open, 1 ready to be claimed, 2 claimed.
    std::vector<int> achivementsClaim;

    void initAchivements();
    /// Puts the counts of stars and levels right by the levels that are stored as won, silently: older versions counted
    /// lost levels' stars, and no lessons.
    void syncAchivements();

    void achivementAddVoodie();
    void achivementAddPlushie();
    void achivementAddAirDrier();
    void achivementAddHammer();
    void achivementAddAirplane();
    void achivementAddTNT();
    void achivementAddUnicorn();
    void achivementFourPowerUps();
    /// Any spin counts, and makes its day one of a row. Called before the free spin's time is noted.
    void achivementUseRoulete();
    void achivementBuyLives();
    void achivementShareScore();
    void achivementSendLives();
    void achivementSendInvitation();
    void achivementPlayWithFiveFriends(int friends);
    void achivement2FriendsReach70(int friends);
    void achivement3FriendsReach150(int friends);
    void achivementAddStar(int newStars);
    /// Sets the open star achievements to the player's total, silently.
    void achivementSincStars(int newStars);
    void achivementReachLevel(int maxLevel);

    /// Announces a reached achievement. Despite its name it pays nothing.
    void addCoins(int indexAchivement);
    void forceAchivementWindow() { addCoins(0); }

    bool achivementGranted(int index) const;
    /// As in "3/10".
    std::string achivementStatus(int index) const;
    int achivementMaxVal(int index) const;
    int achivementCurrentVal(int index) const;
    int achivementsGrantedCount() const;
    /// A gift is due for every ten achievements.
    bool availableAchievementReward() const;
    /// The first that is ready to be claimed, or -1.
    int getNextAchivementIndex() const;
    void claimNextAchivement();

private:
    void onCreate() override { updateLang(); }

    void useTemplate(LevelTemplate levelTemplate, int level);
    std::optional<int> builtInDefault(std::string_view key) const;

    /// Whether the achievement can still advance.
    bool isOpen(int index) const;
    void storeAchivement(int index, int progress);
    /// Stores the progress of an open achievement, and announces it when that reaches its target.
    void setAchivement(int index, int progress);
    void advanceAchivements(std::span<const int> indexes, int amount = 1);
    /// The same for what is done on the tower, which does not count in a level that gives a lesson.
    void countDeed(std::span<const int> indexes, int amount = 1);

    std::map<MapKind, StarTable> starTables;
};
