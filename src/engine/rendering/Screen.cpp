/*
 * Passes each question straight to the platform's screen and keeps no copy, so a resize shows in
 * the next answer.
 */
#include "engine/rendering/Screen.h"

#include "platform/render/Screen.h"

namespace tramvik {

int CScreen::Width() {
    return Screen::Width();
}

int CScreen::Height() {
    return Screen::Height();
}

Int2 CScreen::Size() {
    return Screen::Size();
}

Rect CScreen::SafeArea() {
    return Screen::SafeArea();
}

float CScreen::SafeAreaRight() {
    return static_cast<float>(Width()) - SafeArea().width;
}

bool CScreen::IsLowAspectRatio() {
    constexpr float LowestWideAspect = 1.7f;
    // A 4:3 screen, about 1.33, counts as low; 16:9, about 1.78, does not.
    return Screen::Aspect() < LowestWideAspect;
}

} // namespace tramvik
