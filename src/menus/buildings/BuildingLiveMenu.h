#pragma once

#include "protocol/ids/CityBuildingId.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CBuildingStatColumn;
class CGameModeManager;
class CPlayerDataManagerFacade;
class GameObject;
class Image;
class Label;

/// The panel beside a building's close-up.
class CBuildingLiveMenu final : public CMenuTramvikBase {
public:
    static CBuildingLiveMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes);
    void Repaint(ECityBuildingId buildingId);

private:
    void MenuCloseStart() override;
    void BackToPreviousScene();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    Ref<Label> buildingName;
    Ref<Image> buildingImage;
    Ref<Label> dimensions;
    Ref<Label> quantityLeft;
    Ref<CBuildingStatColumn> rows;
};

} // namespace tramvik
