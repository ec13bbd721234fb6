#pragma once

namespace tramvik {

namespace kit {
class Node;
}

/// Gives a window's header the colour and the emblem of the stand-alone mini-game.
void DressForMiniGame(const kit::Node& header);

} // namespace tramvik
