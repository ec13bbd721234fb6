#pragma once

#include "engine/audio/HeldSound.h"
#include "menus/factory/FactoryMenuItem.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"

#include <optional>
#include <string_view>
#include <vector>

namespace tramvik {

class Animator;
class CUiMenuFactoryFinalMaterialSlotsController;
class CUiMenuFactoryMaterialMakeSoundsBase;
class CanvasParticles;
class Image;

/// What drifts through a factory that stands still.
class CUiMenuFactoryIdleParticles final {
public:
    void Add(const Ref<CanvasParticles>& effect) { idleParticles.push_back(effect); }
    void SetPlaying(bool state) const;

private:
    std::vector<Ref<CanvasParticles>> idleParticles;
};

/// A factory's cut-away: materials ride into its machine on one belt, and goods to its packing room on another. The
/// belts' clips ask for each load through the `anim_` events. It only shows the factory, and never changes it.
class CUiMenuFactoryMaterialMakeAnimationBase : public UiComponent {
public:
    /// The animator's bool that holds while a production is shown.
    static constexpr std::string_view RunningParameter = "IsRunning";

    virtual void Init();
    void SetFactory(CPlayerDataFactoryDecorator& factory);
    /// With `isInitialSet` it jumps to its running look instead of starting up.
    virtual void StartAnimation(const CMenuFactoryMaterialInProduction& production, bool isInitialSet);
    /// The production has ended. The scene runs on if the next one has begun.
    virtual void Clear();
    /// An inactive scene keeps its production, and resumes it.
    virtual void SetActive(bool state);
    void SetMaxSlotsCount(int queueSlots);

    bool IsProducing() const { return IsProductionActive; }
    /// The factory has an order, and room for its goods.
    bool CanProduce() const;
    RectTransform& FinalMaterialsQueueWrapper() const { return *finalMaterialsQueueWrapper; }
    RectTransform& FinalMaterialsQueueStartPoint() const { return *finalMaterialsQueueStartPoint; }

    // A belt's slot has come round to the start.
    virtual void anim_SetSpriteOnBeltToMachine(int index);
    virtual void anim_SetSpriteOnBeltToPackingRoom(int index);
    void anim_EnablePackingRoomAnimation();
    void anim_EnableOutgoingMaterials();

protected:
    /// What a kind does for the `count`th load of the incoming belt, during a production.
    virtual void OnMaterialSet(int /*count*/) {}
    /// The same for a slot of the outgoing belt.
    virtual void OnProductSet() {}
    virtual bool AllowsOutgoingMaterials() const { return AnimateOutgoingMaterials; }
    /// An order waits for room in the output.
    bool IsStalled() const;
    void Trigger(std::string_view name) const;
    /// Sets a speed parameter to 1 or 0.
    void RunAnimation(std::string_view parameter, bool state) const;
    static void RunParticle(CanvasParticles& particles, bool state);

    Ref<Animator> Anim;
    Ref<CUiMenuFactoryMaterialMakeSoundsBase> sounds;
    std::vector<Ref<Image>> MaterialsOnBeltToMachine;
    std::vector<Ref<Image>> MaterialsOnBeltToPackingRoom;
    /// Loads of the incoming belt since the scene was activated or came to rest.
    int MaterialsSetCounter = 0;
    bool IsProductionActive = false;
    /// The last `Clear` found the next order in production.
    bool ProductionContinues = false;
    bool AnimateOutgoingMaterials = false;
    bool AnimatePackingRoom = false;
    bool InputMaterialsStoppedBeforeEndOfProduction = false;
    bool OutputMaterialsStoppedBeforeEndOfProduction = false;

private:
    friend class CFactoryHall;

    struct CMaterialInProductionData {
        std::vector<SpritePtr> requiredMaterialsSprites;
        SpritePtr factoryMaterialSprite;
    };

    void LookUpSprites(EMaterialId product);
    void MakeFactoryFullyActive();
    void Cleanup();
    /// The animator's bool, the idle particles and the production's loop.
    void ShowWhetherRunning();

    Ref<RectTransform> finalMaterialsQueueStartPoint;
    Ref<RectTransform> finalMaterialsQueueWrapper;
    Ref<CUiMenuFactoryFinalMaterialSlotsController> finalMaterialSlotsController;
    CUiMenuFactoryIdleParticles idleParticles;
    CHeldSound factoryProductionAudio;
    Ref<CPlayerDataFactoryDecorator> ActiveFactoryData;
    std::optional<CMaterialInProductionData> MaterialInProductionData;
};

/// A kind whose machines are started once when it begins to run, and stopped once when it comes to rest or is hidden.
class CUiMenuFactoryMaterialMakeAnimationSwitched : public CUiMenuFactoryMaterialMakeAnimationBase {
public:
    void StartAnimation(const CMenuFactoryMaterialInProduction& production, bool isInitialSet) override;
    void Clear() override;
    void SetActive(bool state) override;

protected:
    virtual void StartMachines(bool isResuming) = 0;
    /// `isHidden` when the scene is switched off, rather than the production over.
    virtual void StopMachines(bool isHidden) = 0;

private:
    bool animationsTriggered = false;
};

} // namespace tramvik
