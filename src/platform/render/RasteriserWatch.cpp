#include "platform/render/RasteriserWatch.h"

#include "platform/os/ThreadTime.h"

namespace tramvik {
namespace {

RasteriserWatch* runningWatch = nullptr;

} // namespace

RasteriserWatch::RasteriserWatch(Mode watchMode) : mode(watchMode) {
    runningWatch = this;
}

RasteriserWatch::~RasteriserWatch() {
    runningWatch = nullptr;
}

void RasteriserWatch::Call(FunctionRef<void()> driverCall) {
    if (!runningWatch) {
        return driverCall();
    }
    if (runningWatch->mode == Mode::Skip) {
        return;
    }
    const double before = ThreadMilliseconds();
    driverCall();
    const double after = ThreadMilliseconds();
    // A reading is a system call. Of these three, one lies between `before` and `after`.
    const double reading = ThreadMilliseconds() - after;
    runningWatch->milliseconds += after - before + 2 * reading;
}

} // namespace tramvik
