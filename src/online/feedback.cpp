#include "online/feedback.h"

#include "data/texts.h"
#include "engine/canvas/input_field.h"
#include "engine/canvas/text.h"
#include "platform/applications.h"
#include "platform/links.h"
#include "platform/log.h"
#include "platform/mail.h"
#include "platform/preferences.h"
#include "platform/settings.h"
#include "ui/window_animation.h"

#include <algorithm>

using platform::settings;

namespace {

void noteAnswered() {
    platform::prefs().setInt("calificado", 2);
}

void openStorePage() {
    platform::links().open(settings().get("storePageUrl"));
}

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

void SendMail::sendMail() {
    const platform::Mail mail{.from = mailFrom->text,
                              .to = settings().get("supportMail"),
                              .subject = "Comentario de " + mailFrom->text,
                              .body = mailBody->text};
    if (!platform::sendMail(mailServer(), mail)) return;
    logInfo("success");
    close();
}

void SendMail::close() {
    winEmail->HideWindow();
}

void Rate::RateUs() {
    noteAnswered();
    logInfo("Se abre el rate de Android");
    openStorePage();
}

void Rate::NoRateUs() {
    noteAnswered();
    winEmail->ShowWindow();
}

void ForcerateUs::ShowRate() {
    if (rateUsWindow) rateUsWindow->HideWindow();
    openStorePage();
}

void socialbuttonpanel::onStart() {
    followtxt->text = texts::game("getFollow25");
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

void SocialNetwork::open(const std::string& page) {
    const bool installed = checkPackageAppIsPresent(settings().get(page + "App"));
    if (installed && platform::links().open(settings().get(page + "AppLink"))) return;
    platform::links().open(settings().get(page + "Url"));
}
