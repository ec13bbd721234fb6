#include "menus/liveevent/track/UiMenuSafesRewardsPool.h"

#include "ui/widgets/lists/ViewContentBounds.h"

namespace tramvik {

float CUiMenuSafesRewardsPool::HeightOf(int tier) {
    constexpr std::array Tops{90.f, 150.f, 95.f, 140.f};
    constexpr std::array Bottoms{-125.f, -170.f, -110.f, -105.f};
    const auto& heights = tier % 2 == 0 ? Tops : Bottoms;
    return heights.at(static_cast<size_t>((tier - 1) / 2) % heights.size());
}

void CUiMenuSafesRewardsPool::RepaintItemsData() {
    for (const auto& item : Data) {
        if (item->ActualObject) {
            item->Set(item->ActualObject.Get());
        }
    }
}

CMiniGameRewardCardData* CUiMenuSafesRewardsPool::Find(int tier) const {
    const auto item = std::ranges::find(Data, tier, [](const auto& card) { return card->Tier; });
    return item == Data.end() ? nullptr : item->get();
}

Vec2 CUiMenuSafesRewardsPool::GetRewardPosition(int tier) const {
    const CMiniGameRewardCardData* card = Find(tier);
    return card ? Vec2(card->Position) : Vec2(0);
}

bool CUiMenuSafesRewardsPool::IsOutsideViewRewardTier(int tier) const {
    const CMiniGameRewardCardData* card = Find(tier);
    return card && card->Position.x + CMiniGameRewardCardData::Width < GetViewContentBounds(GetScrollRect()).Min().x;
}

bool CUiMenuSafesRewardsPool::IsOutsideRewardRightSide(int tier) const {
    const CMiniGameRewardCardData* card = Find(tier);
    return card && GetViewContentBounds(GetScrollRect()).Max().x < card->Position.x;
}

} // namespace tramvik
