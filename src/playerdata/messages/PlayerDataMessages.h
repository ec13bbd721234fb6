#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/ids/CommunityMessageType.h"
#include "protocol/ids/MessageType.h"
#include "protocol/inbox/MessagesData.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

/// The player's inbox. Nothing is ever removed from it.
class CPlayerDataMessages final : public IPlayerData {
public:
    /// What a message gives; it may be nothing.
    struct CMessageReward {
        std::vector<SCurrency> Rewards;
    };

    /// One message from the game team.
    struct CMessage {
        explicit CMessage(const CMessageDto& dto);

        std::string Guid;
        EMessageType Type;
        std::int64_t CreationDate;
        std::string Header;
        std::string Content;
        CMessageReward Reward;
        bool IsClaimed;
        std::optional<std::string> CustomUrl;
        std::optional<std::string> CustomUrlText;
    };

    /// One item of community news.
    struct CCommunityNews {
        explicit CCommunityNews(const CCommunityNewsDto& dto);

        std::string Guid;
        ECommunityMessageType Type;
        std::string Header;
        std::string Content;
        std::int64_t CreationDate;
        bool IsClaimed;
    };

    explicit CPlayerDataMessages(const CMessagesData& dto) { Replace(dto); }

    /// Overwrites the entries it has, in place, and appends the others.
    void Replace(const CMessagesData& dto);

    ItemList<CMessage> Messages;
    ItemList<CCommunityNews> CommunityNews;
};

} // namespace tramvik
