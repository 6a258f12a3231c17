/*
 * Lays out the consent screen around a single PrivacityScript. The script is added to the screen
 * first, because both halves of the panel and the quit button bind their handlers to it. The
 * notice half only forwards clicks, while the questions half also stores its widgets in the
 * script's fields. The two legal pages are handed over near the end, so the script has its full
 * set of references only once buildPolicyScene has returned.
 */
#include "core/startup/privacity_script.h"
#include "scenes/kit/kit.h"
#include "scenes/startup/legal_pages.h"
#include "scenes/startup/scenery.h"
#include "scenes/startup/startup_scenes.h"

using kit::Hue;

namespace {

constexpr float columnWidth = 780;

void addNotice(kit::Node column, PrivacityScript& consent) {
    column.icon("Logo", "startup/logo").size(columnWidth, 260);
    column.heading("Subtitle", "PPTC_subTitle", 42).maxWidth(columnWidth);
    column.label("Summary", "PPTC_summary", 36).maxWidth(columnWidth);
    const auto link = [&](const char* name, const char* key) {
        kit::Node button = column.button(name, key, Hue::Blue).small().width(680);
        // A label 610 wide in a button 680 wide leaves 70 units free, which keeps a long
        // translation off the edges.
        button["Label"].maxWidth(610);
        return button;
    };
    link("PolicyButton", "PPTC_policyButton").onClick(consent, &PrivacityScript::SendPrivacy);
    link("TermsButton", "PPTC_termsButton").onClick(consent, &PrivacityScript::SendTerms);
}

void addQuestions(kit::Node column, PrivacityScript& consent) {
    const auto answer = [&](kit::Node parent, const char* name, const char* key) {
        return parent.checkbox(name, key).onToggle(consent, &PrivacityScript::evaluateToggle);
    };
    kit::Node age = column.well("Age");
    age.heading("Question", "PPTC_ageQuestion");
    kit::Node ranges = age.column("Ranges").align(anchor::left);
    consent.ageFifteen = answer(ranges, "AgeFifteen", "PPTC_age15");
    consent.ageSixteen = answer(ranges, "AgeSixteen", "PPTC_age16");
    // The two ages share one group, while the accept box below stays outside it, so accepting does
    // not compete with the choice of an age.
    ToggleGroup& oneAge = age.add<ToggleGroup>();
    oneAge.add(*consent.ageFifteen);
    oneAge.add(*consent.ageSixteen);

    kit::Node accept = answer(column, "Accept", "PPTC_accept");
    // The 140 units taken off leave room for the box beside its text: 780 - 140 gives a label of
    // 640.
    accept["Label"].maxWidth(columnWidth - 140);
    consent.AceptPolitc = accept;

    consent.playEnable = column.button("Play", "PPTC_play").width(520).onClick(consent, &PrivacityScript::playGame);
    // Play starts disabled because nothing is answered yet. Nothing here enables it again; that is
    // left to the script, which now holds the button.
    consent.playEnable->interactable = false;
    // The hint keeps its room when it goes, so that nothing jumps under the finger.
    consent.playDisable = column.box("HintRoom", columnWidth, 44)
                              .label("PlayHint", "PPTC_hint", 32)
                              .size(columnWidth, 44)
                              .tint(kit::colors::softInk);
}

} // namespace

void buildPolicyScene(Scene& scene) {
    kit::Node screen = kit::screen(scene, "Policy");
    auto& consent = screen.add<PrivacityScript>();
    scenery::meadow(screen);

    kit::Node halves = screen.panel("Consent", "PPTC_title").split();
    addNotice(halves.column("Notice").width(columnWidth), consent);
    addQuestions(halves.column("Questions").width(columnWidth), consent);
    screen.roundButton("Quit", "icons/close", Hue::Red, 110)
        .dock(anchor::topRight, {24, 24})
        .onClick(consent, &PrivacityScript::ExitGame);

    consent.policyPage = addPolicyPage(screen);
    consent.termsPage = addTermsPage(screen);
    kit::backKey(screen);
}
