#include "playerdata/messages/PlayerDataMessages.h"

#include <memory>

namespace tramvik {

namespace {

template <class Entry, class Record> void ReplaceByGuid(ItemList<Entry>& entries, const std::vector<Record>& records) {
    for (const Record& record : records) {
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
      Reward{dto.Reward.Rewards}, IsClaimed(dto.IsClaimed) {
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
