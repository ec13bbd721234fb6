#pragma once

#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/CloudStandIns.h"
#include "sandbox/services/DeviceStandIns.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "sandbox/web/WebHost.h"
#include "support/SceneTest.h"

#include <optional>

namespace tramvik {

/// For tests of one service on the stand-ins, without the rest of the game. The clock is frozen.
class ServicesTest : public SceneTest {
protected:
    using Texts = std::vector<std::string>;

    ServicesTest();

    /// Ends the run and begins another, in which analytics has not been started.
    void NewRun();
    static void StartAnalytics();
    /// Lets requests finish and their answers be delivered.
    static void Settle();
    Texts Events(std::string_view name) const { return services->analytics->Events(name); }
    /// Each as its name and its parameters.
    Texts AllEvents() const;

    sandbox::CWebHost web{0};
    std::optional<sandbox::CStandInServices> services;
};

} // namespace tramvik
