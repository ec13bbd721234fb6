/*
 * Claims messages and news, marking them locally before the server answers. A message is claimed
 * with its own request straight away, while news passes through a queue that ClaimNextNews works
 * off from the front. Each news answer calls ClaimNextNews again, which keeps the queue moving.
 * Claims and syncs end by raising OnMessagesChanged.
 */
#include "playerdata/messages/PlayerDataMessagesManager.h"

#include <algorithm>

#include "core/requests/ServerHits.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "protocol/inbox/MessageHits.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CPlayerDataMessagesManager::Construct(CModifiedDataHandler& handler, CPlayerDataCurrencyManager& currencies) {
    modifiedDataHandler = handler;
    currencyManager = currencies;
}

Nullable<CPlayerDataMessagesManager::Message> CPlayerDataMessagesManager::GetMessage(std::string_view guid) const {
    return FindItem(Messages(), [&](const Message& message) { return message.Guid == guid; });
}

Nullable<CPlayerDataMessagesManager::News> CPlayerDataMessagesManager::GetNews(std::string_view guid) const {
    return FindItem(CommunityNews(), [&](const News& news) { return news.Guid == guid; });
}

bool CPlayerDataMessagesManager::IsNewsClaimed(std::string_view guid) const {
    const auto news = GetNews(guid);
    // The queue is searched too, because a waiting item's own flag is still false. It is set right
    // after the item leaves the queue.
    return Contains(newsToClaim, guid) || (news && news->IsClaimed);
}

int CPlayerDataMessagesManager::GetUnreadMessages() const {
    return static_cast<int>(std::ranges::count_if(Messages(), [](const auto& message) { return !message->IsClaimed; }));
}

int CPlayerDataMessagesManager::GetUnreadNews() const {
    return static_cast<int>(
        std::ranges::count_if(CommunityNews(), [this](const auto& news) { return !IsNewsClaimed(news->Guid); }));
}

void CPlayerDataMessagesManager::ClaimMessage(const std::string& guid,
                                              FunctionRef<RectTransform*(int index)> sourceOf) {
    const auto message = GetMessage(guid);
    if (!message) {
        CDebug::LogError(Format("There is no message {0} to claim", guid));
        return;
    }
    message->IsClaimed = true;
    int index = 0;
    for (const SCurrency& reward : message->Reward.Rewards) {
        // The index counts the rewards kept in the message, from 0. Without a source function the
        // currency is added with no starting point.
        currencyManager->AddCurrencyAmount(reward, sourceOf ? sourceOf(index++) : nullptr);
    }
    // The guid is captured by copy, since the caller's string may be gone when the answer arrives.
    const auto onResponse = [this, guid](CHitClaimMessagesResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedData);
        CAnalytics::ClaimMessage(guid);
    };
    CServerHitsExtensions::SendHit(CHitClaimMessagesRequest(guid), Bind(this, onResponse));
    OnMessagesChanged.Invoke();
}

void CPlayerDataMessagesManager::ClaimCommunityNews(const std::string& guid) {
    newsToClaim.push_back(guid);
    // With a claim under way the item just waits; the answer to that claim moves the queue on.
    if (!claimingNews) {
        ClaimNextNews();
    }
    OnMessagesChanged.Invoke();
}

void CPlayerDataMessagesManager::Sync(const Nullable<CMessagesData>& dto) {
    if (!dto) {
        return;
    }
    // Merged first, so that queued guids are looked up among the fresh entries.
    data->Replace(*dto);
    ClaimNextNews();
    OnMessagesChanged.Invoke();
}

void CPlayerDataMessagesManager::ClaimNextNews() {
    const auto onResponse = [this](CHitClaimCommunityNewsResponse& response) {
        for (const auto& news : CommunityNews()) {
            // The answer can set the flag but not clear it, so an item it leaves out stays
            // claimed.
            news->IsClaimed = news->IsClaimed || Contains(response.RedNews, news->Guid);
        }
        ClaimNextNews();
    };
    claimingNews = false;
    // Guids that are unknown or already claimed are dropped without a request. With a claimed, b
    // and c queued, a is dropped, b is sent and c waits.
    while (!claimingNews && !newsToClaim.empty()) {
        const auto news = GetNews(newsToClaim.front());
        newsToClaim.pop_front();
        if (news && !news->IsClaimed) {
            claimingNews = true;
            news->IsClaimed = true;
            CServerHitsExtensions::SendHit(CHitClaimCommunityNewsRequest(news->Guid), Bind(this, onResponse));
        }
    }
}

} // namespace tramvik
