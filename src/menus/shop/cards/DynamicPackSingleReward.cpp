#include "menus/shop/cards/DynamicPackSingleReward.h"

#include "art/kit/Kit.h"
#include "engine/injection/ContainerInjector.h"
#include "menus/shop/rewards/DynamicOfferPlusSignsLayout.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "platform/base/Lists.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

namespace {

/// The tiles of a row, or of a column, come this much closer for each one more.
constexpr float StepShrink = 0.74f;

} // namespace

CShopMenuDynamicPackSingleReward& CShopMenuDynamicPackSingleReward::Build(GameObject& root, EFlow flow) {
    auto& rewards = root.Add<CShopMenuDynamicPackSingleReward>();
    rewards.flow = flow;
    rewards.plusSigns =
        kit::Node(root).Fill().Part<CDynamicOfferPlusSignsLayout>("PlusSigns", flow == EFlow::Rows ? 44.f : 32.f);
    return rewards;
}

void CShopMenuDynamicPackSingleReward::Construct(Container& container) {
    diContainer = container;
}

CDynamicPopUpOfferReward& CShopMenuDynamicPackSingleReward::NextVisual() {
    if (totalRewards == CountOf(rewardsPool)) {
        const auto tile =
            kit::Node(Object()).Part<CDynamicPopUpOfferReward>("Reward", EPreviewSource::SpecialOffersShop);
        tile.Get<CDynamicPopUpOfferReward>().usesLastRegionSeen = usesLastRegionSeen;
        diContainer->InjectTree(tile.Object());
        rewardsPool.emplace_back(tile);
        plusSigns->Object().SetAsLastSibling();
    }
    return *rewardsPool[static_cast<size_t>(totalRewards++)];
}

void CShopMenuDynamicPackSingleReward::Set(const CDataDynamicOffer& offer, Action<> onVehicleEye) {
    totalRewards = 0;
    buildingSeed = -1;
    hasCrate = !offer.Rewards.empty();
    ShowGoods(offer, onVehicleEye);
    for (size_t i = static_cast<size_t>(totalRewards); i < rewardsPool.size(); ++i) {
        rewardsPool[i]->Disable();
    }
    switch (flow) {
    case EFlow::Rows:
        return PlaceRows();
    case EFlow::Column:
        return PlaceColumn();
    case EFlow::Pairs:
        return PlacePairs();
    }
}

void CShopMenuDynamicPackSingleReward::ShowGoods(const CDataDynamicOffer& offer, const Action<>& onVehicleEye) {
    for (const ECityBuildingId building : offer.Buildings) {
        CDynamicPopUpOfferReward& tile = NextVisual();
        tile.SetBuilding(building);
        buildingSeed = tile.BuildingSeed();
    }
    for (const EVehicleId vehicle : offer.Vehicles) {
        NextVisual().SetVehicle(vehicle, onVehicleEye);
    }
    for (const auto& [crate, count] : shop::CountCrates(offer)) {
        NextVisual().SetCrate(crate, offer.OverrideRegion, count);
    }
    for (const SMaterial& material : offer.Materials) {
        NextVisual().SetMaterial(material);
    }
    for (const SCurrency& currency : offer.Currencies) {
        NextVisual().SetCurrency(currency, offer.DontShowIcon);
    }
    if (offer.Dispatchers.size() == 3) {
        NextVisual().SetDispatchers(offer.Dispatchers);
    } else {
        for (const SDispatcherReward& dispatcher : offer.Dispatchers) {
            NextVisual().SetDispatcher(dispatcher);
        }
    }
}

void CShopMenuDynamicPackSingleReward::PlaceRows() {
    constexpr float FirstStep = 460;
    constexpr float HalfLineHeight = 93;
    const int lineLength = totalRewards < 4 ? 3 : (totalRewards + 1) / 2;
    const float scale = 1.2f - 0.2f * static_cast<float>(std::min(totalRewards, 3));
    float y = totalRewards > lineLength ? HalfLineHeight : 0;
    std::vector<CDynamicOfferPlusSignsLayout::Positions> lines;
    for (int start = 0; start < totalRewards; start += lineLength) {
        const int count = std::min(lineLength, totalRewards - start);
        const float step = FirstStep * std::pow(StepShrink, static_cast<float>(count - 1));
        auto& line = lines.emplace_back();
        for (int i = 0; i < count; ++i) {
            CDynamicPopUpOfferReward& tile = *rewardsPool[static_cast<size_t>(start + i)];
            tile.SetTransform(scale, {step * (static_cast<float>(i) - static_cast<float>(count - 1) / 2), y});
            line.push_back(tile.GetTransform().Position());
        }
        y -= 2 * HalfLineHeight;
    }
    plusSigns->Set(lines);
}

void CShopMenuDynamicPackSingleReward::PlaceColumn() {
    constexpr float FirstStep = 230;
    const float scale = 0.7f - 0.1f * static_cast<float>(totalRewards);
    const float step = FirstStep * std::pow(StepShrink, static_cast<float>(totalRewards - 1));
    CDynamicOfferPlusSignsLayout::Positions column;
    for (int i = 0; i < totalRewards; ++i) {
        CDynamicPopUpOfferReward& tile = *rewardsPool[static_cast<size_t>(i)];
        tile.SetTransform(scale, {0, step * (static_cast<float>(totalRewards - 1) / 2 - static_cast<float>(i))});
        column.push_back(tile.GetTransform().Position());
    }
    plusSigns->Set(std::array{column});
}

void CShopMenuDynamicPackSingleReward::PlacePairs() {
    constexpr Vec2 Area{330, 320};
    const int columns = totalRewards > 2 ? 2 : 1;
    const int rows = (totalRewards + columns - 1) / columns;
    const Vec2 cell = Area / Vec2(columns, std::max(rows, 1));
    const float scale =
        std::min({cell.x / CDynamicPopUpOfferReward::TileSize.x, cell.y / CDynamicPopUpOfferReward::TileSize.y, 0.85f});
    for (int i = 0; i < totalRewards; ++i) {
        const int row = i / columns;
        const int inRow = std::min(columns, totalRewards - row * columns);
        const Vec2 place(static_cast<float>(i % columns) - static_cast<float>(inRow - 1) / 2,
                         static_cast<float>(rows - 1) / 2 - static_cast<float>(row));
        rewardsPool[static_cast<size_t>(i)]->SetTransform(scale, place * cell);
    }
    plusSigns->Set(CDynamicOfferPlusSignsLayout::Positions());
}

void CShopMenuDynamicPackSingleReward::Apply(std::int64_t buildingChangeTime) {
    for (const Ref<CDynamicPopUpOfferReward>& tile : rewardsPool) {
        tile->Apply(buildingChangeTime);
    }
}

void CShopMenuDynamicPackSingleReward::Disable() {
    for (const Ref<CDynamicPopUpOfferReward>& tile : rewardsPool) {
        tile->Disable();
    }
}

} // namespace tramvik
