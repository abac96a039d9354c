#include "engine/files.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include <thread>

#include "support/archives.h"
#include "support/folder.h"
#include "support/logged.h"

using namespace engine;

TEST(Files, TheFirstFolderThatHasTheFileWins) {
  Folder folder;
  folder.write("packaged/a.txt", "old");
  folder.write("packaged/b.txt", "b");
  Files reader;
  reader.addSearchPath(folder.path + "packaged");
  EXPECT_EQ(reader.read("a.txt"), "old");
  folder.write("package/a.txt", "new");
  reader.addSearchPath(folder.path + "package", true);
  EXPECT_EQ(reader.read("a.txt"), "new");
  EXPECT_EQ(reader.read("b.txt"), "b");
  folder.write("package/b.txt", "newer");
  reader.purgeLookups();
  EXPECT_EQ(reader.read("b.txt"), "newer");
  EXPECT_FALSE(reader.read("c.txt"));
  EXPECT_FALSE(reader.read("")) << "a folder is no file";
}

TEST(Files, AnArchivesAssetsAreFoundAsAFoldersAre) {
  Folder folder;
  const std::string package = folder.write("app.zip", zip({{"assets/a.txt", "packed"},
                                                           {"assets/b.txt", "old"},
                                                           {"assets/in/", ""},
                                                           {"assets/in/c.txt", "c"},
                                                           {"code.bin", "x"}}));
  folder.write("download/b.txt", "new");
  std::string fault;
  Files reader;
  reader.setSearchPaths(
      {Files::openAssets(folder.path + "download", fault), Files::openAssets(package, fault)});
  const auto read = [&] {
    EXPECT_EQ(reader.read("a.txt"), "packed");
    EXPECT_EQ(reader.read("b.txt"), "new");
    EXPECT_EQ(reader.read("./in//c.txt"), "c");
    EXPECT_EQ(reader.read(reader.fullPath("in/c.txt")), "c");
    for (const char* missing : {"in", "in/", "code.bin", "../code.bin"})
      EXPECT_FALSE(reader.exists(missing)) << missing;
  };
  std::thread worker(read);
  read();
  worker.join();
}

TEST(Files, WhatHoldsNoAssetsIsRefusedAndADamagedFileIsMissing) {
  Folder folder;
  Logged logged;
  std::string whole = zip({{"assets/a.txt", "some text to pack"}});
  for (const std::string& path : {folder.path + "none.zip", folder.write("empty.zip", ""),
                                  folder.write("cut.zip", whole.substr(0, whole.size() - 30)),
                                  folder.write("other.zip", zip({{"a.txt", "a"}}))}) {
    std::string fault;
    EXPECT_EQ(Files::openAssets(path, fault), "") << path;
    EXPECT_NE(fault, "") << path;
  }
  whole[45] ^= 0x10;
  std::string fault;
  Files reader;
  reader.addSearchPath(Files::openAssets(folder.write("damaged.zip", whole), fault));
  EXPECT_FALSE(reader.read("a.txt"));
  EXPECT_EQ(logged.lines.size(), 1u);
}

TEST(Files, NoNameLeavesTheSearchPath) {
  Folder folder;
  const std::string secret = folder.write("secret.txt", "secret"),
                    inside = folder.write("data/a..b.txt", "fine");
  Files reader;
  reader.addSearchPath(folder.path + "data");
  EXPECT_EQ(reader.read("a..b.txt"), "fine");
  EXPECT_EQ(reader.read(inside), "fine");
  const std::string names[] = {"../secret.txt", "x/../../secret.txt",
                               secret,          folder.path + "data/../secret.txt",
                               "/etc/passwd",   std::string("a..b.txt\0/x", 11)};
  for (const std::string& name : names) EXPECT_FALSE(reader.read(name)) << name;
  EXPECT_EQ(readFile(secret), "secret");
}

TEST(Files, TheHookSeesEveryReadOfBothReadersAtOnce) {
  Folder folder;
  folder.write("a.txt", std::string(1000, 'a'));
  Files::setHook([](std::string bytes) { return bytes + "!"; });
  const auto readOften = [&](Files& reader) {
    reader.addSearchPath(folder.path);
    for (int i = 0; i < 200; ++i) ASSERT_EQ(reader.read("a.txt"), std::string(1000, 'a') + "!");
    reader.setSearchPaths({});
  };
  std::thread worker([&] { readOften(workerFiles()); });
  readOften(files());
  worker.join();
  Files::setHook({});
}

TEST(Files, WritingReplacesWholeFilesAndTellsFailure) {
  Folder folder;
  Logged log;
  ASSERT_TRUE(writeFile(folder.path + "deep/a.txt", std::string(100000, 'x')));
  ASSERT_TRUE(writeFile(folder.path + "deep/a.txt", "y"));
  EXPECT_EQ(readFile(folder.path + "deep/a.txt"), "y");
  EXPECT_FALSE(writeFile(folder.path + "deep", "a folder stands there"));
  EXPECT_FALSE(std::filesystem::exists(folder.path + "deep.new"));
  EXPECT_EQ(log.lines.size(), 1u);
}

TEST(Files, WritingLeavesPipesAndLinksInTheirPlace) {
  Folder folder;
  const std::string pipe = folder.path + "pipe", link = folder.path + "link", lost = folder.path + "lost";
  const std::string file = folder.write("file", "old");
  ASSERT_EQ(::mkfifo(pipe.c_str(), 0600), 0);
  std::filesystem::create_symlink(file, link);
  std::filesystem::create_symlink(folder.path + "nothing", lost);
  for (const std::string& path : {pipe, lost}) EXPECT_FALSE(writeFile(path, "a picture")) << path;
  EXPECT_TRUE(writeFile(link, "new"));
  EXPECT_EQ(readFile(file), "new");
  EXPECT_TRUE(std::filesystem::is_fifo(pipe));
  for (const std::string& path : {link, lost}) EXPECT_TRUE(std::filesystem::is_symlink(path)) << path;
}
