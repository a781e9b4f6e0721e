#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/values/OrderedMap.h"
#include "engine/words/LocalizedString.h"
#include "game/meta/CardConfigs.h"

#include <glm/vec4.hpp>

namespace Configs::Cards {

/// The grades of all cards, and the names and pictures of the cards' colours.
class CardsLibrary final : public Engine::Asset {
public:
    using Picture = Engine::Ref<Engine::Sprite>;
    template <class T>
    using ByElement = Engine::OrderedMap<std::string, T>;

    const std::vector<Engine::Ref<CardGradeConfig>>& AllGrades() const { return grades; }
    const ByElement<Engine::LocalizedString>& ElementTexts() const { return elementTexts; }

    // Each picture or tint exists for cards without a colour (`Default`), with several (`Multi`), and for each single
    // colour.
    Picture DefaultHeader() const { return defaultHeader; }
    Picture MultiHeader() const { return multiHeader; }
    const ByElement<Picture>& ColoredHeader() const { return coloredHeader; }

    Picture DefaultElement() const { return defaultElement; }
    Picture MultiElement() const { return multiElement; }
    const ByElement<Picture>& Elements() const { return elements; }

    Picture DefaultFrame() const { return defaultFrame; }
    Picture MultiFrame() const { return multiFrame; }
    const ByElement<Picture>& ColoredFrame() const { return coloredFrame; }

    Picture DefaultMinimalFrame() const { return defaultMinimalFrame; }
    Picture MultiMinimalFrame() const { return multiMinimalFrame; }
    const ByElement<Picture>& MinimalFrame() const { return minimalFrame; }

    Picture EquipDefaultFrame() const { return equipDefaultFrame; }
    Picture EquipUnfoundFrame() const { return equipUnfoundFrame; }
    Picture EquipMultiFrame() const { return equipMultiFrame; }
    const ByElement<Picture>& EquipFrame() const { return equipFrame; }

    Picture EquipDefaultMinimalFrame() const { return equipDefaultMinimalFrame; }
    Picture EquipUnfoundMinimalFrame() const { return equipUnfoundMinimalFrame; }
    Picture EquipMultiMinimalFrame() const { return equipMultiMinimalFrame; }
    const ByElement<Picture>& EquipMinimalFrame() const { return equipMinimalFrame; }

    const glm::vec4& BkgrDefault() const { return bkgrDefault; }
    const glm::vec4& BkgrMulti() const { return bkgrMulti; }
    const ByElement<glm::vec4>& BkgrColor() const { return bkgrColor; }

private:
    std::vector<Engine::Ref<CardGradeConfig>> grades;
    ByElement<Engine::LocalizedString> elementTexts;
    Picture defaultHeader, multiHeader;
    ByElement<Picture> coloredHeader;
    Picture defaultElement, multiElement;
    ByElement<Picture> elements;
    Picture defaultFrame, multiFrame;
    ByElement<Picture> coloredFrame;
    Picture defaultMinimalFrame, multiMinimalFrame;
    ByElement<Picture> minimalFrame;
    Picture equipDefaultFrame, equipUnfoundFrame, equipMultiFrame;
    ByElement<Picture> equipFrame;
    Picture equipDefaultMinimalFrame, equipUnfoundMinimalFrame, equipMultiMinimalFrame;
    ByElement<Picture> equipMinimalFrame;
    glm::vec4 bkgrDefault{1}, bkgrMulti{1};
    ByElement<glm::vec4> bkgrColor;

    BOOST_DESCRIBE_CLASS(
        CardsLibrary, (Engine::Asset), (), (),
        (grades, elementTexts, defaultHeader, multiHeader, coloredHeader, defaultElement, multiElement, elements,
         defaultFrame, multiFrame, coloredFrame, defaultMinimalFrame, multiMinimalFrame, minimalFrame,
         equipDefaultFrame, equipUnfoundFrame, equipMultiFrame, equipFrame, equipDefaultMinimalFrame,
         equipUnfoundMinimalFrame, equipMultiMinimalFrame, equipMinimalFrame, bkgrDefault, bkgrMulti, bkgrColor))
};

}  // namespace Configs::Cards
