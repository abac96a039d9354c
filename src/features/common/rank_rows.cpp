#include "features/common/rank_rows.h"

#include "engine/action.h"
#include "engine/skeleton.h"
#include "engine/sprite.h"
#include "engine/widget.h"
#include "features/common/shortcuts.h"
#include "features/player/player_info_data.h"
#include "tables/leader_tables.h"
#include "ui/showcase.h"

using namespace engine;

void ShowRankMark(const Ui& row, int64_t rank) {
  static constexpr const char* places[] = {"first", "second", "third"};
  const bool medal = rank >= 1 && rank <= 3;
  row["Label_Grade_Ranking"].Text(rank).Show(!medal);
  row["Image_Ranking_Bg"].Show(!medal);
  const Ui logo = row["Image_Ranking_Logo"].Show(medal);
  if (medal) logo.Image(Format("normalscene/arena/arena_icon_%s.png", places[rank - 1]));
}

std::string RankText(int64_t rank) { return rank == 0 ? GetStr(1000567) : std::to_string(rank); }

void ShowRowBackground(const Ui& image, bool own) {
  image.Image(own ? "normalscene/common/common_bg_mine.png" : "normalscene/common/common_bg.png");
}

std::string HeadPicture(uint16_t head) { return Format("normalscene/soul/%d.png", head); }
std::string BareHeadPicture(uint16_t head) { return Format("normalscene/soul/noframe/%d.png", head); }

void ShowTitle(const Ui& image, uint16_t title) {
  const auto* const row = title ? g_oTblTitle.Get(title) : nullptr;
  image.Show(row != nullptr);
  if (row) image.Image(Format("normalscene/chenghao/%d.png", row->IconID));
}

std::string GuildNameText(const std::string& guild) { return guild.empty() ? GetStr(1000265) : guild; }

void ShowPlayerCard(const std::string& name, bool backToCommonWnd) {
  PlayerInfoData::GetInstance()->SetViewPlayerName(name);
  if (auto* const layer = home().getDialogLayer()) layer->ShowPlayerInfoWnd(true, backToCommonWnd);
}

void PlayLikeFlight(const Ui& like, const Ui& head) {
  auto* const from = like.As<Widget>();
  const auto* const picture = from ? dynamic_cast<Sprite*>(from->getRenderNode()) : nullptr;
  if (!picture || !head) return;
  const auto flyer = make<Sprite>(RefPtr<Texture>(picture->getTexture()));
  from->add(flyer);
  flyer->setPosition(from->getCenter());
  const Vec2 target = from->nodePoint(head.Get()->worldPoint(head.Get()->getCenter()));
  const auto burst = [head] {
    const auto leave = [](Skeleton* armature, MovementEvent event, const std::string&) {
      if (event != MovementEvent::Start) armature->remove();
    };
    PlayArmature(head.Get(), "dianzantexiao", {.onMovement = leave});
  };
  flyer->run(sequence({together({rotateBy(0.4f, 1440), moveTo(0.4f, target)}), call(burst), removeSelf()}));
}
