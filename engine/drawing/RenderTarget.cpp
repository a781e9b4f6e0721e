#include "engine/drawing/RenderTarget.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include <epoxy/gl.h>

namespace Engine {
namespace {

constexpr int Samples = 4;

RenderTarget* current = nullptr;

unsigned MakeDepth(glm::ivec2 size, int samples) {
    unsigned depth;
    glGenRenderbuffers(1, &depth);
    glBindRenderbuffer(GL_RENDERBUFFER, depth);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH_COMPONENT24, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
    return depth;
}

}  // namespace

RenderTarget::RenderTarget(glm::ivec2 wanted)
    : size(glm::max(wanted, glm::ivec2(1))), texture(Textures::AddTarget(size)) {
    glGenFramebuffers(1, &plain.id);
    glBindFramebuffer(GL_FRAMEBUFFER, plain.id);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, Textures::Handle(texture), 0);
    plain.depth = MakeDepth(size, 0);
    const bool works = glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
    BindCurrent();
    if (!works) throw std::runtime_error("The graphics card can't draw into a picture of this size");
}

RenderTarget::~RenderTarget() {
    if (!Textures::IsReady()) return;
    if (current == this) End();
    for (const auto& frame : {plain, smooth}) {
        glDeleteFramebuffers(1, &frame.id);
        glDeleteRenderbuffers(1, &frame.depth);
        glDeleteRenderbuffers(1, &frame.color);
    }
    Textures::Remove(texture);
}

void RenderTarget::MakeSmooth() {
    glGenFramebuffers(1, &smooth.id);
    glBindFramebuffer(GL_FRAMEBUFFER, smooth.id);
    glGenRenderbuffers(1, &smooth.color);
    glBindRenderbuffer(GL_RENDERBUFFER, smooth.color);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, Samples, GL_RGBA8, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, smooth.color);
    smooth.depth = MakeDepth(size, Samples);
}

void RenderTarget::Bind() const {
    glBindFramebuffer(GL_FRAMEBUFFER, isSmooth ? smooth.id : plain.id);
    glViewport(0, 0, size.x, size.y);
}

void RenderTarget::BindCurrent() {
    if (current) {
        current->Bind();
    } else {
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
    }
}

void RenderTarget::Begin() {
    before = std::exchange(current, this);
    Bind();
}

void RenderTarget::End() {
    if (current != this) return;
    DrawSmoothly(false);
    current = std::exchange(before, nullptr);
    BindCurrent();
}

void RenderTarget::DrawSmoothly(bool on) {
    if (isSmooth == on) return;
    if (on && !smooth.id) MakeSmooth();
    Copy(on ? plain : smooth, on ? smooth : plain, size);
    isSmooth = on;
    Bind();
}

void RenderTarget::Copy(const Frame& from, const Frame& to, glm::ivec2 size) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.id);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.id);
    glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

TextureRegion RenderTarget::Region() const {
    if (isSmooth) {
        Copy(smooth, plain, size);
        Bind();
    }
    return {texture, {0, 1}, {1, 0}};  // the card's first row is the lowest
}

Picture RenderTarget::Read() const {
    Region();
    Picture picture(size);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, plain.id);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.bytes.data());
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    for (int y = 0; y < size.y / 2; ++y) {
        std::swap_ranges(
            picture.At(0, y), picture.At(0, y) + static_cast<std::ptrdiff_t>(size.x) * 4,
            picture.At(0, size.y - 1 - y));
    }
    return picture;
}

void RenderTarget::ShowInWindow() const {
    Region();
    Copy(plain, {}, size);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

}  // namespace Engine
