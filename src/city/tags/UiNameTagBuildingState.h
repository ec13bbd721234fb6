#pragma once

#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

class Image;

/// Over a city building that wants something: a package, a road, an upgrade, or time.
class CUiNameTagBuildingState final : public CUiNameTagBaseText {
public:
    static CUiNameTagBuildingState& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::BuildingState; }
    void UpdateElement() override;
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;
    /// It only reminds of what the player can do nothing about yet.
    bool IsQuiet() const { return buildingState == ENameTagBuildingState::ResourcesRequired; }

private:
    void OnVisibilityChanged(bool visible) override { bounce.SetPlaying(visible); }
    void Apply(int uid, ENameTagBuildingState state);
    void RefreshPin();

    Ref<GameObject> countdown;
    std::array<Ref<Image>, 2> pin;
    Ref<Image> outlineImage;
    CUiNameTagAnimationTween bounce;
    ENameTagBuildingState buildingState = ENameTagBuildingState::None;
    int buildingUid = 0;
    std::optional<std::int64_t> requiredTime;
};

} // namespace tramvik
