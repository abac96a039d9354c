#pragma once
#include <functional>
#include <string>

#include "engine/action.h"

// The animations that make all windows feel alike. `done` gets the node at the end.
using NodeCall = std::function<void(engine::Node*)>;

// --- Pages: the three panels of the layout come and go ---
extern float g_fTopLayoutPositionY;  // where the top bar rests, in the screen's height
void RunEnterLayoutAction(engine::Node* wnd, NodeCall done);
void RunLeaveLayoutAction(engine::Node* wnd, NodeCall done);
void RunBottomMoveAction(engine::Node* wnd, NodeCall done);

// --- Dialogs open and close ---
void RunPointToRectAction(engine::Node* node, NodeCall done = {});
void RunRectToPointAction(engine::Node* node, NodeCall done = {});
void RunLineToRectAction(engine::Node* node, NodeCall done = {});
void RunRectToLineAction(engine::Node* node, NodeCall done = {});

// --- Whole windows slide ---
void RunUpToCenterAction(engine::Node* node, NodeCall done = {});
void RunCenterToUpAction(engine::Node* node, NodeCall done = {});
void RunLeftToCenterAction(engine::Node* node, NodeCall done = {});
void RunCenterToRightAction(engine::Node* node, NodeCall done = {});
void RunRightToCenterAction(engine::Node* node, NodeCall done = {});
void RunCenterToLeftAction(engine::Node* node, NodeCall done = {});

// --- Small ones ---
void RunButtonTouchBeganAction(engine::Node* node);
void RunButtonTouchEndAction(engine::Node* node);
void RunDisapperAction(engine::Node* node, NodeCall done = {});
void RunMoveToPosition(engine::Node* node, NodeCall done, float x, float y);
void RunMoveToPositionWithEaseForEquip(engine::Node* node, NodeCall done, engine::Vec2 place, float seconds);
void RunFadeInAction(engine::Node* node, NodeCall done = {});  // nothing: windows fade in by themselves
void RunFontCenterToEdge(engine::Node* node, NodeCall done = {});
void RunSpriteHitAction(engine::Node* node, NodeCall done = {});

// On labels and number pictures; other nodes only stop.
void RunRollNumberAction(engine::Node* node, int from, int to, NodeCall done = {},
                         const std::string& prefix = {});

// --- Made, not run. They move and hide the node at once. ---
engine::RefPtr<engine::Action> CookNormalHitAction(engine::Node* node);
engine::RefPtr<engine::Action> CookSpriteHitAction(engine::Node* node);
engine::RefPtr<engine::Action> CookFlyToHitAction(engine::Node* node);
engine::RefPtr<engine::Action> CookRollNumberAction(int from, int to, const std::string& prefix = {});
// `done` is called once: at the end, or when the action is stopped before.
engine::RefPtr<engine::Action> SafeWillDidAction(engine::RefPtr<engine::Action> action,
                                                 std::function<void()> done);
