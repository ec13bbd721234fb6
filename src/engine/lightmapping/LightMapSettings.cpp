#include "engine/lightmapping/LightMapSettings.h"

#include "engine/logging/Debug.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CLightMapSettings::SetState(int yCounter) {
    prevActive = prevActive.value_or(Object().IsActiveSelf());
    Object().SetActive(true);
    RewindAnimation();
    prevPositionY = prevPositionY.value_or(GetTransform().Position().y);
    MoveToHeight(automaticSetYValue ? static_cast<float>(yCounter) * CConfigLightmapping::C_INCRESING_Y_VALUE : yValue);
}

void CLightMapSettings::Revert() {
    const bool wasActive = Object().IsActiveSelf();
    Object().SetActive(std::exchange(prevActive, std::nullopt).value_or(wasActive));
    const std::optional<float> height = std::exchange(prevPositionY, std::nullopt);
    if (height) {
        MoveToHeight(*height);
    }
    if (height || Object().IsActiveSelf() != wasActive) {
        CDebug::LogConsole("The height and state from before the baking of light are back");
    }
}

void CLightMapSettings::RewindAnimation() {
    ClipPlayer* player = Object().Find<ClipPlayer>();
    if (!player) {
        return;
    }
    player->Play();
    player->Stop();
    player->Rewind();
    player->Sample();
    CDebug::LogWarning(Format("{0} plays a clip; light is baked as the clip begins", Object().Name()));
}

void CLightMapSettings::MoveToHeight(float height) {
    const Vec3 position = GetTransform().Position();
    GetTransform().SetPosition({position.x, height, position.z});
}

} // namespace tramvik
