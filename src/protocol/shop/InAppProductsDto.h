#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/InAppPrice.h"

#include <string>
#include <vector>

namespace tramvik {

/// The store product that sells at one price tier.
struct CInAppProductDto {
    EInAppPrice Id{};
    std::string StoreId;

    TRAMVIK_MEMBERS(Id, StoreId)
};

/// The store products offered to the player. The first entry of a tier counts.
struct CInAppProductsDto {
    std::vector<CInAppProductDto> Products;

    TRAMVIK_MEMBERS(Products)
};

} // namespace tramvik
