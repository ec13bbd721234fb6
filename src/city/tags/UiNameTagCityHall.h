#pragma once

#include "ui/tags/UiNameTagButton.h"
#include "ui/tags/UiNameTagMarks.h"

namespace tramvik {

/// The coin that shows, and wiggles, while the city hall has taxes to collect.
class CUiNameTagCityHallCoin final : public UiComponent {
public:
    static CUiNameTagCityHallCoin& Build(GameObject& root);

    bool State() const;
    void SetState(bool enable);
};

/// The coin's own button, which leads to the taxes.
class CUiNameTagButtonCityHall final : public CUiNameTagButton {
    void OnButtonClick() override;
};

/// The city's population, over its hall.
class CUiNameTagCityHall final : public CUiNameTagUpgradable {
public:
    static CUiNameTagCityHall& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::CityHall; }
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;
    void OnButtonCoinClick();

private:
    Ref<CUiNameTagCityHallCoin> cityHallCoin;
};

/// The coin alone, above the state tag of a city hall that is busy.
class CUiNameTagCoin final : public CUiNameTagBase {
public:
    static CUiNameTagCoin& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Coin; }
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;

private:
    Ref<CUiNameTagCityHallCoin> coin;
};

} // namespace tramvik
