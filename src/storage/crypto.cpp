/*
 * Wraps a text in a frame, enciphers it and carries it as Base64; decrypting runs the same steps
 * backwards. The frame is peeled from the front as far as the closing brace, and the salt length
 * found there tells where the text ends. The marker is read from the settings on both ways, so a
 * text made under one marker does not open under another. A failure at any step of decrypting ends
 * in the same empty result and one warning.
 */
#include "storage/crypto.h"

#include "platform/cipher.h"
#include "platform/log.h"
#include "platform/random.h"
#include "platform/settings.h"
#include "platform/utf8.h"
#include "storage/text_fields.h"

namespace {

// Each of these characters is one byte and one code unit, so a prefix of 32 picks measures exactly
// 32 in either count. Braces are absent, which keeps them out of the prefix.
constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789!#$%&*+-.:;=?@";

bool continuesCharacter(unsigned char byte) {
    return (byte & 0xC0) == 0x80;
}

/// The UTF-16 code units of the character that this byte begins; none for a byte within one.
int codeUnits(unsigned char byte) {
    // A lead byte from 0xF0 up begins a four-byte character, which UTF-16 writes as a surrogate
    // pair and so counts as 2.
    return continuesCharacter(byte) ? 0 : byte >= 0xF0 ? 2 : 1;
}

int lengthOf(std::string_view text) {
    int length = 0;
    for (const char byte : text) length += codeUnits(byte);
    return length;
}

/// The byte at which the first `length` code units end; nothing when the text is shorter, or no character ends there.
std::optional<size_t> endOfFirst(int length, std::string_view text) {
    size_t at = 0;
    // After the count reaches 0 the loop still steps over continuation bytes, so that the cut
    // never falls inside a character. Asking for 1 unit of a text that begins with a surrogate
    // pair leaves -1, and the result is nothing.
    for (; at < text.size() && (length > 0 || continuesCharacter(text[at])); ++at) length -= codeUnits(text[at]);
    if (length != 0) return std::nullopt;
    return at;
}

std::optional<std::string> unwrap(std::string_view text) {
    const auto prefixEnd = endOfFirst(Crypto::startSaltLength, text);
    if (!prefixEnd) return std::nullopt;
    text.remove_prefix(*prefixEnd);

    const std::string opening = Crypto::saltIndiatior() + '{';
    if (!text.starts_with(opening)) return std::nullopt;
    text.remove_prefix(opening.size());

    const size_t closing = text.find('}');
    const auto saltLength = fields::toInt(text.substr(0, closing));
    // A missing brace has to be caught before the prefix is removed, since the position is not
    // usable then.
    if (closing == text.npos || !saltLength || *saltLength < 0) return std::nullopt;
    text.remove_prefix(closing + 1);

    // The text's length is what remains without the salt: 37 units with a salt of 32 leave 5. Only
    // the first closing brace was searched for, so the text may hold braces itself. A salt length
    // greater than the remainder gives a negative count, which endOfFirst refuses.
    const auto payloadEnd = endOfFirst(lengthOf(text) - *saltLength, text);
    if (!payloadEnd) return std::nullopt;
    return std::string(text.substr(0, *payloadEnd));
}

} // namespace

std::string Crypto::saltIndiatior() {
    return platform::settings().get("rewardLinkSaltMarker");
}

std::string Crypto::RandomString(int length) {
    std::string text;
    for (int i = 0; i < length; ++i) text += platform::decorRandom().pick(alphabet);
    return text;
}

std::string Crypto::GetSalt(int max) {
    return platform::asUtf8(platform::cipher::randomNonZeroBytes(max));
}

std::optional<std::string> Crypto::Encrypt(std::string_view toEncrypt, std::string_view key) {
    if (key.size() != keyLength) return std::nullopt;
    const std::string salt = GetSalt(endSaltLength);
    // The salt is measured as text and not assumed to be 32, because random bytes that happen to
    // form a longer UTF-8 character give fewer units.
    const std::string plain =
        fmt::format("{}{}{{{}}}{}{}", RandomString(startSaltLength), saltIndiatior(), lengthOf(salt), toEncrypt, salt);
    const auto encrypted = platform::cipher::encryptAesEcb(plain, key);
    if (!encrypted) return std::nullopt;
    return platform::cipher::toBase64(*encrypted);
}

std::optional<std::string> Crypto::Decrypt(std::string_view toDecrypt, std::string_view key) {
    const auto encrypted = platform::cipher::fromBase64(toDecrypt);
    const auto plain =
        encrypted && key.size() == keyLength ? platform::cipher::decryptAesEcb(*encrypted, key) : std::nullopt;
    auto payload = plain ? unwrap(platform::asUtf8(*plain)) : std::nullopt;
    // A link is worth coins, so neither it nor its payload goes into the log.
    if (!payload) logWarning("ERROR: could not decrypt properly");
    return payload;
}
