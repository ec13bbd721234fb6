/*
 * Maps game events to sound ids and plays them through the base class. It also switches between
 * two listeners: the scene's own, set by RegisterAudioListener, and a standby one that hears for
 * it while a loading screen is up. OnAttached makes the object reachable through Instance, and
 * Init then creates the standby listener and waits for the first loading to end. Only after that
 * do the regular loading handlers take over, and ResetAudio goes back to this waiting state.
 */
#include "core/audio/AudioController.h"

#include "core/assets/Resources.h"
#include "core/modes/GameMode.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "engine/math/Math.h"
#include "platform/audio/AudioListener.h"
#include "platform/base/Random.h"
#include "platform/scene/GameObject.h"
#include "services/analytics/Analytics.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

namespace {

constexpr float VehicleFadeInSeconds = 1;
/// The live view's camera circles within it.
constexpr float VehicleFullVolumeDistance = 30;
constexpr float ProductionFadeInSeconds = 0.3f;
constexpr float FanfareFadeSeconds = 0.5f;

// OnAttached fills it, and Instance and IsNull read it. A controller that is attached later takes
// the place of the earlier one.
Ref<CAudioController> currentAudioController;

/// One of three sounds whose ids follow one another.
EAudioSound AnyOfThree(EAudioSound first) {
    // The offset is 0, 1 or 2, so CoinCollect1 gives itself or one of the two ids after it.
    // Reordering the enum would change what is heard without an error here.
    return static_cast<EAudioSound>(ToUnderlying(first) + SharedRandom::Range(0, 3));
}

EAudioSound GainSoundOf(ECurrency currency) {
    switch (currency) {
    case ECurrency::HardCurrency:
        return AnyOfThree(EAudioSound::PaperCollect1);
    case ECurrency::SoftCurrency:
        return AnyOfThree(EAudioSound::CoinCollect1);
    case ECurrency::CommonScrew:
    case ECurrency::UncommonScrew:
    case ECurrency::RareScrew:
    case ECurrency::EpicScrew:
    case ECurrency::LegendaryScrew:
        return EAudioSound::Screws;
    case ECurrency::SoftKey:
    case ECurrency::HardKey:
        return EAudioSound::Keys;
    case ECurrency::TransportToken:
    case ECurrency::EventToken:
    case ECurrency::MiniGameSafesHammer:
        return EAudioSound::Token;
    // A currency without a case has no gain sound; GetAudioClip gives null for this id.
    default:
        return EAudioSound::None;
    }
}

// `dispatch` is played once when a vehicle is sent off, while `running` loops at the vehicle for
// as long as it is shown.
struct STransportSounds {
    ETransportType type;
    EAudioSound dispatch;
    EAudioSound running;
};

constexpr STransportSounds TransportSounds[] = {
    {ETransportType::Sea, EAudioSound::DispatchShip, EAudioSound::Ship},
    {ETransportType::Air, EAudioSound::DispatchPlane, EAudioSound::Airplane},
    {ETransportType::Rail, EAudioSound::DispatchTrain, EAudioSound::Train},
    {ETransportType::Road, EAudioSound::DispatchCar, EAudioSound::Truck},
};

// The result points into the constant table, so it stays valid and nobody has to free it. A type
// without a row gives null, which both callers test.
const STransportSounds* SoundsOf(ETransportType type) {
    const auto* found = std::ranges::find(TransportSounds, type, &STransportSounds::type);
    return found == std::end(TransportSounds) ? nullptr : found;
}

} // namespace

CAudioController& CAudioController::Instance() {
    // Callers that can run before the controller is attached have to ask IsNull first.
    return *currentAudioController;
}

bool CAudioController::IsNull() {
    return !currentAudioController;
}

void CAudioController::OnAttached() {
    currentAudioController = this;
}

