#pragma once

#include "platform/base/Rect.h"

#include <vector>

namespace tramvik {

class GameObject;
class RectTransform;
class Transform;

/// What an arrow at `target` should not cover: the lines of text and the other buttons that show in that menu near it,
/// in the local space of `space`.
std::vector<Rect> WordsAndButtonsAround(const RectTransform& target, const GameObject& menu, const Transform& space);

/// Whether the lists that hold it are scrolled so that its middle shows.
bool IsScrolledIntoView(const RectTransform& element);

} // namespace tramvik
