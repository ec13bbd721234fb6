#include "menus/mining/board/MiningBiomeBackground.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "menus/mining/board/MiningBoard.h"
#include "platform/base/Random.h"

namespace tramvik {

namespace {

using namespace miningBoard;

constexpr Color Wall = Color::Hex(0x3E2C28);
constexpr Color WallDeep = Color::Hex(0x33242B);
constexpr Color Imprint = Color::Hex(0x8A6A58);
constexpr Color Glimmer = Color::Hex(0x6A7FB0);
constexpr float EarthWidth = 1400;
constexpr float TimberWidth = 22;
constexpr int MostFinds = 5;
constexpr int MostStones = 12;

constexpr const char* Fossils[] = {"🐚", "🦴", "🦖", "🐟", "🌿"};
constexpr const char* Crystals[] = {"💎", "🔮", "🔷"};
constexpr const char* Stones[] = {"🪨", "🪨", "🦴", "🪨", "💎"};

/// One layer of earth after the other.
constexpr Color Strata[] = {Color::Hex(0xA9744A), Color::Hex(0x96633F), Color::Hex(0x875A45),
                            Color::Hex(0x7A5549), Color::Hex(0x6B4F52), Color::Hex(0x75503F)};

SpritePtr FindPicture(Random& random) {
    if (random.Next(3) == 0) {
        return IconSprite({.emoji = Crystals[random.Next(static_cast<int>(std::size(Crystals)))], .tint = Glimmer});
    }
    return IconSprite({.emoji = Fossils[random.Next(static_cast<int>(std::size(Fossils)))], .tint = Imprint});
}

float Between(Random& random, float from, float to) {
    return from + static_cast<float>(random.NextDouble()) * (to - from);
}

} // namespace

CMiningBiomeBackground& CMiningBiomeBackground::Build(GameObject& root) {
    auto& background = root.Add<CMiningBiomeBackground>();
    const kit::Node wall = kit::Node(root).Paint({.top = Wall, .bottom = WallDeep});
    for (const float side : {-1.f, 1.f}) {
        const auto earth = wall.Box("Earth").Dock(side < 0 ? anchor::Left : anchor::Right, EarthWidth).Paint(Wall);
        earth.GetRectTransform().SetAnchoredPosition({side * EarthWidth, 0});
        background.earth.push_back(earth);
        const auto timber = wall.Box("Timber").Dock(side < 0 ? anchor::Left : anchor::Right, TimberWidth);
        timber.GetRectTransform().SetAnchoredPosition({side * TimberWidth, 0});
        timber.Paint({.top = palette::Wood, .bottom = palette::Wood, .borderWidth = 4, .borderColor = palette::Brown});
    }
    for (int i = 0; i < MostStones; ++i) {
        background.stones.push_back(wall.Icon("Stone", 60).At(anchor::Top));
    }
    for (int i = 0; i < MostFinds; ++i) {
        background.finds.push_back(wall.Icon("Find", 120).At(anchor::Top));
    }
    return background;
}

void CMiningBiomeBackground::Repaint(int biomeIndex, int countFloors) {
    Random random(biomeIndex);
    const Color layer = Strata[biomeIndex % std::size(Strata)];
    for (const Ref<Image>& side : earth) {
        side->SetColor(layer);
    }
    const float height = static_cast<float>(countFloors) * BlockSize;
    const auto scatter = [&](const Ref<Image>& picture, bool isShown, float x, float size) {
        picture->Object().SetActive(isShown);
        RectTransform& rect = RectOf(picture->Object());
        rect.SetAnchoredPosition({x, -Between(random, size / 2, std::max(height - size / 2, size / 2))});
        rect.SetLocalEulerAngles({0, 0, Between(random, -50, 50)});
        rect.SetLocalScale(size / rect.Width());
    };
    for (int i = 0; i < MostFinds; ++i) {
        finds[i]->SetSprite(FindPicture(random));
        finds[i]->SetAlpha(0.5f);
        scatter(finds[i], countFloors > 1 && 2 * i < countFloors, Between(random, -230, 230), Between(random, 90, 150));
    }
    for (int i = 0; i < MostStones; ++i) {
        const float side = i % 2 == 0 ? -1.f : 1.f;
        stones[i]->SetSprite(IconSprite({.emoji = Stones[random.Next(static_cast<int>(std::size(Stones)))],
                                         .tint = layer.Shaded(random.Next(2) == 0 ? 0.8f : 1.2f)}));
        scatter(stones[i], i < 2 * countFloors, side * Between(random, Width / 2 + 90, Width / 2 + 640),
                Between(random, 36, 90));
    }
}

} // namespace tramvik
