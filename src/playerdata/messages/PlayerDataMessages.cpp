/*
 * Turns server records into inbox entries and merges them into the lists by Guid. The first load
 * and later updates both pass through Replace, so they follow the same rules.
 */
#include "playerdata/messages/PlayerDataMessages.h"

#include <algorithm>
#include <iterator>
#include <memory>

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

/// A server may know currencies that this version of the game cannot show.
bool IsKnown(ECurrency currency, std::string_view guid) {
    const bool isKnown = currency != ECurrency::None && Contains(EnumValues<ECurrency>(), currency);
    if (!isKnown) {
        CDebug::LogWarning(Format("The message {0} gives an unknown currency, {1}", guid, ToUnderlying(currency)));
    }
    return isKnown;
}

template <class Entry, class Record> void ReplaceByGuid(ItemList<Entry>& entries, const std::vector<Record>& records) {
    for (const Record& record : records) {
        // Assigning into the entry keeps its place in the list, and code that holds it sees the
        // new contents, IsClaimed included. If a batch repeats a Guid, the later record wins.
        if (const auto held = FindItem(entries, [&](const Entry& entry) { return entry.Guid == record.Guid; })) {
            *held = Entry(record);
        } else {
            entries.push_back(std::make_shared<Entry>(record));
        }
    }
}

} // namespace

CPlayerDataMessages::CMessage::CMessage(const CMessageDto& dto)
    : Guid(dto.Guid), Type(dto.Type), CreationDate(dto.CreationDate), Header(dto.Header), Content(dto.Content),
      IsClaimed(dto.IsClaimed) {
    // Only the unknown currencies are dropped: of three rewards with one unknown, two remain. The
    // message itself is kept even if none do.
    std::ranges::copy_if(dto.Reward.Rewards, std::back_inserter(Reward.Rewards),
                         [&](const SCurrency& reward) { return IsKnown(reward.Id, dto.Guid); });
    if (dto.Url) {
        CustomUrl = dto.Url->Url;
        CustomUrlText = dto.Url->Text;
    }
}

CPlayerDataMessages::CCommunityNews::CCommunityNews(const CCommunityNewsDto& dto)
    : Guid(dto.Guid), Type(dto.Type), Header(dto.Header), Content(dto.Content), CreationDate(dto.CreationDate),
      IsClaimed(dto.IsClaimed) {}

void CPlayerDataMessages::Replace(const CMessagesData& dto) {
    ReplaceByGuid(Messages, dto.Messages);
    ReplaceByGuid(CommunityNews, dto.News);
}

} // namespace tramvik
