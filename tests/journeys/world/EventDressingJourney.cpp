#include "core/graphics/EventDressing.h"
#include "core/settings/SettingsData.h"
#include "platform/base/Format.h"
#include "platform/scene/GameObject.h"
#include "support/app/Journey.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(EventDressing, TownAndMapWearTheSeasonOfTheEvent) {
    for (const ELiveEvent event : {ELiveEvent::Christmas, ELiveEvent::Halloween, ELiveEvent::Easter}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = event});
        for (const EGameMode mode : {EGameMode::World, EGameMode::City}) {
            game.Enter(mode);
            game.Wait(1);
            EXPECT_GT(CEventDressing::SeasonColor().a, 0) << EnumName(event) << " in " << EnumName(mode);
            game.Shot(Format("dressing-{0}-{1}", event, mode));
        }
    }
    const Journey game(ELikeABossPreset::PlayerLevel50);
    EXPECT_EQ(CEventDressing::SeasonColor().a, 0);
}

TEST(EventDressing, TheSnowfallIsLeftOutOnTheLowestQuality) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::Christmas});
    game.Enter(EGameMode::World);
    game.Wait(1);
    const GameObject* dressing = GameObject::FindByName("EventDressing")->Children().front();
    CSettingsDataVideo& video = CSettingsData::Instance().Video;
    video.SetQuality(EQualitySettings::Medium);
    EXPECT_TRUE(dressing->FindChild("Fall")->IsActiveSelf());
    video.SetQuality(EQualitySettings::Low);
    EXPECT_FALSE(dressing->FindChild("Fall")->IsActiveSelf());
}

} // namespace tramvik
