#pragma once

#include "engine/object.h"

/// The head of the eater, or one piece of the body that it leaves behind.
class BlockEater : public Component {
public:
    enum Piece { Straight = 1, BendBack, BendOn, Tail };

    int ren = 0;
    int col = 0;
    /// 0 to the lower column, 1 up, 2 to the higher column, 3 down.
    int dir = 0;
    int lastDir = 1;
    /// Drawn heading up, in the frame of a cube's mesh.
    Ref<Object> model;

    void backupDir() { lastDir = dir; }
    void changedirection(int newDir);
    /// The `Piece` for the cell that the head is leaving.
    int chooseNextPiece();

private:
    bool firstTime = true;
};
