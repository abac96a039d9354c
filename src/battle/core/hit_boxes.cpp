// Where an enemy can be hit. Only the boxes of its current form count.
#include <algorithm>
#include <cmath>

#include "battle/core/core_enemy.h"
#include "battle/scenario/battle_loading.h"

void CoreEnemy::CreateBox(const std::string& modelName) {
  m_oVecForm.clear();
  m_oVecBoxes.clear();
  m_bDefaultBox = !BattleLoading::GetModelBoxConfig(modelName, m_oVecForm) || m_oVecForm.empty();
  if (m_bDefaultBox) m_oVecForm = {ModelForm{{ModelBox{{DefaultShape()}}}}};
  const unsigned char count = [this] {
    size_t all = 0;
    for (const ModelForm& form : m_oVecForm) all += form.m_oVecBox.size();
    return static_cast<unsigned char>(all);
  }();
  const float life = m_fLimitBlood / float(std::max<int>(count, 1));
  for (const ModelForm& form : m_oVecForm)
    m_oVecBoxes.emplace_back(form.m_oVecBox.size(), Box{life, -1, false});
  OpenAllBoxOfForm(0);
}

ModelShape CoreEnemy::DefaultShape() const {
  const engine::Size size = GetModelSize();
  const float x = 0.4f * size.width, y = 0.475f * size.height;
  return {.m_oVecPoint = {{-x, -y}, {x, -y}, {x, y}, {-x, y}}};
}

// --- Opening and closing ---

CoreEnemy::Form* CoreEnemy::CurrentForm() {
  return m_nForm < m_oVecBoxes.size() ? &m_oVecBoxes[m_nForm] : nullptr;
}
CoreEnemy::Box* CoreEnemy::FindBox(unsigned form, unsigned box) {
  return form < m_oVecBoxes.size() && box < m_oVecBoxes[form].size() ? &m_oVecBoxes[form][box] : nullptr;
}

// A script may name forms that a model without a box file doesn't know: the default box stands for each.
void CoreEnemy::AddDefaultBoxes(size_t forms) {
  while (m_bDefaultBox && m_oVecBoxes.size() < forms)
    m_oVecBoxes.emplace_back(1, Box{m_fLimitBlood, -1, false});
}

void CoreEnemy::OpenAllBoxOfForm(unsigned char form) {
  AddDefaultBoxes(form + 1u);
  m_nForm = form;
  if (Form* boxes = CurrentForm())
    for (Box& box : *boxes) box.m_bOpen = true;
}
void CoreEnemy::CloseAllBox() {
  for (Form& form : m_oVecBoxes)
    for (Box& box : form) box.m_bOpen = false;
}
void CoreEnemy::OpenBoxById(unsigned char id) {
  if (Box* box = FindBox(m_nForm, id)) box->m_bOpen = true;
}
void CoreEnemy::CloseBoxById(unsigned char id) {
  if (Box* box = FindBox(m_nForm, id)) box->m_bOpen = false;
}

unsigned char CoreEnemy::GetTotalBoxCount() const {
  size_t count = 0;
  for (const Form& form : m_oVecBoxes) count += form.size();
  return static_cast<unsigned char>(count);
}
unsigned CoreEnemy::GetActiveBoxCount() const {
  const Form* boxes = CurrentForm();
  return boxes ? unsigned(std::count_if(boxes->begin(), boxes->end(), std::mem_fn(&Box::IsActive))) : 0;
}

void CoreEnemy::SetBoxInfo(const std::vector<std::vector<int>>& percents) {
  AddDefaultBoxes(percents.size());
  for (unsigned form = 0; form < percents.size(); ++form)
    for (unsigned i = 0; i < percents[form].size(); ++i)
      if (Box* box = FindBox(form, i)) box->m_fLife = float(percents[form][i]) / 100 * m_fLimitBlood;
  m_bBoxLife = true;
}
void CoreEnemy::SetBoxDamageInfo(unsigned char form, unsigned char id, unsigned value) {
  if (Box* box = FindBox(form, id)) box->m_fThreshold = float(value);
}

