#pragma once

#include "engine/component.h"

#include <string>

class InputField;

/// The developers' screen that builds reward links. Each part of a date is typed as two digits.
class EncryptDecrypt : public Component {
public:
    Ref<InputField> id, coins;
    Ref<InputField> InitYear, InitDay, InitMonth;
    Ref<InputField> EndYear, EndDay, EndMonth;
    /// Left empty when the settings hold no key.
    Ref<InputField> textOutput;

    /// Shows the link.
    void clickEncrypt();
    /// Shows the payload as it comes back from the cipher.
    void clickDecrypt();

private:
    std::string payload() const;
};
