#include "menus/buildings/BuildingOfferItem.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "engine/settings/PlayerPrefsX.h"
#include "menus/buildings/BuildingsMenu.h"
#include "menus/buildings/DailyBuildingOverlay.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CBuildingOfferItem::Construct(CGameModeManager& modes) {
    gameModeManager = modes;
}

void CBuildingOfferItem::Init() {
    CBuildingsMenuItem::Init();
    const auto write = [](std::int64_t left) {
        return Tr("BuildingsMenu.DailyBuildingOffer.EndsIn",
                  CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(left));
    };
    const auto tick = [this](std::int64_t left) {
        if (left == CServerData::SecondsPerDay) {
            SetLastChanceSticker();
        }
    };
    // Not at once: the refresh sets this countdown again, which may report its end at once.
    const auto ended = [this] { tweens::DelayedCall(*this, 1, Bind(parentMenu.Get(), &CBuildingsMenu::Refresh)); };
    countdown->Init(Bind(this, write), Bind(this, tick), Bind(this, ended));
    overlay->OnFadeOut += Bind(this, &CBuildingOfferItem::OnOverlayFadeOut);
}

void CBuildingOfferItem::SetActive(bool state) {
    isActive = state;
    overlay->SetActive(state);
    if (state) {
        OnCollect();
    } else {
        OnRecycle();
        countdown->SetEnabled(false);
        lastChanceSticker->Disable();
    }
    Object().SetActive(state);
}

void CBuildingOfferItem::SetOffer(ECityBuildingId building, std::string guid) {
    dealGuid = std::move(guid);
    Set(std::make_shared<CBuildingItemData>(building));
}

RectTransform& CBuildingOfferItem::GetHintTarget() const {
    return overlay->HintTarget();
}

bool CBuildingOfferItem::IsRevealed() const {
    return !overlay->IsAvailable();
}

void CBuildingOfferItem::ShowAvailability() {
    const auto offer = facade->City->DailyBuildings->GetDailyBuilding(dealGuid);
    const int remaining = offer ? offer->RemainingCount : 0;
    const int owned = facade->City->GetBuildingCount(data->Id);
    quantityLeft->SetText(CValueFormatter::ToStringProgress(owned, owned + remaining));
    soldOut = remaining < 1;
    soldOutSticker->SetActive(soldOut);
    button->SetActive(!soldOut);
    SetPrice();

    const bool isEvent = CConfigStatic::DailyBuildings().IsForLiveEvent(data->Id);
    countdownChip->SetActive(!soldOut);
    countdown->SetEnabled(!soldOut);
    if (!soldOut) {
        countdown->SetTargetTime(isEvent ? facade->LiveEvents->EventEndTime()
                                         : CServerHits::Current().ServerTime->DayRefreshTime);
    }
    overlay->Init(dealGuid);
    SetLastChanceSticker();
    ShowLook();
}

void CBuildingOfferItem::ShowLook() {
    const bool isEvent = CConfigStatic::DailyBuildings().IsForLiveEvent(data->Id);
    const ERemoteConfigKey test =
        isEvent ? ERemoteConfigKey::EventBuildingVisualAB : ERemoteConfigKey::DailyBuildingVisualAB;
    const Color variantColor = isEvent ? theme::Danger : theme::Spend;
    const Color color = CBaseGameShortcut::RemoteConfig().GetValue(test)->BoolValue ? variantColor : theme::Special;
    banner->SetColor(color);
    outline->SetColor(color.WithAlpha(outline->GetColor().a));
    outline->Object().SetActive(IsRevealed());
    const char* key =
        isEvent ? "BuildingsMenu.DailyBuildingOffer.EventTitle" : "BuildingsMenu.DailyBuildingOffer.Title";
    offerTitle->SetText(RichText::Capitals(Tr(key)));
}

void CBuildingOfferItem::OnOverlayFadeOut() {
    parentMenu->Refresh();
    outline->SetColor(outline->GetColor().WithAlpha(0));
    tweens::Fade(*outline, 1, 0.2f);
}

void CBuildingOfferItem::SetLastChanceSticker() {
    if (CConfigStatic::DailyBuildings().IsForLiveEvent(data->Id)) {
        lastChanceSticker->Set(facade->LiveEvents->EventEndTime());
    } else {
        lastChanceSticker->Disable();
    }
}

void CBuildingOfferItem::OnButtonBuy() {
    if (!soldOut && IsRevealed()) {
        Buy(dealGuid);
    }
}

void CBuildingOfferItem::OnEyeButton() {
    if (!soldOut && parentMenu->MenuState() == EMenuState::Opened) {
        CAnalytics::OpenPreview(EPreviewSource::BuildingsMenuSpecialOffer, data->Id, {}, {});
        gameModeManager->LoadGameMode(EGameMode::BuildingLive, std::make_shared<CGameModeDataBuildingLive>(data->Id));
    }
}

void CBuildingOfferItem::TrySendLiveEventBuildAnalytics() {
    if (!CConfigStatic::DailyBuildings().IsForLiveEvent(data->Id)) {
        return;
    }
    const std::string key = Format("{0}", data->Id);
    const std::int64_t dayEnd = CServerHits::Current().ServerTime->DayRefreshTime;
    if (std::atoll(CPlayerPrefsX::GetString(key).c_str()) >= dayEnd) {
        return;
    }
    CPlayerPrefsX::SetString(key, std::to_string(dayEnd));
    const auto& building = CConfigStatic::CityBuildings().RequireBuilding(data->Id);
    CAnalytics::ShowPremiumBuilding(data->Id, GetPrice(building).HardCurrency, building.Type);
}

} // namespace tramvik
