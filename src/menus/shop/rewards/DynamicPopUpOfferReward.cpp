#include "menus/shop/rewards/DynamicPopUpOfferReward.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/CurrencySpritePlacement.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "menus/shop/rewards/CratePreview.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/PopUpOfferVehicleHintArrow.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "playerdata/store/OfferOrder.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

/// A vehicle or a building is worth more room.
constexpr float ShowpieceScale = 1.35f;

/// Puts a vehicle's wheels onto its facts.
constexpr float VehicleDrop = 44;

std::string HireTimeOf(const SDispatcherReward& reward) {
    const auto days =
        static_cast<int>(std::lround(static_cast<double>(reward.DurationInSeconds) / CServerData::SecondsPerDay));
    return Tr("ShopMenu.Dispatchers.Duration.7Days", days);
}

} // namespace

void CDynamicPopUpOfferReward::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& gameModes,
                                         CMainMenu& menu) {
    facade = managers;
    gameModeManager = gameModes;
    mainMenu = menu;
}

void CDynamicPopUpOfferReward::SetReward(const CDataDynamicOffer& offer) {
    if (!offer.Buildings.empty()) {
        SetBuilding(offer.Buildings.front());
    } else if (offer.HasVehicle()) {
        SetVehicle(offer.Vehicles.front());
    } else if (!offer.Rewards.empty()) {
        SetCrate(offer.Rewards.front(), offer.OverrideRegion, CountOf(offer.Rewards));
    } else if (!offer.Materials.empty()) {
        SetMaterial(offer.Materials.front());
    } else if (!offer.Currencies.empty()) {
        SetCurrency(offer.Currencies.front());
    }
}

void CDynamicPopUpOfferReward::SetBuilding(ECityBuildingId id) {
    // An order that is under way carries the seed, so it must outlast a repaint.
    const bool needsSeed = building != id || buildingSeed < 0;
    ResetValues();
    building = id;
    if (needsSeed) {
        buildingSeed = SharedRandom::Range(0, std::numeric_limits<int>::max());
    }
    if (const CConfigCityBuilding* look = CResources::Instance().CityBuildings.GetConfig(id)) {
        const SpritePtr forOffers = LoadSprite(look->popUpOfferImageLink);
        ShowPicture({forOffers ? forOffers : look->GetImage(EImageSize::L_or_Xl), 0}, ShowpieceScale);
    } else {
        CDebug::LogError(Format("The building {0} has no picture for offers", id));
    }
    platform->SetActive(false);
    eyeButton->SetActive(true);
}

void CDynamicPopUpOfferReward::SetVehicle(EVehicleId id, Action<> onEye) {
    ResetValues();
    vehicle = id;
    onVehicleEye = std::move(onEye);
    const CConfigStaticVehicle& vehicles = CConfigStatic::Vehicles();
    const CConfigStaticVehicleItem* row = vehicles.GetVehicle(id);
    if (!row) {
        CDebug::LogError(Format("There is no vehicle {0}, so its place in the offer stays empty", id));
        return;
    }
    ShowPicture({SpriteOf(id), 0}, ShowpieceScale, VehicleDrop);
    platform->SetActive(false);
    vehicleStats->SetActive(true);
    vehicleRarity->SetRarity(row->Rarity, EFlagType::Horizontal, row->IsBoosted);
    vehicleRarityText->SetText(NameOf(row->Rarity));
    vehicleCapacity->SetText(
        CValueFormatter::ToStringProgress(vehicles.GetInitialCapacity(row->Rarity), vehicles.GetMaxCapacity(*row)));
    eyeButton->SetActive(true);
}

void CDynamicPopUpOfferReward::SetCrate(ERewardId id, ERegion crateRegion, int count) {
    ResetValues();
    crateReward = id;
    region = crateRegion;
    crateVisual->Object().SetActive(true);
    crateVisual->Set(id, crateRegion, 0);
    const bool hasAmount = count > 1 || countsSingleCrate;
    ShowPicture({nullptr, hasAmount ? count : 0});
    platform->SetActive(hasAmount);
    eyeButton->SetActive(true);
}

void CDynamicPopUpOfferReward::SetMaterial(SMaterial reward) {
    ResetValues();
    material = reward;
    ShowPicture(reward);
}

void CDynamicPopUpOfferReward::SetCurrency(SCurrency reward, bool onlyValue) {
    ResetValues();
    const CPlayerDataProgressManager& progress = *facade->Progress;
    currency = CConfigStatic::Regions().GetModifiedCurrency(
        reward, usesLastRegionSeen ? progress.LastRegionSeen() : progress.HighestUnlockedRegion(), true);
    platform->SetActive(!onlyValue);
    const CConfigCurrency& look = CResources::Instance().Currencies[reward.Id];
    ShowPicture({onlyValue ? nullptr : look.GetSpriteForPlacement(ECurrencySpritePlacement::PopUpOfferReward),
                 currency->Value});
}

