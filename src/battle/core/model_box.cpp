/*
 * Reads the hit shapes of a model from a plist that is found by the model's own file name.
 * GetModelBox turns the name into a path, then builds one form from each body and one box from
 * each fixture, down to single polygons and circles. Nothing is cached here, so each call loads
 * the plist again.
 */
#include "battle/core/model_box.h"

#include <cstdio>

#include "base/format.h"
#include "battle/core/collision.h"
#include "engine/files.h"
#include "engine/value.h"

static engine::Vec2 ReadPoint(const engine::Value& text) {  // "{12.5,-3}"
  engine::Vec2 point;
  std::sscanf(text.text().c_str(), "{%f,%f}", &point.x, &point.y);
  return point;
}

static ModelBox ReadBox(const engine::Value& fixture) {
  // A fixture with neither key still yields a box, one without shapes.
  ModelBox box;
  if (fixture["polygons"]) {
    for (const engine::Value& corners : fixture["polygons"].list()) {
      ModelShape& polygon = box.m_oVecShape.emplace_back();
      for (const engine::Value& corner : corners.list()) polygon.m_oVecPoint.push_back(ReadPoint(corner));
    }
  } else if (const engine::Value& circle = fixture["circle"]) {
    box.m_oVecShape.push_back({.m_nKind = ModelShape::Circle,
                               .m_oCenter = ReadPoint(circle["position"]),
                               .m_fRadius = float(circle["radius"].number())});
  }
  return box;
}

// A path loses its folder and its ending; a bare name is taken as it is.
static std::string KeyOf(const std::string& name) {
  // "a/b.c/d" gives "d": its last dot stands before the slash, so it belongs to the folder and
  // cuts nothing.
  const size_t slash = name.rfind('/');
  if (slash == name.npos) return name;
  const size_t dot = name.rfind('.');
  return name.substr(slash + 1, dot == name.npos || dot < slash ? name.npos : dot - slash - 1);
}

std::vector<ModelForm> BattleCollision::GetModelBox(const std::string& name) {
  const std::string path = "battlescene/box/" + KeyOf(name) + ".plist";
  if (!engine::files().exists(path)) return {};
  const engine::Value file = engine::loadPlist(path);
  std::vector<ModelForm> forms;
  // The number of forms read so far is the next number to look for: form0, form1 and so on. The
  // first gap ends the list.
  while (const engine::Value& form = file["bodies"][Format("form%d", forms.size())]) {
    ModelForm& read = forms.emplace_back();
    for (const engine::Value& fixture : form["fixtures"].list()) read.m_oVecBox.push_back(ReadBox(fixture));
  }
  return forms;
}
