/*
 * Gives each asset a name and a maker, and hands the rows a link to it. The picture and model
 * helpers all end in `Link`, which files the maker in the catalog under the art bundle and returns
 * bundle and name. `WriteAll` calls one method for each group of rows. As the rows and the catalog
 * are filled by separate runs of this code, a name must depend only on data that is the same in
 * both.
 */
#include "core/assets/rows/ConfigAuthor.h"

#include "art/pictures/Backdrop.h"
#include "art/sounds/SoundCatalogue.h"
#include "art/sounds/Synth.h"
#include "config/ids/BundleId.h"
#include "core/assets/configs/ConfigAudioClip.h"
#include "core/assets/configs/ConfigIcons.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/audio/AudioClip.h"
#include "platform/render/Sprite.h"

namespace tramvik {

namespace {

/// Loaded before anything else, so that a picture or a model is at hand wherever its id turns up.
constexpr EBundleId ArtBundle = EBundleId::CoreSingleton;

// The rows and icons written here are thrown away; only what `Link` adds to the catalog on the way
// is kept.
const AssetProvider configuredAssets([](AssetCatalog& catalog) {
    CConfigsManager unusedRows("Assets");
    CConfigIcons unusedIcons;
    CConfigAuthor(unusedRows, &catalog).WriteAll(unusedIcons);
});

/// In canvas units.
float NativeHeightOf(EImageSize size) {
    // Whatever is neither `Xs` nor `S_or_M` counts as 200, `None` included.
    return size == EImageSize::Xs ? 56 : size == EImageSize::S_or_M ? 112 : 200;
}

AudioClipPtr ClipOf(const SoundRecipe& recipe) {
    const auto synthesize = [&recipe](std::span<float> samples, int) {
        const std::vector<float> rendered = SoundCatalogue::Render(recipe);
        // Copies the shorter of the two lengths: a longer rendering is cut off, and after a
        // shorter one the rest of the buffer is left as it was.
        std::copy_n(rendered.begin(), std::min(rendered.size(), samples.size()), samples.begin());
    };
    return AudioClip::Synthesize(EnumName(recipe.id), recipe.seconds, synthesize, Synth::SampleRate);
}

} // namespace

// Currencies and menu icons append to `icons`, so a second call with the same object would double
// those entries.
void CConfigAuthor::WriteAll(CConfigIcons& icons) {
    WriteSounds();
    WriteSceneCameras();
    WriteRegions();
    WriteCityBuildings();
    WriteWorldBuildings();
    WriteFactories();
    WriteBuildingStates();
    WriteMaterials();
    WriteCurrencies(icons);
    WriteCrates();
    WriteVehicles();
    WriteRarities();
    WriteTraffic();
    WriteTrafficParticles();
    WritePeople();
    WriteLiveEvents();
    WriteRewardTracks();
    WriteSpecialOffers();
    WriteTasks();
    WriteMenuIcons(icons);
    WriteDescriptions();
}

// The first maker of a name wins and a later one is dropped without being called. A name must
// therefore contain everything that its maker's result depends on.
SBundleLink CConfigAuthor::Link(std::string name, std::function<Asset()> make) {
    static const std::string bundleName = EnumName(ArtBundle);
    if (catalog && !catalog->Find(bundleName, name)) {
        catalog->Add(bundleName, name, std::move(make));
    }
    return {ArtBundle, std::move(name)};
}

SBundleLink CConfigAuthor::Model(std::string name, AnyTemplate::Builder build) {
    return Link(name, [name, build = std::move(build)] { return AnyTemplate(name, build); });
}

SBundleLink CConfigAuthor::Image(const std::string& name, EImageSize size, Painter paint) {
    return Link(name + "_" + EnumName(size), [name, size, paint = std::move(paint)] {
        // Works on a copy, since the painter may hand out a sprite that others share.
        auto sprite = std::make_shared<Sprite>(*paint());
        sprite->name = name;
        // A sprite 224 units high that is wanted as `S_or_M` gets 224 / 112 = 2 times the pixels
        // per unit, and so ends up 112 high. The width shrinks along with it.
        sprite->pixelsPerUnit *= sprite->Size().y / NativeHeightOf(size);
        return sprite;
    });
}

// Callers pick from the result by position, so the order has to stay: 0 is `Xs`, 1 is `S_or_M`, 2
// is `L_or_Xl`.
std::vector<CImageData> CConfigAuthor::Images(const std::string& name, const Painter& paint) {
    std::vector<CImageData> images;
    for (const EImageSize size : {EImageSize::Xs, EImageSize::S_or_M, EImageSize::L_or_Xl}) {
        images.push_back({Image(name, size, paint), size});
    }
    return images;
}

// The maker keeps `emoji` and `badge` as views. Their text has to live until the icon is loaded,
// as a literal does.
SBundleLink CConfigAuthor::Icon(std::string_view emoji, EImageSize size, std::string_view badge) {
    return Image(Format("Icon_{0}{1}", emoji, badge), size,
                 [=] { return IconSprite({.emoji = emoji, .badge = badge}); });
}

// Colour, size and emoji are all part of the name, so equal requests share one picture and
// different ones never collide.
SBundleLink CConfigAuthor::Backdrop(Color color, Int2 size, std::string_view emoji) {
    return Link(Format("Backdrop_{0}_{1}x{2}{3}", color.ToString(), size.x, size.y, emoji),
                [=] { return PaintBackdrop(color, size, emoji); });
}

void CConfigAuthor::WriteSounds() {
    constexpr float RepeatGuardSeconds = 0.04f;
    for (const SoundRecipe& recipe : SoundCatalogue::All()) {
        auto& sound = Add<CConfigAudioClip>(recipe.id);
        sound.clips = {ClipOf(recipe)};
        sound.AudioClipType = recipe.IsMusic() ? EAudioType::Music : EAudioType::Sfx;
        sound.Volume = {recipe.volume, recipe.volume};
        if (!recipe.IsSeamless()) {
            sound.ExclusiveTimeWindow = RepeatGuardSeconds;
        }
    }
}

} // namespace tramvik