void CAudioController::Init() {
    CAudioControllerBase::Init();
    // It has to exist before AwaitFirstLoading, because UseStandbyListener uses it without a test.
    helperAudioListener = Object().CreateChild("StandbyListener").Add<AudioListener>();
    AwaitFirstLoading();
}

// Both Init and ResetAudio come through here, so each starts with the scene's listener on and the
// standby one off.
void CAudioController::AwaitFirstLoading() {
    UseStandbyListener(false);
    // Without a base game there is no loading screen to wait for, and the standby listener simply
    // stays off.
    if (!CBaseGame::IsNull()) {
        CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, &CAudioController::OnFirstLoadingDone);
    }
}

const CConfigAudioClip* CAudioController::GetAudioClip(EAudioSound soundId) {
    // None is answered here, so the resources are not asked for a clip that stands for silence.
    return soundId == EAudioSound::None ? nullptr : CResources::Instance().AudioClips.GetConfig(soundId);
}

float CAudioController::GetSystemVolume() const {
    // Without device services the volume counts as full, so that in LogFinalVolume the smaller
    // value comes from the effects volume: min(1, 0.6) is 0.6.
    return Outside().device ? Outside().device->SystemVolume() : 1;
}

// Only remembers the listener and leaves its enabled state alone. One that is registered during a
// loading is switched on by OnLoadingDone.
void CAudioController::RegisterAudioListener(AudioListener& listener) {
    audioListener = listener;
}

void CAudioController::ResetAudio() {
    StopAll(false);
    // The loop runs over a copy, so it stays valid even if stopping a sound takes it out of
    // LoopSoundsDb.
    const std::vector<Ref<IAudioSourceHandler>> loops(LoopSoundsDb.begin(), LoopSoundsDb.end());
    for (const auto& loop : loops) {
        if (loop) {
            loop->StopPlaying();
        }
    }
    // The loading screen has forgotten its listeners by now.
    AwaitFirstLoading();
}

void CAudioController::OnFirstLoadingDone() {
    CUiLoadingScreen& loadingScreen = *CBaseGame::Instance().LoadingScreen;
    // This handler runs for one loading only. If it stayed subscribed, each later loading would
    // add the pair below once more, and the listeners would be switched repeatedly.
    loadingScreen.OnLoadingDone -= Bind(this, &CAudioController::OnFirstLoadingDone);
    loadingScreen.OnLoadingStart += Bind(this, &CAudioController::OnLoadingStart);
    loadingScreen.OnLoadingDone += Bind(this, &CAudioController::OnLoadingDone);
}

void CAudioController::OnLoadingDone() {
    UseStandbyListener(false);
    LogFinalVolume();
}

/// It listens from where the scene's listener was, so that nothing suddenly sounds nearer.
void CAudioController::UseStandbyListener(bool state) {
    // The position is taken only when switching to standby with a scene listener present.
    // Otherwise the standby listener keeps the place it had last.
    if (audioListener && state) {
        const Transform& ear = audioListener->GetTransform();
        helperAudioListener->GetTransform().SetPosition(ear.Position());
        helperAudioListener->GetTransform().SetRotation(ear.Rotation());
    }
    helperAudioListener->SetEnabled(state);
    // There may be no scene listener, and then only the standby one is switched.
    if (audioListener) {
        audioListener->SetEnabled(!state);
    }
}

void CAudioController::LogFinalVolume() {
    const float systemVolume = GetSystemVolume();
    // The quieter of the two volumes decides what the player hears: system 0.8 and effects 0.5
    // give 0.5. If the system volume then drops to 0.7, the result is still 0.5 and nothing is
    // logged. The initial -1 lies outside the range of volumes, so the first result does get
    // logged.
    const float finalVolume = std::min(systemVolume, GetSfxVolume());
    if (!CMath::Approx(finalVolume, lastLoggedFinalVolume)) {
        lastLoggedFinalVolume = finalVolume;
        CAnalytics::LogFinalVolume(systemVolume, GetSfxVolume(), finalVolume);
    }
}

