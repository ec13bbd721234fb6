/*
 * Declares the scene shared by two buildings that sort post. Each public builder fills an `SRoom`
 * and passes it to the one private `Build`, so the buildings differ in looks but not in behaviour.
 */
#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

namespace tramvik {

/// Post drops into a sorter, rides a wheel of trays, and leaves past two sensors.
class CUiMenuFactoryMaterialMakeAnimationMail final : public CUiMenuFactoryMaterialMakeAnimationSwitched {
public:
    static void BuildPostOffice(GameObject& root);
    static void BuildParcelCenter(GameObject& root);

    void SetActive(bool state) override;

private:
    struct SRoom;

    static void Build(GameObject& root, const SRoom& room);

    // States are played by name on these numbers, so `Build` must create its layers under the same
    // constants.
    static constexpr int ElevatorLayer = 2;
    static constexpr int DisplayLayer = 7;

    void StartMachines(bool isResuming) override;
    void StopMachines(bool isHidden) override;
    void RunLoops(bool state);
    void OnMaterialSet(int count) override;
    void anim_TriggerLeftSensor();
    void anim_TriggerRightSensor();
    void anim_PlaySoundOnElevatorStarts();

    Ref<CanvasParticles> whiteSmokeParticles;
    CHeldSound audioHandler;
    // True from the first start until the scene is hidden.
    bool loopAnimationsStarted = false;
};

} // namespace tramvik
