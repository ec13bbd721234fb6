#pragma once

#include "art/sounds/AudioSound.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CStoryContractController;

/// Receives the events of a story site's clips.
class CStoryContractAnimation final : public Component {
public:
    void Init(CStoryContractController& site);

    void anim_Shake(float intensity);
    void anim_Sound(EAudioSound sound);

private:
    Ref<CStoryContractController> controller;
};

/// Lets a finished site celebrate now and then.
class CFinalContractAnimation final : public Component {
public:
    static constexpr std::string_view Trigger = "TriggerAnim";

    void PlaySpecialAnim();
    void RefreshNextPlayTime();

    float delayBetweenSpecialAnimIsPlayedAgain = 300;

private:
    void Awake() override { RefreshNextPlayTime(); }
    void Update() override;

    float nextPlayTime = 0;
};

} // namespace tramvik
