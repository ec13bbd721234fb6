#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// Makes the letters of the label on its object ripple.
class CTextWave final : public Component {
public:
    /// Plain text. Every frame of a cycle is prepared here.
    void SetText(std::string_view text);
    void SetAnimationActive(bool state) { isAnimating = state; }

    float cycleTime = 2;
    /// Radians from one character to the next.
    float waveDensity = 6.3f;
    float maxOffset = 15;

private:
    void Update() override;
    int OffsetAt(int character, float time) const;

    std::vector<std::string> buffer;
    bool isAnimating = false;
};

} // namespace tramvik
