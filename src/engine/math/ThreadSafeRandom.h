#pragma once

namespace tramvik {

/// Unseeded random integers for any thread.
class CThreadSafeRandom {
public:
    /// In [min, max); `min` when the two are equal. Throws when `max` is below `min`.
    static int Next(int min, int max);
    static int Next(int max) { return Next(0, max); }
};

} // namespace tramvik
