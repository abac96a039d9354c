#include "ui/test_ui_layer.h"

#include "effects/primitives/sprite3d.h"

void TestUILayer::InitLayer() {
  Spriter3DDataManager::GetInstance()->AsyLoadAllMessage(m_strModel + ".c3b", m_strModel + ".png",
                                                         m_strModel + ".xml");
  const auto model = EffectSprite3D::createWithSprite3dName(m_strModel.substr(m_strModel.rfind('/') + 1));
  if (!model) return;
  const auto outline = Effect3DOutline::create();
  outline->setOutlineColor({0, 0, 0});
  outline->setOutlineWidth(0.01f);
  model->addEffect(outline, -1);
  model->PlayAnimationWithIndex(0, -1);
  model->setPosition(getCenter());
  add(model);
}
