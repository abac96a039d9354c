/*
 * Sets up an OpenGL ES 2 context through EGL without a window and gives it a framebuffer to draw
 * into. The constructor sets the director's frame size and calls create, which tells the renderer
 * once the buffer stands; destroy tells it before the context goes. loseContext runs destroy and
 * then create. If no context can be had, context_ ends up null, and the class converts to false.
 */
#include "host/headless.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>

#include <cstdlib>

#include "engine/director.h"
#include "engine/image.h"
#include "engine/log.h"
#include "engine/renderer.h"

Headless::Headless(int width, int height) : width_(width), height_(height) {
  // The last argument keeps a value that the environment already has. It must be set before EGL
  // starts, or Mesa won't see it.
  setenv("LIBGL_ALWAYS_SOFTWARE", "1", 0);
  engine::director().setFrameSize({float(width), float(height)});
  create();
}

Headless::~Headless() { destroy(); }

void Headless::loseContext() {
  destroy();
  create();
}

void Headless::present() const { glFinish(); }

bool Headless::save(const std::string& path) const {
  return engine::savePng(engine::renderer().screenshot(), path);
}

static void makeBuffer(int width, int height) {
  // The names needn't be kept: the framebuffer stays bound, and these objects go with the context.
  GLuint frame, parts[2];
  glGenFramebuffers(1, &frame);
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  glGenRenderbuffers(2, parts);
  glBindRenderbuffer(GL_RENDERBUFFER, parts[0]);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8_OES, width, height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, parts[0]);
  glBindRenderbuffer(GL_RENDERBUFFER, parts[1]);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8_OES, width, height);
  // One packed buffer serves as both depth and stencil. OpenGL ES 2 has no joint attachment point,
  // so it is attached twice.
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, parts[1]);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, parts[1]);
}

void Headless::create() {
  const auto getDisplay =
      reinterpret_cast<PFNEGLGETPLATFORMDISPLAYEXTPROC>(eglGetProcAddress("eglGetPlatformDisplayEXT"));
  if (getDisplay) display_ = getDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
  // The 0 asks for no kind of surface. Left out, EGL would insist on window support, which a
  // display without windows may not offer.
  const EGLint wanted[] = {EGL_SURFACE_TYPE, 0, EGL_RENDERABLE_TYPE, EGL_OPENGL_ES2_BIT, EGL_NONE};
  const EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 2, EGL_NONE};
  EGLConfig config = nullptr;
  EGLint found = 0;
  // The chain stops at the first step that fails and leaves context_ null. After loseContext the
  // display is already initialised, and EGL allows the repeated call.
  if (display_ && eglInitialize(display_, nullptr, nullptr) && eglBindAPI(EGL_OPENGL_ES_API) &&
      eglChooseConfig(display_, wanted, &config, 1, &found) && found)
    context_ = eglCreateContext(display_, config, EGL_NO_CONTEXT, version);
  if (!context_ || !eglMakeCurrent(display_, EGL_NO_SURFACE, EGL_NO_SURFACE, context_)) {
    engine::log("No graphics without a display here: EGL error %x", eglGetError());
    destroy();
    return;
  }
  makeBuffer(width_, height_);
  engine::renderer().contextCreated();
}

void Headless::destroy() {
  if (context_) {
    engine::renderer().contextLost();
    // The context is released first, because EGL puts off destroying one that is still current.
    eglMakeCurrent(display_, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(display_, context_);
  }
  context_ = nullptr;
}
