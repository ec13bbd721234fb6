#pragma once

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <algorithm>
#include <utility>

namespace tramvik {

/// The row whose `member` is `id`. Every real id has one, so a miss throws.
template <class Rows, class Id, class Member> const auto& RequireRowOf(const Rows& rows, Id id, Member member) {
    const auto found = std::ranges::find(rows, id, member);
    if (found == std::end(rows)) {
        throw Exception(Format("There is no art for {0} {1}", TypeName(typeid(Id)), id));
    }
    return *found;
}

template <class Id, class Look, std::size_t Count>
const Look& RequireLook(const std::pair<Id, Look> (&rows)[Count], Id id) {
    return RequireRowOf(rows, id, &std::pair<Id, Look>::first).second;
}

} // namespace tramvik
