#pragma once
#include <vector>

#include "base/ui.h"
#include "engine/widget.h"
#include "net/wire/fields.h"

// One page of the campaign's map: the stages of a chapter along their path.
class ChapterWidget : public engine::Layout {
 public:
  // Of the current type, from 1. Null when the layout or a row is missing.
  static engine::RefPtr<ChapterWidget> CreateByChapterIndex(size_t index);
  void RefreshPanel();

 private:
  bool initWithIndex(size_t index);
  void AddStage(engine::Vec2 place, Word icon);
  void ShowStage(size_t stage, size_t opened);
  void ShowStars(size_t stage, int stars);
  void OnStage(size_t stage);
  void PlayEffect(size_t stage);

  size_t m_nIndex = 0;
  Word m_nChapter = 0;
  std::vector<uint16_t> m_oVecCampaign;     // of the stages
  std::vector<Ui> m_oVecStage, m_oVecLine;  // a line leads to each stage but the first
  Ui m_oHighLight;
};
