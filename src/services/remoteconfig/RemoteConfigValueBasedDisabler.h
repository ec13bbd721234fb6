#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/RemoteConfigKey.h"

#include <string>

namespace tramvik {

/// Leaves its object active only if a remote value has a certain text.
class CRemoteConfigValueBasedDisabler final : public Component {
public:
    CRemoteConfigValueBasedDisabler(ERemoteConfigKey key, std::string value) : key(key), value(std::move(value)) {}

private:
    void Awake() override;

    ERemoteConfigKey key;
    std::string value;
};

} // namespace tramvik
