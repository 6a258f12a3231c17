// What the stand-in for the social network shows: its login screen, and its invitation.

#include "online/profile_pictures.h"
#include "scenes/kit/kit.h"
#include "scenes/services/service_overlay.h"

#include <algorithm>
#include <memory>

namespace {

constexpr float sheetWidth = 720;
constexpr int longestName = 24;

// Strips spaces, but no other blanks, from both ends: "  Ann B " becomes "Ann B". Text of nothing
// but spaces comes back empty, which the caller treats as no name.
std::string trimmed(const std::string& text) {
    const size_t first = text.find_first_not_of(' ');
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(' ') + 1 - first);
}

using Choose = std::function<void(const std::string& name)>;

void addKnownAccounts(kit::Node parent, const std::vector<platform::LocalAccount>& accounts, const Choose& choose) {
    constexpr float lineHeight = 190;
    constexpr float mostLinesShown = 3.4f;
    kit::Node well = parent.well();
    well.heading("PickHeading", "accountPick");
    // The list grows with the accounts up to 3.4 lines: two take 380, three 570, and four or more
    // 646. The line cut off at the foot then shows that there is more to scroll to.
    kit::Node list = well.list("Accounts", sheetWidth, lineHeight * std::min(float(accounts.size()), mostLinesShown));
    for (const platform::LocalAccount& account : accounts) {
        kit::Node line = list.card("Account_" + account.name).asRow().fill();
        line.icon("Picture", profilePictures::standIn(account.id), 104);
        line.label("Name", kit::plain(account.name), 50).size(0, 70).fill().align(anchor::left);
        // Both are copied, since the click comes long after this function and its references are
        // gone.
        line.onClick([choose, name = account.name] { choose(name); });
    }
}

void addNewAccount(kit::Node parent, const Choose& choose) {
    parent.heading("NewHeading", "accountNew");
    auto& field = parent.field("AccountName", "nameMail", sheetWidth).get<InputField>();
    field.characterLimit = longestName;
    // Shared by the Enter key and the button. Without a name the field gets the focus back and the
    // window stays open.
    const auto submit = [&field, choose] {
        const std::string name = trimmed(field.text);
        name.empty() ? field.focus() : choose(name);
    };
    field.submitted.connect(field, [submit](const std::string&) { submit(); });
    parent.button("CreateAccount", "conect").onClick(submit);
}

} // namespace

// A choice travels in two steps: `choose` stores the name and hides the window, and the closing of
// the window passes the stored name to `chosen`. A window closed without a choice therefore
// reports an empty name.
void ServiceOverlay::showAccountChooser(const std::vector<platform::LocalAccount>& accounts,
                                        std::function<void(const std::string& name)> chosen) {
    // Shared, because the click handlers and the closing handler use it after this function has
    // returned.
    const auto choice = std::make_shared<std::string>();
    const auto fill = [&](kit::Window window) {
        const Choose choose = [choice, &animation = window.animation()](const std::string& name) {
            *choice = name;
            // Comes after the name is stored, because closing hands that name on.
            animation.HideWindow();
        };
        kit::Node halves = window.split();
        if (!accounts.empty()) addKnownAccounts(halves.column(), accounts, choose);
        kit::Node newcomer = halves.column();
        // With no accounts to list there is a single column, and the picture fills it out.
        if (accounts.empty()) newcomer.showcase("Picture", "online/friends", 240);
        addNewAccount(newcomer, choose);
        newcomer.label("Note", "accountNote", 34).maxWidth(sheetWidth).tint(kit::colors::softInk);
    };
    openSheet("AccountChooser", "accountTitle", fill, [choice, chosen = std::move(chosen)] { chosen(*choice); });
}

// `closed` hears true if "Continue" was clicked; any other way of closing leaves the flag false.
void ServiceOverlay::showInvitation(std::function<void(bool confirmed)> closed) {
    const auto confirmed = std::make_shared<bool>(false);
    const auto fill = [confirmed](kit::Window window) {
        window.showcase("Picture", "online/friends", 260);
        window.label("Note", "inviteNote").maxWidth(sheetWidth);
        window.button("Continue", "continue").onClick([confirmed] { *confirmed = true; }).closes(window);
    };
    openSheet("Invitation", "inviteFriends", fill, [confirmed, closed = std::move(closed)] { closed(*confirmed); });
}
