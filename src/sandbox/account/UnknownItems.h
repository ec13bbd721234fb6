#pragma once

namespace tramvik::sandbox {

struct SPlayer;

/// Takes what has no row in the tables out of the player's state, since no rule could deal with it, and lowers to the
/// top level what is beyond that. What an earlier version did not know, and this one does, goes back.
void SetAsideUnknownItems(SPlayer& player);

} // namespace tramvik::sandbox
