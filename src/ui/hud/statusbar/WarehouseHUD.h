/*
 * Declares the warehouse counter, which joins a counted number, particle flights in both
 * directions and a marker for an upgrade within reach. Construct has to come before Init, which
 * subscribes to the player data. Gains then arrive through events, while outgoing flights are
 * asked for by calling the public methods. The number shown is kept apart from the real stock, and
 * most of the state at the end serves to bring the one to the other.
 */
#pragma once

#include "platform/canvas/UiComponent.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/rewards/ParticleSourcePositions.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"

namespace tramvik {

class Button;
class CAdsAccessibilityManager;
class CGameModeManager;
class CMainMenu;
class CMenuManagerGlobal;
class CParticlesManager;
class CPlayerDataManagerFacade;
class CTutorialStateBasedItemBase;
class CUiMarker;
class CUiSheetParticleModulePooled;
class CWarehouseMaterialDetail;
class Label;
struct SParticleModuleData;

/// How full the warehouse is. Materials fly into it and out of it, and a tap opens it.
class CWarehouseHUD final : public UiComponent, public CMainMenuButtonsLayout::IHidableMenuButton {
public:
    using MaterialChange = CPlayerDataMaterialsManager::CMaterialChangeData;

    static CWarehouseHUD& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CMainMenu& menu, CPlayerDataManagerFacade& facade,
                   CGameModeManager& modes, CAdsAccessibilityManager& ads);
    void Init();
    void OnHidden() override;
    void OnUnhidden() override;

    void OpenWarehouse();
    CWarehouseMaterialDetail& MaterialDetail() const { return *materialDetail; }

    /// Nothing flies, and neither callback comes, before the tutorial has shown the warehouse.
    void EmitParticlesFromWarehouse(const MaterialChange& data, Action<const SParticleModuleData&> onEmitCompleted,
                                    Action<const std::string&> onComplete, float emitDuration);
    // Waits for the same tutorial state, but flies through the factory's particles manager and
    // reports nothing back.
    void EmitParticlesFromWarehouseToFactory(const MaterialChange& data, float emitDuration, float moveSpeedMod);
    void BlendOutEmittingParticlesFromWarehouse();

private:
    void OnEnable() override;
    void SetMainValue(int value);
    void OnWarehouseCapacityChange();
    void SetMarker();
    int UpgradeMarkerValue() const;
    int TargetValue() const;

    void UpdateWarehouseValue(const MaterialChange& data);
    void FlyToWarehouse(const MaterialChange& data);
    Routine DOParticleEmit(EMaterialId material, int count, Vec3 start);
    void PulseOnParticle();
    Routine AnimateValues(bool showParticles, EMaterialId changedMaterial);
    // Changes the carried fraction, so it is meant to be called once per frame of a count.
    int GetIncreaseSpeed();
    void SendOut(CParticlesManager& particles, EParticleModule kind, CUiSheetParticleModulePooled& module,
                 const MaterialChange& data, float emitDuration, const Action<const SParticleModuleData&>& onArrival,
                 const Action<const std::string&>& onComplete);

    Ref<Button> warehouseButton;
    Ref<Label> currentSlashTotalCapacity;
    Ref<RectTransform> warehouseIcon;
    Ref<GameObject> upgradeMarkerHolder;
    Ref<CWarehouseMaterialDetail> materialDetail;
    Ref<CTutorialStateBasedItemBase> warehouseTutorialStateBasedItem;
    /// A change of the cap or more takes the whole duration.
    float updateDuration = 2;
    int updateDurationUpperCap = 50;

    Ref<CMenuManagerGlobal> menuManager;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CAdsAccessibilityManager> adsAccessibilityManager;
    Ref<CUiMarker> upgradeMarker;
    // Modules flying out of the warehouse, each listed until its flight has ended.
    std::vector<Ref<CUiSheetParticleModulePooled>> activeModulesEmittingFromWarehouse;
    RoutineHandle valuesAnimationRoutine;
    Tween pulseTween;
    // When the count is due to end, on the clock of Time::NowPrecise.
    double targetAnimationTime = 0;
    // The part of a unit not yet shown, negative after rounding up.
    double increasePartialStep = 0;
    // The number on the label, which may lag behind the stock.
    int currentWarehouseValue = 0;
    // Starts at -1, which matches no frame, so the first emission need not wait.
    int lastEmissionFrame = -1;
    // Set by a landing, and cleared by AnimateValues before it waits for one.
    bool hasParticleLanded = false;
    bool isInitialized = false;
    // Holds until the first OnUnhidden, so gains before that change the number without a flight.
    bool isHidden = true;
};

} // namespace tramvik
