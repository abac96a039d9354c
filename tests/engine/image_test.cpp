#include "engine/image.h"

#include <gmock/gmock.h>
#include <jpeglib.h>

#include <random>

#include "engine/files.h"
#include "engine/log.h"

namespace engine {
namespace {

struct ImageTest : testing::Test {
  ImageTest() {
    files().setSearchPaths({testing::TempDir()});
    setLogSink([this](const std::string& line) { lines.push_back(line); });
  }
  ~ImageTest() override {
    setLogSink({});
    files().setSearchPaths({});
  }
  std::vector<std::string> lines;
};

Image noise(int width, int height) {
  Image image{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};
  std::minstd_rand random(1);
  for (auto& byte : image.pixels) byte = uint8_t(random() >> 8);
  return image;
}

std::string png(const Image& image) {
  const std::string path = testing::TempDir() + "image_test" + std::to_string(getpid()) + ".png";
  EXPECT_TRUE(savePng(image, path));
  std::string bytes = *files().read(path);
  std::remove(path.c_str());
  return bytes;
}

std::string jpeg(int side, bool progressive) {
  jpeg_compress_struct out{};
  jpeg_error_mgr errors{};
  out.err = jpeg_std_error(&errors);
  jpeg_create_compress(&out);
  unsigned char* buffer = nullptr;
  unsigned long size = 0;
  jpeg_mem_dest(&out, &buffer, &size);
  out.image_width = out.image_height = JDIMENSION(side);
  out.input_components = 3;
  out.in_color_space = JCS_RGB;
  jpeg_set_defaults(&out);
  if (progressive) jpeg_simple_progression(&out);
  jpeg_start_compress(&out, TRUE);
  std::vector<uint8_t> line;
  for (int x = 0; x < side; ++x) line.insert(line.end(), {200, uint8_t(x * 4), 40});
  for (JSAMPROW row = line.data(); out.next_scanline < out.image_height;) jpeg_write_scanlines(&out, &row, 1);
  jpeg_finish_compress(&out);
  jpeg_destroy_compress(&out);
  std::string bytes(reinterpret_cast<char*>(buffer), size);
  free(buffer);
  return bytes;
}

TEST_F(ImageTest, PngComesBackAsItWas) {
  const Image image = noise(31, 17);
  const Image back = decodeImage(png(image), "noise");
  EXPECT_EQ(back.width, 31);
  EXPECT_TRUE(back.pixels == image.pixels);
}

TEST_F(ImageTest, JpegIsReadToo) {
  for (const bool progressive : {false, true}) {
    const Image image = decodeImage(jpeg(32, progressive), "photo");
    ASSERT_EQ(image.width, 32);
    EXPECT_NEAR(image.pixels[0], 200, 6);
    EXPECT_EQ(image.pixels[3], 255);
  }
}

TEST_F(ImageTest, CutOffPicturesGiveNothingAndOneLine) {
  for (const std::string& whole : {png(noise(20, 20)), jpeg(40, false), jpeg(40, true)}) {
    for (size_t length = 0; length + 16 < whole.size(); length += 7) {
      lines.clear();
      EXPECT_FALSE(decodeImage(std::string_view(whole).substr(0, length), "cut")) << length;
      EXPECT_THAT(lines, testing::ElementsAre(testing::HasSubstr("cut"))) << length;
    }
  }
}

TEST_F(ImageTest, HugeSizesAreRefusedBeforeTheyAreAllocated) {
  std::string bytes = jpeg(32, false);
  const size_t frame = bytes.find("\xff\xc0");
  ASSERT_NE(frame, std::string::npos);
  bytes.replace(frame + 5, 4, "\xea\x60\xea\x60");
  EXPECT_FALSE(decodeImage(bytes, "huge"));
  EXPECT_THAT(lines, testing::ElementsAre(testing::HasSubstr("too large")));
  // 1 x 100,000 and right in every other way
  EXPECT_FALSE(decodeImage(png(noise(1, 100000)), "tall"));
  EXPECT_THAT(lines.back(), testing::HasSubstr("tall can't be read: it is too large"));
}

TEST_F(ImageTest, DamagedBytesNeverCrash) {
  std::minstd_rand random(7);
  for (const std::string& whole : {png(noise(20, 20)), jpeg(40, false), jpeg(40, true)}) {
    for (int round = 0; round < 400; ++round) {
      std::string bytes = whole;
      for (int i = 0; i < 3; ++i) bytes[random() % bytes.size()] = char(random() >> 8);
      const Image image = decodeImage(bytes, "damaged");
      EXPECT_EQ(image.pixels.size(), size_t(image.width) * size_t(image.height) * 4);
    }
  }
}

}  // namespace
}  // namespace engine
