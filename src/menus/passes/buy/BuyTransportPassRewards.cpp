/*
 * Turns a pass's premium rows into a short list of pictures with amounts and scrolls through it
 * while the menu is open. Construct and then Init have to come before SetRewards, which turns rows
 * into entries, merges and sorts them in Arrange and hands them to the pooled layout, whose cells
 * draw them through CBuyTransportPassReward::Set. The menu's open and close calls start and stop
 * the scrolling.
 */
#include "menus/passes/buy/BuyTransportPassRewards.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/design/GameDesignKpi.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Resources.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Lists.h"
#include "platform/base/Sort.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/render/Sprite.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/passes/TransportPassRewardsAdapter.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/widgets/effects/GraphicGroupShading.h"
#include "ui/widgets/effects/ScrollRectWithNotify.h"

namespace tramvik {

using Entry = std::shared_ptr<CBuyTransportPassRewards::CRewardData>;

namespace {

/// The last group first, and the most valuable first in each.
int CompareEntries(const Entry& a, const Entry& b) {
    // The arguments are swapped to sort downwards: a vehicle (4) comes before a frame (2), and
    // within a group a key of 9 before one of 5.
    return a->RewardType == b->RewardType ? Compare(b->SortKey, a->SortKey) : Compare(b->RewardType, a->RewardType);
}

} // namespace

void CBuyTransportPassRewards::Construct(Container& container, CPlayerDataProgressManager& progress) {
    diContainer = container;
    progressManager = progress;
}

void CBuyTransportPassRewards::Init(ITransportPassRewardsAdapter& pass) {
    constexpr int PreloadedEntries = 10;
    rewardsAdapter = pass;
    rewardsLayout->Init(*diContainer);
    rewardsLayout->PreloadInstances(PreloadedEntries);
    // Once the player touches the list, it stays under their control until OnMenuOpenEnd starts
    // the scrolling again.
    dragNotifier->OnInitializeDrag.AddListener(Bind(this, [this] { Autoscroll(false); }));
}

void CBuyTransportPassRewards::SetRewards() {
    mainReward = rewardsAdapter->GetMainPremiumReward();
    std::vector<Entry> rewards;
    const PassItems& rows = rewardsAdapter->GetPremiumRewards();
    const int onSale = rewardsAdapter->PremiumRowsOnSale(true);
    // With 20 of 30 rows on sale the title speaks of rewards in reach; with 30 of 30 it speaks of
    // all.
    title->SetText(Tr(onSale < CountOf(rows) ? "BuyPassMenu.RewardsInReach" : "BuyPassMenu.AllRewards"));
    // The count on sale must not exceed the number of rows, as the span is cut without a check.
    for (const auto& item : std::span(rows).first(onSale)) {
        // A row is represented by its first reward, so it has to hold at least one.
        rewards.push_back(GetRewardData(item->Rewards.at(0), progressManager->HighestUnlockedRegion()));
    }
    rewardsLayout->Init(*diContainer, Arrange(rewards));
    // Closing the menu switches the layout off, so this has to run again before the list can be
    // seen.
    rewardsLayout->SetActive(true);
}

// The first entry with a picture is reused and not copied, so its amount changes for whoever else
// holds it. Arranging the same entries a second time would add the amounts again.
std::vector<Entry> CBuyTransportPassRewards::Arrange(const std::vector<Entry>& rewards) {
    std::vector<Entry> entries;
    for (const Entry& entry : rewards) {
        const auto same = std::ranges::find(entries, entry->Sprite, &CRewardData::Sprite);
        if (same == entries.end()) {
            entries.push_back(entry);
            continue;
        }
        (*same)->Amount += entry->Amount;
        // A KPI is a worth and adds up with the amount. A vehicle's key is its rarity, which must
        // stay as it is: two vehicles of rarity 3 would otherwise rank as 6.
        if (entry->RewardType == ETransportPassRewardType::ByKpi) {
            (*same)->SortKey += entry->SortKey;
        }
    }
    Sort(entries, CompareEntries);
    // The mark can be set only after sorting, which decides who is last. An empty list has no back
    // to read.
    if (!entries.empty()) {
        entries.back()->IsLast = true;
    }
    return entries;
}

auto CBuyTransportPassRewards::GetRewardData(ERewardId reward, ERegion region) -> std::shared_ptr<CRewardData> {
    const CRewardDataBase& row = CConfigStatic::Rewards()[reward];
    if (const auto* bundle = row.As<CRewardConstant>()) {
        return GetBundleData(*bundle, region);
    }
    if (!row.As<CRewardGenerated>()) {
        throw Exception(Format("The reward {0} cannot be shown: it is neither fixed nor drawn", reward));
    }
    // A drawn reward is shown as one crate and ranked by the KPI of a single one; equal crates add
    // up later in Arrange.
    return std::make_shared<CRewardData>(CResources::Instance().Crates[reward].CrateIcon(), 1,
                                         ETransportPassRewardType::ByKpi, CGameDesignKpi::GetKpi(reward, 1));
}

// The first kind that matches wins, and of that kind the first item, so a bundle with both
// currency and a vehicle shows as currency.
auto CBuyTransportPassRewards::GetBundleData(const CRewardConstant& bundle, ERegion region)
    -> std::shared_ptr<CRewardData> {
    using enum ETransportPassRewardType;
    constexpr float BuildingScale = 1.5f;
    const CResources& resources = CResources::Instance();
    if (bundle.HasCurrencyReward()) {
        const SCurrencyReward& reward = bundle.reward.front();
        // The region goes into the shown amount only; the sort key below is the KPI of the base
        // amount.
        const SCurrency amount = reward.GetModifiedCurrency(region, false);
        return std::make_shared<CRewardData>(
            resources.Currencies[reward.currency].GetSprite(EImageSize::L_or_Xl), amount.Value, ByKpi,
            CGameDesignKpi::GetKpi(reward.currency, reward.GetBaseCurrency().Value, 1));
    }
    if (bundle.HasBuildingReward()) {
        const auto& building = resources.CityBuildings[bundle.buildings.front().buildingId];
        // Buildings share the key 0, as frames do, so CompareEntries sets no order within those
        // groups.
        return std::make_shared<CRewardData>(building.GetImage(EImageSize::L_or_Xl), 1, Building, 0.f, BuildingScale);
    }
    if (bundle.HasVehicleReward()) {
        const EVehicleId vehicle = bundle.vehicles.front().vehicleId;
        const ERarity rarity = CConfigStatic::Vehicles().RequireVehicle(vehicle).Rarity;
        return std::make_shared<CRewardData>(resources.Vehicles[vehicle].VehicleImage(), 1, Vehicle,
                                             static_cast<float>(ToUnderlying(rarity)));
    }
    if (bundle.HaveFrameReward()) {
        return std::make_shared<CRewardData>(resources.PlayerFrames[bundle.frames.front().frameId].Frame(), 1, Frame,
                                             0.f);
    }
    throw Exception("A pass's reward holds nothing that can be shown");
}

void CBuyTransportPassRewards::Autoscroll(bool on) {
    constexpr float WholeWay = 25;
    // Killing the old tween first serves both cases: it stops the scrolling, and it keeps two
    // tweens from moving the same list.
    autoscrollTween.Kill();
    if (on) {
        ScrollRect& view = rewardsLayout->GetScrollRect();
        view.SetNormalizedPosition(AxisX, 0);
        // The tween runs over the whole list in a fixed time, so a longer list moves faster. After
        // 5 of the 25 it stands at 0.2.
        autoscrollTween = tweens::Value(*this, 0.f, 1.f, WholeWay, Bind(this, [this](float position) {
                              rewardsLayout->GetScrollRect().SetNormalizedPosition(AxisX, position);
                          })).SetEase(Ease::Linear);
    }
}

void CBuyTransportPassRewards::OnMenuOpenStart() {
    // The list is put back to its start before it comes into view, while the motion waits for
    // OnMenuOpenEnd.
    rewardsLayout->GetScrollRect().SetNormalizedPosition(AxisX, 0);
}

void CBuyTransportPassRewards::OnMenuOpenEnd() {
    Autoscroll(true);
}

void CBuyTransportPassRewards::OnMenuCloseEnd() {
    // The tween writes to the layout's scroll view, so it is stopped before the layout is switched
    // off.
    Autoscroll(false);
    rewardsLayout->SetActive(false);
}

void CBuyTransportPassReward::Set(const std::shared_ptr<CBuyTransportPassRewards::CRewardData>& data) {
    constexpr float LargestAtFullScale = 150;
    constexpr float ScaleOfLarger = 0.6f;
    image->SetSprite(data->Sprite);
    image->SetNativeSize();
    const Vec2 size = data->Sprite->Size();
    // Both sides must be below 150 for full scale. A building 200 wide gets 0.6 * 1.5 = 0.9 and
    // would be 180 wide, more than the cell's 168, so the limit by width takes over.
    const bool isSmall = size.x < LargestAtFullScale && size.y < LargestAtFullScale;
    // Wide buildings would reach into their neighbours and past the row's edge.
    const float scale = std::min((isSmall ? 1 : ScaleOfLarger) * data->Scale, (Size.x - theme::Gap) / size.x);
    image->GetTransform().SetLocalScale(Vec3(scale));
    text->SetText(Format("x{0}", data->Amount));
    divider->SetActive(!data->IsLast);
}

} // namespace tramvik
