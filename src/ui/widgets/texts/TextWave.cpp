#include "ui/widgets/texts/TextWave.h"

#include "platform/base/Format.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"

namespace tramvik {

namespace {

constexpr float WaveFramesPerSecond = 60;

bool StartsCharacter(char byte) {
    return (byte & 0xC0) != 0x80;
}

} // namespace

void CTextWave::SetText(std::string_view text) {
    buffer.assign(static_cast<size_t>(std::ceil(cycleTime * WaveFramesPerSecond)), {});
    for (size_t frame = 0; frame < buffer.size(); ++frame) {
        const float time = cycleTime * static_cast<float>(frame) / static_cast<float>(buffer.size());
        int character = 0;
        for (const char byte : text) {
            if (StartsCharacter(byte)) {
                buffer[frame] +=
                    Format("{0}<voffset={1}>", character > 0 ? "</voffset>" : "", OffsetAt(character, time));
                ++character;
            }
            buffer[frame] += byte;
        }
        buffer[frame] += text.empty() ? "" : "</voffset>";
    }
    Object().Get<Label>().SetText(text);
}

int CTextWave::OffsetAt(int character, float time) const {
    constexpr float Turn = 2 * std::numbers::pi_v<float>;
    float angle = waveDensity * static_cast<float>(character) - time * 2 * Turn / cycleTime;
    angle += angle < 0 ? 2 * Turn : 0;
    return angle > Turn ? 0 : static_cast<int>(std::nearbyint(std::max(std::sin(angle), 0.f) * maxOffset));
}

void CTextWave::Update() {
    if (isAnimating && !buffer.empty()) {
        const auto frame = static_cast<size_t>(std::fmod(Time::Now(), cycleTime) * WaveFramesPerSecond);
        Object().Get<Label>().SetText(buffer[frame % buffer.size()]);
    }
}

} // namespace tramvik
