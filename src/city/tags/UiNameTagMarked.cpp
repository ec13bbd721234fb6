/*
 * Puts a marker on feature tags while something waits to be seen or claimed. The shared base
 * decides when the marker is drawn: new data, a release, unhiding or a player data event ends in
 * UpdateMarker, which asks the subclass for MarkerText. The subclasses subscribe to their events
 * in Init and work out the text from player data.
 */
#include "city/tags/UiNameTagMarked.h"

#include "art/kit/Faces.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalSeenMaterials.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

namespace {

// Looks at the first free offer alone; with no free offer the count is 0.
int FreePurchasesLeft(const ItemList<CPlayerDataTradeCenterOffer>& offers) {
    const auto free = std::ranges::find_if(offers, [](const auto& offer) { return offer->Price.IsFree; });
    return free == offers.end() ? 0 : (*free)->RemainingPurchaseCount();
}

} // namespace

void CUiNameTagMarked::UpdateData(const CNameTagDataBase& data) {
    // Set first, as UpdateMarker shows no text for a tag that isn't in use.
    isInUse = true;
    UpdateMarker();
    CUiNameTagBase::UpdateData(data);
}

void CUiNameTagMarked::OnNameTagReleased() {
    CUiNameTagBase::OnNameTagReleased();
    // The flag must drop before UpdateMarker, which then clears the marker instead of asking for
    // text.
    isInUse = false;
    UpdateMarker();
}

void CUiNameTagMarked::Hide(bool state, bool force) {
    CUiNameTagBase::Hide(state, force);
    if (state) {
        marker->SetCount(0);
    } else {
        UpdateMarker();
    }
}

void CUiNameTagMarked::UpdateMarker() {
    // Events bound in Init can still arrive after a release, and isInUse keeps them from marking a
    // tag that isn't shown.
    if (const std::string text = isInUse ? MarkerText() : ""; text.empty()) {
        marker->SetCount(0);
    } else {
        marker->SetText(text);
    }
}

void CUiNameTagCargoTerminal::Init(CUiNameTagManagerBase& owner, int tagIndex) {
    CUiNameTagMarked::Init(owner, tagIndex);
    // Covers the moment the terminal's unlock level is seen while the tag is already up.
    onLevelSeenMarkerUpdate.emplace(*Facade().Progress, CConfigStaticCargoTerminal::UnlockLevel,
                                    Bind(this, [this] { UpdateMarker(); }));
}

std::string CUiNameTagCargoTerminal::MarkerText() const {
    const CPlayerDataCargoTerminalManager& terminal = *Facade().CargoTerminal;
    // SeenMaterials can be null, so it's tested before it is asked.
    return terminal.IsUnlocked() && terminal.SeenMaterials && terminal.SeenMaterials->IsAnyMaterialReadyToBeSeen() ? "!"
                                                                                                                   : "";
}

void CUiNameTagCargoTerminal::OnButtonClick() {
    CityTags().MenuManagerCity->OpenCargoTerminalMenu();
}

void CUiNameTagDronePort::Init(CUiNameTagManagerBase& owner, int tagIndex) {
    CUiNameTagMarked::Init(owner, tagIndex);
    Facade().DailyRewards->OnRewardClaimed += Bind(this, [this] { UpdateMarker(); });
}

std::string CUiNameTagDronePort::MarkerText() const {
    const CPlayerDataDailyRewardsManager& rewards = *Facade().DailyRewards;
    // Claimed day 2 with active day 3 gives a marker; 3 with 3 gives none.
    return rewards.IsDronePortUnlocked() && rewards.ClaimedDay() < rewards.GetActiveDay() ? "!" : "";
}

void CUiNameTagDronePort::OnButtonClick() {
    CityTags().MenuManagerCity->OpenDailyRewards(EDailyLoginOpenSource::DronePort);
}

void CUiNameTagTradeCenter::Init(CUiNameTagManagerBase& owner, int tagIndex) {
    CUiNameTagMarked::Init(owner, tagIndex);
    Facade().TradeCenter->OnOfferClaimed += Bind(this, [this](CPlayerDataTradeCenterOffer& offer) {
        if (offer.Price.IsFree) {
            UpdateMarker();
        }
    });
    Facade().RefreshUser->OnNewDataLoaded += Bind(this, [this] { UpdateMarker(); });
}

std::string CUiNameTagTradeCenter::MarkerText() const {
    const CPlayerDataTradeCenterManager& center = *Facade().TradeCenter;
    if (!center.IsUnlocked()) {
        return "";
    }
    // Two purchases left on a free offer, none on a free trade offer and one special offer make
    // "3".
    const int count =
        FreePurchasesLeft(center.Offers()) + FreePurchasesLeft(center.TradeOffers()) + center.GetCountSpecialOffers();
    return count > 0 ? std::to_string(count) : "";
}

void CUiNameTagTradeCenter::OnButtonClick() {
    CityTags().MenuManagerCity->OpenTradeCenter();
}

} // namespace tramvik
