/*
 * Loads triangle models with bones from JSON, poses them for a point in time and draws them flat.
 * The data of a path is read once, measured and then shared by its models, which add a time and a
 * turn of their own. Setting either marks the pose as stale; the next draw places the bones, moves
 * the corners along, drops faces that look away and sorts the rest by depth. Reading goes from
 * bones to corners to faces, since corners name bones and faces number corners.
 */
#include "engine/model.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/files.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "engine/value.h"

namespace engine {

static Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
static Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
static Vec3 operator*(Vec3 a, float k) { return {a.x * k, a.y * k, a.z * k}; }
static Vec3 cross(Vec3 a, Vec3 b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
static Vec3 unit(Vec3 a) {
  const float length = std::sqrt(a.x * a.x + a.y * a.y + a.z * a.z);
  // A zero vector, as from a corner that no face uses, becomes the z axis instead of a division by
  // zero.
  return length > 0 ? a * (1 / length) : Vec3{0, 0, 1};
}

struct ModelData : Ref {
  struct Key {
    float time = 0, scale = 1;
    Vec3 at, turn;
  };
  struct Bone {
    std::string name;
    // Below the bone's own index, or -1 for a root; placesAt() relies on this to have the parent's
    // place ready.
    int parent = -1;
    std::vector<Key> keys;  // one at least: the rest
  };
  std::vector<Bone> bones;
  std::vector<ModelCorner> corners;
  std::vector<std::array<uint16_t, 3>> faces;
  // The time of the last key among the bones, and the longest side of the box around the corners
  // as stored, before bones move them.
  float length = 0, extent = 0;
};

namespace {

// Rotation and scale, then a shift.
struct Place {
  Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, at;
  Vec3 turn(Vec3 p) const { return x * p.x + y * p.y + z * p.z; }
  Vec3 operator*(Vec3 p) const { return turn(p) + at; }
  // (a * b) * p equals a * (b * p): the right one acts first, so a parent stands on the left.
  Place operator*(const Place& o) const { return {turn(o.x), turn(o.y), turn(o.z), *this * o.at}; }
};

// About x, then y, then z, counter-clockwise as seen from the axis's end.
Place placed(Vec3 at, Vec3 degrees, float scale) {
  const float cx = std::cos(radians(degrees.x)), sx = std::sin(radians(degrees.x));
  const float cy = std::cos(radians(degrees.y)), sy = std::sin(radians(degrees.y));
  const float cz = std::cos(radians(degrees.z)), sz = std::sin(radians(degrees.z));
  // The images of the three axes. With 90 degrees about z alone, cz is 0 and sz is 1, so the first
  // is {0, 1, 0}: x turns to y.
  return {Vec3{cz * cy, sz * cy, -sy} * scale,
          Vec3{cz * sy * sx - sz * cx, sz * sy * sx + cz * cx, cy * sx} * scale,
          Vec3{cz * sy * cx + sz * sx, sz * sy * cx - cz * sx, cy * cx} * scale, at};
}

float number(const Value& value) { return float(std::clamp(value.number(), -1e6, 1e6)); }
Vec3 triple(const Value& list) {
  return {number(list[size_t(0)]), number(list[size_t(1)]), number(list[size_t(2)])};
}

int findBone(const ModelData& data, const std::string& name) {
  for (size_t i = 0; i < data.bones.size(); ++i)
    if (data.bones[i].name == name) return int(i);
  return -1;
}

void readBone(ModelData& data, const Value& value) {
  // The parent must stand earlier in the file; a later or unknown name gives -1 and makes this
  // bone a root.
  ModelData::Bone bone{value["name"].text(), findBone(data, value["parent"].text()), {}};
  ModelData::Key key;
  key.at = triple(value["at"]);
  bone.keys.push_back(key);
  // One key runs through the loop, so what an entry leaves out stays as before: after time 1 with
  // at [10, 0, 0], an entry with just time 2 still stands at 10.
  for (const Value& entry : value["keys"].list()) {
    if (const Value& at = entry["at"]) key.at = triple(at);
    if (const Value& turn = entry["turn"]) key.turn = triple(turn);
    if (const Value& scale = entry["scale"]) key.scale = number(scale);
    // Times can't go back, since placeAt() needs them in order: 1 followed by 0.5 is read as 1 and
    // 1.
    key.time = std::max(number(entry["time"]), key.time);
    bone.keys.push_back(key);
  }
  data.length = std::max(data.length, key.time);
  data.bones.push_back(std::move(bone));
}

void readFace(ModelData& data, const Value& list) {
  std::array<uint16_t, 3> face{};
  for (size_t i = 0; i < 3; ++i) {
    const int corner = list[i].integer(-1);
    // One bad number drops the whole face, before it has added to a normal.
    if (corner < 0 || size_t(corner) >= data.corners.size()) return;
    face[i] = uint16_t(corner);
  }
  const Vec3 a = data.corners[face[0]].at, b = data.corners[face[1]].at, c = data.corners[face[2]].at;
  // The cross product is twice the triangle's area long, so large faces weigh more in a shared
  // corner's normal. measure() brings the sum to unit length.
  for (const uint16_t corner : face)
    data.corners[corner].normal = data.corners[corner].normal + cross(b - a, c - a);
  data.faces.push_back(face);
}

// Six sides of a cube, for a model that is missing.
RefPtr<ModelData> standInModel() {
  auto data = make<ModelData>();
  data->bones.push_back({"root", -1, {{}, {4, 1, {}, {0, 360, 0}}}});
  data->length = 4;
  // The bits of i choose the sides of x, y and z: 5 is binary 101 and gives {50, -50, 50}. The
  // place also serves as the normal, as it points away from the centre.
  for (int i = 0; i < 8; ++i) {
    const Vec3 at{i & 1 ? 50.f : -50.f, i & 2 ? 50.f : -50.f, i & 4 ? 50.f : -50.f};
    data->corners.push_back({at, at, i & 1 ? 1.f : 0.f, i & 2 ? 0.f : 1.f, 0});
  }
  // Corners go counter-clockwise as seen from outside, which is what draw() takes for a front.
  for (const auto [a, b, c, d] : {std::array<uint16_t, 4>{4, 5, 7, 6},
                                  {1, 0, 2, 3},
                                  {5, 1, 3, 7},
                                  {0, 4, 6, 2},
                                  {6, 7, 3, 2},
                                  {0, 1, 5, 4}}) {
    data->faces.push_back({a, b, c});
    data->faces.push_back({a, c, d});
  }
  return data;
}

RefPtr<ModelData> read(const std::string& path) {
  const auto bytes = files().read(path);
  if (!bytes) {
    if (hasStandIns()) return standInModel();
    log("%s: missing", path.c_str());
    return {};
  }
  const Value file = parseJson(*bytes, path);
  auto data = make<ModelData>();
  for (const Value& bone : file["bones"].list()) readBone(*data, bone);
  // Corners without a known bone get number 0, so one bone has to exist.
  if (data->bones.empty()) data->bones.push_back({"root", -1, {{}}});
  for (const Value& corner : file["corners"].list()) {
    // A face stores 16-bit numbers, so 65535 is the last corner it can name. Faces that use later
    // ones are dropped by readFace().
    if (data->corners.size() == 65536) break;
    const int bone = findBone(*data, corner[5].text());
    data->corners.push_back(
        {triple(corner), {}, number(corner[3]), number(corner[4]), float(std::max(bone, 0))});
  }
  for (const Value& face : file["faces"].list()) readFace(*data, face);
  if (!data->faces.empty()) return data;
  if (file) log("%s: a model without faces", path.c_str());
  return {};
}

std::map<std::string, RefPtr<ModelData>>& models() {
  static auto* const all = new std::map<std::string, RefPtr<ModelData>>;
  return *all;
}

void measure(ModelData& data) {
  for (ModelCorner& corner : data.corners) corner.normal = unit(corner.normal);
  for (const auto axis : {&Vec3::x, &Vec3::y, &Vec3::z}) {
    // minmax() needs at least one corner. read() returns data with a face only, and a face needs
    // corners that exist.
    const auto [least, most] =
        std::ranges::minmax(data.corners, {}, [axis](const ModelCorner& corner) { return corner.at.*axis; });
    data.extent = std::max(data.extent, most.at.*axis - least.at.*axis);
  }
}

RefPtr<ModelData> dataOf(const std::string& path) {
  const auto found = models().find(path);
  if (found != models().end()) return found->second;
  RefPtr<ModelData> data = read(path);
  if (data) measure(*data);
  // Null is kept as well, so a bad file is read and logged once until purge().
  return models()[path] = data;
}

Place placeAt(const ModelData::Bone& bone, float time) {
  size_t next = 0;
  while (next < bone.keys.size() && bone.keys[next].time <= time) ++next;
  // Here next is the first key after the time. With keys at 0, 2 and 4 and time 3 it is the third,
  // and the share below is (3 - 2) / (4 - 2) = 0.5.
  const ModelData::Key& from = bone.keys[next > 0 ? next - 1 : 0];
  if (next == 0 || next == bone.keys.size()) return placed(from.at, from.turn, from.scale);
  const ModelData::Key& to = bone.keys[next];
  // The divisor is above 0, as from.time <= time < to.time. Angles are blended as plain numbers,
  // so 0 to 360 is a full turn and not a standstill.
  const float share = (time - from.time) / (to.time - from.time);
  return placed(from.at + (to.at - from.at) * share, from.turn + (to.turn - from.turn) * share,
                from.scale + (to.scale - from.scale) * share);
}

std::vector<Place> placesAt(const ModelData& data, float time, Vec3 turn) {
  std::vector<Place> places;
  // The model's turn goes into the roots and reaches the other bones through their parents.
  const Place whole = placed({}, turn, 1);
  for (const ModelData::Bone& bone : data.bones)
    places.push_back((bone.parent < 0 ? whole : places[size_t(bone.parent)]) * placeAt(bone, time));
  return places;
}

}  // namespace

Model::Model(RefPtr<ModelData> data) : data_(std::move(data)) {}
Model::Model() = default;
Model::~Model() = default;

RefPtr<Model> Model::load(const std::string& path) {
  const RefPtr<ModelData> data = dataOf(path);
  return data ? RefPtr<Model>(new Model(data)) : RefPtr<Model>();
}

bool Model::init(const std::string& path) {
  data_ = dataOf(path);
  stale_ = true;
  return data_ != nullptr;
}

void Model::purge() { models().clear(); }
float Model::getLength() const { return data_ ? data_->length : 0; }
float Model::getExtent() const { return data_ ? data_->extent : 0; }
bool Model::isSkinned() const { return data_ && data_->bones.size() > 1; }

std::span<const ModelCorner> Model::getCorners() const {
  if (!data_) return {};
  return data_->corners;
}

std::span<const std::array<uint16_t, 3>> Model::getFaces() const {
  if (!data_) return {};
  return data_->faces;
}

std::vector<float> Model::getPalette() const {
  std::vector<float> rows;
  if (!data_) return rows;
  // Twelve numbers a bone, so bone n starts at 12 * n. A bone shifted by {5, 0, 0} without a turn
  // has 1 0 0 5 as its first row.
  for (const Place& place : placesAt(*data_, time_, turn_))
    for (const auto axis : {&Vec3::x, &Vec3::y, &Vec3::z})
      rows.insert(rows.end(), {place.x.*axis, place.y.*axis, place.z.*axis, place.at.*axis});
  return rows;
}

void Model::move() {
  // Does the work once after a change of time, turn or data. It needs data_, which draw() checks
  // before.
  if (!std::exchange(stale_, false)) return;
  const std::vector<Place> places = placesAt(*data_, time_, turn_);
  corners_.clear();
  for (const ModelCorner& corner : data_->corners)
    corners_.push_back(places[size_t(corner.bone)] * corner.at);
}

// Far faces first: that spares a depth buffer.
void Model::draw(Renderer& renderer) {
  if (!data_) return;
  move();
  vertices_.clear();
  faces_.clear();
  indices_.clear();
  for (size_t i = 0; i < corners_.size(); ++i)
    vertices_.push_back(
        {corners_[i].x, corners_[i].y, 0, drawnColor(), data_->corners[i].u, data_->corners[i].v});
  for (uint32_t i = 0; i < data_->faces.size(); ++i) {
    const auto [a, b, c] = data_->faces[i];
    const Vec3 &p = corners_[a], &q = corners_[b], &r = corners_[c];
    // A positive z of the cross product means that the face looks at the viewer. The sum of the
    // three depths sorts as their mean would.
    if (cross(q - p, r - p).z > 0) faces_.push_back({p.z + q.z + r.z, i});
  }
  // The lowest z is the farthest. Equal depths fall back to the face's number, which keeps their
  // order steady.
  std::sort(faces_.begin(), faces_.end());
  for (const auto& [depth, i] : faces_)
    indices_.insert(indices_.end(), data_->faces[i].begin(), data_->faces[i].end());
  renderer.triangles(texture_, vertices_.data(), vertices_.size(), indices_.data(), indices_.size(),
                     drawnTransform(), blend_, getMaterial(), getGlobalZ());
}

TimedPtr playModel(const std::string& path, float start, float seconds, float speed) {
  if (!dataOf(path) || !(speed > 0)) return {};
  // Negative seconds run backwards: start 2, seconds -2 and speed 2 go from time 2 to 0 within 1
  // second.
  return over(std::abs(seconds) / speed, [start, seconds](Node* node, float progress) {
    if (auto* const model = dynamic_cast<Model*>(node)) model->setTime(start + seconds * progress);
  });
}

}  // namespace engine
