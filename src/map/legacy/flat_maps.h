#pragma once

/// The maps from before the drums: tall pictures on the canvas, of which only those in view are kept.

#include "engine/component.h"
#include "ui/legacy/flat_map_windows.h"

#include <array>
#include <string>
#include <vector>

class Image;

namespace flatMap {

/// Puts the section of that name on a panel. Without such a picture the panel shows nothing.
void show(Image& panel, const std::string& section);

} // namespace flatMap

/// An endless strip from three panels of one height: the one that falls behind is moved ahead and given a new picture.
class MapScript : public Component {
public:
    Ref<Widget> canvasRect;
    /// From the top down; they begin with the pictures 2, 1 and 0.
    std::array<Ref<Image>, 3> listMaps;
    /// The scrolled content.
    Ref<Object> map;

private:
    void onStart() override;
    void onUpdate() override;

    /// The number of the top panel's picture.
    int cont = 2;
};

/// A column of panels, each named after its picture, which it has only while it is in view.
class MapScriptNew : public Component {
public:
    Ref<Widget> canvasRect;
    std::vector<Ref<Image>> maps;
    int indexMap = 0;

    /// Looks at the panels in a moment, unless that is under way.
    void changeMap();
    /// Looks at once, but only at the panel before `indexMap`, which becomes the current one as it comes into view.
    void changeMapV3();

private:
    void onStart() override { changeMap(); }

    /// True when the panel has just been given its picture.
    bool refresh(Image& panel) const;

    bool cortinaBusy = false;
};

/// Puts the scrolled content back where it was when a level was last started.
class MapPosition : public Component {
public:
    /// Its place when none is stored.
    Ref<Object> posMap;

private:
    void onStart() override;
};

using SetSizeMap = SetScale;
