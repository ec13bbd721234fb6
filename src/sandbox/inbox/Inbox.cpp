/*
 * Fills the player's inbox and answers the requests that claim its messages and mark its news as
 * read. On connecting, outdated messages are removed, the letters for newly reached levels are
 * delivered, and the community's articles are listed. Claiming a level delivers letters too.
 * Letters go through SendLetter, which writes to the stored inbox and to the update, while the
 * account remembers up to which level they were delivered.
 */
#include "sandbox/inbox/Inbox.h"

#include "config/game/ConfigStaticGame.h"
#include "protocol/inbox/MessageHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/inbox/CommunityArticles.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

/// A message that every player gets once, on reaching its level.
struct SLetter {
    int level;
    EMessageType type;
    const char* header;
    const char* content;
    // Left out for a plain letter. Its value is then 0, and the message gets no reward.
    SCurrency gift{};
};

constexpr SLetter Letters[] = {
    {1,
     EMessageType::News,
     "Welcome to Tramvik!",
     "The roads are waiting. Here is a little something to get your first vehicles rolling.",
     {ECurrency::SoftCurrency, 100}},
    {1, EMessageType::Information, "Your game lives on this computer",
     "This game talks to a local server. Nothing leaves your machine, and the shop takes no real money."},
    {15,
     EMessageType::News,
     "A new region has opened",
     "Vehicles serve the region that they come from, so open a few crates there. These keys are on us, and so is "
     "tomorrow's crate.",
     {ECurrency::SoftKey, 100}},
    {50,
     EMessageType::News,
     "Fifty levels on the road",
     "Thank you for keeping the continent moving. Please accept a token of our gratitude.",
     {ECurrency::HardCurrency, 50}},
};

void DeliverLetters(CTurn& turn) {
    int& deliveredUpTo = turn.player.account.lettersDeliveredUpToLevel;
    for (const SLetter& letter : Letters) {
        // The range excludes the level delivered last and includes the present one. Going from 1
        // to 15 sends the letter of level 15, and not those of level 1 again.
        if (letter.level > deliveredUpTo && letter.level <= turn.SeenLevel()) {
            CMessageDto message{.Type = letter.type, .Header = letter.header, .Content = letter.content};
            if (letter.gift.Value > 0) {
                message.Reward.Rewards = {letter.gift};
            }
            SendLetter(turn, std::move(message));
        }
    }
    // Set after the loop, because letters may share a level: raised inside it, the mark would hold
    // back the second letter of level 1.
    deliveredUpTo = turn.SeenLevel();
}

void OpenInbox(CTurn& turn) {
    CMessagesData& inbox = turn.state.MessagesData;
    std::erase_if(inbox.Messages, [&](const CMessageDto& message) {
        // A gift waits for its player: the clock may be wrong.
        const bool hasGift = !message.IsClaimed && !message.Reward.Rewards.empty();
        // A claimed gift ages like a plain message, and is removed once it is older than the
        // limit.
        return !hasGift && turn.now - message.CreationDate > CConfigStaticGame::MaxMessageAgeInSecs;
    });
    DeliverLetters(turn);
    for (const SCommunityArticle& article : CommunityArticles()) {
        // An article that is already listed keeps its id, its date and its read mark, and just its
        // address is renewed below.
        CCommunityNewsDto* news = FindBy(inbox.News, &CCommunityNewsDto::Header, article.header);
        if (!news) {
            news = &inbox.News.emplace_back(ECommunityMessageType::Article, CServerData::GetUid(),
                                            std::string(article.header), "", turn.now);
        }
        // The web host may have moved since.
        news->Content = Format("{0}{1}{2}", turn.rules.webUrl, CommunityPath, article.page);
    }
}

void ClaimMessage(CTurn& turn, const CHitClaimMessagesRequest& request, CHitClaimMessagesResponse& response) {
    CMessageDto& message =
        RequireBy(turn.state.MessagesData.Messages, &CMessageDto::Guid, request.MessageId, "message");
    // The flag is set and its old value tested in one step, so a repeated claim gets the same
    // answer but no second gift.
    if (!std::exchange(message.IsClaimed, true)) {
        for (const SCurrency& gift : message.Reward.Rewards) {
            turn.Give(gift, ESpendCurrencySource::Messages);
        }
    }
    response.ReadedMessages = {message.Guid};
    response.ModifiedData = turn.Changes();
}

void ReadNews(CTurn& turn, const CHitClaimCommunityNewsRequest& request, CHitClaimCommunityNewsResponse& response) {
    RequireBy(turn.state.MessagesData.News, &CCommunityNewsDto::Guid, request.ArticleId, "article").IsClaimed = true;
    response.RedNews = {request.ArticleId};
}

void ServeInbox(CRouter& router) {
    router.On(ClaimMessage);
    router.On(ReadNews);
}

const FeatureRegistration
    inboxFeature({.name = "inbox", .serve = ServeInbox, .onConnect = OpenInbox, .onLevelClaimed = DeliverLetters});

} // namespace

void SendLetter(CTurn& turn, CMessageDto message) {
    message.Guid = CServerData::GetUid();
    message.CreationDate = turn.now;
    // Stored as a copy first, since the next line moves the message away. The second list reports
    // it with the turn's changes, and is created when this is the turn's first message.
    turn.state.MessagesData.Messages.push_back(message);
    turn.update.MessagesComplement.Ensure().Messages.push_back(std::move(message));
}

} // namespace tramvik::sandbox
