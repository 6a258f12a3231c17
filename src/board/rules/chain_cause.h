#pragma once

/// What has set a chain step off. It is fixed when the move is committed, and says what the step costs.
enum class ChainCause {
    Move,      ///< a group or a power-up: one move, and the obstacles' turn
    FirstHalf, ///< of a colour combination: one move; the obstacles wait for the second half
    Aftermath, ///< that second half, or the automatic lasers: free
    Blaster,   ///< the TNT and the unicorn: free, but the obstacles take their turn
    Tool,      ///< the wand, the plane and the hammer: free, and not even the invaders move
};

constexpr bool costsAMove(ChainCause cause) {
    return cause == ChainCause::Move || cause == ChainCause::FirstHalf;
}

constexpr bool givesObstaclesATurn(ChainCause cause) {
    return cause == ChainCause::Move || cause == ChainCause::Blaster;
}
