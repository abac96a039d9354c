#include "features/campaign/chapter_widget.h"

#include "dialogs/dialog_ui_layer.h"
#include "effects/primitives/chain_line.h"
#include "engine/layout.h"
#include "engine/sprite.h"
#include "model/camp_line_data.h"
#include "model/campaign_data.h"
#include "tables/campaign_tables.h"
#include "ui/motions.h"
#include "ui/shader_effects.h"
#include "ui/star_panel.h"

using namespace engine;

namespace {

constexpr int kNumberTag = 8742, kStarsTag = 1500, kHighLightZ = 1501;
constexpr Color kLitLine{0, 192, 255, 255}, kDimLine{0, 192, 255, 77};

Byte ChapterType() { return Byte(campaign().getChapterType()); }

void SetCheckPointGray(const Ui& stage, bool gray) {
  if (auto* number = stage.Tagged(kNumberTag).As<TextAtlas>()) {
    const std::string text = number->getString();
    if (gray) {
      number->setProperty(text, "font/text_guankaweijihuo.png", 20, 23, '0');
    } else {
      number->setProperty(text, "font/text_guankashuzi.png", 46, 51, '0');
    }
  }
  stage.Gray(gray);
}

// Three rings, each turning at its own pace.
RefPtr<Node> MakeHighLight() {
  const auto light = make<Node>();
  for (int ring = 1; ring <= 3; ++ring) {
    const auto sprite = make<Sprite>(Format("normalscene/checkpoint/icon_dangqianguanka%d.png", ring));
    light->add(sprite, 0, ring);
    RunNRoundEffect(sprite, 1, 1);
    TurnForever(sprite.get(), 4.f * float(ring), ring == 2 ? -360 : 360);
  }
  return light;
}

}  // namespace

RefPtr<ChapterWidget> ChapterWidget::CreateByChapterIndex(size_t index) {
  const RefPtr<Widget> layout = loadLayout("Battle_Chapter_1.json");
  if (!layout) return nullptr;
  const auto page = make<ChapterWidget>();
  page->copyFrom(*layout);
  return page->initWithIndex(index) ? page : RefPtr<ChapterWidget>();
}

bool ChapterWidget::initWithIndex(size_t index) {
  const auto chapters = g_oTblChapter.Get(ChapterType());
  if (index - 1 >= chapters.size()) return false;
  const CTblChapter::CItem& chapter = chapters[index - 1];
  m_nIndex = index;
  m_nChapter = chapter.ChapterID;
  setTouchEnabled(false);
  Ui(this)["Image_Root_Title"].Image(Format("normalscene/checkpoint/chapter_%d.png", index));

  const auto path = CampLineData::GetInstance()->GetPointPosByChapterID(m_nChapter);
  for (size_t i = 1; i < path.size(); ++i) {
    const auto line = GrowChainLiner::createWithFilePath("normalscene/checkpoint/jiantouw.png");
    m_oVecLine.push_back(line.get());
    if (!line) continue;
    line->setStartPointAndEndPoint(path[i - 1], path[i]);
    line->SetLineColor(kDimLine);
    add(line);
  }
  for (size_t i = 0; i < std::min(path.size(), chapter.Campaigns.size()); ++i) {
    const auto* const row = g_oTblCampaign.Get(chapter.Campaigns[i]);
    if (!row) return false;
    AddStage(path[i], row->IconID);
    m_oVecCampaign.push_back(row->CampaignID);
  }
  return true;
}

void ChapterWidget::AddStage(Vec2 place, Word icon) {
  constexpr Word numbered = 1;
  const size_t stage = m_oVecStage.size() + 1;
  const auto button = make<ImageView>(Format("normalscene/checkpoint/checkpoint_boss%d.png", icon));
  button->setPosition(place);
  add(button, 0, Format("Guide_CheckPoint_%d", stage));  // the tutorial points at it by this name
  if (icon == numbered) {
    const auto number = make<TextAtlas>();
    number->setString(int64_t(stage));
    number->setPosition(button->getCenter());
    button->add(number, 0, kNumberTag);
  }
  m_oVecStage.push_back(Ui(button.get()).Tap(guarded(this, [this, stage] { OnStage(stage); })));
  SetCheckPointGray(m_oVecStage.back(), true);
}

void ChapterWidget::OnStage(size_t stage) {
  if (m_oVecStage[stage - 1].As<Widget>()->isGray()) return;
  campaign().setSelectCheckPoint(Word(stage));
  OpenDialog(kDialogCampaignPrepare);
}

// --- How far the player is ---

void ChapterWidget::RefreshPanel() {
  if (m_oHighLight) m_oHighLight.Get()->remove();
  const auto* const record = campaign().GetChapterByTypeAndID(ChapterType(), m_nChapter);
  if (!record) return;
  for (size_t stage = 1; stage <= m_oVecStage.size(); ++stage) {
    const auto& opened = record->m_oVecCampaign;
    ShowStage(stage, opened.size());
    ShowStars(stage, stage <= opened.size() ? opened[stage - 1].GetStar() : -1);
  }
  if (campaign().getJumpToCamp()) {
    if (m_nIndex == campaign().getJumpToChapter()) PlayEffect(campaign().getSelectCheckPoint());
  } else if (campaign().getNewCampOpen() == 0 && m_nChapter == campaign().GetLastChapter(ChapterType())) {
    PlayEffect(campaign().GetLastCheckPoint(ChapterType()));
  }
}

// A stage that has just opened stays grey until its line has reached it.
void ChapterWidget::ShowStage(size_t stage, size_t opened) {
  auto* const line = stage > 1 ? m_oVecLine[stage - 2].As<GrowChainLiner>() : nullptr;
  const bool isNew = stage == opened && m_oVecCampaign[stage - 1] == campaign().getNewCampOpen();
  SetCheckPointGray(m_oVecStage[stage - 1], stage > opened || isNew);
  if (line) line->stopAllActions();
  if (!isNew) {
    if (line) line->SetLineColor(stage > opened ? kDimLine : kLitLine);
    return;
  }
  const auto arrive = [this, stage] {
    SetCheckPointGray(m_oVecStage[stage - 1], false);
    if (!campaign().getJumpToCamp()) PlayEffect(stage);
    campaign().setNewCampOpen(0);
  };
  if (line) {
    line->playBegin(guarded(this, arrive));
  } else {
    arrive();
  }
}

// Below 0: none at all.
void ChapterWidget::ShowStars(size_t stage, int stars) {
  Node* const button = m_oVecStage[stage - 1].Get();
  if (Node* old = button->childByTag(kStarsTag)) old->remove();
  const auto panel = stars >= 0 ? StarPanel::CreateInstance() : RefPtr<StarPanel>();
  if (!panel) return;
  panel->SetStarInfo(Byte(stars));
  panel->setAnchor(0.5f, 0.5f);
  panel->setPosition(button->getCenter().x, -20);
  button->add(panel, 0, kStarsTag);
}

void ChapterWidget::PlayEffect(size_t stage) {
  if (stage - 1 >= m_oVecStage.size()) return;
  if (m_oHighLight) m_oHighLight.Get()->remove();
  Node* const button = m_oVecStage[stage - 1].Get();
  const RefPtr<Node> light = MakeHighLight();
  const float width = light->childByTag(3)->getContentSize().width;
  if (width > 0) light->setScale(button->getContentSize().width / width * 1.3f);
  light->setPosition(button->getCenter());
  button->add(light, kHighLightZ);
  m_oHighLight = light.get();
}
