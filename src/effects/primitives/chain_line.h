#pragma once
#include <functional>
#include <string>
#include <vector>

#include "effects/primitives/movement.h"

// The corners of one link: its foot lies on the line, its head a link further along.
struct ChainLineVert {
  engine::Vec2 rightFoot, leftFoot, rightHead, leftHead;
};

// One straight segment: links end to end, as many as fit.
class ChainLineSeq {
 public:
  ChainLineSeq() = default;
  explicit ChainLineSeq(const engine::Quad& base);
  void setStartPointAndEndPoint(engine::Vec2 start, engine::Vec2 end);
  void cookQuadMessage();
  ChainLineVert getVertPointsByStartAndAngle(engine::Vec2 foot, float angle) const;
  engine::Quad copyFromBaseQuad(const ChainLineVert& points) const;
  void SetColor(engine::Color color);
  engine::Vec2 getHeadPointOfVert() const { return head_; }
  engine::Vec2 getTailPointOfVert() const { return {}; }
  const std::vector<engine::Quad>& getQuads() const { return quads_; }

 private:
  engine::Vec2 start_, end_, head_;
  float length_ = 0, halfWidth_ = 0;
  std::vector<engine::Quad> quads_;
  engine::Quad base_;
  engine::Color color_;
};

// A line drawn with copies of its picture. What was pushed shows after endLine. Colours carry their alpha.
class GrowChainLiner : public Spriter {
 public:
  static engine::RefPtr<GrowChainLiner> createWithFilePath(
      const std::string& path);  // null without the picture
  bool initWithFilePath(const std::string& path) { return initWithFile(path); }
  void pushLine(engine::Vec2 start, engine::Vec2 end) { createAndGetQuadFromSeq(start, end); }
  ChainLineSeq* createAndGetQuadFromSeq(engine::Vec2 start, engine::Vec2 end);
  void endLine();
  void setStartPointAndEndPoint(engine::Vec2 start, engine::Vec2 end);
  void SetLineColor(engine::Color color);
  void playBegin(std::function<void()> callback);  // the links light up one after the other
  void cleanNoUse();
  engine::Vec2 getPartOfVec(engine::Vec2 a, engine::Vec2 b, float share) const { return a + (b - a) * share; }
  const std::vector<engine::Quad>& getLinks() const { return drawn_; }
  void draw(engine::Renderer& renderer) override;
  void DebugDraw(engine::Renderer& renderer) const;  // foot and left side of each link; call it after draw

 private:
  std::vector<std::unique_ptr<ChainLineSeq>> segments_;
  std::vector<engine::Quad> drawn_;
  engine::Color color_;
};
