#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/CommunityMessageType.h"
#include "protocol/ids/MessageFlag.h"
#include "protocol/ids/MessageType.h"
#include "protocol/values/CurrencyAmount.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// The reward attached to a message; it may be empty.
struct CMessageRewardDto {
    std::vector<SCurrency> Rewards;

    TRAMVIK_MEMBERS(Rewards)
};

/// A message's link and the caption of its button.
struct CMessageUrlDto {
    std::string Url;
    std::string Text;

    TRAMVIK_MEMBERS(Url, Text)
};

/// One message from the game team.
struct CMessageDto {
    EMessageType Type{};
    EMessageFlag Flag{};
    std::string Guid;
    std::string Header;
    std::string Content;
    bool IsClaimed = false;
    CMessageRewardDto Reward;
    std::int64_t CreationDate = 0;
    Nullable<CMessageUrlDto> Url;

    TRAMVIK_MEMBERS(Type, Flag, Guid, Header, Content, IsClaimed, Reward, CreationDate, Url)
};

/// One item of community news.
struct CCommunityNewsDto {
    ECommunityMessageType Type{};
    std::string Guid;
    std::string Header;
    std::string Content;
    std::int64_t CreationDate = 0;
    bool IsClaimed = false;

    TRAMVIK_MEMBERS(Type, Guid, Header, Content, CreationDate, IsClaimed)
};

/// The player's inbox.
struct CMessagesData {
    std::vector<CMessageDto> Messages;
    std::vector<CCommunityNewsDto> News;

    int NotClaimedMessagesCount() const;
    int NotClaimedNewsCount() const;

    TRAMVIK_MEMBERS(Messages, News)
};

} // namespace tramvik
