#pragma once

#include "protocol/ids/MaterialId.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CBuildingManagerWorld;
class CInputController;
class CTweener;
class CUiCameraEffectNarrowScreen;
class IAudioSourceHandler;
class Image;
class Label;

enum class EInputKeyState : int;

/// Announces the material that a building on the world map has just begun to yield. Any tap closes it.
class CMenuNewMaterial final : public CMenuTramvikBase {
public:
    static CMenuNewMaterial& Build(GameObject& root);

    void Construct(CInputController& input, CBuildingManagerWorld& buildings, CUiCameraEffectNarrowScreen& letterbox);
    void InitData(EMaterialId material);

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnPointer(EInputKeyState state);

    Ref<Image> materialIcon;
    Ref<Label> materialName;
    Ref<CTweener> tweener;
    Ref<CInputController> inputController;
    Ref<CBuildingManagerWorld> buildingManager;
    Ref<CUiCameraEffectNarrowScreen> narrowScreen;
    Ref<IAudioSourceHandler> newMaterialAudio;
};

} // namespace tramvik
