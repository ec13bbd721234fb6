#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Reports how long the player looks at an offer: once for each of the given numbers of seconds.
class CDetectConversionInMenu : public Component,
                                public IMenuPartInit,
                                public IMenuPartOpenStart,
                                public IMenuPartCloseStart {
public:
    explicit CDetectConversionInMenu(std::string tabName, std::vector<int> ascendingSeconds = {5, 15, 30})
        : tabName(std::move(tabName)), timesToTrack(std::move(ascendingSeconds)) {}

    void InitMenuPart() override { SetEnabled(false); }
    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override { SetEnabled(false); }

protected:
    virtual void SendEvent(int seconds);

    std::string tabName;

private:
    void Update() override;

    std::vector<int> timesToTrack;
    float openTime = 0;
    size_t currentTimeIndex = 0;
};

} // namespace tramvik
