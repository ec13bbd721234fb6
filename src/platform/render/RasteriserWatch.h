#pragma once

#include "platform/base/FunctionRef.h"

namespace tramvik {

/// While it lives, sets apart the driver's calls that draw, clear, copy or flush: in those a software rasteriser shades
/// vertices and sorts triangles on the main thread. Setting state and uploading are not among them.
class RasteriserWatch {
public:
    enum class Mode {
        /// Makes the calls, and adds up the main thread's processor time in them.
        Time,
        /// Leaves them out. Everything else about the frame is done, but there is no picture.
        Skip,
    };

    /// One at a time.
    explicit RasteriserWatch(Mode watchMode);
    RasteriserWatch(const RasteriserWatch&) = delete;
    RasteriserWatch& operator=(const RasteriserWatch&) = delete;
    ~RasteriserWatch();

    /// Every such call goes through here.
    static void Call(FunctionRef<void()> driverCall);

    /// With what the watch itself has spent on reading the clock.
    double Milliseconds() const { return milliseconds; }

private:
    Mode mode;
    double milliseconds = 0;
};

} // namespace tramvik
