#pragma once
#include <functional>

namespace engine {
class Node;
class ScrollView;
}  // namespace engine

// The rows of a list come in one after the other, `step` seconds apart. Meanwhile it takes no touches. Only
// lists that stack their rows downwards do.
using ListCall = std::function<void()>;

void RunScrollViewLeftOrRight(float step, float seconds, engine::ScrollView* list, bool fromLeft,
                              ListCall done = {});
// From that row on; the second index counts for nothing.
void RunSpecifyScrollViewLeftOrRight(float step, float seconds, int first, int, engine::ScrollView* list,
                                     bool fromLeft, ListCall done = {});
void RunScrollViewBottomFlyIn(float delay, float seconds, engine::ScrollView* list, bool fromRight,
                              ListCall done = {});                             // the last row alone
void RunScrollViewCross(float step, float seconds, engine::ScrollView* list);  // from both sides in turn
void RunScrollViewBottomToUp(float step, float seconds, engine::ScrollView* list, ListCall done = {});

// --- One row ---
void _DoPartItemLeftOrRightAction(float delay, float seconds, float offset, engine::Node* row);
void _DoPartItemBottomToUpAction(float delay, float seconds, float distance, engine::Node* row);
