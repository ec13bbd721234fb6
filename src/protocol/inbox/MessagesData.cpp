/*
 * Counts unclaimed inbox entries by projecting each onto `IsClaimed` and matching false; an empty
 * list gives 0.
 */
#include "protocol/inbox/MessagesData.h"

#include <algorithm>

namespace tramvik {

int CMessagesData::NotClaimedMessagesCount() const {
    return static_cast<int>(std::ranges::count(Messages, false, &CMessageDto::IsClaimed));
}

int CMessagesData::NotClaimedNewsCount() const {
    return static_cast<int>(std::ranges::count(News, false, &CCommunityNewsDto::IsClaimed));
}

} // namespace tramvik
