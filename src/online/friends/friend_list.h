#pragma once

#include "engine/component.h"
#include "engine/template.h"

#include <string>
#include <vector>

class Button;
class FriendItemPF;
class Image;
class Toggle;

/// A line of a `FriendList`.
class FriendLine : public Component {
public:
    /// The friend's ids on the backend and on the social network.
    std::string _playfabID, _facebookID;
    Ref<Toggle> _toggle;
    Ref<Image> _profilePic;
};

/// What the two pages of the inbox share: lines of friends, of which the player ticks some or all.
class FriendList : public Component {
public:
    Ref<Object> m_parent;
    /// Carries a `FriendLine`.
    Template line;
    Ref<Toggle> m_selectAllToggle;
    /// Shown while there is no line.
    Ref<Object> emptyNotice;
    /// Acts on the ticked lines, and is off while there are none.
    Ref<Button> actButton;

    void SelectAll();
    /// Leaves the lines as they are.
    void clearToggleSelectAll();
    void dropLine(FriendLine& gone);

protected:
    void clearList();
    Object& addLine(const FriendItemPF& person);
    std::vector<FriendLine*> ticked() const;

    std::vector<Ref<FriendLine>> lines;

private:
    void linesChanged();
};
