#pragma once

namespace tramvik {

// What a container calls on a bound object that inherits them publicly, in binding order.

/// Called once, after every `Construct` of the container.
class Initializable {
public:
    virtual void Initialize() = 0;

protected:
    ~Initializable() = default;
};

/// Called every frame, before the components' `Update`.
class Tickable {
public:
    virtual void Tick() = 0;

protected:
    ~Tickable() = default;
};

/// Called every frame, before the components' `LateUpdate`.
class LateTickable {
public:
    virtual void LateTick() = 0;

protected:
    ~LateTickable() = default;
};

/// Called at teardown, last bound first, while everything can still be reached.
class Disposable {
public:
    virtual void Dispose() = 0;

protected:
    ~Disposable() = default;
};

} // namespace tramvik
