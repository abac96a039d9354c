#pragma once
#include <memory>
#include <string>
#include <vector>

#include "effects/primitives/movement.h"

// A straight piece of a bolt. Pieces form a tree: the next one of the line, and the branches that begin at
// its end, are its children.
struct LightingLineSeg {
  static std::unique_ptr<LightingLineSeg> createSeg(engine::Vec2 start = {}, engine::Vec2 end = {});
  std::unique_ptr<LightingLineSeg> CloneSeg() const;  // without its family
  void CopyDataTo(LightingLineSeg* other) const;      // which keeps its own
  bool AddChildRef(LightingLineSeg* child);           // false when it is one already
  bool RemoveChildRef(LightingLineSeg* child);
  engine::Vec2 getVec() const { return end - start; }
  float getLen() const { return getVec().length(); }
  engine::Vec2 getDir() const;
  engine::Vec2 getRightNormal() const;
  engine::Vec2 getMidPoint() const { return (start + end) / 2; }

  engine::Vec2 start, end;
  engine::Vec2 branchEnd;  // where its line was headed when it began
  int level = -1;          // 0: the main line, 1: its branches, and so on
  int creation = -1;       // the generation that its line began in
  int depth = -1;
  LightingLineSeg* parent = nullptr;
  std::vector<LightingLineSeg*> children;
  bool regrow = false;
};
using LightingSegs = std::vector<std::unique_ptr<LightingLineSeg>>;

// The growth of a bolt between two points, for whatever draws it.
class LightingTree {
 public:
  void GenSeges();  // a new bolt
  // Both consume the piece. A bolt that is too short to be split grows nothing from it.
  LightingSegs GenSegesFromBranchSeg(std::unique_ptr<LightingLineSeg> seg, int generations);
  LightingSegs SplitSeg(std::unique_ptr<LightingLineSeg> seg, int generation);
  void UpdateGenerationCount();
  // Takes a deep copy of the tree below the piece.
  void ReplaceLightingSegVector(const LightingLineSeg* seg);
  LightingLineSeg* CloneLightingHeader() const { return segs_.empty() ? nullptr : segs_[0].get(); }
  const LightingSegs& getSegs() const { return segs_; }

  float getOffSetValue() const { return offset_; }
  void setOffSetValue(float value) { offset_ = value; }
  float getMainLineLenght() const { return lineLength_; }  // about that of a piece of the main line
  void setMainLineLenght(float value) { lineLength_ = value; }
  void setRegenerationChance(float chance) { chance_ = chance; }
  int getGenerationCount() const { return generations_; }

 protected:
  void place(engine::Vec2 start, engine::Vec2 end);  // moves, turns and stretches the bolt there
  int jitter();                                      // grows some branches anew; answers how many
  LightingSegs grow(std::unique_ptr<LightingLineSeg> seg, int generations);
  // Of a piece's picture, wider and longer than the piece so that there is room for its glow.
  struct Corners {
    engine::Vec2 endRight, endLeft, startRight, startLeft;  // sides as seen along the piece
    float alpha;
  };
  static Corners cornersOf(const LightingLineSeg& seg);

  engine::Vec2 start_, end_;
  LightingSegs segs_;  // the first one begins the main line
  int generations_ = 0;

 private:
  std::vector<LightingLineSeg*> mainLine() const;
  template <class Change>
  void changePoints(Change change);
  std::unique_ptr<LightingLineSeg> replacement(const LightingLineSeg& root) const;
  void releaseNeedReGenBranch(const std::vector<LightingLineSeg*>& roots);
  float offset_ = 0.33f, lineLength_ = 10, chance_ = 0.3f;
};

// A bolt that is drawn with a picture for each piece. SetPoint, GenSeges and GenQuad bring it up; SetPoint
// and DoJitter then change it.
class LightingSprite : public Spriter, public LightingTree {
 public:
  static engine::RefPtr<LightingSprite> createLightingSprite(const std::string& path);  // null without it
  bool initWithFile(const std::string& path) override;
  void SetPoint(engine::Vec2 start, engine::Vec2 end);  // in the parent's coordinates
  void DoJitter();
  void GenQuad();
  // Both take effect with the next GenQuad or TransformWork. The centre is a share of the way from start to
  // end.
  void RotateLighting(float degrees, engine::Vec2 centre);
  void MoveLighting(engine::Vec2 offset) { move_ = offset; }
  void TransformWork() { GenQuad(); }
  engine::RefPtr<LightingSprite> CloneLighting() const;
  void DebugDraw(engine::Renderer& renderer) const;  // outlines the pictures; call it after draw
  void draw(engine::Renderer& renderer) override;

 private:
  std::string path_;
  std::vector<engine::Quad> quads_;
  float angle_ = 0;
  engine::Vec2 centre_, move_;
};
