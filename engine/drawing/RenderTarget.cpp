#include "engine/drawing/RenderTarget.h"

#include <algorithm>

#include <epoxy/gl.h>

namespace Engine {

RenderTarget::RenderTarget(glm::ivec2 wanted)
    : size(glm::max(wanted, glm::ivec2(1))), texture(Textures::AddTarget(size)) {
    glGenFramebuffers(1, &frame);
    glGenRenderbuffers(1, &depth);
    glBindRenderbuffer(GL_RENDERBUFFER, depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, size.x, size.y);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, Textures::Handle(texture), 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
    BindWindow();
}

RenderTarget::~RenderTarget() {
    if (!Textures::IsReady()) return;
    glDeleteFramebuffers(1, &frame);
    glDeleteRenderbuffers(1, &depth);
    Textures::Remove(texture);
}

void RenderTarget::Bind() const {
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, size.x, size.y);
}

void RenderTarget::BindWindow() { glBindFramebuffer(GL_FRAMEBUFFER, 0); }

Picture RenderTarget::Read() const {
    Picture picture(size);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.bytes.data());
    BindWindow();
    for (int y = 0; y < size.y / 2; ++y) {
        std::swap_ranges(picture.At(0, y), picture.At(0, y) + size.x * 4, picture.At(0, size.y - 1 - y));
    }
    return picture;
}

}  // namespace Engine
