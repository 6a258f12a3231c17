/*
 * Edits a line or block of text from the keyboard and mirrors it into a label. One shared
 * reference names the field that has the keyboard, so focusing a field takes it from the last one.
 * Keys change `text` first; the label catches up in `beforeChildren`.
 */
#include "engine/canvas/input_field.h"

#include "engine/canvas/text.h"
#include "engine/input.h"
#include "engine/time.h"

#include <algorithm>

namespace {

Ref<InputField> keyboardHolder;

// UTF-8 continuation bytes have the top bits 10, so any other byte begins a character.
bool startsCharacter(char byte) {
    return (static_cast<unsigned char>(byte) & 0xc0) != 0x80;
}

void dropLastCharacter(std::string& text) {
    while (!text.empty()) {
        const char last = text.back();
        text.pop_back();
        if (startsCharacter(last)) return;
    }
}

/// The clipboard can hold anything, and often ends in a line break.
std::string withoutControlCharacters(std::string text, bool keepLineBreaks) {
    // The byte is unsigned, or the bytes of non-ASCII characters could count as negative and be
    // dropped.
    std::erase_if(text,
                  [&](unsigned char byte) { return byte == '\n' ? !keepLineBreaks : byte < ' ' || byte == 0x7f; });
    return text;
}

void keepFirstCharacters(std::string& text, int count) {
    // Only starting bytes count down, so a limit of 3 cuts at the fourth one and never splits a
    // character.
    text.erase(std::ranges::find_if(text, [&](char byte) { return startsCharacter(byte) && count-- == 0; }),
               text.end());
}

} // namespace

InputField* InputField::focused() {
    return keyboardHolder.get();
}

void InputField::focus() {
    keyboardHolder = this;
}

void InputField::blur() {
    // Disabling a field also blurs it, which must not take the keyboard from another.
    if (focused() == this) keyboardHolder = nullptr;
}

void InputField::readKeys() {
    const std::string before = text;
    const bool entered = input::keyPressed(Key::Enter);
    if (input::keyPressed(Key::Backspace)) dropLastCharacter(text);
    text += withoutControlCharacters(input::typed(), multiline);
    if (entered && multiline) text += '\n';
    if (characterLimit > 0) keepFirstCharacters(text, characterLimit);

    if (text != before) changed(text);
    if (entered && !multiline) {
        // Blurring comes first, so a listener of `submitted` can focus a field and have it stay
        // focused.
        blur();
        submitted(text);
    }
}

void InputField::beforeChildren() {
    const bool typing = focused() == this;
    if (placeholder) placeholder->visible = text.empty() && !typing;
    if (!label) return;
    label->style.tags = false;
    label->text = text;
    const bool caretLit = std::fmod(gameTime::realNow(), 1.0) < 0.6;
    if (typing) label->text += caretLit ? "|" : " ";
}
