#pragma once

#include "protocol/hits/HitBase.h"

#include <memory>

namespace tramvik {

/// Finds the class of a message type. Safe on any thread.
class CConfigIncomingDataPreparer {
public:
    /// A new, empty message; null when the type has no class.
    static std::shared_ptr<CHitBase> GetIncomingEmptyHit(EHit type);
};

/// A message as it travels, before the cipher. It holds tokens: never log it.
/// Both functions throw for a class that HitCatalogue.h does not list.
std::string HitToJson(const CHitBase& hit);

/// Throws `JsonError`, leaving the message partly filled. `Hit` keeps telling its class, whatever the text says.
void FillHitFromJson(std::string_view text, CHitBase& hit);

} // namespace tramvik
