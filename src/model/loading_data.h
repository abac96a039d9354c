#pragma once
#include <atomic>
#include <map>
#include <string>
#include <thread>
#include <vector>

#include "base/base_data.h"
#include "engine/shader.h"

struct ResLoadProtocol;

// What the next scene needs, made ready beside the game.
class LoadingData : public client_base::Single<LoadingData> {
 public:
  struct Image {
    std::string file;
    int kind = 0;           // 2 and 3: of an armature, which the companion describes
    std::string companion;  // of a skeleton set: its name
    bool isSkeletonSet() const { return file.find("/herodb/") != std::string::npos; }
  };

  LoadingData();
  ~LoadingData() override;

  void ClearResources();
  void AddResources(const std::vector<ResLoadProtocol>& resources);  // a file's last one counts

  // Sorts the resources on a thread of its own, reads the tables anew if told so, and unpacks the pictures
  // that are needed at once. The game sees nothing of it before all is done: GetLoadingStatus() is false
  // then. What an earlier start has found is dropped. The list's pictures are unpacked from then on.
  void Start(bool withTables, std::vector<std::string> neededAtOnce = {});
  void Wait();  // until the thread has ended; the next frame has what it found
  void Stop();  // likewise, but what isn't unpacked yet stays so
  bool GetLoadingStatus() const { return m_bLoading; }
  bool IsUnpacked(const Image& image) const;  // or won't be ahead of its use
  const std::vector<Image>& GetImageList() const { return m_oVecImage; }

  // Armatures whose description is broken; the home scene tells of them.
  const std::vector<std::string>& GetErrorList() const { return m_oVecError; }
  void AddError(const std::string& file) { m_oVecError.push_back(file); }
  void ClearErrorList() { m_oVecError.clear(); }

  // A look of the file's fragment shader, with values of its own. Null while the player has such effects
  // switched off, unless forced.
  engine::RefPtr<engine::Material> GetFshFromCache(const std::string& shaderFile, bool force);
  void ReleaseCache() { engine::purgePrograms(); }

 private:
  struct Found;
  std::map<std::string, ResLoadProtocol> m_mapResource;  // by file
  std::vector<Image> m_oVecImage;
  std::vector<std::string> m_oVecError;
  std::thread m_oThread;
  unsigned m_nPass = 0;
  bool m_bLoading = true;
  std::atomic<bool> m_bUnpacking = false;  // the thread goes on while it is set
};
