/*
 * Grows a bolt by splitting a straight line again and again, and draws a quad for each piece. The
 * pieces are owned by segs_, in which a parent comes before its children; the links between them
 * are plain pointers that each split and removal has to mend. place() sets the end points and the
 * number of generations, GenSeges() grows the tree from them, and GenQuad() turns the pieces into
 * quads. Later, jitter() exchanges some branches while the main line stays.
 */
#include "effects/primitives/lightning.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/random.h"
#include "effects/primitives/sketch.h"
#include "engine/log.h"

using namespace engine;

static Vec2 turned(Vec2 v, float c, float s) { return {v.x * c - v.y * s, v.x * s + v.y * c}; }

// A little to either side.
static Vec2 swayed(Vec2 v) {
  // A share of 0 turns by -3 degrees, 0.5 not at all and 1 by 3.
  constexpr float most = 3;
  const float angle = radians(2 * most * LooseShare() - most);
  return turned(v, std::cos(angle), std::sin(angle));
}

// Squares the base while halving the exponent: an exponent of 5 multiplies base and base^4. An
// exponent of 0 gives 1.
static float power(float base, int exponent) {
  float result = 1;
  for (; exponent > 0; exponent /= 2, base *= base)
    if (exponent % 2) result *= base;
  return result;
}

// --- One piece ---

std::unique_ptr<LightingLineSeg> LightingLineSeg::createSeg(Vec2 start, Vec2 end) {
  auto seg = std::make_unique<LightingLineSeg>();
  seg->start = start;
  seg->end = end;
  return seg;
}

std::unique_ptr<LightingLineSeg> LightingLineSeg::CloneSeg() const {
  auto seg = createSeg();
  CopyDataTo(seg.get());
  return seg;
}

// The braces build a complete piece, with the other's parent and children read into it, before the
// assignment overwrites them. The values follow the order of the fields, so a new or moved field
// must be fitted in here too.
void LightingLineSeg::CopyDataTo(LightingLineSeg* other) const {
  *other = {start, end, branchEnd, level, creation, depth, other->parent, other->children, regrow};
}

bool LightingLineSeg::AddChildRef(LightingLineSeg* child) {
  if (std::ranges::find(children, child) != children.end()) return false;
  children.push_back(child);
  return true;
}

bool LightingLineSeg::RemoveChildRef(LightingLineSeg* child) {
  const auto found = std::ranges::find(children, child);
  if (found == children.end()) return false;
  children.erase(found);
  return true;
}

// A piece without length has no direction and so a zero normal too, which avoids a division by
// zero.
Vec2 LightingLineSeg::getDir() const {
  const float length = getLen();
  return length > 0 ? getVec() / length : Vec2();
}

Vec2 LightingLineSeg::getRightNormal() const {
  const Vec2 way = getDir();
  return {way.y, -way.x};
}

// --- Growth ---

void LightingTree::UpdateGenerationCount() {
  // The root term is the length of a half when the middle has moved sideways by the full offset.
  // For a distance of 100 and an offset of 0.33, both halves together measure about 119.8; halving
  // gives 59.9, 30, 15 and 7.5, so a line length of 10 takes 4 generations.
  constexpr int most = 12;  // what a mesh can hold
  float length = 2 * (start_ - end_).length() * std::sqrt(offset_ * offset_ + 0.25f);
  for (generations_ = 0; length > lineLength_ && generations_ < most; ++generations_) length /= 2;
}

// Relies on place() for the points and the generation count. With a count of 0 the bolt is the
// root alone.
void LightingTree::GenSeges() {
  segs_.clear();
  auto root = LightingLineSeg::createSeg(start_, end_);
  root->level = root->creation = root->depth = 0;
  root->branchEnd = end_;
  segs_ = grow(std::move(root), generations_);
}

LightingSegs LightingTree::GenSegesFromBranchSeg(std::unique_ptr<LightingLineSeg> seg, int generations) {
  return generations_ < 1 ? LightingSegs() : grow(std::move(seg), generations);
}

