#pragma once

#include "platform/base/Format.h"

namespace tramvik {

/// `Tr` with its arguments in a list.
std::string TrList(std::string_view key, std::span<const FormatArg> args);

/// The text of a key in the player's language: `Tr("Factory.UnlocksAt", name, level)`. Empty when there is none.
/// Short for `CTranslation::Instance().GetText`, and lighter to include.
template <class... Args> std::string Tr(std::string_view key, const Args&... args) {
    if constexpr (sizeof...(Args) == 0) {
        return TrList(key, {});
    } else {
        const FormatArg list[] = {args...};
        return TrList(key, list);
    }
}

} // namespace tramvik
