/*
 * Gives the game its view of the inbox, with lookups, unread counts and claims. OnMessagesChanged
 * tells listeners when to read them again. Construct must run before a claim, which needs the
 * handler and the currency manager it supplies.
 */
#pragma once

#include <deque>
#include <string>
#include <string_view>

#include "engine/events/Event.h"
#include "platform/base/FunctionRef.h"
#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"
#include "platform/json/Nullable.h"
#include "playerdata/messages/PlayerDataMessages.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/inbox/MessagesData.h"

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataCurrencyManager;
class RectTransform;

/// Claims the player's messages, and marks news as read, one request at a time.
class CPlayerDataMessagesManager final : public CPlayerDataManagerBase<CPlayerDataMessages>, public Disposable {
public:
    using Message = CPlayerDataMessages::CMessage;
    using News = CPlayerDataMessages::CCommunityNews;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CModifiedDataHandler& handler, CPlayerDataCurrencyManager& currencies);
    void Dispose() override { OnMessagesChanged.RemoveAllListeners(); }

    const ItemList<Message>& Messages() const { return data->Messages; }
    const ItemList<News>& CommunityNews() const { return data->CommunityNews; }
    // Null when no entry has this guid.
    Nullable<Message> GetMessage(std::string_view guid) const;
    Nullable<News> GetNews(std::string_view guid) const;
    /// Also while its claim waits to be sent.
    bool IsNewsClaimed(std::string_view guid) const;
    int GetUnreadMessages() const;
    // Waiting claims count as read, so the number falls as soon as the player claims.
    int GetUnreadNews() const;

    /// `sourceOf` says where the particles of each of its rewards start.
    void ClaimMessage(const std::string& guid, FunctionRef<RectTransform*(int index)> sourceOf = {});
    void ClaimCommunityNews(const std::string& guid);
    // A null argument changes nothing and raises no event.
    void Sync(const Nullable<CMessagesData>& dto);

    CEvent<> OnMessagesChanged;

private:
    void ClaimNextNews();

    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataCurrencyManager> currencyManager;
    // In the order of the claims. A guid leaves before its request is sent, so the one being
    // claimed is not in here.
    std::deque<std::string> newsToClaim;
    // Set when a news request is sent, and cleared when ClaimNextNews next runs.
    bool claimingNews = false;
};

} // namespace tramvik
