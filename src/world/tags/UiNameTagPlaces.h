#pragma once

#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

class CTrafficVehicleBase;
class Image;
class CUiNameTagText;

/// The level at which a clouded region opens; for the first region, the city. It shrinks with distance.
class CUiNameTagRegion final : public CUiNameTagBaseText {
public:
    static CUiNameTagRegion& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Region; }
    void UpdateElement() override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnButtonClick() override;

private:
    Ref<CUiNameTagText> numberText;
    Ref<Image> picture;
    Ref<GameObject> cloud;
    ERegion region = ERegion::None;
};

/// Over the player's city on the world map.
class CUiNameTagPlayerCity final : public CUiNameTagBase {
public:
    static CUiNameTagPlayerCity& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::PlayerCity; }
    void OnButtonClick() override;
};

/// Over a site that yields a material.
class CUiNameTagWorldBuilding final : public CUiNameTagBase {
public:
    static CUiNameTagWorldBuilding& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::BuildingMaterial; }
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnButtonClick() override;

private:
    EWorldBuildingId worldBuilding{};
};

/// Over a vehicle that the camera can follow.
class CUiNameTagVehicle final : public CUiNameTagBase {
public:
    static CUiNameTagVehicle& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Vehicle; }
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;

private:
    Ref<CTrafficVehicleBase> vehicle;
};

} // namespace tramvik
