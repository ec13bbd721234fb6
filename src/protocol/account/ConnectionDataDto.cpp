/*
 * Picks the preset's name: an enum preset wins over the manual text, which may be absent.
 */
#include "protocol/account/ConnectionDataDto.h"

namespace tramvik {

std::optional<std::string> CConnectionDataDto::GetPreset() const {
    return PlayerPreset == ELikeABossPreset::None ? ManualPlayerPreset : EnumName(PlayerPreset);
}

} // namespace tramvik
