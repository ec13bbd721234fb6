/*
 * Runs one card of the league shop, from painting the offer to buying it, and computes its place
 * in the grid. The pool hands a view to CLeagueShopData::Set, which passes the offer on to
 * CLeagueShopItem::Set, and Repaint then derives the card's look from that offer and the player's
 * current league. Since views are reused for other offers, purchase callbacks carry their own
 * pointer to the offer instead of reading the field later. A purchase goes through the confirm
 * overlay or the crate opening mode, and both end in Buy.
 */
#include "menus/league/shop/LeagueShopItem.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/TranslationLibrary.h"
#include "menus/league/LeagueCardDropIn.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/items/LeagueCover.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

// Looks at the first reward alone, so a crate further back does not count. None means that the
// offer is not shown as a crate, which includes an offer without rewards.
ERewardId CrateOf(const CPlayerDataLeague::CLeagueShopItemData& offer) {
    const bool isCrate = !offer.Rewards.empty() &&
                         CConfigStatic::Rewards()[offer.Rewards.front()].rewardVisual == ERewardVisualId::Crate;
    return isCrate ? offer.Rewards.front() : ERewardId::None;
}

} // namespace

void CLeagueShopItem::Construct(CPlayerDataManagerFacade& facade, CGameModeManager& modes) {
    playerDataManagerFacade = facade;
    gameModeManager = modes;
}

void CLeagueShopItem::Init() {
    buyButton->AddListener(Bind(this, &CLeagueShopItem::OnButton));
}

void CLeagueShopItem::OnCollect() {
    buyButton->EnableRefresh(true);
}

void CLeagueShopItem::OnRecycle() {
    buyButton->EnableRefresh(false);
    // The last scaling of the pulse brings the button back to 1, so completing it, not just
    // stopping it, keeps an enlarged button from passing to the next offer.
    pulseSequence.CompleteAndKill();
    dropIn->Complete();
}

void CLeagueShopItem::Set(const Offer& offer) {
    confirmOverlay->Unset();
    data = offer;
    Repaint();
}

void CLeagueShopItem::Repaint() {
    const bool isLeft = data->RemainingCharges > 0;
    SetReward();
    purchasedGraphics->SetActive(!isLeft);
    buyButton->Object().SetActive(isLeft || IsLocked());
    buyButton->PriceDisplay().SetPrice(data->Price);
    remainingCount->SetText(Tr("Generic.AvailableCount", data->RemainingCharges));
    SetUnlockLeague();
}

// The first kind that applies wins: crate, other reward, currency, material. An offer with both
// currency and materials therefore shows just its first currency.
void CLeagueShopItem::SetReward() {
    const ERewardId crate = CrateOf(*data);
    title->SetText(crate == ERewardId::None ? "" : Tr(Format("Crate.{0}.Name", ToUnderlying(crate))));
    title->Object().SetActive(crate != ERewardId::None);
    const auto show = [this](const SRewardLook& look) {
        reward->Show(look);
        reward->ShowText(look.amount > 0 ? Format("x{0}", look.amount) : "");
    };
    if (crate != ERewardId::None) {
        show({crate, ERegion::None});
    } else if (!data->Rewards.empty()) {
        show({data->Rewards.front(), playerDataManagerFacade->Progress->HighestUnlockedRegion()});
    } else if (!data->CurrencyRewards.empty()) {
        show(playerDataManagerFacade->League->AmountOf(data->CurrencyRewards.front()));
    } else if (!data->MaterialRewards.empty()) {
        show(data->MaterialRewards.front());
    }
}

// Leagues are compared by the order of their ids, so reaching exactly the unlock league opens the
// offer. PointAtItems repeats this rule and has to change with it.
bool CLeagueShopItem::IsLocked() const {
    return playerDataManagerFacade->League->CurrentLeague() < data->UnlockLeague;
}

