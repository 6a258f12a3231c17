#pragma once

/// The ways in which a player reaches us: a mail, a rating, and our pages on the social networks.

#include "engine/component.h"

#include <string>

class InputField;
class Text;
class WindowAnimation;

/// The feedback mail. A mail that could not be sent stays in the open window.
class SendMail : public Component {
public:
    Ref<InputField> mailFrom, mailBody;
    Ref<WindowAnimation> winEmail;

    void sendMail();
    void close();
};

/// The two answers to "Are you enjoying the game?".
class Rate : public Component {
public:
    Ref<WindowAnimation> winEmail;

    void RateUs();
    void NoRateUs();
};

/// A button that leads straight to the game's store page.
class ForcerateUs : public Component {
public:
    /// Optional.
    Ref<WindowAnimation> rateUsWindow;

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
    void Facebook() { open("communityPage"); }
    void Twitter() { open("newsPage"); }
    void Instagram() { open("photoPage"); }

    static bool checkPackageAppIsPresent(const std::string& package);

private:
    static void open(const std::string& page);
};
