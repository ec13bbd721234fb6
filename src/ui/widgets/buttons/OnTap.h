#pragma once

#include "art/kit/Node.h"

namespace tramvik {

/// For views: makes a button click and run `action`, and returns it.
kit::Node OnTap(kit::Node button, const Action<>& action);

} // namespace tramvik
