#pragma once

#include "core/input/InputLock.h"
#include "protocol/ids/Region.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMainMenu;
class CMovement;
class CPlayerDataManagerFacade;
class CTweener;
class CUiNameTagManagerWorld;
class CanvasParticles;
class Image;
class Label;

/// The banner with a new region's name. It shows for as long as it takes to come and go.
class CMenuNewRegion final : public CMenuTramvikBase {
public:
    static CMenuNewRegion& Build(GameObject& root);

    void Construct(CMovement& cameraMovement, CMainMenu& menu, CPlayerDataManagerFacade& facade,
                   CUiNameTagManagerWorld& worldTags);
    void InitData(ERegion region);
    bool CanBeClosedByEscape() const override { return false; }

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;

    Ref<Label> regionName;
    Ref<Image> regionPicture;
    Ref<CTweener> rays;
    Ref<CanvasParticles> confetti;
    Ref<CMainMenu> mainMenu;
    Ref<CMovement> movement;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CUiNameTagManagerWorld> nameTags;
    CInputLock inputLock{"NewRegion"};
};

} // namespace tramvik
