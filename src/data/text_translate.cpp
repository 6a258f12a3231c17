/*
 * Fills each label once, at start; ChangeKeyAt only stores a key, so a later change does not reach
 * the label.
 */
#include "data/text_translate.h"

#include "data/texts.h"
#include "engine/canvas/text.h"

void TextTranslate::ChangeKeyAt(int index, std::string key) {
    translatableObjects.at(index).dbkey = std::move(key);
}

void TextTranslate::onStart() {
    for (const auto& [label, key] : translatableObjects)
        if (label) label->text = texts::game(key);
}
