#include "menus/tradecenter/MenuTradeOfferOverlay.h"

#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticTradeCenter.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "protocol/logistics/TradeCenterHits.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"

#include <optional>

namespace tramvik {

void CMenuTradeOfferOverlay::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler,
                                       CMainMenu& menu) {
    facade = managers;
    modifiedDataHandler = handler;
    mainMenu = menu;
}

void CMenuTradeOfferOverlay::Init(std::string offerGuid, std::string offerAnalyticsId, Action<> hidden) {
    dynamicOfferGuid = std::move(offerGuid);
    analyticsId = std::move(offerAnalyticsId);
    onHidden = std::move(hidden);
    Refresh();
}

void CMenuTradeOfferOverlay::SetActive(bool state) {
    isActive = state;
    fadeOutTween.Kill();
    Refresh();
}

bool CMenuTradeOfferOverlay::IsView() const {
    return canvasGroup->Alpha() > 0;
}

bool CMenuTradeOfferOverlay::CanShow() const {
    return facade->TradeCenter->IsUnseenSpecialOffer(analyticsId, dynamicOfferGuid);
}

void CMenuTradeOfferOverlay::Refresh() {
    if (fadeOutTween.IsActive()) {
        return;
    }
    const bool isShown = CanShow();
    canvasGroup->SetShown(isShown);
    obscuredCG->SetShown(!isShown);
    RunTextPulseTween(isActive && isShown);
    marker.Set(*mainMenu->MarkerManager, Bind(this, [this] { return isActive && CanShow() ? 1 : 0; }),
               EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void CMenuTradeOfferOverlay::RunTextPulseTween(bool on) {
    if (!on) {
        textPulse.Kill();
        textTransform->SetLocalScale(1);
    } else if (!textPulse.IsActive()) {
        const auto punch = [this] { return tweens::PunchScale(*textTransform, {0.1f, 0.1f, 0}, 0.5f, 0, 0); };
        textPulse = tweens::Sequence(*this).Append(punch()).Append(punch()).AppendInterval(1).SetLoops(Tween::Forever);
    }
}

void CMenuTradeOfferOverlay::OnPointerUp(PointerEvent& event) {
    if (const std::optional<Vec2> point = GetRectTransform().ScreenToLocal(event.position)) {
        particleStart->SetLocalPosition(Vec3(*point, 0));
    }
}

void CMenuTradeOfferOverlay::OnButtonClick() {
    PlaySound(EAudioSound::ClaimChallenges);
    facade->Currency->AddCurrencyAmount(CConfigStatic::TradeCenter().SeenCurrencyReward, particleStart.Get());
    facade->TradeCenter->SetSpecialOfferSeen(dynamicOfferGuid);
    CAnalytics::ShowOfferTradeCenter(analyticsId, dynamicOfferGuid, ETradeOfferTabId::Shop, false);
    facade->Progress->SetAllClearedSpecialOffers(facade->Progress->AllClearedSpecialOffers() + 1);
    CServerHitsExtensions::SendHit(CHitTraderOfferSeenRequest(CHitTradeOfferSeenRecord{dynamicOfferGuid}),
                                   Bind(this, &CMenuTradeOfferOverlay::OnServerResponse));
    onHidden();
    FadeOut();
}

void CMenuTradeOfferOverlay::FadeOut() {
    canvasGroup->SetInteractable(false);
    canvasGroup->SetBlocksRaycasts(false);
    obscuredCG->SetShown(true);
    fadeOutTween = tweens::Fade(*canvasGroup, 0, 0.2f).OnComplete(Bind(this, &CMenuTradeOfferOverlay::Refresh));
}

void CMenuTradeOfferOverlay::OnServerResponse(CHitTraderOfferSeenResponse& response) {
    modifiedDataHandler->SyncData(response.ModifiedDataDto);
    facade->TradeCenter->SyncSeenOffers(response.ClearedOffers);
    facade->Progress->SyncAllClearedSpecialOffers(response.AllClearedSpecialOffers);
}

} // namespace tramvik
