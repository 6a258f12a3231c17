/*
 * Carries out the player's ways to reach the publisher: the feedback mail, the rating and the
 * social pages. A mail is checked, sent in the background, and then either closes the form or
 * joins the queue `returned`, from which it is put back into a free form and its failure told.
 * Rating and social buttons end in `TroubleNotice::openPage`, which explains itself when an
 * address is missing or does not open.
 */
#include "online/feedback.h"

#include "data/texts.h"
#include "economy/life_show_get.h"
#include "engine/audio.h"
#include "engine/canvas/input_field.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/applications.h"
#include "platform/links.h"
#include "platform/log.h"
#include "platform/mail.h"
#include "platform/settings.h"
#include "storage/save_format.h"
#include "ui/foreground.h"
#include "ui/window_animation.h"

#include <algorithm>

using platform::settings;

namespace {

constexpr const char* storePage = "storePageUrl";
// The name under which the returning of a mail runs. Starting, testing and stopping it must all
// use this one.
constexpr std::string_view comingBack = "coming back";

void noteAnswered() {
    saved::rating.set(saved::Rating::Answered);
}

// Read from the settings at each call. Without a port setting, the one preset in `MailServer`
// stays.
platform::MailServer mailServer() {
    platform::MailServer server;
    server.host = settings().get("mailHost");
    server.port = settings().getInt("mailPort", server.port);
    server.user = settings().get("mailUser");
    server.password = settings().get("mailPassword");
    server.trustedCertificates = settings().get("mailTrustedCertificates");
    return server;
}

} // namespace

void TroubleNotice::show(const char* textKey) {
    explanation->text = texts::game(textKey);
    audio::play("ui/denied");
    object().get<WindowAnimation>().ShowWindow();
}

void TroubleNotice::openPage(const std::string& setting) {
    const std::string address = settings().get(setting);
    // An empty address means the setting was never filled in; one that is filled in but fails to
    // open gets the other text.
    if (!platform::links().open(address)) show(address.empty() ? "notInThisCopy" : "linkFailed");
}

bool SendMail::isSetUp() {
    return !mailServer().host.empty() && !settings().get("supportMail").empty();
}

void SendMail::sendMail() {
    // Tested before the address, since nothing the player corrects in the form could help here.
    if (!isSetUp()) return trouble->show("notInThisCopy");
    if (!platform::isMailAddress(mailFrom->text)) return trouble->show("mailBadAddress");
    const platform::Mail mail{.from = mailFrom->text,
                              .to = settings().get("supportMail"),
                              .subject = "Comentario de " + mailFrom->text,
                              .body = mailBody->text};
    // Locks the send button before the mail leaves, so a second press cannot send it twice.
    setUnderWay(true);
    // The answer may come after this form is gone. The callback therefore holds its own copy of
    // the mail, and a failed one goes into the static queue, where a later form finds it.
    platform::sendMail(mailServer(), mail, [self = Ref(this), mail](bool sent) {
        if (sent)
            logInfo("success");
        else // The form still holds its own, which is thus the first to come back.
            returned->insert(self ? returned->begin() : returned->end(), mail);
        if (!self) return;
        self->setUnderWay(false);
        if (!sent) {
            self->run(comingBack, self->comeBack());
            return;
        }
        // Remembered so that `isFreeFor` can tell a text already sent, which may be replaced, from
        // one still being written.
        self->arrived = mail;
        self->close();
    });
}

// Either a return is already waiting for its turn, or the next returned mail is put into the form
// as soon as it is free. The mail stays in the queue until the player is told.
void SendMail::onUpdate() {
    if (isRunning(comingBack)) {
        // Whoever opens the form must not take it for one that was sent.
        if (winEmail->isUp()) tellOfFailure();
    } else if (!returned->empty() && isFreeFor(returned->front())) {
        mailFrom->text = returned->front().from;
        mailBody->text = returned->front().body;
        run(comingBack, comeBack());
    }
}

void SendMail::setUnderWay(bool underWay) {
    onItsWay->setActive(underWay);
    setUsable(*send, !underWay);
}

/// Whether the form is closed, and this mail would replace nothing that is still to be sent.
bool SendMail::isFreeFor(const platform::Mail& mail) const {
    const std::string &from = mailFrom->text, &body = mailBody->text;
    // With an empty body, a sender other than the mail's own still counts as something the player
    // has begun, so the mail waits.
    const bool blank = body.empty() && (from.empty() || from == mail.from);
    const bool sent = from == arrived.from && body == arrived.body;
    return !winEmail->object().isActive() && !onItsWay->isActive() && (blank || sent);
}

Routine SendMail::comeBack() {
    co_await foreground::turn(foreground::Turn::Notice);
    winEmail->ShowWindow();
    tellOfFailure();
}

void SendMail::tellOfFailure() {
    // When the player opens the form first, this ends the waiting routine, which would otherwise
    // take a second mail off the queue when its turn came.
    stop(comingBack);
    // Not before, since the map may be left while it waits.
    returned->pop_front();
    trouble->show("errorConect");
}

void SendMail::close() {
    winEmail->HideWindow();
}

void Rate::RateUs() {
    // Noted before the page is opened, so the answer counts even if the store cannot be reached.
    noteAnswered();
    logInfo("Opening the store page for a rating");
    trouble->openPage(storePage);
}

// A no leads to the mail form instead of the store.
void Rate::NoRateUs() {
    noteAnswered();
    winEmail->ShowWindow();
}

// Does not touch the saved rating, unlike `Rate::RateUs`.
void ForcerateUs::ShowRate() {
    if (rateUsWindow) rateUsWindow->HideWindow();
    trouble->openPage(storePage);
}

void socialbuttonpanel::onStart() {
    // Following pays nothing, so this is not the text that speaks of coins.
    followtxt->text = texts::game("getFollow");
}

void socialbuttonpanel::openWindow() {
    follow->ShowWindow();
}

void socialbuttonpanel::closeclick() {
    follow->HideWindow();
}

bool SocialNetwork::checkPackageAppIsPresent(const std::string& package) {
    return !package.empty() && std::ranges::count(platform::installedApplications(), package) > 0;
}

// For "newsPage" this reads "newsPageApp" and "newsPageAppLink". If the application is absent or
// its link fails, "newsPageUrl" is opened, and only a failure there reaches the player.
void SocialNetwork::open(const std::string& page) {
    const bool installed = checkPackageAppIsPresent(settings().get(page + "App"));
    if (installed && platform::links().open(settings().get(page + "AppLink"))) return;
    trouble->openPage(page + "Url");
}
