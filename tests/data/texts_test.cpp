/*
 * Checks how the game picks its language and finds its words. A language comes from the device's
 * locales until the player has confirmed one, and choose() has to run before a change takes
 * effect. Texts are then looked up by key, either directly or by the components that fill a
 * screen's labels.
 */
#include "data/texts.h"

#include "data/text_translate.h"
#include "engine/canvas/text.h"
#include "platform/preferences.h"
#include "support/captured_log.h"
#include "support/scene_test.h"
#include "ui/screen_translators.h"

#include <gmock/gmock.h>

using testing::HasSubstr;
using Texts = SceneTest;

TEST_F(Texts, LocalesFindTheirLanguage) {
    using enum Language;
    // Locales are tried in order and the first supported language wins: Swedish is passed over
    // until de_AT gives German. Region and encoding are ignored, except that for Chinese the
    // script or region decides between the two forms. With nothing suitable the answer is English.
    const std::pair<std::vector<std::string>, Language> cases[] = {{{"ms"}, Malay},
                                                                   {{"ca-ES", "C"}, English},
                                                                   {{"pt_BR.UTF-8"}, Portuguese},
                                                                   {{"sv_SE.UTF-8", "sv", "de_AT", "fr", "C"}, German},
                                                                   {{}, English},
                                                                   {{"zh-CN"}, SimplifiedChinese},
                                                                   {{"zh_TW", "zh"}, TraditionalChinese},
                                                                   {{"zh-Hant"}, TraditionalChinese},
                                                                   {{"zh-Hans-HK"}, SimplifiedChinese}};
    for (const auto& [locales, language] : cases)
        EXPECT_EQ(languages::ofLocales(locales), language) << testing::PrintToString(locales);
}

TEST_F(Texts, AConfirmedLanguageOverridesTheDevice) {
    platform::HeadlessMachine::current().device().tag = "de";
    // The choice alone has no effect; it counts only once DefaultLanguage is 1.
    platform::prefs().setInt("SelectedLanguage", 7);
    EXPECT_EQ(languages::choose(), Language::German);
    platform::prefs().setInt("DefaultLanguage", 1);
    // Writing the preference does not change the language in use until choose() runs again.
    EXPECT_EQ(languages::current(), Language::German);
    EXPECT_EQ(languages::choose(), Language::Japanese);

    // This is one past the last valid index, so it is ignored and Japanese stays.
    platform::prefs().setInt("SelectedLanguage", static_cast<int>(languages::all.size()));
    EXPECT_EQ(languages::choose(), Language::Japanese);
    // Shutting down forgets the choice, so that one run does not leak into the next.
    loop::shutDown();
    EXPECT_EQ(languages::current(), Language::English);
}

TEST_F(Texts, AMissingKeyGivesNothingAndIsNoticed) {
    CapturedLog log;
    languages::choose();
    // An empty key is allowed and leaves no entry in the log, unlike the unknown one further down.
    EXPECT_EQ(texts::game(""), "");
    EXPECT_EQ(texts::game("status"), "Level");
    EXPECT_EQ(log.problems, "");
    // Keys are case-sensitive: "status" exists and "Status" does not. The label stays empty, and
    // the log names the key.
    EXPECT_EQ(texts::game("Status"), "");
    EXPECT_THAT(log.problems, HasSubstr("\"Status\""));
}

TEST_F(Texts, TranslatorsFillTheLabelsThatTheyHave) {
    languages::choose();
    Ref<Text> title, button, description;
    open([&](Scene& scene) {
        // The labels are created first, so that both translators can be given them before they
        // start.
        for (Ref<Text>* label : {&title, &button, &description}) *label = scene.add("Label").add<Text>();
        Object& screen = scene.add("Screen");
        screen.add<TextTranslate>().translatableObjects = {{title, "days"}};
        auto& window = screen.add<NoInternetTranslation>();
        window.ButtonText = button;
        window.descriptionText = description;
        // Selects the sentence about logging in for the description.
        window.isItLoginWindow = true;
    });
    EXPECT_EQ(title->text, "days left");
    EXPECT_EQ(button->text, texts::game("map"));
    EXPECT_EQ(description->text, texts::game("conLogin"));
}
