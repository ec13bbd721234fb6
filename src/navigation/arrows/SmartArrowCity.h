#pragma once

#include "navigation/arrows/SmartArrowAtEdge.h"

namespace tramvik {

class CMenuManagerCity;
class CUiNameTagManagerCity;

/// Leads to something in the city that waits for the player.
class CSmartArrowCity : public CSmartArrowAtEdge, public InjectedBase<CSmartArrowCity> {
public:
    void Construct(CMenuManagerCity& cityMenus, CUiNameTagManagerCity& tags);

private:
    bool ShouldBeVisible() const override;
    void AddNames(std::vector<RectTransform*>& names) const override;
    void AddMarks(std::vector<RectTransform*>& marks) const override;

    Ref<CMenuManagerCity> menuManagerCity;
    Ref<CUiNameTagManagerCity> nameTags;
};

class CSmartArrowHyperLoop final : public CSmartArrowCity {
public:
    static CSmartArrowHyperLoop& Build(GameObject& root);
};

class CSmartArrowCityHall final : public CSmartArrowCity {
public:
    static CSmartArrowCityHall& Build(GameObject& root);
};

} // namespace tramvik
