#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class Label;

/// Shows the smoothed frame rate against the one that is aimed for.
class CFpsCounter final : public Component {
public:
    explicit CFpsCounter(Ref<Label> label) : fpsCounter(std::move(label)) {}

private:
    void Update() override;

    Ref<Label> fpsCounter;
    float currentValue = 0;
    float deltaTime = 0;
};

/// The small print at the foot of the screen: the version, the player's id and, if asked for, the frame rate.
class CGameInfo final : public Component {
public:
    static CGameInfo& Build(GameObject& root);

    /// Such as "1.0.0 (1)a_M": the build, the platform and the kind of server.
    static std::string Version();

    void Init();
    void Repaint();
    void SetActive(bool state);
    void ShowFpsCounter(bool shown);

private:
    Ref<Label> gameVersion;
    Ref<CFpsCounter> fpsCounter;
};

} // namespace tramvik
