#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

/// Cryptography, over bytes held in strings.
namespace platform::cipher {

/// AES in ECB mode with PKCS7 padding. Absent when the key is not 16, 24 or 32 bytes long.
std::optional<std::string> encryptAesEcb(std::string_view plain, std::string_view key);
/// Also absent when the text is cut short or badly padded.
std::optional<std::string> decryptAesEcb(std::string_view encrypted, std::string_view key);

std::string toBase64(std::string_view bytes);
/// Skips white space. Absent for any other stray character and for wrong padding.
std::optional<std::string> fromBase64(std::string_view text);

/// From the system's cryptographic source.
std::string randomBytes(std::size_t count);
std::string randomNonZeroBytes(std::size_t count);
/// Two lower-case hexadecimal digits for each random byte.
std::string randomHex(std::size_t byteCount);

} // namespace platform::cipher
