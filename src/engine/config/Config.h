#pragma once

#include "platform/base/Trackable.h"

namespace tramvik {

/// A client-side configuration record: how something looks or sounds.
class CConfigAsset : public Trackable {};

/// A configuration record for one member of the id enum `T`.
template <class T> class CConfig : public CConfigAsset {
public:
    T Id = T();
};

} // namespace tramvik
