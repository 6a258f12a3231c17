#pragma once

#include "engine/object.h"
#include "engine/signal.h"
#include "storage/goals.h"

#include <string>
#include <vector>

class Image;
class Text;

/// A goal slot: the icon of one goal and the amount still to reach. It is told the goal's counter again and again, and
/// follows it down a moment later, with a punch; at zero the number gives way to a tick. A hidden one follows quietly.
class Hint : public Component {
public:
    /// The path of a goal that has no icon. Its slot hides itself.
    static constexpr std::string_view noIcon = "_";

    /// The goal's id in `goals::all`.
    int m_id = 0;
    int m_amount = 0;
    bool m_achieved = false;
    /// The name of the icon's art; empty until the slot has been set up.
    std::string m_path;
    Ref<Image> m_icon;
    Ref<Text> m_amountText;
    Ref<Image> m_achievedIcon;
    Vec3 _punch{0.25f, 0.25f, 0};
    /// Of the punch, and of the wait before it.
    float _duration = 0.25f;
    int _vibrato = 3;
    /// A count-down is on its way: the goal's spark should fly here.
    bool readyForParticle = false;

    /// The name of a goal's art.
    static std::string getPath(int idObj);

    /// Sets the slot up on the first call; after that only a fall counts.
    void setNewVal(int id, int newVal);
    void set(int id, int amount);
    void setId(int id) { set(id, m_amount); }
    void setAmount(int amount);
    void decreaseCountHint(int id, int amount);
    void doResortAnimation();

private:
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

    Routine setNewValCoroutine(int id, int fall);

    bool _animationBusy = false;
};

/// A panel of goal slots. `DataBase::mapWinConditions` fills it; scenes/level/goal_panel.h builds one.
class HintsManager : public Component {
public:
    /// With a goal's id and an amount. Every active slot of every panel listens.
    static Signal<int, int>& onDecrease();

    std::vector<Ref<Hint>> m_hintsArray;
    /// What `decreaseHints` sends.
    int _id = 0;
    int _amount = 0;

    /// Tells each slot its goal's counter.
    void showGoals(const Counters& winConditions);
    /// Makes every slot ready to show another level's goal.
    void clear();
    std::vector<Hint*> getActiveHints() const;
    bool idHintsDifferent() const;
    bool allHintsAchieved() const;
    void decreaseHints() const { onDecrease()(_id, _amount); }

private:
    void onStart() override;
};
