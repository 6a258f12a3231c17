/*
 * Wraps OpenSSL for AES in ECB mode, Base64 and random bytes, with `std::string` as the byte
 * buffer. Encrypting and decrypting share one routine and differ by a flag. A failed cipher step
 * or malformed Base64 gives an absent result, whereas a failing random source throws, so that no
 * caller goes on with predictable bytes.
 */
#include "platform/cipher.h"

#include <algorithm>
#include <fmt/format.h>
#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <stdexcept>

namespace platform::cipher {

namespace {

constexpr size_t blockSize = 16;

const unsigned char* bytesOf(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

unsigned char* spaceIn(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

// The key's length alone picks the variant. Any other length gives null, which `runAes` turns into
// an absent result.
const EVP_CIPHER* aesFor(std::string_view key) {
    switch (key.size()) {
    case 16: return EVP_aes_128_ecb();
    case 24: return EVP_aes_192_ecb();
    case 32: return EVP_aes_256_ecb();
    default: return nullptr;
    }
}

std::optional<std::string> runAes(std::string_view input, std::string_view key, bool encrypting) {
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes when encrypting: 16 bytes become 32 and need the spare block.
    std::string output(input.size() + blockSize, '\0');
    int body = 0;
    int tail = 0;
    // The final call writes the last block behind the body. When decrypting it also checks the
    // padding, so a wrong key mostly fails there.
    if (!context || !aesFor(key) ||
        !EVP_CipherInit_ex(context.get(), aesFor(key), nullptr, bytesOf(key), nullptr, encrypting) ||
        !EVP_CipherUpdate(context.get(), spaceIn(output), &body, bytesOf(input), int(input.size())) ||
        !EVP_CipherFinal_ex(context.get(), spaceIn(output) + body, &tail))
        return std::nullopt;
    output.resize(size_t(body + tail));
    return output;
}

} // namespace

std::optional<std::string> encryptAesEcb(std::string_view plain, std::string_view key) {
    return runAes(plain, key, true);
}

std::optional<std::string> decryptAesEcb(std::string_view encrypted, std::string_view key) {
    return runAes(encrypted, key, false);
}

std::string toBase64(std::string_view bytes) {
    // `EVP_EncodeBlock` also writes a closing zero byte, hence the 1. Four bytes need 9 places,
    // and the returned length cuts the text to 8.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(size_t(EVP_EncodeBlock(spaceIn(text), bytesOf(bytes), int(bytes.size()))));
    return text;
}

std::optional<std::string> fromBase64(std::string_view text) {
    constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    std::string digits(text);
    std::erase_if(digits, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });

    // OpenSSL takes padding anywhere and counts it as data, so both are settled here.
    const size_t length = std::min(digits.find_first_not_of(alphabet), digits.size());
    // A foreign character ends the digits too, so it lands here and is refused.
    const std::string padding = digits.substr(length);
    if (digits.size() % 4 != 0 || !(padding.empty() || padding == "=" || padding == "==")) return std::nullopt;

    std::string bytes(digits.size() / 4 * 3, '\0');
    if (EVP_DecodeBlock(spaceIn(bytes), bytesOf(digits), int(digits.size())) < 0) return std::nullopt;
    // "TWE=" decodes to three bytes, the last of which stands for the padding, and leaves the two
    // of "Ma".
    bytes.resize(bytes.size() - padding.size());
    return bytes;
}

std::string randomBytes(std::size_t count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(spaceIn(bytes), int(count)) != 1) throw std::runtime_error("the system has no random bytes to give");
    return bytes;
}

std::string randomNonZeroBytes(std::size_t count) {
    std::string bytes;
    while (bytes.size() < count) {
        bytes += randomBytes(count - bytes.size());
        // Zeros are dropped, not replaced, so that 1 to 255 stay equally likely. The loop then
        // draws only as many as are missing.
        std::erase(bytes, '\0');
    }
    return bytes;
}

std::string randomHex(std::size_t byteCount) {
    std::string text;
    // As an unsigned char each byte is formatted as a number from 0 to 255, and 10 gives "0a".
    for (unsigned char byte : randomBytes(byteCount)) text += fmt::format("{:02x}", byte);
    return text;
}

} // namespace platform::cipher
