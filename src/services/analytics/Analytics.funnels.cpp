/*
 * Follows players through the tutorials and levels. Each funnel keeps its furthest step as a
 * number in the preferences, and AdvanceFunnel decides whether a reported step is new before an
 * event is sent. For two funnels the event also carries the time since the previous sent step,
 * which is held in the run and not in the preferences. TutorialFollowUp reads the stored step of
 * the first tutorial to choose between two events, and level-ups lead on to conversion milestones.
 */
#include "services/analytics/Analytics.h"

#include "engine/settings/PlayerPrefsX.h"
#include "platform/scene/Time.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/VehicleId.h"
#include "services/analytics/AnalyticsEvent.h"
#include "services/analytics/AnalyticsRun.h"

#include <utility>

namespace tramvik {

namespace {

// Changing one of these keys would make existing installations start that funnel again and resend
// its steps.
constexpr std::string_view TechnicalFunnelKey = "ftf";
constexpr std::string_view FirstTimeFunnelKey = "ftgp2";
constexpr std::string_view CityBuildingFunnelKey = "cbuf";

// A level that is not listed here sends no milestone. A new entry also needs its own
// EConversionTracker member.
constexpr std::pair<int, EConversionTracker> LevelMilestones[] = {
    {2, EConversionTracker::PlayerLevel2},   {4, EConversionTracker::PlayerLevel4},
    {10, EConversionTracker::PlayerLevel10}, {15, EConversionTracker::PlayerLevel15},
    {20, EConversionTracker::PlayerLevel20}, {30, EConversionTracker::PlayerLevel30},
    {50, EConversionTracker::PlayerLevel50}, {60, EConversionTracker::PlayerLevel60},
    {70, EConversionTracker::PlayerLevel70}, {80, EConversionTracker::PlayerLevel80},
};

// A player is engaged with more than these.
constexpr int KpiVehicleUpgrades = 17;
constexpr int KpiCratesOpenedByKey = 3;
constexpr int KpiBuildingUpgrades = 8;

/// Stores `step` if it lies beyond the stored one.
template <class E> bool AdvanceFunnel(std::string_view key, E step) {
    // Order rests on the enum's numbers. Steps may be skipped: after 3, reporting 7 stores 7, and
    // a late 5 is then never sent.
    if (CPlayerPrefsX::GetInt(key) >= ToUnderlying(step)) {
        return false;
    }
    CPlayerPrefsX::SetInt(key, ToUnderlying(step));
    return true;
}

template <class E> std::string StepString(E step) {
    return Format("{0} - {1}", step, ToUnderlying(step));
}

// Returns the time since the last lap and starts the next one. With 10 stored and the clock at 14,
// it gives 4 and stores 14.
float Lap(float& lastTime) {
    const float now = Time::Unscaled();
    return now - std::exchange(lastTime, now);
}

} // namespace

void CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow step) {
    if (AdvanceFunnel(TechnicalFunnelKey, step)) {
        // Taken only after the funnel has moved, so a repeated step does not restart the clock.
        const float seconds = Lap(SAnalyticsRun::Current().lastTechnicalFlowTime);
        CAnalyticsEvent::ToAll("FirstTechnicalFlow", {{"StepString", StepString(step)}, {"Time", seconds}});
    }
}

EFirstTimeGameProgress2 CAnalytics::FirstTimeGameProgressValue2() {
    return static_cast<EFirstTimeGameProgress2>(CPlayerPrefsX::GetInt(FirstTimeFunnelKey));
}

void CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2 step) {
    if (AdvanceFunnel(FirstTimeFunnelKey, step)) {
        const float seconds = Lap(SAnalyticsRun::Current().lastFirstTimeGameProgressTime);
        CAnalyticsEvent::ToAll("FirstTimeGameProgress", {{"StepString", StepString(step)}, {"Time", seconds}});
    }
}

// Moves the funnel to Done without an event. Steps numbered no higher than Done are then held
// back.
void CAnalytics::MarkTutorialAsCompleted() {
    AdvanceFunnel(FirstTimeFunnelKey, EFirstTimeGameProgress2::Done);
}

void CAnalytics::CityBuildingProgress(ETutorialBuildingCity step) {
    if (AdvanceFunnel(CityBuildingFunnelKey, step)) {
        CAnalyticsEvent::ToAll("TutorialCityBuilding", {{"StepString", StepString(step)}});
    }
}

void CAnalytics::FTGP_ClickForWaterPurifierBContract(Text value) {
    CAnalyticsEvent::ToAll("FTGP_ClickForWaterPurifierBContract", {{"Value", value}});
}

void CAnalytics::FTGP_ClickCollectIronOreMineFixContract(Text value) {
    CAnalyticsEvent::ToAll("FTGP_ClickCollectIronOreMineFixContract", {{"Value", value}});
}

// Outside these two steps the value is dropped silently, so callers need not check the tutorial
// themselves.
void CAnalytics::TutorialFollowUp(Text value) {
    const EFirstTimeGameProgress2 lastStep = FirstTimeGameProgressValue2();
    if (lastStep == EFirstTimeGameProgress2::ClickCollectCoalForWaterPurifierBContract) {
        FTGP_ClickForWaterPurifierBContract(value);
    } else if (lastStep == EFirstTimeGameProgress2::ClickIronOreMineFix) {
        FTGP_ClickCollectIronOreMineFixContract(value);
    }
}

void CAnalytics::TutorialVehicleSent(EVehicleId vehicle, EMaterialId material, std::optional<EStoryContract> contract) {
    TutorialFollowUp(Format("GoVehicle_{0}_{1}_{2}", vehicle, material, contract));
}

void CAnalytics::PlayerLevelUp(int level) {
    CAnalyticsEvent::ToAll("LevelUp", {{"Level", ToString(level)}});
    for (const auto& [milestoneLevel, milestone] : LevelMilestones) {
        if (milestoneLevel == level) {
            ConversionTracker(milestone);
        }
    }
}

void CAnalytics::PlayerLevelUpKpi(int level, int vehicleUpgrades, bool ownsKiara, int cratesOpenedByKey,
                                  int buildingUpgrades) {
    const auto send = [level](Text subject, bool reached) {
        // Level 6 with ownsKiara set gives Kpi_Level6_KairaYes. The event's spelling differs from
        // the parameter's.
        CAnalyticsEvent::ToService(
            "NewKpi", {{"InfoValue", Format("Kpi_Level{0}_{1}{2}", level, subject, Text(reached ? "Yes" : "No"))}});
    };
    if (level == 6 || level == 9 || level == 16) {
        send("Kaira", ownsKiara);
        // The limit itself is not enough: 17 upgrades give No and 18 give Yes.
        send("VehicleUpgrades", vehicleUpgrades > KpiVehicleUpgrades);
        send("OpenCrateByKey", cratesOpenedByKey > KpiCratesOpenedByKey);
    } else if (level == 17 || level == 20 || level == 24) {
        // These later levels ask only about buildings, so the other arguments are not used.
        send("BuildingUpgrades", buildingUpgrades > KpiBuildingUpgrades);
    }
}

} // namespace tramvik
