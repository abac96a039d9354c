/*
 * Turns PNG and JPEG bytes into RGBA pixels, and pixels back into a PNG file. The first bytes
 * choose the reader; both readers check the size from the header and allocate the pixels through
 * one function before they decode a row. A reader reports by string: empty means success, other
 * text is the reason that gets logged. JPEG errors leave the library by a jump, which a small
 * class turns into a false result and a message.
 */
#include "engine/image.h"

#include <csetjmp>
#include <cstdio>
#include <cstring>
// jpeglib.h needs cstdio before it.
#include <jerror.h>
#include <jpeglib.h>
#include <png.h>

#include "engine/files.h"
#include "engine/log.h"

namespace engine {
namespace {

constexpr uint32_t maxSide = 8192, maxPixels = 4096 * 4096;  // 64 MB

// Null when the size is sound; else what is wrong.
const char* prepare(Image& image, uint32_t width, uint32_t height) {
  if (width == 0 || height == 0) return "it is empty";
  // The product is taken in 64 bits, so it can't wrap before the comparison. 8192 x 2048 just
  // passes; 8192 x 8192 fails although each side is allowed.
  if (width > maxSide || height > maxSide || uint64_t(width) * height > maxPixels) return "it is too large";
  image.width = int(width);
  image.height = int(height);
  image.pixels.resize(size_t(width) * height * 4);
  return nullptr;
}

std::string readPng(std::string_view bytes, Image& image) {
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) return png.message;
  png.format = PNG_FORMAT_RGBA;
  const char* wrong = prepare(image, png.width, png.height);
  if (!wrong && png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr)) return {};
  // The text is copied into a string because `png` ends with this function. The free matters when
  // `prepare` refused, as the finishing call that would release the read state never ran.
  const std::string message = wrong ? wrong : png.message;
  png_image_free(&png);
  return message;
}

// The library leaves its functions by longjmp: each step that can fail has a frame of its own, without
// anything that a destructor would have to free.
class JpegReader {
 public:
  explicit JpegReader(std::string_view bytes) : bytes_(bytes) {
    // The error handler must be in place before the decompressor is created, since creation can
    // fail too.
    jpeg_.err = jpeg_std_error(&errors_);
    errors_.error_exit = [](j_common_ptr jpeg) { of(jpeg)->fail(); };
    errors_.emit_message = [](j_common_ptr jpeg, int level) {
      const int code = jpeg->err->msg_code;
      if (level < 0 && (code == JWRN_JPEG_EOF || code == JWRN_HIT_MARKER)) of(jpeg)->fail();  // cut off
    };
    progress_.progress_monitor = [](j_common_ptr jpeg) {
      if (reinterpret_cast<j_decompress_ptr>(jpeg)->input_scan_number > maxScans) of(jpeg)->fail();
    };
    jpeg_.client_data = this;
  }
  // Also works when creation never succeeded: the zeroed struct has no memory manager, and the
  // library then frees nothing.
  ~JpegReader() { jpeg_destroy_decompress(&jpeg_); }

  bool readHeader() {
    if (setjmp(escape_)) return false;
    jpeg_create_decompress(&jpeg_);
    // Set only now, because creating the decompressor clears the struct except for `err` and
    // `client_data`.
    jpeg_.progress = &progress_;
    jpeg_mem_src(&jpeg_, reinterpret_cast<const unsigned char*>(bytes_.data()), bytes_.size());
    return jpeg_read_header(&jpeg_, TRUE) == JPEG_HEADER_OK;
  }
  bool readRows(uint8_t* pixels) {
    // A new landing point is needed here: the one from `readHeader` died when that function
    // returned.
    if (setjmp(escape_)) return false;
    // Reading the header sets the default output format, so this has to come after it and before
    // the start.
    jpeg_.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&jpeg_);
    while (jpeg_.output_scanline < jpeg_.output_height) {
      // No scaling is asked for, so the output width is the image width, and the rows fill exactly
      // the buffer that `prepare` sized.
      JSAMPROW row = pixels + size_t(jpeg_.output_scanline) * jpeg_.output_width * 4;
      jpeg_read_scanlines(&jpeg_, &row, 1);
    }
    return true;
  }
  uint32_t width() const { return jpeg_.image_width; }
  uint32_t height() const { return jpeg_.image_height; }
  const char* message() const { return message_; }

 private:
  static constexpr int maxScans = 200;  // a small file can ask for hours of refinement
  static JpegReader* of(j_common_ptr jpeg) { return static_cast<JpegReader*>(jpeg->client_data); }
  [[noreturn]] void fail() {
    // The text goes into a member, which outlives the jump.
    errors_.format_message(reinterpret_cast<j_common_ptr>(&jpeg_), message_);
    longjmp(escape_, 1);
  }

  std::string_view bytes_;
  jpeg_decompress_struct jpeg_{};
  jpeg_error_mgr errors_{};
  jpeg_progress_mgr progress_{};
  jmp_buf escape_;
  char message_[JMSG_LENGTH_MAX] = "no picture in it";
};

std::string readJpeg(std::string_view bytes, Image& image) {
  JpegReader reader(bytes);
  if (!reader.readHeader()) return reader.message();
  if (const char* wrong = prepare(image, reader.width(), reader.height())) return wrong;
  return reader.readRows(image.pixels.data()) ? std::string() : reader.message();
}

}  // namespace

Image decodeImage(std::string_view bytes, std::string_view name) {
  Image image;
  std::string wrong = "neither PNG nor JPEG";
  if (bytes.starts_with("\x89PNG")) wrong = readPng(bytes, image);
  if (bytes.starts_with("\xff\xd8")) wrong = readJpeg(bytes, image);
  if (wrong.empty()) return image;
  log("Picture %.*s can't be read: %s", int(name.size()), name.data(), wrong.c_str());
  // A new image, as the failed one may already have its size set and would pass for a good one.
  return {};
}

bool savePng(const Image& image, const std::string& path) {
  if (!image) return false;
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  png.format = PNG_FORMAT_RGBA;
  png.width = uint32_t(image.width);
  png.height = uint32_t(image.height);
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
  std::string bytes(size, '\0');
  // `size` goes in as the room available, an upper bound, and comes out as the bytes used; the
  // string is then cut to that.
  if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, image.pixels.data(), 0, nullptr)) {
    log("Picture %s can't be written: %s", path.c_str(), png.message);
    return false;
  }
  bytes.resize(size);
  return writeFile(path, bytes);
}

}  // namespace engine
