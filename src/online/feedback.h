#pragma once

/// The ways in which a player reaches us: a mail, a rating, and our pages on the social networks.

#include "engine/component.h"
#include "engine/per_launch.h"
#include "platform/mail.h"

#include <deque>
#include <string>

class Button;
class InputField;
class Text;
class WindowAnimation;

/// The window that tells the player why a mail or a page went nowhere.
class TroubleNotice : public Component {
public:
    Ref<Text> explanation;

    void show(const char* textKey);
    /// Opens the address that a setting holds, or says why it cannot.
    void openPage(const std::string& setting);
};

/// The feedback mail, which goes out beside the game. One that could not be sent comes back in the window, on a later
/// map if this one has been left, and once nothing else is being written there.
class SendMail : public Component {
public:
    Ref<InputField> mailFrom, mailBody;
    Ref<Button> send;
    /// Covers the form while a mail is on its way.
    Ref<Object> onItsWay;
    Ref<WindowAnimation> winEmail;
    Ref<TroubleNotice> trouble;

    /// Whether the publisher has named a server and a recipient.
    static bool isSetUp();
    void sendMail();
    void close();

private:
    void onUpdate() override;
    void setUnderWay(bool underWay);
    bool isFreeFor(const platform::Mail& mail) const;
    Routine comeBack();
    void tellOfFailure();

    /// The last that was sent from here. The form still shows it.
    platform::Mail arrived;
    /// Those of whose failure the player does not know yet.
    static inline PerLaunch<std::deque<platform::Mail>> returned;
};

/// The two answers to "Are you enjoying the game?".
class Rate : public Component {
public:
    Ref<WindowAnimation> winEmail;
    Ref<TroubleNotice> trouble;

    void RateUs();
    void NoRateUs();
};

/// A button that leads straight to the game's store page.
class ForcerateUs : public Component {
public:
    /// Optional.
    Ref<WindowAnimation> rateUsWindow;
    Ref<TroubleNotice> trouble;

    void ShowRate();
};

/// Opens and closes the follow-us window.
class socialbuttonpanel : public Component {
public:
    Ref<WindowAnimation> follow;
    Ref<Text> followtxt;

    void openWindow();
    void closeclick();

private:
    void onStart() override;
};

/// The links to our three pages. Each has the settings "<page>App", "<page>AppLink" and "<page>Url": it opens in the
/// network's application where that is installed, and in the browser otherwise.
class SocialNetwork : public Component {
public:
    Ref<TroubleNotice> trouble;

    void Facebook() { open("communityPage"); }
    void Twitter() { open("newsPage"); }
    void Instagram() { open("photoPage"); }

    static bool checkPackageAppIsPresent(const std::string& package);

private:
    void open(const std::string& page);
};
