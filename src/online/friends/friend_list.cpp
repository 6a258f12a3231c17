/*
 * Keeps a list of tickable rows in step with its empty notice, its action button and its
 * select-all box. Adding, dropping or clearing rows, or changing a tick, ends in linesChanged,
 * which works out the notice and the button afresh. Subclasses fill the list and act on what
 * ticked returns.
 */
#include "online/friends/friend_list.h"

#include "engine/canvas/button.h"
#include "engine/canvas/image.h"
#include "engine/canvas/toggle.h"
#include "engine/object.h"
#include "online/friends/friends_manager.h"

void FriendList::SelectAll() {
    const bool all = m_selectAllToggle->isOn();
    for (const Ref<FriendLine>& each : lines) each->_toggle->setOn(all);
}

void FriendList::clearToggleSelectAll() {
    m_selectAllToggle->setOnQuietly(false);
}

void FriendList::clearList() {
    m_parent->destroyChildren();
    lines.clear();
    clearToggleSelectAll();
    linesChanged();
}

Object& FriendList::addLine(const FriendItemPF& person) {
    Object& made = instantiate(line, m_parent.get());
    auto& entry = made.get<FriendLine>();
    entry._playfabID = person._playfabID;
    entry._facebookID = person._facebookID;
    entry._profilePic->picture = person._profilePic;
    entry._toggle->changed.connect(*this, [this](bool on) {
        if (!on) clearToggleSelectAll();
        linesChanged();
    });
    lines.emplace_back(entry);
    linesChanged();
    return made;
}

void FriendList::dropLine(FriendLine& gone) {
    std::erase(lines, &gone);
    // Switched off rather than destroyed, because the caller can be a method of this very row, as
    // in showNext.
    gone.object().setActive(false);
    linesChanged();
}

void FriendList::linesChanged() {
    emptyNotice->setActive(lines.empty());
    actButton->interactable = !ticked().empty();
}

std::vector<FriendLine*> FriendList::ticked() const {
    std::vector<FriendLine*> chosen;
    // A row that was switched off but is still in lines, as after its lives were accepted, does
    // not count.
    for (const Ref<FriendLine>& each : lines)
        if (each->_toggle->isOn() && each->object().isActive()) chosen.push_back(each.get());
    return chosen;
}
