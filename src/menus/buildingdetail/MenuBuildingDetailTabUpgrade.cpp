#include "menus/buildingdetail/MenuBuildingDetailTabUpgrade.h"

#include "art/kit/Faces.h"
#include "art/kit/Icons.h"
#include "art/sounds/AudioSound.h"
#include "config/TableLookup.h"
#include "config/buildings/CityBuildingRequirements.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigBuildings.h"
#include "core/assets/ids/ImageSize.h"
#include "core/audio/AudioController.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/buildings/BuildingItemStatRow.h"
#include "menus/weekend/UiWeekendMiniBoost.h"
#include "platform/base/OrderedSet.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Transform.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/BuildingReward.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "protocol/values/MaterialAmount.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/guidance/GoToButton.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>

namespace tramvik {

void CMenuBuildingDetailTabUpgradeRewardRow::Repaint(const SBuildingUpgradeReward& reward,
                                                     const CConfigStaticCityBuildingUpgradeItem* nextLevel) {
    const SBuildingRewardVisual& visual = SBuildingRewardVisual::Of(reward.id);
    const bool grows = nextLevel && reward.id != EBuildingReward::BoostAreaRange;
    icon->SetSprite(IconSprite(std::string_view(visual.picture)));
    label->SetText(Tr(Format("EBuildingReward.{0}.Name", ToUnderlying(reward.id))));
    incomePerHour->Object().SetActive(reward.id == EBuildingReward::PostalPackage);
    incomePerHour->SetText(Tr("BuildingDetail.Tab.IncomePerDay", CConfigStaticCityBuildings::PackageIncomeHours));
    currentRewardText->SetText(visual.Write(reward.TotalValueOnLevel));
    arrowIcon->SetActive(grows);
    nextLevelRewardText->Object().SetActive(grows);
    if (grows) {
        nextLevelRewardText->SetText(visual.Write(nextLevel->GetReward(reward.id).TotalValueOnLevel));
    }
}

void CMenuBuildingDetailTabUpgrade::Init(CMenuBuildingDetail& menu) {
    CMenuBuildingDetailTab::Init(menu);
    for (const auto& row : requirementRows) {
        row->Init(menu);
    }
    speedupButton->EnableRefresh(true);
}

void CMenuBuildingDetailTabUpgrade::Repaint() {
    RepaintRequirements();
    RepaintRewards();
    RepaintFillBar();
    RepaintButtons();
}

std::vector<BuildingUpgradeNeed> CMenuBuildingDetailTabUpgrade::NextRequirements() const {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    const SBuildingUpgradeSeed seed{building.Uid(),
                                    building.Building->PlayerLevelWhileBuildingUpgradeBecomesAvailable.LocalValue,
                                    building.ActiveLevelOnFrontend()};
    if (seed.BuildingLevel > building.ServerCfg().MaxLevel()) {
        return {};
    }
    std::vector<BuildingUpgradeNeed> needs;
    OrderedSet<EMaterialId> banned;
    const auto add = [&]<class Kind>(const Kind& requirement) {
        if constexpr (!std::is_same_v<Kind, CityBuildingMaterialRequirement>) {
            needs.emplace_back(requirement);
        } else if (const EMaterialId id = requirement->GetMaterialId(seed, banned); id != EMaterialId::None) {
            banned.Add(id);
            needs.emplace_back(SMaterial{id, requirement->GetMaterialValue(seed)});
        }
    };
    for (const auto& requirement :
         RequireRow(building.ServerCfg().GetUpgradeConfigForLevel(seed.BuildingLevel), seed.BuildingLevel)
             .Requirements.allCurrencies) {
        std::visit(add, requirement);
    }
    return needs;
}

void CMenuBuildingDetailTabUpgrade::RepaintRequirements() {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    const bool hasNextLevel = building.ActiveLevelOnFrontend() <= building.ServerCfg().MaxLevel();
    fullyUpgradedGraphics->SetActive(!hasNextLevel);
    fullyUpgradedText->SetText(Tr(building.IsMaxedOut() ? "BuildingDetail.Requirements.FullyUpgraded"
                                                        : "BuildingDetail.Requirements.LastUpgrade"));
    requirementsTitle->Object().SetActive(hasNextLevel);
    requirementsTitle->SetText(Tr("BuildingDetail.Requirements.Title", building.ActiveLevelOnFrontend()));

    const std::vector<BuildingUpgradeNeed> needs = NextRequirements();
    requirementCount = needs.size();
    for (size_t i = 0; i < std::max(requirementRows.size(), needs.size()); ++i) {
        CMenuBuildingDetailRequirementsRow& row = *requirementRows.at(i);
        row.Object().SetActive(i < needs.size());
        if (i < needs.size()) {
            row.Repaint(needs[i]);
            ShowStaggered(row.Object(), static_cast<int>(i));
        }
    }
}

void CMenuBuildingDetailTabUpgrade::RepaintRewards() {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    const CConfigStaticCityBuildingItem& config = building.ServerCfg();
    const auto* next =
        building.Level() < config.MaxLevel() ? config.GetUpgradeConfigForLevel(building.Level() + 1) : nullptr;
    for (const auto& row : rewardRows) {
        row->Object().SetActive(false);
    }
    size_t used = 0;
    for (const SBuildingUpgradeReward& reward :
         RequireRow(config.GetUpgradeConfigForLevel(building.Level()), building.Level()).Rewards) {
        if (config.Type != ECityBuildingType::Support || reward.id != EBuildingReward::Population) {
            CMenuBuildingDetailTabUpgradeRewardRow& row = *rewardRows.at(used);
            row.Object().SetActive(true);
            row.Repaint(reward, next);
            ShowStaggered(row.Object(), static_cast<int>(used++));
        }
    }
    buildingsPermitBonus->SetActive(
        building.Id() == ECityBuildingId::BuildingOffice &&
        facade->WeekendMiniEvents->GetEventBonus<int>(EWeekendEventBonus::HigherBuildingsInConstructionLimit));
}

void CMenuBuildingDetailTabUpgrade::RepaintFillBar() {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    const int topLevel = building.ServerCfg().MaxLevel();
    buildingIconBase->SetSprite(CResources::Instance().CityBuildings[building.Id()].UpgradeBuildingBaseImage());
    buildingIconFinal->SetSprite(SpriteOf(building.Id(), EImageSize::L_or_Xl));
    fillLine->SetValue(static_cast<float>(building.Level()) / static_cast<float>(topLevel));
    maxLevel->SetText(Tr("BuildingDetail.Tab.Upgrade.LevelMax", topLevel));

    float delay = 0;
    for (const auto& picture : {buildingIconBase, arrowIcon, buildingIconFinal}) {
        Transform& transform = picture->GetTransform();
        delay += 0.07f;
        tweens::Kill(transform);
        transform.SetLocalScale(0.0f);
        tweens::Sequence(transform)
            .AppendInterval(delay)
            .Append(tweens::Scale(transform, 1.15f, 0.2f))
            .Append(tweens::Scale(transform, 1.0f, 0.1f));
    }
}

bool CMenuBuildingDetailTabUpgrade::CanRise() const {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    return building.Level() < building.ServerCfg().MaxLevel() && !building.IsReadyForLevelUp();
}

bool CMenuBuildingDetailTabUpgrade::LacksBuilder() const {
    return CanRise() && detailMenu->IsMaxBuilderLimitReached();
}

void CMenuBuildingDetailTabUpgrade::RepaintButtons() {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    const bool isRunning = building.IsUpgradeRunning();
    const bool isReady = building.IsReadyForLevelUp();
    const bool canRise = CanRise();
    const bool lacksBuilder = LacksBuilder();
    claimUpgradeButton->SetActive(isReady);
    countdownWrapper->SetActive(isRunning);
    upgradeButton->SetActive(canRise && !lacksBuilder && !isRunning);
    speedupButton->Object().SetActive(canRise && !lacksBuilder);
    speedupButton->Object().Get<kit::ButtonFace>().SetCaption(
        Tr(isRunning ? "Generic.SpeedUp" : "Generic.QuickUpgrade"));
    hardCurrencyConfirm->DisableImmediately();

    upgradeDuration->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(NextLevelTime()));
    weekendMiniEventTextColor->Refresh();

