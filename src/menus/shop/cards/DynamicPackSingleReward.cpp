#include "menus/shop/cards/DynamicPackSingleReward.h"

#include "art/kit/Kit.h"
#include "menus/shop/rewards/DynamicOfferPlusSignsLayout.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

namespace {

/// The tiles of a row, or of a column, come this much closer for each one more.
constexpr float StepShrink = 0.74f;

} // namespace

CShopMenuDynamicPackSingleReward& CShopMenuDynamicPackSingleReward::Build(GameObject& root, EFlow flow) {
    return Build(root, flow, EPreviewSource::SpecialOffersShop);
}

CShopMenuDynamicPackSingleReward& CShopMenuDynamicPackSingleReward::Build(GameObject& root, EFlow flow,
                                                                          EPreviewSource source) {
    auto& rewards = root.Add<CShopMenuDynamicPackSingleReward>();
    rewards.flow = flow;
    kit::Node(root).Fill();
    rewards.BuildGoods(source, flow == EFlow::Rows || flow == EFlow::Line ? 44.f : 32.f);
    return rewards;
}

void CShopMenuDynamicPackSingleReward::Place() {
    switch (flow) {
    case EFlow::Rows:
        return PlaceRows();
    case EFlow::Column:
        return PlaceColumn();
    case EFlow::Pairs:
    case EFlow::JoinedPairs:
        return PlacePairs();
    case EFlow::Line:
        return PlaceLine();
    }
}

void CShopMenuDynamicPackSingleReward::PlaceRows() {
    constexpr float FirstStep = 460;
    constexpr float HalfLineHeight = 93;
    const int lineLength = TotalRewards() < 4 ? 3 : (TotalRewards() + 1) / 2;
    const float scale = 1.2f - 0.2f * static_cast<float>(std::min(TotalRewards(), 3));
    float y = TotalRewards() > lineLength ? HalfLineHeight : 0;
    std::vector<CDynamicOfferPlusSignsLayout::Positions> lines;
    for (int start = 0; start < TotalRewards(); start += lineLength) {
        const int count = std::min(lineLength, TotalRewards() - start);
        const float step = FirstStep * std::pow(StepShrink, static_cast<float>(count - 1));
        auto& line = lines.emplace_back();
        for (int i = 0; i < count; ++i) {
            CDynamicPopUpOfferReward& tile = Tile(start + i);
            tile.SetTransform(scale, {step * (static_cast<float>(i) - static_cast<float>(count - 1) / 2), y});
            line.push_back(tile.GetTransform().Position());
        }
        y -= 2 * HalfLineHeight;
    }
    plusSigns->Set(lines);
}

void CShopMenuDynamicPackSingleReward::PlaceColumn() {
    constexpr float FirstStep = 230;
    const float scale = std::max(0.7f - 0.1f * static_cast<float>(TotalRewards()), 0.2f);
    const float step = FirstStep * std::pow(StepShrink, static_cast<float>(TotalRewards() - 1));
    CDynamicOfferPlusSignsLayout::Positions column;
    for (int i = 0; i < TotalRewards(); ++i) {
        CDynamicPopUpOfferReward& tile = Tile(i);
        tile.SetTransform(scale, {0, step * (static_cast<float>(TotalRewards() - 1) / 2 - static_cast<float>(i))});
        column.push_back(tile.GetTransform().Position());
    }
    plusSigns->Set(std::array{column});
}

void CShopMenuDynamicPackSingleReward::PlacePairs() {
    // A vehicle's facts are wider than its tile, and must fit a pack.
    constexpr float Largest = 0.78f;
    const bool isJoined = flow == EFlow::JoinedPairs && TotalRewards() > 1;
    const float signRoom = isJoined ? 28 : 0;
    const Vec2 area(330, std::min(GetRectTransform().Height(), 320 + 2 * signRoom));
    const int columns = TotalRewards() > 2 ? 2 : 1;
    const int rows = (TotalRewards() + columns - 1) / columns;
    const Vec2 cell = area / Vec2(columns, std::max(rows, 1));
    const float scale = std::min({cell.x / CDynamicPopUpOfferReward::TileSize.x,
                                  (cell.y - signRoom) / CDynamicPopUpOfferReward::TileSize.y, Largest});
    for (int i = 0; i < TotalRewards(); ++i) {
        const int row = i / columns;
        const int inRow = std::min(columns, TotalRewards() - row * columns);
        const Vec2 place(static_cast<float>(i % columns) - static_cast<float>(inRow - 1) / 2,
                         static_cast<float>(rows - 1) / 2 - static_cast<float>(row));
        Tile(i).SetTransform(scale, place * cell);
    }
    CDynamicOfferPlusSignsLayout::Positions signs;
    if (isJoined) {
        signs.push_back(GetTransform().Position());
    }
    plusSigns->Set(signs);
}

void CShopMenuDynamicPackSingleReward::PlaceLine() {
    // Some goods are wider than their tiles, and the signs stand between them.
    constexpr float WidestStep = 350;
    constexpr float FullSizeStep = 300;
    const float step =
        std::min(WidestStep, GetRectTransform().Width() / static_cast<float>(std::max(TotalRewards(), 1)));
    CDynamicOfferPlusSignsLayout::Positions line;
    for (int i = 0; i < TotalRewards(); ++i) {
        CDynamicPopUpOfferReward& tile = Tile(i);
        tile.SetTransform(0.8f * std::min(step / FullSizeStep, 1.0f),
                          {step * (static_cast<float>(i) - static_cast<float>(TotalRewards() - 1) / 2), 0});
        line.push_back(tile.GetTransform().Position());
    }
    plusSigns->Set(std::array{line});
}

} // namespace tramvik
