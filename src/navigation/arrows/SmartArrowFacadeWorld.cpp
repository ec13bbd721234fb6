#include "navigation/arrows/SmartArrowFacadeWorld.h"

#include "navigation/arrows/SmartArrowWorldContracts.h"
#include "navigation/arrows/TutorialSmartArrow.h"

namespace tramvik {

void CSmartArrowFacadeWorld::Construct(CTutorialSmartArrowWorld& tutorialArrow,
                                       CSmartArrowWorldContracts& contractsArrow) {
    tutorial = tutorialArrow;
    storyContracts = contractsArrow;
}

CSmartArrowBase* CSmartArrowFacadeWorld::FindArrow(ESmartArrowType type) const {
    return type == ESmartArrowType::Tutorial         ? static_cast<CSmartArrowBase*>(tutorial.Get())
           : type == ESmartArrowType::StoryContracts ? storyContracts.Get()
                                                     : nullptr;
}

void CSmartArrowFacadeWorld::ShowAt(const SArrowRequestShow& request) {
    if (activeArrow != ESmartArrowType::None && activeArrow < request.Type) {
        return;
    }
    if (activeArrow != request.Type) {
        Hide(activeArrow);
    }
    activeArrow = request.Type;
    FindArrow(request.Type)->ShowAt(request.Point, request.ScreenSpaceOffset, request.Delay);
}

void CSmartArrowFacadeWorld::Hide(ESmartArrowType type) {
    if (type != ESmartArrowType::None && type == activeArrow) {
        FindArrow(type)->SetActive(false);
        activeArrow = ESmartArrowType::None;
    }
}

} // namespace tramvik
