#pragma once

#include "engine/object.h"

/// The earlier policy gate, which the consent screen has replaced. It shows its notice until that is accepted, and
/// from then on leads straight to the intro.
class CinematicControll : public Component {
public:
    Ref<Object> privacyPolicy;

    void runCinematic();
    void skip();
    void DeletetPrefs();

private:
    void onCreate() override;
};
