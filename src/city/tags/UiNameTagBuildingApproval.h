#pragma once

#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

class CMultiImageBase;

/// Over a building whose finished upgrade waits to be claimed.
class CUiNameTagBuildingApproval final : public CUiNameTagBase {
public:
    static CUiNameTagBuildingApproval& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::BuildingApproval; }
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;

private:
    Ref<CMultiImageBase> iconMultiImage;
    CUiNameTagAnimationTween hover;
    int buildingUid = 0;
    bool isProcessing = false;
    bool isMaxLevel = false;
};

} // namespace tramvik
