#include "platform/cipher.h"

#include <gtest/gtest.h>

namespace {

using namespace platform::cipher;

TEST(Cipher, AgreesWithOtherToolsAndRefusesDamagedText) {
    constexpr std::string_view key = "0123456789abcdef";
    const std::string encrypted = encryptAesEcb("yarn", key).value();
    // printf yarn | openssl enc -aes-128-ecb -a -K 30313233343536373839616263646566
    EXPECT_EQ(toBase64(encrypted), "o1FBhwb7anv9jVPR8sfkwQ==");
    EXPECT_EQ(decryptAesEcb(encrypted, key), "yarn");

    EXPECT_FALSE(decryptAesEcb(encrypted.substr(1), key));
    EXPECT_FALSE(decryptAesEcb(encrypted, "fedcba9876543210"));
    EXPECT_FALSE(encryptAesEcb("yarn", ""));
}

TEST(Cipher, Base64IsStrictButForWhiteSpace) {
    EXPECT_EQ(fromBase64("eW Fy\nbg=="), "yarn");
    EXPECT_EQ(fromBase64("AAA="), std::string(2, '\0'));
    EXPECT_EQ(fromBase64(""), "");
    for (const char* text : {"eWFybg", "eWFybg=", "eW==bg==", "eWFyb===", "eWF*bg=="})
        EXPECT_FALSE(fromBase64(text)) << text;
}

} // namespace
