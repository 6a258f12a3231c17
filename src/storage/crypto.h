#pragma once

#include <optional>
#include <string>
#include <string_view>

/// The text cipher of reward links: AES-128 in ECB mode, carried as Base64.
///
/// What is encrypted is a random prefix, the salt marker (a setting), the salt's length in braces, the text, and the
/// salt. Texts are UTF-8 here, but the format counts their lengths in UTF-16 code units.
class Crypto {
public:
    static constexpr std::size_t keyLength = 16;
    static constexpr int startSaltLength = 32;
    static constexpr int endSaltLength = 32;

    static std::string saltIndiatior();
    static std::string RandomString(int length);
    /// `max` random bytes read as text; what is not UTF-8 becomes the replacement character.
    static std::string GetSalt(int max);

    /// Nothing when the key has another length than `keyLength`.
    static std::optional<std::string> Encrypt(std::string_view toEncrypt, std::string_view key);
    /// Nothing unless the text was made by `Encrypt` with this key and is whole.
    static std::optional<std::string> Decrypt(std::string_view toDecrypt, std::string_view key);
};
