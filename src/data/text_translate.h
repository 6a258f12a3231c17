#pragma once

#include "engine/component.h"

#include <string>
#include <vector>

class Text;

/// Fills labels from the in-game table when it starts. It acts once: a change of language reloads the scene.
class TextTranslate : public Component {
public:
    struct TranslatableText {
        Ref<Text> textObject;
        std::string dbkey;
    };

    std::vector<TranslatableText> translatableObjects;

    /// Takes effect only if the component has not started yet.
    void ChangeKeyAt(int index, std::string key);

private:
    void onStart() override;
};