// Splits every piece once per generation, beginning with the one after the piece's own creation.
// The results stay in order, so the first piece of the list still begins the line.
LightingSegs LightingTree::grow(std::unique_ptr<LightingLineSeg> seg, int generations) {
  const int first = seg->creation + 1;
  LightingSegs all;
  all.push_back(std::move(seg));
  for (int generation = first; generation < first + generations; ++generation) {
    LightingSegs next;
    for (auto& one : all) std::ranges::move(SplitSeg(std::move(one), generation), std::back_inserter(next));
    all = std::move(next);
  }
  return all;
}

// Its middle moves sideways, and often a branch begins there.
LightingSegs LightingTree::SplitSeg(std::unique_ptr<LightingLineSeg> seg, int generation) {
  constexpr float branching = 0.6f, branchLength = 0.6f, longer = 1.2f;
  const float sway = seg->getLen() * offset_;
  // The share moves the middle between -sway and +sway along the normal.
  const Vec2 middle = seg->getMidPoint() + seg->getRightNormal() * (2 * sway * LooseShare() - sway);
  auto first = seg->CloneSeg(), second = seg->CloneSeg();
  first->end = second->start = middle;
  first->depth = second->depth = seg->depth + 1;
  first->parent = seg->parent;
  second->parent = first.get();
  first->children = {second.get()};
  second->children = seg->children;
  // The old piece dies at the end of this call, so its parent must point to the first half
  // instead. A replacement from jitter() is not listed with its parent: here it gets joined, and
  // there is nothing to remove.
  if (seg->parent) {
    seg->parent->AddChildRef(first.get());
    seg->parent->RemoveChildRef(seg.get());
  }
  // The children began at the old end, which is now the end of the second half.
  for (LightingLineSeg* child : seg->children) child->parent = second.get();

  LightingSegs result;
  LightingLineSeg* const before = first.get();
  result.push_back(std::move(first));
  // The chance of a branch is 1 in generation 1, then 0.6, then 0.36.
  if (LooseShare() < power(branching, generation - 1)) {
    // Off the main line a branch measures 0.6 of the first half, off a level 1 branch 0.72.
    const Vec2 way = swayed(before->getVec()) * (branchLength * power(longer, seg->level));
    auto branch = LightingLineSeg::createSeg(middle, middle + way);
    branch->branchEnd = branch->end;
    branch->level = seg->level + 1;
    branch->creation = generation;
    branch->depth = seg->depth + 1;
    branch->parent = before;
    before->AddChildRef(branch.get());
    result.push_back(std::move(branch));
  }
  result.push_back(std::move(second));
  return result;
}

// Follows the child of the same level from piece to piece; a branch is one level higher than the
// piece it hangs on.
std::vector<LightingLineSeg*> LightingTree::mainLine() const {
  std::vector<LightingLineSeg*> line;
  for (LightingLineSeg* seg = CloneLightingHeader(); seg;) {
    line.push_back(seg);
    const auto next = std::find_if(seg->children.rbegin(), seg->children.rend(),
                                   [&](const LightingLineSeg* child) { return child->level == seg->level; });
    seg = next == seg->children.rend() ? nullptr : *next;
  }
  return line;
}

// --- Changes ---

std::unique_ptr<LightingLineSeg> LightingTree::replacement(const LightingLineSeg& root) const {
  // Aims anew from branchEnd, since the root's own end has moved closer with each split. branchEnd
  // itself is kept, so repeated changes give 0.7 of the first length each time, not 0.7 of the
  // last.
  constexpr float shorter = 0.7f;
  auto seg = root.CloneSeg();
  seg->parent = root.parent;
  seg->depth = root.creation;
  seg->end = seg->start + swayed(root.branchEnd - root.start) * shorter;
  return seg;
}