    maxBuilderLimitGraphics->SetActive(lacksBuilder);
    maxBuilderLimitText->SetText(Tr("Buildings.MaxBuilderLimit", facade->City->GetMaxActiveBuilders()));
    const auto office = std::make_shared<CGoToBuilding>()->SetGoToBuilding(ECityBuildingId::BuildingOffice);
    office->SpecialFlag = CGoToBuilding::EBuildingFlag::BasicBuilding;
    builderGoTo->SetGoToPlace(office, EGoToSource::MaxBuilderLimit);
    builderGoTo->BlockGoTo(building.Id() == ECityBuildingId::BuildingOffice);
    RefreshButtons();
}

void CMenuBuildingDetailTabUpgrade::Update() {
    // A builder may come free elsewhere in the city.
    if (LacksBuilder() != maxBuilderLimitGraphics->IsActiveSelf()) {
        RepaintButtons();
    } else {
        RefreshButtons();
    }
}

void CMenuBuildingDetailTabUpgrade::RefreshButtons() {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    const bool isRunning = building.IsUpgradeRunning();
    const bool isPossible = (isRunning || AllRequirementsAreCompletable()) && !detailMenu->IsMergeRunning();
    upgradeButton->Get<kit::ButtonFace>().SetRole(isPossible ? kit::Role::Confirm : kit::Role::Unavailable);
    speedupButton->Object().Get<kit::ButtonFace>().SetRole(isPossible ? kit::Role::Spend : kit::Role::Unavailable);
    if (const int price = SpeedupPrice(); price != speedupButton->PriceDisplay().Value()) {
        speedupButton->SetPrice(ECurrency::HardCurrency, price);
    }
    if (isRunning) {
        const std::int64_t left = building.BuildingUpgradeSecondsLeft();
        countdown.SetValue(SKalvexTimeSpan(left, SKalvexTimeSpan::DefaultFormatTwoParts()));
        fillBar.SetValue(1 - static_cast<float>(left) / static_cast<float>(std::max(1, NextLevelTime())));
    }
}

