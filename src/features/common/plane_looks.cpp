#include "features/common/plane_looks.h"

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/plus.h"
#include "battle/core_manager.h"
#include "effects/primitives/spiner.h"
#include "features/common/shortcuts.h"
#include "tables/plane_tables.h"
#include "ui/quality.h"
#include "ui/showcase.h"

using namespace engine;

std::string PlaneTitle(uint16_t plane, uint16_t quality) {
  const auto* const row = g_oTblMember.Get(plane);
  const auto* const step = g_oTblMemberQuality.Get(plane, quality);
  return (row ? row->Name : "") + (step ? " " + step->QualityDisplay : "");
}

void ShowPlaneTitle(const Ui& label, uint16_t plane, uint16_t quality) {
  label.Text(PlaneTitle(plane, quality)).Color(GetColorByQuality(quality));
}

// --- Models ---

void EmptyPanel(const Ui& panel) {
  if (panel) panel.Get()->removeAllChildren();
}

void ShowModel(const Ui& panel, const std::string& model) {
  EmptyPanel(panel);
  PlayPlaneFollowActions(model, panel.Get());
}

void ShowPlaneModel(const Ui& panel, uint16_t plane) {
  const auto* const row = g_oTblMember.Get(plane);
  if (!row) return;
  const CGMMember* const owned = PlaneOf(plane);
  const bool skinned = owned && owned->m_nSkin != 0 && owned->m_nSkin != plane;
  const auto* const skin = skinned ? g_oTblMemberSkin.Get(owned->m_nSkin) : nullptr;
  ShowModel(panel, skin ? skin->MemberModel : row->MemberModel);
}

bool IsSecondRuntime(const std::string& model) { return model.find("_dragonbone") != std::string::npos; }

static RefPtr<Spiner> loadSpine(const std::string& path) {
  return Spiner::createWithFile(path + ".json", path + ".atlas", 1);
}

Node* ShowCommanderModel(const Ui& panel, const std::string& model, float lift, float scale) {
  if (!panel) return nullptr;
  EmptyPanel(panel);
  if (IsSecondRuntime(model)) return PlayDragonbonesAnimation(model, panel.Get(), {0, lift}, scale);
  const auto spine = loadSpine(Format("uieffect/plane_effect/%s_rw/%s_rw", model, model));
  panel.Get()->add(spine);
  spine->setPosition(panel.Get()->getCenter());
  spine->play(size_t(0), 0);
  return spine;
}

// --- In flight ---

static Vec2 placeIn(const Node& panel, float height) {
  return {panel.getContentSize().width / 2, panel.getContentSize().height * height};
}

void PlaneFlight::Show(const Ui& panel) const {
  if (!panel) return;
  const CGMMember record(plane);
  const Vec2 place = placeIn(*panel.Get(), height);
  ShowCorePlane(panel.Get(), {.plane = plane,
                              .skin = record.m_nSkin,
                              .weapon = weapon ? weapon : record.m_nWeapon,
                              .first = place,
                              .second = place,
                              .flightMs = 50,
                              .planeOnly = !withMounts});
}

void PlaneFlight::Shift(const Ui& panel, float offset) const {
  BarrageObjHero* const hero =
      CoreManager::GetInstance()->GetHero() ? BarrageMgr::Instance()->m_poHero : nullptr;
  if (!hero || !panel) return;
  const Vec2 place = placeIn(*panel.Get(), height);
  SetPosX(hero, place.x + offset);
  SetPosY(hero, place.y / CoreManager::GetInstance()->GetScale());
}

void PlaneFlight::End() { CoreManager::GetInstance()->QuitBattle(); }

void PlayForgeEffect(const Ui& widget) {
  for (const float side : {-1.f, 1.f}) {
    Node* const half =
        PlaySpine(widget.Get(), "uieffect/plane_tech/eff_zhanjigaizao2", 1, false, {138 * side, 0});
    if (half) half->setScaleX(-side);
  }
}
