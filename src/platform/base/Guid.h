#pragma once

#include <string>

namespace tramvik {

/// A random GUID in its 36-character lowercase form. It follows `SharedRandom`, so it is no secret.
std::string NewGuid();

} // namespace tramvik
