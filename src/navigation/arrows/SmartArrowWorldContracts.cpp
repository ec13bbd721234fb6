#include "navigation/arrows/SmartArrowWorldContracts.h"

#include "art/kit/Icons.h"
#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "world/regions/JumpToWorldController.h"

namespace tramvik {

CSmartArrowWorldContracts& CSmartArrowWorldContracts::Build(GameObject& root) {
    auto& arrow = root.Add<CSmartArrowWorldContracts>();
    arrow.BuildArrow(root, {});
    return arrow;
}

void CSmartArrowWorldContracts::Construct(CPlayerDataManagerFacade& managers, CJumpToWorldController& jumpToWorld) {
    jumpToWorldController = jumpToWorld;
    facade = managers;
}

void CSmartArrowWorldContracts::SetContract(const CPlayerDataContractDecorator& next) {
    contract = next;
    picture->SetSprite(SpriteOf(next.Customer()));
}

bool CSmartArrowWorldContracts::ShouldBeVisible() const {
    return CSmartArrowWorld::ShouldBeVisible() && !menuManagerGlobal->IsActive() &&
           facade->Progress->TutorialState() >= ETutorialState::MaterialClaimed &&
           (!contract || jumpToWorldController->CanOpenContractInTutorial(*contract));
}

} // namespace tramvik