int CMenuBuildingDetailTabUpgrade::NextLevelTime() const {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    return facade->City->GetUpgradeTime(building.Id(), std::min(building.ServerCfg().MaxLevel(), building.Level() + 1));
}

int CMenuBuildingDetailTabUpgrade::SpeedupPrice() const {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    const int left = static_cast<int>(std::max<std::int64_t>(0, building.BuildingUpgradeSecondsLeft()));
    return CConfigStaticCityBuildings::SpeedupPrice(building.IsUpgradeRunning() ? left : NextLevelTime());
}

bool CMenuBuildingDetailTabUpgrade::AllRequirementsAreCompletable() const {
    return std::ranges::all_of(std::span(requirementRows).first(requirementCount),
                               [](const auto& row) { return row->IsTaskCompletable(); });
}

bool CMenuBuildingDetailTabUpgrade::CheckCanStart() {
    if (!AllRequirementsAreCompletable()) {
        for (const auto& row : std::span(requirementRows).first(requirementCount)) {
            row->TryPulseIfIsNotCompletable();
        }
        CUiSimpleTooltip::Shared().ShowLocalized("BuildingDetail.Requirements.NotCompleted");
        return false;
    }
    if (detailMenu->IsMergeRunning()) {
        CUiSimpleTooltip::Shared().ShowLocalized("BuildingDetail.Requirements.MergeIsRunning");
        return false;
    }
    return true;
}

void CMenuBuildingDetailTabUpgrade::OnUpgrade() {
    if (CheckCanStart()) {
        PlaySound(EAudioSound::BuildingBasicUpgrade);
        detailMenu->UpgradeBuilding(false, RectOf(*upgradeButton));
    }
}

void CMenuBuildingDetailTabUpgrade::OnSpeedup() {
    const auto price = Bind(this, [this] { return SpeedupPrice(); });
    const bool isRunning = detailMenu->DataConfig().IsUpgradeRunning();
    if (detailMenu->IsMergeRunning()) {
        CUiSimpleTooltip::Shared().ShowLocalized("BuildingDetail.Requirements.MergeIsRunning");
        return;
    }
    // First, since cash makes up for nothing else that is missing.
    if (!isRunning && !CheckCanStart()) {
        return;
    }
    if (!detailMenu->MainMenu->MenuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, SpeedupPrice()})) {
        return;
    }
    if (isRunning) {
        hardCurrencyConfirm->Set(
            Bind(this, [this] { detailMenu->SpeedupUpgradeBuilding(speedupButton->GetRectTransform()); }), price,
            Bind(this, [this] { return detailMenu->DataConfig().BuildingUpgradeSecondsLeft() > 2; }));
    } else {
        const auto upgradeAtOnce = [this] {
            CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
            PlaySound(EAudioSound::BuildingQuickUpgrade);
            detailMenu->UpgradeBuilding(true, speedupButton->GetRectTransform());
        };
        hardCurrencyConfirm->Set(Bind(this, upgradeAtOnce), price);
    }
}

void CMenuBuildingDetailTabUpgrade::OnClaim() {
    const CPlayerDataBuildingDecorator& building = detailMenu->DataConfig();
    if (!building.IsReadyForLevelUp()) {
        return;
    }
    detailMenu->CloseMenu();
    facade->City->ClaimBuildingUpgrade(building.Uid(), &RectOf(*claimUpgradeButton));
    if (building.IsMaxedOut()) {
        detailMenu->MenuManagerCity->OpenBuildingComplete();
    }
}

void CMenuBuildingDetailTabUpgrade::HighlightSpeedUpButton() {
    PulseTwice(speedupButton->GetTransform(), speedupPulse);
    detailMenu->PointAt(speedupButton->GetRectTransform());
}

void CMenuBuildingDetailTabUpgrade::HighlightUpgradeButtons() {
    if (!AllRequirementsAreCompletable()) {
        bool isPointing = false;
        for (const auto& row : std::span(requirementRows).first(requirementCount)) {
            row->TryPulseIfIsNotCompletable();
            isPointing = isPointing || row->TryPointAtGoToButton();
        }
        return;
    }
    HighlightSpeedUpButton();
    PulseTwice(upgradeButton->GetTransform(), upgradePulse);
    detailMenu->PointAt(RectOf(*upgradeButton));
}

void CMenuBuildingDetailTabUpgrade::PointAtAdButtonOfMissingMaterial() {
    for (const auto& row : std::span(requirementRows).first(requirementCount)) {
        if (row->TryPointAtAdButtonOfMissingMaterial()) {
            return;
        }
    }
}

} // namespace tramvik