void CAudioController::PlayClipOnCurrencySpend(ECurrency currency) {
    // Every currency but the hard one shares the coin sound.
    PlayClip(currency == ECurrency::HardCurrency ? EAudioSound::KaChing : EAudioSound::KaChingCoins);
}

void CAudioController::PlayCurrencyGain(ECurrency currency) {
    PlayClip(GainSoundOf(currency));
}

void CAudioController::PlayClipOnWorldBuildingClicked(EWorldBuildingId building) {
    using enum EWorldBuildingId;
    if (building == SawMill || building == LumberMill) {
        PlayClip(EAudioSound::WoodMine);
    } else if (building == SeafoodFarm || building == LithiumBrineMine) {
        PlayClip(EAudioSound::WaterMine);
    } else {
        // Any building not named above falls back to this sound, so a new one is heard without a
        // change here.
        PlayClip(EAudioSound::CoalMine);
    }
}

void CAudioController::PlayClipOnDispatchVehicle(ETransportType type) {
    if (const STransportSounds* sounds = SoundsOf(type)) {
        PlayClip(sounds->dispatch);
    }
}

IAudioSourceHandler* CAudioController::PlayClipOnGameModeChangedTo(EGameMode gameMode) {
    // The comparison is exact, although AudioListenerPositionHandler combines the modes as flags:
    // City and World together give null.
    if (gameMode != EGameMode::City && gameMode != EGameMode::World) {
        return nullptr;
    }
    return &PlayClip(gameMode == EGameMode::City ? EAudioSound::EnterCity : EAudioSound::EnterWorld);
}

IAudioSourceHandler* CAudioController::PlayClipOnVehicleLive(ETransportType type, Transform& source) {
    const STransportSounds* sounds = SoundsOf(type);
    if (!sounds) {
        return nullptr;
    }
    IAudioSourceHandler& sound = PlayClip3D(sounds->running, source, true);
    // The minimum distance belongs to the wrapper and not to the handler interface. Another kind
    // of handler still plays, with its own distance settings.
    if (auto* engine = dynamic_cast<CAudioSourceWrapper*>(&sound)) {
        engine->SetMinDistance(VehicleFullVolumeDistance);
    }
    sound.FadeIn(VehicleFadeInSeconds);
    // The loop has no end of its own, so the caller needs this handler to stop it.
    return &sound;
}

IAudioSourceHandler& CAudioController::PlayClipDuringFactoryProduction() {
    IAudioSourceHandler& sound = PlayClip(EAudioSound::ProductionLoop, true);
    sound.FadeIn(ProductionFadeInSeconds);
    return sound;
}

IAudioSourceHandler& CAudioController::PlayClipFanfareShow() {
    // The music is faded rather than stopped, so that its entries stay in the database for
    // RestoreMusic to find.
    for (const auto& music : MusicPlayingAudioSourcesDb.Keys()) {
        music->FadeOut(FanfareFadeSeconds);
    }
    IAudioSourceHandler& fanfare = PlayClip(EAudioSound::FanfareShow);
    // The music comes back through this event alone, whatever the length of the fanfare.
    fanfare.OnStoppedPlaying += Bind(this, &CAudioController::RestoreMusic);
    return fanfare;
}

void CAudioController::RestoreMusic() {
    for (const auto& [music, soundId] : MusicPlayingAudioSourcesDb) {
        // The target is the volume from the clip's config, because the source itself has been
        // turned down by the fade. The database is read at this moment, so music added during the
        // fanfare is faded to its configured volume too. Each id in it needs a clip config.
        music->FadeIn(FanfareFadeSeconds, GetAudioClip(static_cast<EAudioSound>(soundId))->Volume.Value());
    }
}

IAudioSourceHandler& PlaySound(EAudioSound sound, bool loop) {
    return CAudioController::Instance().PlayClip(sound, loop);
}

} // namespace tramvik
