/*
 * Declares two tags that float over city buildings, one for what a building wants and one for an
 * upgrade waiting to be claimed. Neither is made directly: the city manager's table takes each
 * class's static Build as a template. Both override the data, release and click hooks of their
 * base, and each has a tween of its own.
 */
#pragma once

#include "ui/tags/nametags/UiNameTagBase.h"

namespace tramvik {

class CMultiImageBase;
class Image;

/// Over a city building that wants something: a package, a road, an upgrade, or time.
class CUiNameTagBuildingState final : public CUiNameTagBaseText {
public:
    static CUiNameTagBuildingState& Build(GameObject& root);

    // The same value keys this tag's row in CUiNameTagManagerCity::Build.
    ENameTagType Type() const override { return ENameTagType::BuildingState; }
    void UpdateElement() override;
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;

private:
    // The bounce follows visibility, so a hidden tag does not keep it playing.
    void OnVisibilityChanged(bool visible) override { bounce.SetPlaying(visible); }
    void Apply(int uid, ENameTagBuildingState state);

    Ref<GameObject> countdown;
    Ref<Image> outlineImage;
    CUiNameTagAnimationTween bounce;
    ENameTagBuildingState buildingState = ENameTagBuildingState::None;
    int buildingUid = 0;
    // Empty is a state of its own, distinct from a time of zero.
    std::optional<std::int64_t> requiredTime;
};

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
