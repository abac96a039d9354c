#pragma once
#include "base/scene_base.h"

class CommonWnd;
class MessageWnd;
class NetMessageWnd;
class TipWnd;

// Holds the windows that every scene shares.
class NormalSceneTopLayer : public UIBaseLayer {
 public:
  void InitLayer() override;

  MessageWnd* m_poMessageWnd = nullptr;
  CommonWnd* m_poCommonWnd = nullptr;
  NetMessageWnd* m_poNetMessageWnd = nullptr;
  TipWnd* m_poTipWnd = nullptr;
};

class NormalSceneGameLayer : public GameBaseLayer {};