void CDynamicPopUpOfferReward::SetDispatcher(const SDispatcherReward& reward) {
    ResetValues();
    dispatchers = {reward};
    ShowPicture({SpriteOf(reward.Id), 0});
    tile->ShowText(HireTimeOf(reward));
}

void CDynamicPopUpOfferReward::SetDispatchers(std::vector<SDispatcherReward> rewards) {
    ResetValues();
    dispatchers = std::move(rewards);
    if (dispatchers.size() > multipleDispatcherFaces.size()) {
        CDebug::LogError(Format("An offer has {0} dispatchers, and its tile {1} faces", CountOf(dispatchers),
                                CountOf(multipleDispatcherFaces)));
    }
    for (size_t i = 0; i < multipleDispatcherFaces.size(); ++i) {
        Image& face = *multipleDispatcherFaces[i];
        face.Object().SetActive(i < dispatchers.size());
        if (i < dispatchers.size()) {
            face.SetSprite(SpriteOf(dispatchers[i].Id));
        }
    }
    platform->SetActive(false);
    multipleDispatcherVisual->SetActive(true);
    if (!dispatchers.empty()) {
        ShowPicture({nullptr, 0});
        tile->ShowText(HireTimeOf(dispatchers.front()));
    }
}

void CDynamicPopUpOfferReward::ShowPicture(const SRewardLook& look, float scale, float drop) {
    tile->Object().SetActive(true);
    tile->Show(look);
    if (!groupsDigits && look.amount > 0) {
        tile->ShowText(Format("x{0}", look.amount));
    }
    tile->Icon().GetTransform().SetLocalScale(scale);
    RectOf(*tile).SetAnchoredPosition({0, -drop});
}

void CDynamicPopUpOfferReward::SetTransform() {
    canvasGroup->SetShown(true);
}

void CDynamicPopUpOfferReward::SetTransform(float scale, Vec2 localPosition) {
    SetTransform();
    GetTransform().SetLocalScale(scale);
    GetRectTransform().SetAnchoredPosition(localPosition);
}

void CDynamicPopUpOfferReward::Disable() {
    canvasGroup->SetShown(false);
    ResetValues();
    isSet = false;
}

void CDynamicPopUpOfferReward::ResetValues() {
    isSet = true;
    currency.reset();
    material.reset();
    vehicle = EVehicleId::None;
    building = ECityBuildingId::None;
    crateReward = ERewardId::None;
    region = ERegion::None;
    dispatchers.clear();
    onVehicleEye = {};

    platform->SetActive(true);
    for (GameObject* part :
         {&tile->Object(), &crateVisual->Object(), &*vehicleStats, &*multipleDispatcherVisual, &*eyeButton}) {
        part->SetActive(false);
    }
}

void CDynamicPopUpOfferReward::ShowCrateHintArrow() {
    if (crateReward == ERewardId::LegendaryVehicleBox || building != ECityBuildingId::None) {
        crateHintArrow->Enable(EyeButtonTransform());
    }
}

void CDynamicPopUpOfferReward::HideCrateHintArrow() {
    crateHintArrow->Disable();
}

RectTransform& CDynamicPopUpOfferReward::EyeButtonTransform() const {
    return RectOf(*eyeButton);
}

void CDynamicPopUpOfferReward::AddTo(SOfferGoods& goods) const {
    if (material) {
        goods.MaterialPlaces.emplace_back(GetRectTransform());
    }
    if (currency) {
        goods.CurrencyPlaces.emplace_back(GetRectTransform());
    }
    if (building != ECityBuildingId::None) {
        goods.BuildingPlace = GetRectTransform();
        goods.BuildingSeed = buildingSeed;
    }
}

void CDynamicPopUpOfferReward::Apply(Action<> onCrateAnimComplete) {
    constexpr float CratePause = 0.5f;
    // The next building is another one.
    buildingSeed = -1;
    if (crateReward != ERewardId::None) {
        eyeButton->SetActive(false);
        crateVisual->AnimateClaim(CratePause, std::move(onCrateAnimComplete));
    }
    for (const SDispatcherReward& dispatcher : dispatchers) {
        mainMenu->CurrenciesSidebar->RunDispatcher(dispatcher.Id, &GetRectTransform());
    }
}

void CDynamicPopUpOfferReward::OnEye() {
    if (crateReward != ERewardId::None) {
        shop::PreviewCrate(*gameModeManager, previewSource, crateReward, region);
        return;
    }
    CAnalytics::OpenPreview(previewSource, building, ERewardId::None, vehicle);
    if (building != ECityBuildingId::None) {
        gameModeManager->LoadGameMode(EGameMode::BuildingLive, std::make_shared<CGameModeDataBuildingLive>(building));
    } else if (onVehicleEye) {
        onVehicleEye();
    } else {
        const auto podium = std::make_shared<CGameModeDataCrateOpening>(
            vehicle, facade->Progress->HighestUnlockedRegion(), Action<ERegion>(), /*backButtonShowcaseEnabled*/ true);
        gameModeManager->LoadGameMode(EGameMode::CrateOpening, podium->SetShowcaseOnly(/*variableRegion*/ true));
    }
}

} // namespace tramvik
