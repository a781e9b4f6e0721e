#include "engine/EngineClasses.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Clip.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearLayout.h"
#include "engine/canvas/LocalizedText.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/SoftHole.h"
#include "engine/canvas/TextInput.h"
#include "engine/canvas/Toggle.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Font.h"
#include "engine/drawing/Material.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/elements/ElementPanel.h"
#include "engine/elements/StyleSheet.h"
#include "engine/fields/ClassInfo.h"
#include "engine/input/Collider.h"
#include "engine/motion/Animator.h"
#include "engine/motion/CanvasParticles.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/WorldParticles.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Template.h"
#include "engine/sound/AudioSource.h"
#include "engine/words/StringTable.h"

namespace Engine {

void RegisterEngineClasses() {
    Classes::Add<Transform, RectTransform>();
    Classes::Add<Camera, SpriteRenderer, WorldText, MeshRenderer, Figure, Mesh, Material>();
    Classes::Add<Canvas, CanvasGroup, Clip, PointerTarget, Image, Text, TextInput, TextLook, SoftHole>();
    Classes::Add<Button, Toggle, ToggleGroup, ScrollView, LocalizedText>();
    Classes::Add<HorizontalLayout, VerticalLayout, GridLayout, LayoutElement, SizeFitter>();
    Classes::Add<BoxCollider, DiscCollider>();
    Classes::Add<Animator, AnimatorStates, ParticleEffect, ParticleSystem, CanvasParticles, WorldParticles>();
    Classes::Add<AudioSource, AudioMixer, AudioMixerGroup>();
    Classes::Add<ElementPanel>();

    Assets::AddReader(".template", Template::ReadFile);
    Assets::AddReader(".texts", ReadStringTable);
    Assets::AddReader(".svg", Sprite::ReadFile);
    Assets::AddReader(".png", Sprite::ReadFile);
    Assets::AddReader(".ttf", Font::ReadFile);
    Assets::AddReader(".css", StyleSheet::ReadFile);
    Assets::AddReader(".otf", Font::ReadFile);
    Assets::AddReader(".wav", ReadAudioClip);
    Assets::AddReader(".ogg", ReadAudioClip);
}

}  // namespace Engine
