/*
 * Gathers references to the base scene's menu, tutorial and hint objects in one struct, so that a
 * caller receives them together from a single Build call on the scene. The classes are only
 * declared here, which keeps this header light; code that calls into a member has to include that
 * class's own header.
 */
#pragma once

#include "platform/base/Ref.h"

namespace tramvik {

class CAnimaRenderer;
class CEscapeController;
class CHintArrowController;
class CMainMenu;
class CMenuManagerGlobal;
class CMenuStartupQueue;
class CMenuUnderlay;
class CPlainTextHintBubble;
class CPulseController;
class CTutorialHighlight;
class CTutorialTextTooltipsPool;
class CTutorialTextTooltipsPoolForDispatchersButton;
class Scene;

/// The interface of the base scene, for its installer to bind.
struct SBaseInterface {
    static SBaseInterface Build(Scene& scene);

    Ref<CMenuStartupQueue> menuStartupQueue;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CAnimaRenderer> animaRenderer;
    Ref<CEscapeController> escapeController;
    Ref<CMainMenu> mainMenu;
    Ref<CTutorialHighlight> tutorialHighlight;
    Ref<CPlainTextHintBubble> hintBubble;
    Ref<CTutorialTextTooltipsPool> tooltipsPool;
    Ref<CPulseController> pulseController;
    Ref<CTutorialTextTooltipsPoolForDispatchersButton> tooltipsPoolForDispatchersButton;
    Ref<CHintArrowController> hintArrowController;
    Ref<CMenuUnderlay> menuUnderlay;
};

} // namespace tramvik