// The roots leave their parents first, so no surviving piece points to a deleted one. The list
// grows while it is walked, hence the index, until all descendants are marked.
void LightingTree::releaseNeedReGenBranch(const std::vector<LightingLineSeg*>& roots) {
  std::vector<LightingLineSeg*> marked = roots;
  for (LightingLineSeg* root : roots) root->parent->RemoveChildRef(root);
  for (size_t i = 0; i < marked.size(); ++i) {
    marked[i]->regrow = true;
    marked.insert(marked.end(), marked[i]->children.begin(), marked[i]->children.end());
  }
  std::erase_if(segs_, [](const auto& seg) { return seg->regrow; });
}

// A branch that began in the last generation goes for good.
int LightingTree::jitter() {
  std::vector<LightingLineSeg*> roots;
  for (const LightingLineSeg* seg : mainLine())
    for (LightingLineSeg* child : seg->children)
      if (child->level == seg->level + 1 && LooseShare() < chance_) roots.push_back(child);
  // The replacements copy from the old roots, so they must be made before those are deleted.
  LightingSegs fresh;
  for (const LightingLineSeg* root : roots) fresh.push_back(replacement(*root));
  releaseNeedReGenBranch(roots);
  int grown = 0;
  for (auto& seg : fresh) {
    // A branch from generation 3 of 5 gets the 2 generations that are left, and so pieces as fine
    // as the others.
    const int generations = generations_ - seg->creation;
    if (generations <= 0) continue;
    std::ranges::move(grow(std::move(seg), generations), std::back_inserter(segs_));
    ++grown;
  }
  return grown;
}

template <class Change>
void LightingTree::changePoints(Change change) {
  for (const auto& seg : segs_) {
    seg->start = change(seg->start);
    seg->end = change(seg->end);
    // Only the first piece of a level 1 branch has its branchEnd read again, by replacement().
    if (seg->level == 1 && seg->parent && seg->parent->level == 0) seg->branchEnd = change(seg->branchEnd);
  }
}

void LightingTree::place(Vec2 start, Vec2 end) {
  start_ = start;
  end_ = end;
  if (!segs_.empty()) {
    // A copy, because the start that it is computed from moves during the change.
    const Vec2 way = start - segs_[0]->start;
    changePoints([&](Vec2 p) { return p + way; });
    const Vec2 from = mainLine().back()->end - start, to = end - start;
    const float before = from.length(), now = to.length(), both = before * now;
    // Cosine and sine of the turn come from the dot and cross products. From (10, 0) to (0, 20)
    // they are 0 and 1 with a stretch of 2, which carries (5, 1), relative to the start, to (-2,
    // 10). When either length is zero the bolt is not turned.
    const float c = both > 0 ? from.dot(to) / both : 1;
    const float s = both > 0 ? (from.x * to.y - from.y * to.x) / both : 0;
    const float stretch = before > 0 ? now / before : 1;
    changePoints([&](Vec2 p) { return start + turned(p - start, c, s) * stretch; });
  }
  UpdateGenerationCount();
}

static void copySegList(LightingLineSeg* parent, const LightingLineSeg& seg, LightingSegs& out) {
  out.push_back(seg.CloneSeg());
  // The pointer stays valid while the list grows, since the list moves only the owners.
  LightingLineSeg* const copy = out.back().get();
  copy->parent = parent;
  if (parent) parent->children.push_back(copy);
  for (const LightingLineSeg* child : seg.children) copySegList(copy, *child, out);
}

// The copy is complete before the old pieces go, so the given piece may belong to this same tree.
// Null empties the bolt.
void LightingTree::ReplaceLightingSegVector(const LightingLineSeg* seg) {
  LightingSegs copy;
  if (seg) copySegList(nullptr, *seg, copy);
  segs_ = std::move(copy);
}

