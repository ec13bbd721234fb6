/*
 * Keeps named groups and turns their levels into factors. Levels multiply up the chain of parents:
 * -20 decibels is 0.1, and under a parent of -20 it is 0.01. One silent group silences everything
 * below it.
 */
#include "platform/audio/AudioMixer.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <cmath>

namespace tramvik {

float AudioGroup::Gain() const {
    return decibels <= SilentDecibels ? 0 : std::pow(10.0f, decibels / 20) * (parent ? parent->Gain() : 1);
}

AudioGroupPtr AudioMixer::AddGroup(std::string name, AudioGroupPtr parent) {
    return groups.emplace_back(std::make_shared<AudioGroup>(std::move(name), 0.0f, std::move(parent)));
}

AudioGroup& AudioMixer::Get(std::string_view name) const {
    for (const AudioGroupPtr& group : groups) {
        if (group->name == name) {
            return *group;
        }
    }
    throw Exception(Format("The mixer has no group {0}", name));
}

} // namespace tramvik
