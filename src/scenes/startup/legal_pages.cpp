/*
 * Builds the privacy policy and the terms as scrolling windows from one shared routine, which
 * differs only in name, title, text prefix and number of sections.
 */
#include "scenes/startup/legal_pages.h"

#include <fmt/format.h>

namespace {

/// The page's sections are the texts "<prefix>_<n>_title" and "<prefix>_<n>".
kit::Window addPage(kit::Node screen, std::string name, const char* title, std::string_view prefix, int sections) {
    kit::Window window = screen.window(std::move(name), title).hue(kit::Hue::Teal);
    kit::Node list = window.list("Sections", 860, 1280).landscapeSize(1500, 720).gap(18);
    // Numbering starts at 1: policyPage with 6 sections uses policyPage_1_title and policyPage_1
    // up to policyPage_6. The count must be raised whenever a section is added to the texts.
    for (int i = 1; i <= sections; ++i) {
        const std::string key = fmt::format("{}_{}", prefix, i);
        list.heading("Heading", key + "_title").fill().align(anchor::left);
        list.label("Paragraph", key, 38).fill().align(anchor::left);
        list.spacer(10);
    }
    return window;
}

} // namespace

kit::Window addPolicyPage(kit::Node screen) {
    return addPage(screen, "PolicyPage", "PPTC_policyButton", "policyPage", 6);
}

kit::Window addTermsPage(kit::Node screen) {
    return addPage(screen, "TermsPage", "PPTC_termsButton", "termsPage", 5);
}
