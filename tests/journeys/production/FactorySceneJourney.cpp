#include "FactoryFixture.h"

#include "core/assets/Looks.h"
#include "platform/audio/AudioSource.h"
#include "platform/canvas/Image.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace tramvik {

namespace {

int LoadsOnBelts(Journey& game, EMaterialId material) {
    return static_cast<int>(
        std::ranges::count_if(ShownSceneOf(game).Object().FindAllInChildren<Image>(), [&](Image* image) {
            return image->GetSprite() == SpriteOf(material) && image->Object().Name() != "Icon";
        }));
}

int PlayingLoops() {
    return static_cast<int>(std::ranges::count_if(GameObject::FindAllAnywhere<AudioSource>(), [](AudioSource* source) {
        return source->clip && source->loop && !source->spatial;
    }));
}

} // namespace

TEST(FactorySceneJourney, EverySceneFillsItsBeltsResumesAndFallsSilent) {
    const auto stockUp = [](sandbox::SPlayer& player) {
        player.state.Progress.Level = player.state.Progress.LastSeenLevel = 320;
        for (const EFactoryBuildingId id : CConfigStatic::Factories().GetAllFactories()) {
            for (const auto& required : FirstRecipeOf(id).RequiredMaterials) {
                Give(player, SMaterial{required.Id, 900});
            }
        }
    };
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = stockUp});
    game.Wait(1);
    const int ambience = PlayingLoops();
    for (const EFactoryBuildingId id : CConfigStatic::Factories().GetAllFactories()) {
        SCOPED_TRACE(Format("{0}", id));
        const CConfigStaticFactoryMaterial& recipe = FirstRecipeOf(id);
        const auto show = [&](EFactoryBuildingId factory) {
            game.Get<CMenuManagerCity>().OpenFactoryMenu(factory, EFactoryOpenSource::NameTag);
        };
        show(id);
        OrderByTouch(game, recipe.Id);
        game.WaitUntil([&] { return LoadsOnBelts(game, recipe.Id) == 4; }, "goods on the outgoing belt");
        EXPECT_GT(LoadsOnBelts(game, recipe.RequiredMaterials.front().Id), 0);
        EXPECT_GT(PlayingLoops(), ambience);
        game.Shot(Format("factory-{0}", id));

        show(CConfigStatic::Factories().GetNext(id).Id);
        show(id);
        EXPECT_EQ(LoadsOnBelts(game, recipe.Id), 4);

        PassTime(game, recipe.ProductionTime + 2);
        game.Wait(1);
        EXPECT_EQ(LoadsOnBelts(game, recipe.Id), 0);
        EXPECT_EQ(PlayingLoops(), ambience);
    }

    game.Tap("FactoryMenu/Close");
    game.Wait(1);
    game.Resize({960, 720});
    game.Get<CMenuManagerCity>().OpenFactoryMenu(EFactoryBuildingId::TextileFactory, EFactoryOpenSource::NameTag);
    game.Tap("Bar/HighTechFactory");
    game.Wait(1);
    game.Shot("factory-bar-scrolled");
}

} // namespace tramvik