void CLeagueShopItem::SetUnlockLeague() {
    lockedOverlay->SetActive(IsLocked());
    buyButton->Object().Get<kit::ButtonFace>().SetRole(IsLocked() ? kit::Role::Unavailable : kit::Role::Confirm);
    if (IsLocked()) {
        lockedText->SetText(
            Tr("LeagueMenu.Shop.LeagueLocked",
               CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::LeagueName, data->UnlockLeague)));
        lockedCover->Set(data->UnlockLeague);
    }
}

void CLeagueShopItem::OnButton() {
    if (IsLocked() || data->RemainingCharges <= 0) {
        return;
    }
    if (!buyButton->PriceDisplay().HasEnough()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughLeagueCoins");
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    } else if (data->Rewards.empty()) {
        // The shared pointer is captured by value, so the purchase stays tied to the offer that
        // was clicked even if this view is given another one meanwhile.
        confirmOverlay->Set(Bind(this, [this, offer = data] { Buy(offer, ERegion::None); }), data->Price);
    } else if (CrateOf(*data) != ERewardId::None) {
        gameModeManager->LoadGameMode(EGameMode::CrateOpening, GetCrateOpeningData());
    }
}

// Needs a crate offer with charges left, which OnButton has checked: front() requires a reward,
// and a negative count would turn into a huge size. Three remaining charges give three equal
// requests.
std::shared_ptr<CGameModeDataCrateOpening> CLeagueShopItem::GetCrateOpeningData() {
    const CCrateOpeningRequest crate{data->Rewards.front(), data->Price,
                                     Bind(this, [this, offer = data](ERegion region) { Buy(offer, region); })};
    return std::make_shared<CGameModeDataCrateOpening>(playerDataManagerFacade->Progress->HighestUnlockedRegion(),
                                                       std::vector(static_cast<size_t>(data->RemainingCharges), crate),
                                                       /*availableLabelEnabled=*/true);
}

void CLeagueShopItem::Buy(const Offer& offer, ERegion region) {
    CAudioController::Instance().PlayClip(EAudioSound::LeagueBuy);
    playerDataManagerFacade->League->BuyShopItem(offer, region, &reward->GetRectTransform(),
                                                 Bind(this, &CLeagueShopItem::Repaint));
    Repaint();
}

void CLeagueShopItem::DoPulseAnim(float startDelay) {
    constexpr float Beat = 0.2f;
    Transform& button = buyButton->GetTransform();
    pulseSequence.CompleteAndKill();
    // A beat takes 0.2 + 0.2 + 0.12 = 0.52 seconds, so a call with a delay of 0.6 runs for 1.64 in
    // all.
    pulseSequence = tweens::Sequence(*this).AppendInterval(startDelay);
    for (int beat = 0; beat < 2; ++beat) {
        pulseSequence.Append(tweens::Scale(button, 1.2f, Beat).SetEase(Ease::InOutSine))
            .Append(tweens::Scale(button, 1, Beat).SetEase(Ease::InOutSine))
            .AppendInterval(0.12f);
    }
}

CLeagueShopData::CLeagueShopData(CLeagueShopItem::Offer offer, int index)
    : data(std::move(offer)), name(Format("Offer{0}", index + 1)) {
    // Two rows, filled column by column. A sideways list has its origin in the middle of its left edge.
    constexpr Vec2 Step = CLeagueShopItem::Size + Spacing;
    // Integer division puts two offers in a column. Index 3 gets column 1 and the negative row
    // offset: x = 10 + 1.5 * 350 = 535, y = -0.5 * 320 = -160.
    const auto column = static_cast<float>(index / 2);
    const float upOrDown = index % 2 == 0 ? 0.5f : -0.5f;
    Position = {Spacing / 2 + (column + 0.5f) * Step.x, upOrDown * Step.y, 0};
    Margin = CLeagueShopItem::Size / 2.f;
}

void CLeagueShopData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    // View gives null when the object is missing or of another type, and then there is nothing to
    // paint.
    if (CLeagueShopItem* item = View()) {
        item->Object().SetName(name);
        item->Set(data);
    }
}

CLeagueShopItem* CLeagueShopData::View() const {
    return dynamic_cast<CLeagueShopItem*>(ActualObject.Get());
}

} // namespace tramvik
