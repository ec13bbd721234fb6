#pragma once

#include "ui/tags/UiNameTagBase.h"
#include "ui/tags/UiNameTagItemBase.h"
#include <array>

namespace tramvik {

class CUiNameTagText;

/// One slot of a factory's tag.
class CUiNameTagItemFactory final : public CUiNameTagItemBase {
public:
    static CUiNameTagItemFactory& Build(GameObject& root, float size);

    void Show(const CFactoryMaterialData& slot);
    void SetWarning(bool state);
    void SetFillAmount(float amount) override;

private:
    Ref<CUiNameTagText> elementText;
    Ref<GameObject> warning;
    bool warningState = false;
};

/// Over a factory: what it is making, how long that takes, and what is finished.
class CUiNameTagFactory final : public CUiNameTagBaseText {
public:
    static constexpr int ItemsCount = 4;
    static constexpr float ItemWidth = 52;

    static CUiNameTagFactory& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Factory; }
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnButtonClick() override;

private:
    void RebuildSlots(const std::vector<CFactoryMaterialData>& slots);
    void ShowProduction(float amount, std::int64_t seconds);

    std::array<Ref<CUiNameTagItemFactory>, ItemsCount> items;
    std::vector<CFactoryMaterialData> materialData;
    /// Empty after the slots have changed.
    std::optional<std::int64_t> remainingTime;
    EFactoryBuildingId factoryBuilding{};
};

} // namespace tramvik
