#pragma once

/// The measures of the mining board, in its own units. Floors are counted from the top of the shaft.
namespace tramvik::miningBoard {

inline constexpr int Columns = 6;
inline constexpr float BlockSize = 105;
inline constexpr float Width = Columns * BlockSize;
/// What lies above the first floor; also where the digging front is held, from the view's upper edge.
inline constexpr float TopMargin = 500;
/// Placed below the digging front.
inline constexpr int FloorsAhead = 3;
/// Shows all of those floors.
inline constexpr float ViewHeight = TopMargin + FloorsAhead * BlockSize + 5;
/// The part of the view that fits on the page: a gold hall above the digging front, and the floors ahead.
inline constexpr float ShownHeight = 650;
inline constexpr int MetersPerBlock = 1;

} // namespace tramvik::miningBoard
