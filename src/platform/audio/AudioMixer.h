#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

/// A volume control shared by many sources, under that of its parent group.
struct AudioGroup {
    /// This level and anything below it is silence.
    static constexpr float SilentDecibels = -80;

    /// The factor that this group and those above it apply together.
    float Gain() const;

    std::string name;
    float decibels = 0;
    std::shared_ptr<const AudioGroup> parent;
};

using AudioGroupPtr = std::shared_ptr<AudioGroup>;

/// A tree of groups whose levels are set by name. An unknown name throws.
class AudioMixer {
public:
    AudioGroupPtr AddGroup(std::string name, AudioGroupPtr parent = nullptr);

    float Decibels(std::string_view group) const { return Get(group).decibels; }
    void SetDecibels(std::string_view group, float decibels) { Get(group).decibels = decibels; }

private:
    AudioGroup& Get(std::string_view name) const;

    std::vector<AudioGroupPtr> groups;
};

} // namespace tramvik
