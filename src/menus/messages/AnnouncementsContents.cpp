#include "menus/messages/AnnouncementsContents.h"

#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"

namespace tramvik {

namespace {

template <class Post> ItemList<Post> NewestFirst(ItemList<Post> posts) {
    std::ranges::stable_sort(posts, std::greater(), [](const auto& post) { return post->CreationDate; });
    return posts;
}

void PutCardsAway(CUiPooledLayoutBase& pool) {
    if (pool.IsActive()) {
        pool.SetActive(false);
        pool.GetScrollRect().SetNormalizedPosition(AxisX, 0);
    }
}

} // namespace

void CAnnouncementsNewsContent::Construct(Container& container, CPlayerDataMessagesManager& messages) {
    diContainer = container;
    messagesManager = messages;
}

void CAnnouncementsNewsContent::SetActive(bool state) {
    CTabContent::SetActive(state);
    if (state) {
        RebuildData();
    } else {
        PutCardsAway(*pool);
    }
}

void CAnnouncementsNewsContent::RebuildData() {
    CAnnouncementsPooledLayout::Items data;
    for (const auto& message : NewestFirst(messagesManager->Messages())) {
        data.push_back(std::make_shared<CAnnouncementsNewsItemData>(message));
    }
    noNewsText->SetActive(data.empty());
    pool->Init(*diContainer, std::move(data));
    pool->SetActive(true);
}

void CAnnouncementsCommunityContent::Construct(Container& container, CPlayerDataMessagesManager& messages) {
    diContainer = container;
    messagesManager = messages;
}

void CAnnouncementsCommunityContent::SetActive(bool state) {
    CTabContent::SetActive(state);
    if (!state) {
        PutCardsAway(*pool);
        return;
    }
    CAnnouncementsCommunityPooledLayout::Items data;
    for (const auto& post : NewestFirst(messagesManager->CommunityNews())) {
        data.push_back(std::make_shared<CAnnouncementsCommunityItemData>(*post));
    }
    noPostsText->SetActive(data.empty());
    pool->Init(*diContainer, std::move(data));
    pool->SetActive(true);
}

} // namespace tramvik
