#pragma once

/// Small components that show how the player came into the game.

#include "engine/component.h"
#include "engine/draw/picture.h"

class Image;
class Text;

/// Dims the caption of the lives window's send button for a player who is logged out.
class BtnSocialActivation : public Component {
public:
    /// Its children are a caption and a picture.
    Ref<Object> btnEnviar;

    void checkConnection();
};

/// Shows a default picture on a screen where the player is logged out.
class LoadProfilePic : public Component {
public:
    Ref<Image> profilePic;
    Picture defaultPicture;

private:
    void onStart() override;
};

/// Shows the parameter "namestring" of the link through which the game was opened.
class GetDataLink : public Component {
public:
    Ref<Text> texto;

private:
    void onStart() override;
};
