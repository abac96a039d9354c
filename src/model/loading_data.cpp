/*
 * Reads tables and unpacks pictures on a thread of its own while the game goes on. Start launches
 * a pass; its thread collects everything in a Found and hands that to the main thread, which alone
 * changes the tables and the image list. m_bLoading falls with that hand-over, m_bUnpacking once
 * the pictures are through. Stop ends a pass early, and clearing m_bUnpacking is its signal to the
 * threads.
 */
#include "model/loading_data.h"

#include "effects/nodes/factory.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/settings.h"
#include "engine/texture.h"
#include "tables/registry.h"

// Filled by the thread and emptied on the main thread; rows stays empty if no tables were wanted.
struct LoadingData::Found {
  std::vector<Image> images;
  tables::FreshRows rows;
};

LoadingData::LoadingData() = default;
// The thread writes to m_bUnpacking, and a std::thread still joinable at its destruction would end
// the program, so it is joined first.
LoadingData::~LoadingData() { Stop(); }

void LoadingData::ClearResources() { m_mapResource.clear(); }

void LoadingData::AddResources(const std::vector<ResLoadProtocol>& resources) {
  for (const ResLoadProtocol& resource : resources) m_mapResource[resource.file] = resource;
}

// Tables outside of these keep what they have: the versions, and what a login doesn't change.
static tables::FreshRows readTables() {
  static constexpr std::pair<int, int> reloaded[] = {{2, 51}, {52, 92}, {94, 137}, {138, 188}, {190, 191}};
  tables::FreshRows all;
  for (const auto& [first, last] : reloaded)
    for (auto& table : tables::ReadTables(first, last)) all.push_back(std::move(table));
  return all;
}

static std::vector<LoadingData::Image> existing(const std::map<std::string, ResLoadProtocol>& resources) {
  constexpr int kImage = 0, kArmature = 2, kSkeleton = 4;
  std::vector<LoadingData::Image> images;
  for (const auto& [file, resource] : resources) {
    // Takes the kinds 0 and 2 to 4; kind 1 and files that don't exist are left out.
    const bool wanted = resource.kind == kImage || (resource.kind >= kArmature && resource.kind <= kSkeleton);
    if (wanted && engine::workerFiles().exists(file))
      images.push_back({file, resource.kind, resource.companion});
  }
  return images;
}

static std::vector<std::string> filesOf(const std::vector<LoadingData::Image>& images) {
  std::vector<std::string> files;
  for (const LoadingData::Image& image : images) files.push_back(image.file);
  return files;
}

// Three threads take them in their order.
static void unpack(const std::vector<std::string>& pictures, const std::atomic<bool>& wanted) {
  // Each next++ hands out an index once, so no picture is loaded twice: the threads may get 0, 1
  // and 2, and whoever is done first takes 3. Clearing wanted lets them finish the picture at hand
  // and stop.
  std::atomic<size_t> next = 0;
  const auto work = [&] {
    for (size_t i = next++; i < pictures.size() && wanted; i = next++)
      if (engine::workerFiles().exists(pictures[i]))
        engine::textures().load(pictures[i], engine::workerFiles());
  };
  std::thread second(work), third(work);
  work();
  // The threads use next and the parameters by reference, so both must end before the function
  // returns.
  second.join();
  third.join();
}

void LoadingData::Start(bool withTables, std::vector<std::string> neededAtOnce) {
  // The old thread has to be joined before m_oThread is assigned again.
  Stop();
  m_bLoading = m_bUnpacking = true;
  m_oVecImage.clear();
  auto take = [this, pass = ++m_nPass](Found& found) {
    // A hand-over from an earlier pass may still be waiting when a new one starts. It carries 1
    // where m_nPass is already 2, and its rows are dropped.
    if (pass != m_nPass) return;
    m_oVecImage = std::move(found.images);
    tables::SwapTables(std::move(found.rows));
    m_bLoading = false;
  };
  // Counted pointers aren't for other threads: this one only hands the function over.
  auto done = std::make_shared<std::function<void(Found&)>>(engine::guarded(this, std::move(take)));
  // The resources go in as a copy, so m_mapResource may change meanwhile.
  m_oThread = std::thread([done = std::move(done), resources = m_mapResource, withTables,
                           pictures = std::move(neededAtOnce), &unpacking = m_bUnpacking]() mutable {
    auto found = std::make_shared<Found>();
    found->images = existing(resources);
    if (withTables) found->rows = readTables();
    // Those needed at once come before the hand-over, so they have had their turn when m_bLoading
    // falls.
    unpack(pictures, unpacking);
    // Must be read before the next line, which moves found away.
    pictures = filesOf(found->images);
    engine::director().onMainThread([done = std::move(done), found = std::move(found)] { (*done)(*found); });
    unpack(pictures, unpacking);
    unpacking = false;
  });
}

// Waits for the unpacking too. m_bLoading can still be true afterwards, because it falls only when
// the main thread runs the hand-over.
void LoadingData::Wait() {
  if (m_oThread.joinable()) m_oThread.join();
}

void LoadingData::Stop() {
  // Cleared before waiting, or Wait would last until the last picture. Reading the tables isn't
  // cut short.
  m_bUnpacking = false;
  Wait();
}

bool LoadingData::IsUnpacked(const Image& image) const {
  // Once unpacking has ended every image counts as done, even one that failed to load, so nobody
  // waits for it forever.
  return !m_bUnpacking || engine::textures().isReady(image.file);
}

// Null if the setting is 0 and force isn't given, or if the program can't be loaded; callers have
// to cope with both.
engine::RefPtr<engine::Material> LoadingData::GetFshFromCache(const std::string& shaderFile, bool force) {
  if (!force && engine::settings().getInt("EFFECT_SWITCHER") == 0) return nullptr;
  const auto program = engine::loadProgram(shaderFile);
  return program ? engine::make<engine::Material>(program) : nullptr;
}
