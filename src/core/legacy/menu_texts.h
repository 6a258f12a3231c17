#pragma once

#include "data/texts.h"

/// The tables of the first menus, assets/text/menu/. No screen reads them any more. Only Spanish was ever translated:
/// the other languages share one table of English texts.
namespace menuTexts {

const texts::Table& of(Language language = languages::current());

} // namespace menuTexts
