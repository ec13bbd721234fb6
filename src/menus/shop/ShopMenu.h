/*
 * Declares the shop menu, whose Pulse, Scroll and Move calls let other code steer the player to a
 * given item. The menu holds no items itself: it reaches its segments by tab through SegmentOf and
 * keeps references to the services, the marker controller and a debug label. Locks added from
 * outside are gathered in one helper.
 */
#pragma once

#include "core/input/InputLock.h"
#include "core/modes/GameMode.h"
#include "menus/shop/strip/ContinuousTabMenuBase.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/ProductId.h"
#include "ui/managers/MenuTabIds.h"

namespace tramvik {

class CCurrenciesShopSegment;
class CGameModeManager;
class CPlayerDataManagerFacade;
class CShopMenuMarkersController;
class CSpecialOffersShopSegment;
class CVehiclesShopSegment;
class Label;

/// The shop: one strip of five segments, in the order of `EShopMenuTab`.
class CShopMenu final : public CContinuousTabMenuBase, public IUnderlayMenu {
public:
    // Adds the menu to root and fills it with its window, tabs and segments, so the layout exists
    // before any segment is looked up.
    static CShopMenu& Build(GameObject& root);

    void Construct(CGameModeManager& modes, CPlayerDataManagerFacade& managers);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void CloseMenu() { QueuCloseThisMenu(); }
    bool CanBeClosedByEscape() const override;
    /// For a tutorial, while it guides the player in here.
    void AddEscapeBlocker(const CInputLock& lock) { escapeBlockers.Add(lock); }
    void RemoveEscapeBlocker(const CInputLock& lock) { escapeBlockers.Remove(lock); }

    CSpecialOffersShopSegment& SpecialOffers() const;
    CVehiclesShopSegment& Vehicles() const;

    // Each of these waits until the shop is open.
    void MoveToHiddenOffer();
    void PulseTreasureJourneyReward();
    void PulseSpecialOfferPack(EProductId productId);
    // Name and list are taken by value, so a request that has to wait doesn't depend on the
    // caller's own objects.
    void PulseSpecialOfferByName(std::string offerName);
    void PulseDispatchers(std::vector<EDispatcher> dispatchers);
    void PulseSpecialBox();
    void PulseVehicleBoxes(bool ignoreAdvancedVehicleBox, bool ignorePremium, bool showPointingHand);
    void PulseScrewsBoxes(bool freeBoxOnly, bool hcBoxOnly, bool allAvailable);
    void PulseKeyButtons(ECurrency keyType);
    void ScrollToCurrency(ECurrency type);
    void PulseCurrency(ECurrency type);
    void ScrollToAndPulseOfferwall();

private:
    // The number behind the tab is the segment's index, so the enum must keep the order in which
    // Build adds segments, and T must be the type added at that index.
    template <class T> T& SegmentOf(EShopMenuTab tab) const { return *Ref(GetSegment<T>(ToUnderlying(tab))); }
    CCurrenciesShopSegment& Currencies() const;

    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void EnableButtonAnimations(bool state);
    void TellSegments(void (IShopSegment::*news)());
    void OnNewDataLoadStart();
    void OnNewDataLoaded();
    void OnLoadingDone(EGameMode mode);
    void RepaintDebugInfoText();

    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CShopMenuMarkersController> markersController;
    Ref<Label> purchasesDebugText;
    CInputLockHelper escapeBlockers;
};

} // namespace tramvik
