/*
 * Animates the factory's production line from a single clock, beats. OnFactoryChanged picks the
 * look for the kind of factory and sets recipe, which is null unless something is queued and there
 * is room for the finished goods. Update advances the clock and plays the sound while recipe is
 * set. Pose then derives every position, angle and scale from beats alone, so a halted line
 * freezes in place and later goes on from there.
 */
#include "menus/factory/FactoryProductionScene.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/factories/ConfigStaticFactories.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/Time.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "protocol/ids/FactoryBuildingId.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>
#include <vector>

namespace tramvik {

namespace {

// Update divides the elapsed time by this, so 0.8 seconds move beats on by 0.5.
constexpr float SecondsPerBeat = 1.6f;

// Takes whole turns instead of radians: 0.25 gives 1, 0.5 gives 0 and 0.75 gives -1.
float WaveAt(float turns) {
    return std::sin(turns * 2 * std::numbers::pi_v<float>);
}

} // namespace

// Mail factories share the MailFactory row. Any other id passed in must have a row of its own,
// because the search result is dereferenced directly. The table is static, so the address kept in
// kind stays valid.
const CFactoryProductionScene::SKind& CFactoryProductionScene::KindOf(EFactoryBuildingId factory) {
    using enum EFactoryBuildingId;
    using enum EMotion;
    using Sound = EAudioSound;
    // clang-format off
    static constexpr SKind Kinds[] = {
        // factory            wall          machine          core  tool  puff  prop  motion   sound
        {SmeltFactory,        theme::Sand,  theme::Danger,   "🔥", "🪣", "💨", "🪨", Swing,   Sound::Smelter_Lava},
        {ForgeFactory,        theme::Mist,  theme::SoftInk,  "⚙️", "🔨", "✨", "⛓️", Stamp,   Sound::Forge_Sparks},
        {ChemicalFactory,     theme::Mint,  theme::Special,  "⚗️", "🧪", "🫧", "🛢️", Swing,   Sound::Chemical_LiquidPump},
        {ConstructionFactory, theme::Sky,   theme::Spend,    "🧱", "🪝", "💨", "🚧", Stamp,   Sound::Construction_DropStuff},
        {WoodFactory,         theme::Sand,  theme::Confirm,  "🪵", "🪚", "🍂", "🌲", Shuttle, Sound::Wood_Piston1},
        {TextileFactory,      theme::Lilac, theme::Navigate, "🧵", "🧶", "☁️", "👕", Spin,    Sound::Textile_ON},
        {HighTechFactory,     theme::Sky,   theme::HeaderTop,"🖥️", "🦾", "⚡", "📡", Swing,   Sound::HighTech_Scan1},
        {FoodFactory,         theme::Rose,  theme::Spend,    "🍲", "🥄", "☁️", "🥫", Spin,    Sound::Food_Liquid},
        {MailFactory,         theme::Mint,  theme::Navigate, "📯", "🏷️", "✉️", "📮", Stamp,   Sound::Construction_DropStuff},
    };
    // clang-format on
    return *std::ranges::find(Kinds, CConfigStaticFactories::IsMailFactory(factory) ? MailFactory : factory,
                              &SKind::Factory);
}

// The first call must be an initial set, because Pose reads kind. The lamp tells three cases
// apart: running, busy but without room for finished goods, and idle. Goods and puffs are visible
// in the first case alone.
void CFactoryProductionScene::OnFactoryChanged(const CFactoryDataPrototype&, bool isInitialSet) {
    if (isInitialSet) {
        kind = &KindOf(Factory().BuildingId());
        Dress();
    }
    const bool isBusy = Factory().IsAnythingInQueue();
    const bool isRunning = isBusy && Factory().IsEnoughSpaceForFinishedMaterials();
    // The queue's front is read only when isRunning holds, which includes the check that something
    // is queued.
    recipe = isRunning ? &RecipeOf(Factory().MaterialsInQueue().front()->Id.LocalValue) : nullptr;
    lamp->SetColor(isRunning ? theme::Confirm : isBusy ? theme::Danger : theme::Disabled);
    for (const auto* moving : {&goods, &puffs}) {
        for (const auto& image : *moving) {
            image->Object().SetActive(isRunning);
        }
    }
    // Update does nothing while the line stands, so the parts are placed here as well; otherwise a
    // factory opened at rest would keep the layout from Build.
    Pose();
}

void CFactoryProductionScene::Dress() {
    const auto show = [](const std::vector<Ref<Image>>& images, std::string_view emoji) {
        for (const auto& image : images) {
            image->SetSprite(IconSprite(emoji));
        }
    };
    wall->SetColor(kind->Wall);
    for (const auto& part : casing) {
        part->SetColor(kind->Machine);
    }
    show({core}, kind->Core);
    show(tools, kind->Tool);
    show(puffs, kind->Puff);
    show(props, kind->Prop);
}

void CFactoryProductionScene::Update() {
    if (!recipe) {
        return;
    }
    const float before = std::exchange(beats, beats + Time::Delta() / SecondsPerBeat);
    // Plays once when beats passes a whole number: a step from 2.98 to 3.01 sounds, one from 3.01
    // to 3.04 does not. A long frame that passes two whole numbers still plays it once.
    if (std::floor(beats) > std::floor(before)) {
        PlaySound(kind->Sound);
    }
    Pose();
}

void CFactoryProductionScene::Pose() {
    // The core pulses twice per beat, between 0.92 and 1.08 of its size.
    RectOf(*core).SetLocalScale(1 + 0.08f * WaveAt(2 * beats));
    PoseTool(RectOf(*tools.front()), -1);
    PoseTool(RectOf(*tools.back()), 1);
    for (size_t i = 0; i < puffs.size(); ++i) {
        // Spreads the puffs evenly over one cycle: with three of them at beat 0 the ages are 0,
        // 0.33 and 0.67. Over one beat each puff drifts from (0, 30) towards (90, 80).
        const float age = std::fmod(beats + static_cast<float>(i) / static_cast<float>(puffs.size()), 1.f);
        RectOf(*puffs[i]).SetAnchoredPosition({90 * age, 30 + 50 * age});
        // Half a wave per life: scale 0 at age 0, 1 at age 0.5 and back to 0 near age 1. The jump
        // back to the start therefore happens while the puff has no size.
        RectOf(*puffs[i]).SetLocalScale(WaveAt(age / 2));
    }
    for (const auto& roller : rollers) {
        roller->SetLocalEulerAngles({0, 0, -360 * beats});
    }
    if (recipe) {
        PoseBelt();
    }
}

// The side, -1 or 1, mirrors the two tools. Stamps take turns: at beat 0.25 the right one is down
// by 36 and the left one rests, and at 0.75 it is the other way round. Spinning and swinging tools
// turn in opposite directions. Shuttles ignore the side and move together, three times per beat.
void CFactoryProductionScene::PoseTool(RectTransform& tool, float side) const {
    const float wave = side * WaveAt(beats);
    Vec2 offset(0);
    float angle = 0;
    switch (kind->Motion) {
    case EMotion::Stamp:
        offset.y = -36 * std::max(0.f, wave);
        break;
    case EMotion::Spin:
        angle = side * 360 * beats;
        break;
    case EMotion::Swing:
        angle = 35 * wave;
        break;
    case EMotion::Shuttle:
        offset.x = 24 * WaveAt(3 * beats);
        break;
    }
    tool.SetAnchoredPosition(offset);
    tool.SetLocalEulerAngles({0, 0, angle});
}

void CFactoryProductionScene::PoseBelt() {
    const auto count = static_cast<float>(goods.size());
    const auto& inputs = recipe->RequiredMaterials;
    for (size_t i = 0; i < goods.size(); ++i) {
        // Position along the belt from -0.5 to 0.5, with the machine at 0. With eight goods at
        // beat 0, good 0 is at -0.5 and good 4 at 0; one beat later good 3 has reached 0. So one
        // good arrives per beat, in time with the sound, and a full crossing takes eight beats.
        const float along = std::fmod((beats + static_cast<float>(i)) / count, 1.f) - 0.5f;
        // Inputs turn into the product as they pass the middle. A recipe without inputs shows the
        // product along the whole belt, which also keeps the remainder below from dividing by
        // zero.
        const bool isMade = along > 0 || inputs.empty();
        goods[i]->SetSprite(SpriteOf(isMade ? recipe->Id : inputs[i % inputs.size()].Id));
        RectTransform& rect = RectOf(*goods[i]);
        // The path is longer than the belt by one good's width at each end, so a good jumps back
        // to the start while it is clear of the belt.
        rect.SetAnchoredPosition({along * (belt->Width() + 2 * rect.Width()), rect.Height() - 4});
    }
}

} // namespace tramvik
