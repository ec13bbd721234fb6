#include "menus/negotiation/deal/DeliveryCurrencyField.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/events/Follow.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/negotiation/boosters/NegotiationBoosterOffers.h"
#include "platform/tween/Tweens.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGamePatienceManager.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CDeliveryCurrencyField& CDeliveryCurrencyField::Build(GameObject& root) {
    auto& field = root.Add<CDeliveryCurrencyField>();
    const auto face = kit::Node(root).Column(0).Pad(theme::Gap, theme::GapSmall);
    face.Paint({.corners = theme::CardCorner, .top = theme::HudPill.WithAlpha(1), .bottom = theme::Ink});
    const auto row = face.Row("Amount", theme::GapSmall).Align(anchor::Left);
    field.currencyImage = row.Icon("Icon", 60, SpriteOf(ECurrency::DeliveryNegotiationPatience));
    field.countText = row.Label("Count", theme::OnColor(theme::Heading).Left()).Grow();
    const auto more = OnTap(kit::PillPlus(row, "More"), Bind(&field, &CDeliveryCurrencyField::GetMore));
    field.addButton = more;
    field.pulseGetMoreButton = more.Add<CTweener>(tweenAssets::Pulse(), /*playsByItself*/ false);
    field.generatedText = face.Label("Next", theme::OnColor(theme::Caption)).Add<CUiCountdown>();
    return field;
}

void CDeliveryCurrencyField::Construct(CPlayerDataStandaloneMiniGamesManager& games, CHintArrowController& hintArrows) {
    miniGamesManager = games;
    hintArrowController = hintArrows;
}

void CDeliveryCurrencyField::Init(CStandaloneDeliveryNegotiationMiniGamePatienceManager& patienceManager) {
    patience = patienceManager;
    generatedText->Init(Bind(this, [this](std::int64_t) { return CountdownText(); }));
    Follow(true, Bind(this, &CDeliveryCurrencyField::Refresh), patience->OnCurrencyChanged(),
           patience->OnCapacityBoosterActivated, miniGamesManager->Pass.OnChange);
    patience->OnNewGenerated += Bind(this, &CDeliveryCurrencyField::OnPatienceGenerated);
}

void CDeliveryCurrencyField::SetActive(bool state) {
    isActive = state;
    hardPulseTween.Kill();
    addButton->SetLocalScale(1);
    generatedText->SetEnabled(state);
    if (state) {
        Refresh();
    } else {
        pulseGetMoreButton->Stop();
    }
}

void CDeliveryCurrencyField::Update() {
    if (!isActive) {
        return;
    }
    patience->TryGenerateNew();
    // A booster may run out at any time.
    if (patience->GetMaxCapacity() != shownCapacity) {
        Refresh();
    }
}

void CDeliveryCurrencyField::Refresh() {
    if (!isActive) {
        return;
    }
    shownCapacity = patience->GetMaxCapacity();
    countText->SetText(CValueFormatter::ToStringProgress(patience->GetCount(), shownCapacity));
    countText->SetColor(IsEnoughPatience() ? theme::White : CValueFormatter::InsufficientColor());
    RefreshGetMoreButtonPulse();
    const bool isRunning = miniGamesManager->HasTimeLeft();
    const bool isFull = isRunning && patience->IsFull();
    generatedText->SetEnabled(!isFull);
    if (isFull) {
        generatedText->Text().SetText(Tr("General.MaxCount"));
    } else {
        generatedText->SetTargetTime(isRunning ? patience->NextTargetTimeGeneration()
                                               : miniGamesManager->AfterEndTime());
    }
}

std::string CDeliveryCurrencyField::CountdownText() const {
    const bool isRunning = miniGamesManager->HasTimeLeft();
    const std::int64_t seconds = isRunning ? patience->GetRemainingTimeToGenerateNext()
                                           : miniGamesManager->AfterEndTime() - CBaseGameShortcut::EpochTime();
    return Tr(isRunning ? "DeliveryNegotiation.NewTicketInTime" : "StandaloneMiniGameMenu.TimeToCollectRewards",
              CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(std::max<std::int64_t>(seconds, 0)));
}

bool CDeliveryCurrencyField::IsEnoughPatience() const {
    return patience->GetCount() > 0;
}

void CDeliveryCurrencyField::SpendPatience() {
    patience->SpendPatience();
    Dip(countText->GetTransform(), textPulseTween);
    Dip(currencyImage->GetTransform(), iconPulseTween);
    Refresh();
    ProcessNotEnoughCurrency();
}

void CDeliveryCurrencyField::RefreshGetMoreButtonPulse() {
    if (!hardPulseTween.IsActive()) {
        const bool beckons = !IsEnoughPatience() && miniGamesManager->HasTimeLeft();
        CTweenerExtensions::TweenOrStopCarefully(*pulseGetMoreButton, beckons);
    }
}

void CDeliveryCurrencyField::ProcessNotEnoughCurrency() {
    if (IsEnoughPatience()) {
        return;
    }
    CUiSimpleTooltip::Shared().ShowLocalized("DeliveryNegotiation.NotEnoughPatience.Tooltip");
    if (!miniGamesManager->HasTimeLeft()) {
        return;
    }
    pulseGetMoreButton->Stop();
    SwellThrice(*addButton, hardPulseTween, 1.8f);
    hardPulseTween.OnKill(Bind(this, &CDeliveryCurrencyField::Refresh));
    hintArrowController->ShowAt(*addButton, EArrowDirection::Down, 20);
}

void CDeliveryCurrencyField::GetMore() {
    if (!miniGamesManager->HasTimeLeft()) {
        CUiSimpleTooltip::Shared().ShowLocalized("EventPassMenu.EventEnded");
        return;
    }
    const CBaseStandaloneMiniGame& game = *miniGamesManager->CurrentMiniGame;
    if (FindNegotiationBoosterOffers(game.GetAllStoreBoosters(), game).empty()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Shop.Offerwall.NotAvailableTooltip");
    } else {
        patience->OpenBoostersMenu();
    }
}

void CDeliveryCurrencyField::OnPatienceGenerated() {
    if (!isActive) {
        return;
    }
    textPulseTween.Kill();
    countText->GetTransform().SetLocalScale(1);
    textPulseTween =
        tweens::Scale(countText->GetTransform(), 1.3f, 0.2f).SetEase(Ease::InOutSine).SetLoops(2, LoopType::Yoyo);
    Refresh();
}

} // namespace tramvik
