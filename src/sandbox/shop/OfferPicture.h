#pragma once

#include <string>

namespace tramvik::sandbox {

class CTurn;

/// Where the web host serves the background of the landmark's offer. The host's port differs at each start.
inline constexpr std::string_view OfferPicturePath = "/images/offer-skyline.png";
std::string OfferPictureUrl(const CTurn& turn);

/// A PNG file of a skyline at dusk.
std::string PaintOfferPicture();

} // namespace tramvik::sandbox
