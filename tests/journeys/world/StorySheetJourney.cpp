#include "art/sites/SiteModels.h"
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeData.h"
#include "engine/localisation/Tr.h"
#include "platform/render/Display.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "platform/scene/GameObject.h"
#include "sandbox/player/Player.h"
#include "support/app/Journey.h"
#include "support/art/ContactSheet.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/map/WorldLayout.h"
#include "world/story/StoryContractAnimation.h"
#include "world/story/StoryContractsManager.h"
#include "world/story/StoryShows.h"

#include <gtest/gtest.h>

#include <map>

namespace tramvik {

namespace {

using Story = EStoryContract;

std::string CaptionOf(const CConfigStaticStoryContractItem& story) {
    const std::string name(EnumName(story.StoryContract).substr(std::string_view("Region1_").size()));
    const std::string key = story.CameraIntroEffects.empty() ? "" : story.CameraIntroEffects.front().TranslationKey;
    return key.empty() ? name : Tr(key);
}

/// The middle of the screen, without the interface round it.
Bitmap Photograph() {
    constexpr Int2 Size{440, 330};
    const Bitmap screen = Display::Capture();
    Bitmap cut(Size.x, Size.y);
    const int x = (screen.Width() - Size.x) / 2;
    const int y = (screen.Height() - Size.y) / 2 + 25;
    for (int row = 0; row < Size.y; ++row) {
        const auto line =
            screen.Row(y + row).subspan(static_cast<std::size_t>(x) * 4, static_cast<std::size_t>(Size.x) * 4);
        std::ranges::copy(line, cut.Row(row).begin());
    }
    return cut;
}

enum class EProgress { Unseen, FirstTask, Finished };

/// Holds every story of the world at once.
std::function<void(sandbox::SPlayer&)> StoriesAt(EProgress progress) {
    return [=](sandbox::SPlayer& player) {
        auto& completed = player.state.StoryContracts.CompletedContracts;
        auto& board = player.state.Contracts.Contracts;
        completed.clear();
        std::erase_if(board, [](const auto& contract) { return contract.Type == EContractType::Story; });
        for (const SWorldRegion& land : WorldLayout::Regions()) {
            for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(land.region)) {
                if (progress == EProgress::Finished) {
                    completed.push_back(story->StoryContract);
                    continue;
                }
                board.push_back(CConfigStatic::StoryContracts()
                                    .GenerateStoryContract(std::string(EnumName(story->StoryContract)), *story,
                                                           story->GetFirstTask())
                                    .ToContract());
                board.back().SeenContractIntro = progress == EProgress::FirstTask;
            }
        }
    };
}

/// One picture of each site, from where the player sees it.
std::map<Story, Bitmap> PhotographSites(bool areFinished, std::map<Story, std::string>& captions,
                                        std::vector<std::pair<Story, Bitmap>>& endings) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel650,
                  .arrange = StoriesAt(areFinished ? EProgress::Finished : EProgress::FirstTask),
                  .screen = {.size = {640, 480}}});
    std::map<Story, Bitmap> pictures;
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(land.region));
        game.Wait(1);
        game.Get<CMenuManagerGlobal>().HideAllButtons(true);
        game.Get<CMainMenu>().HideButtonsAnim(true, game.Get<CMainMenu>());
        const CInputLock hidden{"Photographer"};
        game.Get<CUiNameTagManagerWorld>().HideNameTags(true, hidden);
        game.Get<CMovement>().SetZoomTargetOverride(0.0f);
        game.Wait(1);
        for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(land.region)) {
            captions[story->StoryContract] = CaptionOf(*story);
            const GameObject* site = GameObject::FindByName(Format("{0}Story", story->StoryContract));
            EXPECT_TRUE(site && site->FindInChildren<MeshRenderer>()) << EnumName(story->StoryContract);
            if (Display::Mode() == DisplayMode::Offscreen) {
                game.Get<CMovement>().SetCameraWorldPosition(WorldLayout::Site(story->Position).Position());
                game.Wait(0.4f);
                pictures[story->StoryContract] = Photograph();
                if (areFinished && HasShow(story->StoryContract)) {
                    site->FindInChildren<CFinalContractAnimation>()->PlaySpecialAnim();
                    for (int moment = 0; moment < 4; ++moment) {
                        game.Wait(1.15f);
                        endings.emplace_back(story->StoryContract, Photograph());
                    }
                }
            }
        }
        game.Get<CUiNameTagManagerWorld>().HideNameTags(false, hidden);
        game.Get<CMovement>().SetZoomTargetOverride({});
    }
    return pictures;
}

} // namespace

TEST(StorySheet, EverySiteShowsItsFirstTaskAndItsEnd) {
    std::map<Story, std::string> captions;
    std::vector<std::pair<Story, Bitmap>> endings;
    std::map<Story, Bitmap> first = PhotographSites(false, captions, endings);
    std::map<Story, Bitmap> last = PhotographSites(true, captions, endings);
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        ContactSheet sheet;
        for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(land.region)) {
            if (first.contains(story->StoryContract)) {
                sheet.Add(Sprite::Create(Texture::Create(std::move(first[story->StoryContract]))),
                          captions[story->StoryContract]);
                sheet.Add(
                    Sprite::Create(Texture::Create(std::move(last[story->StoryContract]))),
                    Format("{0} {1}", ToUnderlying(story->StoryContract), EnumName(story->StoryContract).substr(8)));
            }
        }
        sheet.Show(Format("stories-{0}", land.region), {6, 4}, {1920, 1080});
    }
    ContactSheet sheet;
    for (auto& [story, picture] : endings) {
        sheet.Add(Sprite::Create(Texture::Create(std::move(picture))), std::string(EnumName(story).substr(8)));
    }
    sheet.Show("stories-endings", {8, 4});
}

TEST(StorySheet, AnIntroShowsWhatHasGoneWrong) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel650, .arrange = StoriesAt(EProgress::Unseen)});
    ERegion visited = ERegion::None;
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(land.region)) {
            if (!SiteModels::IsTrouble(story->StoryContract) || story->CameraIntroEffects.empty()) {
                continue;
            }
            if (std::exchange(visited, land.region) != land.region) {
                game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(land.region));
                game.Wait(1);
            }
            const std::string name(EnumName(story->StoryContract));
            game.Get<CMovement>().SetCameraWorldPosition(WorldLayout::Site(story->Position).Position());
            game.Wait(0.5f);
            game.Get<CStoryContractsManager>().OnContractClick(name, false, false);
            game.Wait(2.8f);
            EXPECT_TRUE(GameObject::FindByName(name + "_Intro0")->FindChild("Vision")->IsActiveSelf()) << name;
            game.Shot("intro-" + name);
            game.Wait(6);
            game.Get<CMenuManagerWorld>().KillAllMenus();
            game.Wait(1);
        }
    }
}

} // namespace tramvik