LightingTree::Corners LightingTree::cornersOf(const LightingLineSeg& seg) {
  // A main piece 10 long gets a picture 80 long and 96 wide. Each level has 0.3 of the width and
  // 0.4 of the alpha of the one before.
  constexpr float width = 12, thinner = 0.3f, paler = 0.4f, glow = 8;
  const Vec2 side = seg.getRightNormal() * (width * power(thinner, seg.level) / 2),
             middle = seg.getMidPoint();
  const auto out = [&](Vec2 corner) { return middle + (corner - middle) * glow; };
  return {out(seg.end + side), out(seg.end - side), out(seg.start + side), out(seg.start - side),
          power(paler, seg.level)};
}

// --- The sprite ---

RefPtr<LightingSprite> LightingSprite::createLightingSprite(const std::string& path) {
  auto sprite = make<LightingSprite>();
  return sprite->initWithFile(path) ? sprite : RefPtr<LightingSprite>();
}

bool LightingSprite::initWithFile(const std::string& path) {
  if (!Spriter::initWithFile(path)) return false;
  path_ = path;
  setAnchor(0, 0);
  setBlend(additiveBlend);
  const auto material = make<Material>(loadProgram("lightningBolt.fsh", "lightningBolt.vsh"));
  material->setFloat("u_opacity", 0.62f);
  setMaterial(material);
  return true;
}

// On the first call there are no pieces yet, and only the points and the generation count are set.
void LightingSprite::SetPoint(Vec2 start, Vec2 end) {
  const Affine own = toParent().inverse();
  place(own * start, own * end);
  if (!segs_.empty()) GenQuad();
}

void LightingSprite::DoJitter() {
  for (int grown = jitter(); grown > 0; --grown) log("fda");
  GenQuad();
}

void LightingSprite::RotateLighting(float degrees, Vec2 centre) {
  angle_ = radians(degrees);
  centre_ = centre;
}

// The pending turn and shift are worked into the pieces themselves and then cleared, or the next
// call would apply them again. start_ and end_ stay, so the next SetPoint() brings the bolt back
// between its points.
void LightingSprite::GenQuad() {
  const Vec2 way = end_ - start_, pivot = start_ + Vec2{way.x * centre_.x, way.y * centre_.y};
  const float c = std::cos(angle_), s = std::sin(angle_);
  const Color own = getDisplayedColor();
  quads_.clear();
  for (const auto& seg : segs_) {
    for (Vec2* point : {&seg->start, &seg->end}) *point = pivot + turned(*point - pivot, c, s) + move_;
    const Corners at = cornersOf(*seg);
    const Color color{own.r, own.g, own.b, uint8_t(at.alpha * 255)};
    // Copied from the sprite's own quad, so that only position and colour need setting.
    Quad quad = getQuads()[0];
    const auto put = [&](Vertex& vertex, Vec2 p) {
      vertex.x = p.x;
      vertex.y = p.y;
      vertex.color = color;
    };
    put(quad.topLeft, at.endRight);
    put(quad.bottomLeft, at.endLeft);
    put(quad.topRight, at.startRight);
    put(quad.bottomRight, at.startLeft);
    quads_.push_back(quad);
  }
  angle_ = 0;
  move_ = {};
}

// The clone has pieces but no quads, so it needs GenQuad() before it shows.
RefPtr<LightingSprite> LightingSprite::CloneLighting() const {
  auto clone = createLightingSprite(path_);
  if (!clone) return {};
  clone->ReplaceLightingSegVector(CloneLightingHeader());
  clone->start_ = start_;
  clone->end_ = end_;
  clone->generations_ = generations_;
  return clone;
}

void LightingSprite::DebugDraw(Renderer& renderer) const {
  Eff::Sketch sketch;
  for (const Quad& quad : quads_)
    sketch.outline({quad.bottomLeft, quad.topLeft, quad.topRight, quad.bottomRight});
  sketch.draw(renderer, drawnTransform(), getGlobalZ());
}

void LightingSprite::draw(Renderer& renderer) {
  renderer.quads(getTexture(), quads_.data(), quads_.size(), drawnTransform(), getBlend(), getMaterial(),
                 getGlobalZ());
}
