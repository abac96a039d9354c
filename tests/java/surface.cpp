// For Surface.java: what a phone's system gives an app. Knows nothing of the game.
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES2/gl2.h>
#include <jni.h>
#include <png.h>

#include <cstdlib>
#include <string>
#include <vector>

namespace {
EGLDisplay display = EGL_NO_DISPLAY;
EGLSurface surface = EGL_NO_SURFACE;
EGLContext context = EGL_NO_CONTEXT;
int width = 0, height = 0;

std::vector<jint> pixels() {
  std::vector<jint> all(size_t(width) * size_t(height));
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, all.data());
  for (jint& pixel : all) pixel |= jint(0xFF000000);
  return all;
}

std::string plain(JNIEnv* env, jstring text) {
  const char* const letters = env->GetStringUTFChars(text, nullptr);
  const std::string copy = letters;
  env->ReleaseStringUTFChars(text, letters);
  return copy;
}
}  // namespace

extern "C" {

JNIEXPORT void JNICALL Java_phone_Surface_destroy(JNIEnv*, jclass) {
  eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
  eglDestroyContext(display, context);
  eglDestroySurface(display, surface);
}

JNIEXPORT jboolean JNICALL Java_phone_Surface_create(JNIEnv*, jclass, jint newWidth, jint newHeight) {
  width = newWidth;
  height = newHeight;
  const EGLint wanted[] = {EGL_SURFACE_TYPE,
                           EGL_PBUFFER_BIT,
                           EGL_RENDERABLE_TYPE,
                           EGL_OPENGL_ES2_BIT,
                           EGL_RED_SIZE,
                           8,
                           EGL_DEPTH_SIZE,
                           16,
                           EGL_STENCIL_SIZE,
                           8,
                           EGL_NONE};
  const EGLint size[] = {EGL_WIDTH, width, EGL_HEIGHT, height, EGL_NONE};
  const EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 2, EGL_NONE};
  EGLConfig config = nullptr;
  EGLint found = 0;
  display = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
  if (!eglInitialize(display, nullptr, nullptr) || !eglChooseConfig(display, wanted, &config, 1, &found) ||
      !found)
    return false;
  surface = eglCreatePbufferSurface(display, config, size);
  context = eglCreateContext(display, config, EGL_NO_CONTEXT, version);
  return eglMakeCurrent(display, surface, surface, context);
}

JNIEXPORT jboolean JNICALL Java_phone_Surface_present(JNIEnv*, jclass) {
  glFinish();
  return glGetError() == GL_NO_ERROR;
}

JNIEXPORT jintArray JNICALL Java_phone_Surface_pixels(JNIEnv* env, jclass) {
  const std::vector<jint> all = pixels();
  const jintArray array = env->NewIntArray(jsize(all.size()));
  if (array) env->SetIntArrayRegion(array, 0, jsize(all.size()), all.data());
  return array;
}

JNIEXPORT jboolean JNICALL Java_phone_Surface_save(JNIEnv* env, jclass, jstring path) {
  png_image image{.version = PNG_IMAGE_VERSION,
                  .width = png_uint_32(width),
                  .height = png_uint_32(height),
                  .format = PNG_FORMAT_RGBA};
  return png_image_write_to_file(&image, plain(env, path).c_str(), 0, pixels().data(), -4 * width, nullptr);
}

JNIEXPORT void JNICALL Java_phone_Surface_useProxy(JNIEnv* env, jclass, jstring address) {
  setenv("http_proxy", plain(env, address).c_str(), 1);
  unsetenv("no_proxy");
  unsetenv("NO_PROXY");
}
}
