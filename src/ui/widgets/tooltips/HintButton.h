#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CustomPlayerData.h"

namespace tramvik {

class CTweener;
class GameObject;
class CPlayerDataCustomFlagsManager;

/// A round "?" that pulses until it has been pressed once, which the server remembers.
class CHintButton final : public UiComponent {
public:
    static CHintButton& Build(GameObject& root, ECustomPlayerData seenFlag);

    void Construct(CPlayerDataCustomFlagsManager& flags);
    void SetId(ECustomPlayerData seenFlag) { id = seenFlag; }
    /// Replaces the one before.
    void AddListener(Action<> action) { callback = std::move(action); }
    void RemoveListener() { callback = {}; }
    /// Starts or stops the pulse; it does not hide the button.
    void SetActive(bool state);

private:
    void OnClick();

    Ref<CPlayerDataCustomFlagsManager> customFlags;
    Ref<CTweener> pulseTween;
    ECustomPlayerData id{};
    Action<> callback;
};

} // namespace tramvik
