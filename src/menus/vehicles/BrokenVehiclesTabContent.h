#pragma once

#include "menus/vehicles/VehiclesMenuItem.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CUiTextEmptySpace;

/// The broken vehicles of one region, and their place in the strip.
class CBrokenVehiclesRegionContainerPoolData final : public CUiSimplePooledScrollRectData {
public:
    static constexpr float SideMargins = 20;
    static constexpr float SpacingWithCards = 20;

    float GetContentWidth() const;
    void Set(IUiSimplePoolObject* view) override;
    bool ShouldBeVisible(Vec3 min, Vec3 max) const override;

    CVehiclesMenuItemData::List VehicleItems;
    ERegion RegionId{};
};

/// A region's title over two rows of cards.
class CBrokenVehiclesRegionContainer final : public UiComponent, public IUiSimplePoolObject {
public:
    static CBrokenVehiclesRegionContainer& Build(GameObject& root);

    void Construct(Container& container);
    void Init() override;
    void OnRecycle() override;
    void SetLocalPosition(Vec3 position) override;
    void Set(const CBrokenVehiclesRegionContainerPoolData& data);
    /// Drops its cards in from that step on, and returns the step of the next container.
    int AnimateContent(int step);

private:
    Ref<Container> diContainer;
    Ref<Label> regionTitleText;
    Ref<GameObject> dividerLine;
    CUiSimplePool<CVehiclesMenuItem> cardsPool;
    std::vector<Ref<CVehiclesMenuItem>> cards;
};

/// The strip of containers, one for each region that has a broken vehicle.
class CBrokenVehiclesRegionContainerPool final
    : public CUiSimplePooledScrollRect<CBrokenVehiclesRegionContainer, CBrokenVehiclesRegionContainerPoolData> {
public:
    /// Reads the fleet again, and goes back to its start.
    void Set(const CPlayerDataManagerFacade& player);
    void StartShowCardsAnimation();

private:
    static Items GroupByRegion(const CPlayerDataManagerFacade& player);
};

/// The page that gathers the broken vehicles of every region.
class CBrokenVehiclesTabContent final : public CTabContent {
public:
    static CBrokenVehiclesTabContent& Build(GameObject& root);

    void Construct(Container& container, CPlayerDataManagerFacade& facade);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;
    void RefreshContent();

private:
    Ref<Container> diContainer;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CBrokenVehiclesRegionContainerPool> containersPool;
    Ref<CUiTextEmptySpace> noVehiclesToRepairTextField;
};

} // namespace tramvik
