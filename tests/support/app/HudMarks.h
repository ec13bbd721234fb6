#pragma once

#include <string>

namespace tramvik {

class GameObject;
class Journey;

/// Such as "urgent 3", "unmarked" or "hidden".
std::string MarksOn(const GameObject& button);

/// Builds each of the main menu's buttons once more and names those that look otherwise: one that is marked late, or
/// still marked, or that shows or hides at another time. Empty when a restart would change none.
std::string FindStaleMarks(Journey& game);

} // namespace tramvik
