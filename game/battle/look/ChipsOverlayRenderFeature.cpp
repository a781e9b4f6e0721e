#include "game/battle/look/ChipsOverlayRenderFeature.h"

#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/Shader.h"

namespace Game::Rendering {

void ChipsOverlayRenderFeature::Draw(const Engine::RenderPass& pass) {
    Engine::Shader::SetKeyword("_DONOTROTATEUV", true);
    Engine::DrawSolids(*pass.camera, layerMask);
    Engine::Shader::SetKeyword("_DONOTROTATEUV", false);
}

}  // namespace Game::Rendering
