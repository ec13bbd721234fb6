#include "menus/messages/AnnouncementsItems.h"
#include "platform/base/DeviceClock.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "protocol/inbox/MessageHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/Sandbox.h"
#include "sandbox/inbox/CommunityArticles.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"
#include "ui/widgets/prices/ValueFormatter.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// Replaces the inbox with one message that has two rewards and a link.
JourneyOptions WithGiftMessage(const std::string& url) {
    return {
        .preset = ELikeABossPreset::PlayerLevel19, .arrange = [url](sandbox::SPlayer& player) {
            player.account.lettersDeliveredUpToLevel = player.state.Progress.Level;
            CMessageDto message{
                .Type = EMessageType::ReleaseNotes,
                .Guid = "gift",
                .Header = "Thank you",
                .Content =
                    "We have mended the bridges. <link=\"https://tramvik.example/notes\">Read all about it.</link>"};
            message.Reward.Rewards = {{ECurrency::SoftCurrency, 2500}, {ECurrency::RareScrew, 10}};
            message.CreationDate = DeviceClock::UtcNow().UnixSeconds();
            message.Url.Ensure() = {url, "Visit us"};
            player.state.MessagesData.Messages = {message};
        }};
}

} // namespace

TEST(InboxJourney, ARewardIsCollectedOnce) {
    Journey game(WithGiftMessage("https://tramvik.example"));
    const int before = game.Balance(ECurrency::SoftCurrency);
    game.Tap("NewsHud");
    game.Tap("NewsCard/Open");
    game.Tap("Message/Link");
    game.Shot("message");
    game.Tap("Message/Collect");
    game.Settle();
    game.Tap("Message/Collect");
    game.WaitFor("You have already collected this reward.");
    game.Tap("Message/Close");
    game.Wait(2);

    EXPECT_EQ(game.Text("CoinsHud/Text"), CValueFormatter::ToStringIntFormat(before + 2500));
    EXPECT_EQ(game.OpenedUrls(), std::vector<std::string>{"https://tramvik.example"});
    EXPECT_EQ(std::ranges::count(game.Server().Received(), CHitClaimMessagesRequest::HitType), 1);
    game.Restart();
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), before + 2500);
}

TEST(InboxJourney, RewardsThatAreScrolledOutOfSightAreCollectedToo) {
    JourneyOptions options = WithGiftMessage("");
    options.arrange = [withGift = options.arrange](sandbox::SPlayer& player) {
        withGift(player);
        using enum ECurrency;
        for (const ECurrency currency : {HardCurrency, SoftKey, HardKey, CommonScrew, EpicScrew, LegendaryScrew}) {
            player.state.MessagesData.Messages[0].Reward.Rewards.push_back({currency, 12'345});
        }
    };
    Journey game(options);
    const int before = game.Balance(ECurrency::LegendaryScrew);
    game.Tap("NewsHud");
    game.Tap("NewsCard/Open");
    game.Tap("Message/Collect");
    EXPECT_EQ(game.Balance(ECurrency::LegendaryScrew), before + 12'345);
    game.Shot("message-many-rewards");
}

TEST(InboxJourney, WhatANewerServerSendsIsShownAsFarAsItCanBe) {
    JourneyOptions options = WithGiftMessage("");
    options.arrange = [withGift = options.arrange](sandbox::SPlayer& player) {
        withGift(player);
        auto& messages = player.state.MessagesData.Messages;
        messages[0].Content = std::string(2'000'000, 'a');
        messages[0].Reward.Rewards.push_back({static_cast<ECurrency>(9999), 1});
        messages[0].Type = static_cast<EMessageType>(99);
        player.state.MessagesData.News = {
            {.Type = static_cast<ECommunityMessageType>(99), .Guid = "news", .Header = "From the future"}};
    };
    const ExpectedErrors errors{"There is no currency 9999"};
    Journey game(options);
    const int before = game.Balance(ECurrency::SoftCurrency);
    game.Tap("NewsHud");
    game.Shot("news-of-unknown-type");
    game.Tap("NewsCard/Open");
    game.Tap("Message/Collect");
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), before + 2500);
    game.Tap("Message/Close");
    game.Tap("CommunityTab");
    game.WaitFor("FROM THE FUTURE");
    game.Shot("community-of-unknown-type");
}

TEST(InboxJourney, ALinkToAFileIsNotOpened) {
    Journey game(WithGiftMessage("file:///etc/passwd"));
    game.Tap("NewsHud");
    game.Tap("NewsCard/Open");
    game.Tap("Message/Link");
    EXPECT_TRUE(game.OpenedUrls().empty());
}

TEST(InboxJourney, ReadingAndSeeingClearTheMarkers) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const CPlayerDataMessagesManager& messages = *game.Managers().Messages;
    const int unread = messages.GetUnreadMessages();
    game.Wait(1);
    game.Shot("hud");
    game.Tap("NewsHud");
    game.Wait(1);
    game.Shot("announcements");
    game.Tap("NewsCard#2/Open");
    game.Tap("Message/Close");
    EXPECT_EQ(messages.GetUnreadMessages(), unread - 1);

    ASSERT_GT(messages.GetUnreadNews(), 0);
    game.Tap("CommunityTab");
    game.Tap("CommunityCard#1/Open");
    game.Shot("community");
    EXPECT_EQ(messages.GetUnreadNews(), 0);
    game.Tap("Announcements/Support");
    ASSERT_EQ(game.OpenedUrls().size(), 2u);
    const std::string article = game.OpenedUrls().front();
    const std::string community = game.Server().WebUrl() + std::string(sandbox::CommunityPath);
    ASSERT_TRUE(article.starts_with(community)) << article;
    EXPECT_TRUE(sandbox::WriteCommunityPage(article.substr(community.size()))) << article;
    EXPECT_TRUE(game.OpenedUrls().back().starts_with(
        "mailto:support@tramvik.example?subject=Game%20support%20-%20Player%20Id%3A"))
        << game.OpenedUrls().back();
}

TEST(InboxJourney, ANewDayDatesTheNewsAnewInTheOpenInbox) {
    Journey game(WithGiftMessage(""));
    game.Tap("NewsHud");
    EXPECT_EQ(game.Text("NewsCard/Date"), "Today");
    for (const char* text : {"Yesterday", "2 days ago"}) {
        PassTime(game, CServerData::SecondsPerDay);
        EXPECT_EQ(game.Text("NewsCard/Date"), text);
    }
}

TEST(InboxJourney, DatesFollowTheCalendarAcrossTheEndOfAMonth) {
    const Journey game(ELikeABossPreset::PlayerLevel19);
    const DateTime now = DateTime(2030, 3, 1, 2) - DeviceClock::UtcOffset();
    const std::pair<int, const char*> cases[] = {
        {1, "Today"}, {3, "Yesterday"}, {25, "Yesterday"}, {50, "2 days ago"}, {28 * 24, "28 days ago"}};
    for (const auto& [hoursAgo, text] : cases) {
        EXPECT_EQ(CAnnouncementsCard::DateText(now.AddHours(-hoursAgo).UnixSeconds(), now.UnixSeconds()), text);
    }
}

} // namespace tramvik
