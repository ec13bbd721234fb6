/*
 * Opens an OpenAL output and plays clips on it, one OpenAL source per voice. `AudioVoice::Start`
 * uploads a clip once and keeps the buffer on the clip, so later voices share it. Each closing
 * raises a generation number, and a buffer made under an earlier one counts as invalid: voices on
 * it refuse updates, nothing of theirs is deleted, and the next start uploads the clip again. At
 * the end of a frame a hook steps the sources, which start and update the voices.
 */
#include "platform/audio/AudioDevice.h"

#include "platform/audio/AudioSource.h"
#include "platform/audio/AudioVoice.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/scene/FrameLoop.h"

#include <algorithm>
#include <cstdint>

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

namespace tramvik {
namespace {

struct OpenAlOutput {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    AudioOutput kind = AudioOutput::Speakers;
};

OpenAlOutput openAl;
/// Counts closings. Buffers and sources die with their device, and must not be deleted from the next one.
int openAlGeneration = 0;

const ResetHook resetAudioDevice(&AudioDevice::Close);

} // namespace

/// A clip's samples on the device.
struct AudioBuffer {
    // The samples are clamped first, since a value beyond 1 would not fit 16 bits: 0.5 becomes
    // 16383, and both 1 and 3 become 32767. OpenAL copies the data, so samples that can be made
    // again are released afterwards.
    explicit AudioBuffer(AudioClip& clip) {
        // Half the size of floats, which minutes of music would otherwise take.
        std::vector<std::int16_t> samples;
        samples.reserve(clip.Samples().size());
        for (const float sample : clip.Samples()) {
            samples.push_back(static_cast<std::int16_t>(std::clamp(sample, -1.0f, 1.0f) * 32'767));
        }
        alGenBuffers(1, &id);
        alBufferData(id, AL_FORMAT_MONO16, samples.data(), static_cast<ALsizei>(samples.size() * sizeof(samples[0])),
                     clip.SampleRate());
        clip.ReleaseSamples();
    }
    AudioBuffer(const AudioBuffer&) = delete;
    AudioBuffer& operator=(const AudioBuffer&) = delete;

    ~AudioBuffer() {
        if (IsValid()) {
            alDeleteBuffers(1, &id);
        }
    }

    bool IsValid() const { return generation == openAlGeneration; }

    ALuint id = 0;
    int generation = openAlGeneration;
};

// A member of the class, because `AudioSource` lets `AudioDevice` reach its private `StepAll`.
const FrameHook AudioDevice::stepSources(FramePhase::FrameEnd, &AudioSource::StepAll);

bool AudioDevice::Open(AudioOutput output) {
    Close();
    // Nothing here uses effects, for which every voice would keep buffers.
    // clang-format off
    const ALCint speakerFormat[] = {ALC_MAX_AUXILIARY_SENDS, 0, 0};
    // Keys and values in turn, closed by a zero. `Record` relies on this format: two floats for
    // each frame, at the loopback rate.
    const ALCint loopbackFormat[] = {
        ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT,
        ALC_FORMAT_TYPE_SOFT,     ALC_FLOAT_SOFT,
        ALC_FREQUENCY,            LoopbackSampleRate,
        ALC_MAX_AUXILIARY_SENDS,  0,
        0};
    // clang-format on
    const bool isLoopback = output == AudioOutput::Loopback;
    // Set after `Close`, which resets the whole struct.
    openAl.kind = output;
    openAl.device = isLoopback ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr);
    openAl.context =
        openAl.device ? alcCreateContext(openAl.device, isLoopback ? loopbackFormat : speakerFormat) : nullptr;
    if (!openAl.context || !alcMakeContextCurrent(openAl.context)) {
        // Also frees a device that opened but got no usable context.
        Close();
        Log::Warning("No sound device could be opened; the game runs silent");
        return false;
    }
    // Sources work out their own fading, so that it is known without a device too. OpenAL only pans them.
    alDistanceModel(AL_NONE);
    return true;
}

void AudioDevice::Close() {
    if (openAl.context) {
        // A context must not be current when it is destroyed, and it has to go before its device.
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(openAl.context);
    }
    if (openAl.device) {
        alcCloseDevice(openAl.device);
    }
    openAl = {};
    // Raised even if nothing was open, which does no harm: there are no valid buffers then.
    ++openAlGeneration;
}

bool AudioDevice::IsOpen() {
    return openAl.context != nullptr;
}

std::vector<float> AudioDevice::Record(float seconds) {
    if (!IsOpen() || openAl.kind != AudioOutput::Loopback) {
        throw Exception("Only a loopback output can be recorded");
    }
    // Half a second is 22050 frames, so 44100 floats. Rendering moves the mix on, and the next
    // call continues from there.
    const auto frames = static_cast<ALCsizei>(seconds * LoopbackSampleRate);
    std::vector<float> samples(static_cast<size_t>(frames) * 2);
    alcRenderSamplesSOFT(openAl.device, samples.data(), frames);
    return samples;
}

// Finds or uploads the clip's buffer, then sets up a source completely before playing it, so that
// it is never heard with default settings. A null result is no error: the caller may simply try
// again later with a newer offset.
std::unique_ptr<AudioVoice> AudioVoice::Start(const AudioClipPtr& clip, float offsetSeconds,
                                              const VoiceSettings& settings) {
    if (!AudioDevice::IsOpen()) {
        return nullptr;
    }
    if (!clip->buffer || !clip->buffer->IsValid()) {
        if (!clip->Prepare()) {
            return nullptr;
        }
        clip->buffer = std::make_shared<AudioBuffer>(*clip);
    }
    ALuint source = 0;
    // Clears any earlier error, so that the check below speaks only of `alGenSources`, which fails
    // when no channel is left.
    alGetError();
    alGenSources(1, &source);
    if (alGetError() != AL_NO_ERROR) {
        return nullptr;
    }
    // From here on the voice owns the source and deletes it. It also shares the buffer, which thus
    // outlives the source using it.
    std::unique_ptr<AudioVoice> voice(new AudioVoice(source, clip->buffer));
    alSourcei(source, AL_BUFFER, static_cast<ALint>(clip->buffer->id));
    // Positions are relative to the listener, so OpenAL's own listener never has to be moved.
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(source, AL_SEC_OFFSET, offsetSeconds);
    voice->Update(settings);
    alSourcePlay(source);
    return voice;
}

AudioVoice::~AudioVoice() {
    // After a closing the source is gone already, and its number may belong to another source on
    // the next device.
    if (buffer->IsValid()) {
        alDeleteSources(1, &source);
    }
}

bool AudioVoice::Update(const VoiceSettings& settings) {
    if (!buffer->IsValid()) {
        return false;
    }
    alSourcef(source, AL_GAIN, settings.gain);
    alSourcef(source, AL_PITCH, settings.pitch);
    alSourcei(source, AL_LOOPING, settings.loop);
    // OpenAL's listener looks down the negative z axis.
    alSource3f(source, AL_POSITION, settings.direction.x, settings.direction.y, -settings.direction.z);
    return true;
}

} // namespace tramvik
