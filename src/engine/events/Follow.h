#pragma once

#include "engine/events/Event.h"

namespace tramvik {

/// Adds a method to several events, or takes it from them: `Follow(isActive, Bind(this, &C::Repaint), a, b)`.
template <class Listener, class... Events> void Follow(bool follows, const Listener& listener, Events&... events) {
    ((follows ? events.AddListener(Listener(listener)) : events.RemoveListener(Listener(listener))), ...);
}

} // namespace tramvik
