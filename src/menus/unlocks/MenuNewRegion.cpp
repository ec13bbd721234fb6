#include "menus/unlocks/MenuNewRegion.h"

#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/camera/Movement.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/tags/UiNameTagManagerWorld.h"

namespace tramvik {

void CMenuNewRegion::Construct(CMovement& cameraMovement, CMainMenu& menu, CPlayerDataManagerFacade& facade,
                               CUiNameTagManagerWorld& worldTags) {
    movement = cameraMovement;
    mainMenu = menu;
    playerDataFacade = facade;
    nameTags = worldTags;
}

void CMenuNewRegion::InitData(ERegion region) {
    regionName->SetText(NameOf(region));
    regionPicture->SetSprite(SpriteOf(region));
}

void CMenuNewRegion::MenuOpenStart() {
    mainMenu->HideButtonsAnim(true, *this);
    mainMenu->InputBlocker->AddLock(inputLock);
    movement->AddInputLock(inputLock);
    // They would float on clouds that are still closed.
    nameTags->HideNameTags(true, inputLock, true);
    playerDataFacade->Progress->NewRegionRevealing = true;
    CMenuTramvikBase::MenuOpenStart();
    rays->Tween();
    confetti->Play();
    CAudioController::Instance().PlayClipFanfareShow();
}

void CMenuNewRegion::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    QueuCloseThisMenu();
}

void CMenuNewRegion::MenuCloseEnd() {
    mainMenu->HideButtonsAnim(false, *this);
    nameTags->HideNameTags(false, inputLock);
    movement->RemoveInputLock(inputLock);
    mainMenu->InputBlocker->RemoveLock(inputLock);
    playerDataFacade->Progress->NewRegionRevealing = false;
    CMenuTramvikBase::MenuCloseEnd();
}

} // namespace tramvik
