#pragma once

#include "ui/tags/UiNameTagItemBase.h"
#include "ui/tags/UiNameTagMarks.h"

namespace tramvik {

class CUiMaterialWrapper;

namespace kit {
class MarkerFace;
}

/// Over a depot, a station, a port or an airport.
class CUiNameTagVehicleBuilding final : public CUiNameTagUpgradable {
public:
    static CUiNameTagVehicleBuilding& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::VehicleBuilding; }
    void UpdateData(const CNameTagDataBase& data) override;
};

/// The company's name, with the number of logos and frames that are new.
class CUiNameTagHeadquarters final : public CUiNameTagUpgradable {
public:
    static CUiNameTagHeadquarters& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Headquarters; }
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;

private:
    int MarkerCount() const;

    Ref<kit::MarkerFace> marker;
};

/// The item that is being merged, in its ring.
class CUiNameTagItemWorkshop final : public CUiNameTagItemBase {
public:
    static CUiNameTagItemWorkshop& Build(GameObject& root);

    /// `None` hides it.
    void UpdateData(EMaterialId shown);

private:
    Ref<CUiMaterialWrapper> materialWrapper;
};

/// Over the workshop, with the merge that runs there.
class CUiNameTagWorkshop final : public CUiNameTagUpgradable {
public:
    static CUiNameTagWorkshop& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Workshop; }
    void UpdateElement() override;
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;

private:
    bool IsMerging() const { return nameTagData && nameTagData->Material != EMaterialId::None; }

    Ref<CUiNameTagItemWorkshop> materialItem;
    std::optional<CNameTagDataWorkshop> nameTagData;
    std::int64_t cachedTime = -1;
};

} // namespace tramvik
