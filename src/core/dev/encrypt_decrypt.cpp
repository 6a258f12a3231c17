/*
 * Turns the typed fields into a reward link, or runs the same payload through the cipher and back
 * to show that it survives.
 */
#include "core/dev/encrypt_decrypt.h"

#include "engine/canvas/input_field.h"
#include "storage/crypto.h"
#include "storage/reward_link.h"

std::string EncryptDecrypt::payload() const {
    // Both dates are joined as year, day, month.
    return rewardLink::payload(id->text, coins->text, InitYear->text + InitDay->text + InitMonth->text,
                               EndYear->text + EndDay->text + EndMonth->text);
}

void EncryptDecrypt::clickEncrypt() {
    textOutput->text = rewardLink::make(payload()).value_or("");
}

// Works from the typed fields, not from a link in textOutput.
void EncryptDecrypt::clickDecrypt() {
    const std::string key = rewardLink::key();
    const auto encrypted = Crypto::Encrypt(payload(), key);
    textOutput->text = encrypted ? Crypto::Decrypt(*encrypted, key).value_or("") : "";
}
