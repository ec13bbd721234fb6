#pragma once

namespace tramvik {

/// The sorting orders of the game's canvases, back to front.
namespace canvasOrder {

inline constexpr int NameTags = 0;
/// What leads to things in the scene that are out of sight.
inline constexpr int SmartArrows = 5;
inline constexpr int MainMenu = 10;
inline constexpr int ModeMenus = 20;
inline constexpr int GlobalMenus = 30;
/// In front of the menus, so that the player sees what they can spend.
inline constexpr int StatusBar = 40;
/// For a menu that covers the status bar too.
inline constexpr int FullScreenMenus = 45;
inline constexpr int Toasts = 50;
inline constexpr int Particles = 55;
inline constexpr int HintBubble = 60;
inline constexpr int TutorialHighlight = 65;
/// Over the highlight, which would take the taps that go on.
inline constexpr int TutorialCommentator = 68;
inline constexpr int TutorialPointers = 70;
inline constexpr int GoToTooltip = 75;
inline constexpr int InputBlocker = 80;
inline constexpr int Cinematic = 85;
inline constexpr int Loading = 800;
inline constexpr int Waiting = 820;
inline constexpr int Ads = 850;
inline constexpr int BasicMenus = 900;
inline constexpr int Tooltip = 950;
inline constexpr int GameInfo = 960;

} // namespace canvasOrder

} // namespace tramvik
