#pragma once

#include "engine/component.h"

#include <vector>

class AlbumController;
class Image;
class Text;

/// A cat's portrait at full size, in a window of its own.
class ZoomBioImage : public Component {
public:
    Ref<Image> CatBioPhoto;

    void OpenZoom(int index);
};

/// The biography of an owned cat: its facts, and jokes that are uncovered as the player's loyalty grows.
class CatInfoWindow : public Component {
public:
    Ref<Image> catImage;
    Ref<Text> CatName;
    std::vector<Ref<Text>> DataTexts, JokeTexts;
    /// One over each joke.
    std::vector<Ref<Object>> CensorBars;
    Ref<Object> PaperClip, equipBtn, crown, sharebutton;
    Ref<ZoomBioImage> zoomWindow;
    Ref<AlbumController> album;
    /// The clip's height with up to two jokes uncovered, up to four, and five.
    float FirstPos = -227, SecontPos = -328, ThirthPos = -383;
    /// The cat that was adopted last.
    int catBioCheckIndex = 0;

    void SetUpWindow(int UIindex);
    /// Equips the cat on show.
    void SetUpWindowFromUI();
    void openPhoto();
    /// Opens on the cat that was adopted last.
    void setUpCatInfoFromPickUp();

private:
    void uncoverJokes(int count);

    int internalIndex = 0;
};