// --- A hit. The unit's script is told of damaged and of destroyed boxes, and may change them. ---

void CoreEnemy::WearThreshold(unsigned id, float damage) {
  Box* box = FindBox(m_nForm, id);
  if (!box || box->m_fThreshold <= 0) return;
  box->m_fThreshold -= damage;
  if (box->m_fThreshold <= 0 && m_poBarrage) m_poBarrage->BoxDamageNTF(int(id));
}

float CoreEnemy::_HitOneBox(unsigned id, float damage) {
  Box* box = FindBox(m_nForm, id);
  if (!box || box->m_fLife <= 0) return 0;
  const float part = std::min(damage, box->m_fLife);
  box->m_fLife -= part;
  if (box->m_fLife <= 0.5f && m_poBarrage) m_poBarrage->BoxDestroyNTF(int(id));
  WearThreshold(id, part);
  return part;
}

float CoreEnemy::_HitBox(int box, float damage) {
  if (m_bBoxLife && box >= 0) return _HitOneBox(unsigned(box), damage);
  const unsigned active = GetActiveBoxCount();
  if (active == 0) return 0;
  const float share = damage / float(active);
  const unsigned char form = m_nForm;
  unsigned taken = 0;
  for (unsigned i = 0; form == m_nForm && FindBox(form, i); ++i) {
    if (!FindBox(form, i)->IsActive()) continue;
    if (m_bBoxLife)
      taken = unsigned(float(taken) + _HitOneBox(i, share));
    else
      WearThreshold(i, share);
  }
  return m_bBoxLife ? float(taken) : damage;
}

// --- Where a point lies ---

int CoreEnemy::CheckPtInBox(engine::Vec2 world, float scale) const {
  const Form* boxes = CurrentForm();
  if (!m_poModel || !boxes || boxes->empty()) return -1;
  if (m_bDefaultBox) {
    const engine::Vec2 off = world - m_poModel->worldPoint({});
    const engine::Vec2 edge = m_oVecForm[0].m_oVecBox[0].m_oVecShape[0].m_oVecPoint[2] * scale;
    return (*boxes)[0].IsActive() && std::fabs(off.x) < edge.x && std::fabs(off.y) < edge.y ? 0 : -1;
  }
  const engine::Vec2 point = m_poModel->nodePoint(world);
  const std::vector<ModelBox>& models = m_oVecForm[m_nForm].m_oVecBox;
  for (size_t i = 0; i < boxes->size(); ++i) {
    const std::vector<ModelShape>& shapes = models[i].m_oVecShape;
    if ((*boxes)[i].IsActive() && !shapes.empty() && CheckPtInShape(point, shapes[0], scale)) return int(i);
  }
  return -1;
}

bool CoreEnemy::CheckPtInShape(engine::Vec2 point, const ModelShape& shape, float scale) const {
  if (shape.m_nKind != ModelShape::Circle) return PtInAnyRect(point, shape.m_oVecPoint);
  return (point - shape.m_oCenter).length() <= shape.m_fRadius * scale;
}

// Counts the edges to the point's right; nearly level ones don't count.
bool PtInAnyRect(engine::Vec2 point, const std::vector<engine::Vec2>& polygon) {
  bool inside = false;
  for (size_t i = 0; i < polygon.size(); ++i) {
    const engine::Vec2 a = polygon[i], b = polygon[(i + 1) % polygon.size()];
    if (std::fabs(b.y - a.y) < 0.1f || point.y < std::min(a.y, b.y) || point.y > std::max(a.y, b.y)) continue;
    if (a.x + (point.y - a.y) * (b.x - a.x) / (b.y - a.y) > point.x) inside = !inside;
  }
  return inside;
}
