/*
 * Draws the given layers with a shader keyword switched on, and switches it off again so that
 * later drawing is unaffected.
 */
#include "game/battle/look/ChipsOverlayRenderFeature.h"

#include "engine/drawing/Shader.h"
#include "engine/drawing/Solids.h"

namespace Game::Rendering {

void ChipsOverlayRenderFeature::Draw(const Engine::RenderPass& pass) {
    Engine::Shader::SetKeyword("_DONOTROTATEUV", true);
    pass.solids->Draw(layerMask, pass.part);
    Engine::Shader::SetKeyword("_DONOTROTATEUV", false);
}

}  // namespace Game::Rendering
