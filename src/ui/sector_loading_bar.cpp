/*
 * Draws a picture through a shader whose "percent" value sets how much of it shows. Progress is
 * first mapped onto the range from the begin radius to 1. Without the shader program the picture
 * stays as loaded, and the radius is still kept.
 */
#include "ui/sector_loading_bar.h"

#include "engine/log.h"
#include "engine/shader.h"

using namespace engine;

RefPtr<SectorLoadingBar> SectorLoadingBar::createLoadingBarWithFileName(const std::string& image) {
  auto bar = make<SectorLoadingBar>();
  return bar->initWithFile(image) ? bar : nullptr;
}

SectorLoadingBar::~SectorLoadingBar() { log("SectorLoadingBar realse"); }

bool SectorLoadingBar::initWithFile(const std::string& image) {
  if (!load(image)) return false;
  SetHostNode(this);
  if (const auto program = loadProgram("Shaders2D/sector_loadingBar.fsh")) {
    setMaterial(make<Material>(program));
  }
  setUniform("percent", m_fRadius = m_fBeginRadius);
  setUniform("opacity", 1);
  setUniform("opacitylost", 0);
  return true;
}

void SectorLoadingBar::setUniform(const char* name, float value) {
  if (Material* const look = getMaterial()) look->setFloat(name, value);
}

void SectorLoadingBar::SetPersentValue(float share) {
  // With a begin radius of 0.43, a share of 0.5 gives 0.43 + 0.57 * 0.5 = 0.715. A changed begin
  // radius takes effect at the next call.
  m_fRadius = std::clamp(m_fBeginRadius + (1 - m_fBeginRadius) * share, 0.f, 1.f);
  setUniform("percent", m_fRadius);
}

void SectorLoadingBar::SetSectorDirectionType(SectorLoadingBarDirection direction) {
  // AsIs sets nothing, so an earlier rotation stays.
  if (direction == FromLeft) setRotation(-90);
  if (direction == FromBottom) setRotation(180);
  if (direction == FromRight) setRotation(90);
}
