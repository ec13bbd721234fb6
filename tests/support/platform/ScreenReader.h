#pragma once

#include "platform/base/Rect.h"

#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

class GameObject;
class Label;

/// What a player can see and reach on the screen right now. Points are pixels from the top left, as in a picture.
///
/// A name is an object's name, with any of its ancestors' in front to tell it from others ("Warehouse/Coal"), or else
/// a text as it is shown. "Card#3" is the third that is called so, and "Card#3/Collect" looks inside it.
namespace screen_reader {

/// In hierarchy order.
std::vector<GameObject*> FindVisible(std::string_view name);
/// Those with a text that can be read.
std::vector<const Label*> Labels();
/// Without their tags.
std::vector<std::string> Texts();
/// The visible texts of an object and its children, joined by spaces.
std::string TextOf(const GameObject& object);
Rect BoxOf(const GameObject& object);

/// Why a tap on the middle of the object would not reach it; empty when it would.
std::string WhyUntappable(const GameObject& object);
/// The first of that name that a tap would reach; null if there is none.
GameObject* FindTappable(std::string_view name);
/// Whatever on screen should fail a journey: a label that overflows, a text key, a character that no font has.
std::vector<std::string> Faults();
/// The texts, and the tappable things with their names and rectangles, one a line.
std::string List();
/// A digest of what shows: the objects, their texts, pictures and colours. It stays the same while they move, fade or
/// count.
std::uint64_t Look();
/// Everything in sight that handles taps, even if it is covered or disabled.
std::vector<GameObject*> Controls();

/// From a picture's pixels to those of `Input`, and back.
Vec2 FlipY(Vec2 point);

} // namespace screen_reader
} // namespace tramvik
