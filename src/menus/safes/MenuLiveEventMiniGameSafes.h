#pragma once

#include <optional>

#include "core/input/InputLock.h"
#include "engine/menus/MenuPart.h"
#include "menus/liveevent/minigame/CanvasRaycasterCombo.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"
#include "playerdata/safes/MenuSafeGridPositionLocator.h"

namespace tramvik {

class CHintButton;
class CMenuSafeDynamicPartsLayout;
class CMenuSafeGrid;
class CMenuSafeParticles;
class CMenuSafeSpecialItemBehaviourController;
class CMenuSafesBoosterHighlight;
class CMenuSafesCurrencyFieldsManager;
class CMenuSafesSafe;
class CMiniGameBombAnimation;
class CPlayerDataLiveEventsManagerSafes;
enum class ERewardedVideoSource : int;

/// The safes of a live event: the player breaks boxes to find the keys of a safe, and then the next one comes. It shows
/// `ActiveTier`, which stays on an open safe until the next has slid in.
class CMenuLiveEventMiniGameSafes final : public CMenuLiveEventMiniGameBase,
                                          public IMenuPartOpenStart,
                                          public IMenuPartCloseStart,
                                          public IMenuPartCloseEnd {
public:
    static CMenuLiveEventMiniGameSafes& Build(GameObject& root);

    void Init() override;
    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;
    void OnMenuCloseEnd() override;

    CPlayerDataLiveEventsManagerSafes& PlayerDataSafes() const;
    const CPlayerDataSafeTier& ActiveTier() const { return *activeTier; }
    int TierNumber() const { return activeTier->Tier; }
    const CConfigStaticSafe& GetSafeConfig() const;
    bool IsMiniGameComplete() const;

    CMenuSafeGridPositionLocator& Locator() { return *locator; }
    CMenuSafeSpecialItemBehaviourController& SpecialItems() const { return *specialItems; }
    CMenuSafesSafe& Safe() const { return *safe; }
    CMenuSafeGrid& Grid() const { return *grid; }
    CMenuSafeParticles& Particles() const { return *particles; }
    CMiniGameBombAnimation& BombAnimation() const { return *bombAnimation; }
    CMenuSafesCurrencyFieldsManager& CurrencyFieldsManager() const { return *currencyFieldsManager; }

    // What the tutorial points at.
    RectTransform& HammersCurrencyRectTransform() const;
    RectTransform& GridRectTransform() const;
    RectTransform& SafeRectTransform() const;

    /// Once nothing flies or plays any more, an open safe makes room for the next.
    void TryCompleteSafe();
    /// False while the player has a hammer. Otherwise more are offered after `delay` seconds.
    bool TryOpenBoostersMenuOnNotEnoughHammers(float delay);
    /// Nothing happens unless the video is watched to its end, or skipped for a token.
    void PlayAd(const Action<>& onAdFinished, ERewardedVideoSource source, RectTransform& skipItsParticleSource) const;

private:
    int GetSeed() const;
    void TryPrepareNewTier();
    void PrepareGrid();
    Routine CompleteSafeOnceQuiet();
    void DoAnimateSafeCompletion();
    void OnSafeOpened();
    void OnSafeMovedOut();
    void OnButtonClick();
    void OfferMoreHammers();

    CCanvasRaycasterCombo canvas;
    Ref<CMenuSafesCurrencyFieldsManager> currencyFieldsManager;
    Ref<CMenuSafeDynamicPartsLayout> dynamicPartsLayout;
    Ref<CMenuSafeParticles> particles;
    Ref<CMenuSafesSafe> safe;
    Ref<CMenuSafeGrid> grid;
    Ref<CMiniGameBombAnimation> bombAnimation;
    Ref<CMenuSafesBoosterHighlight> boosterHighlight;
    Ref<CHintButton> infoButton;

    std::optional<CMenuSafeGridPositionLocator> locator;
    std::shared_ptr<CMenuSafeSpecialItemBehaviourController> specialItems;
    std::shared_ptr<CPlayerDataSafeTier> activeTier;
    RoutineHandle completion;
    RoutineHandle hammersTimer;
    CInputLock lockSource{"MenuLiveEventMiniGameSafes"};
};

} // namespace tramvik
