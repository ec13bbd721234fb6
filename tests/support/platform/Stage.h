#pragma once

#include <functional>

namespace tramvik {

class GameObject;

/// What a `Driver` plays: the whole game, or a few views on a bare canvas.
class Stage {
public:
    virtual ~Stage() = default;

    /// Launches it, as the player's tap on its icon does. Called again after `Stop` for a restart.
    virtual void Start() = 0;
    /// Quits the application. Files and servers stay.
    virtual void Stop();

    virtual void RunFrame(float seconds);

    /// False while it is still starting.
    virtual bool IsReady() const { return true; }
    /// While this holds, for a request in flight, the clock stands still.
    virtual bool IsWaitingForOutside() const { return false; }
    virtual bool IsInputLocked() const { return false; }
};

/// A screen canvas at the reference resolution with nothing on it but what `build` adds.
class BareStage final : public Stage {
public:
    using Builder = std::function<void(GameObject& screen)>;

    explicit BareStage(Builder builder) : build(std::move(builder)) {}

    void Start() override;

private:
    Builder build;
};

} // namespace tramvik
