#include "config/profile/ConfigStaticHeadquarters.h"

namespace tramvik {

std::span<const CConfigStaticIcon> CConfigStaticHeadquarters::GetAllIcons() const {
    using enum ECompanyIcon;
    using Source = ECompanyGraphicSource;
    constexpr bool premium = true;

    // clang-format off
    static constexpr CConfigStaticIcon rows[] = {
        // condition (source, milestone, premium), icon, transport type, region
        {{Source::UnlockLevel, 0},   TinGoose,    ETransportType::Air},
        {{Source::UnlockLevel, 0},   Calypso,     ETransportType::Sea},
        {{Source::UnlockLevel, 0},   BigBoy,      ETransportType::Rail},
        {{Source::UnlockLevel, 0},   BulldogR,    ETransportType::Road},
        {{Source::UnlockLevel, 15},  Superliner,  ETransportType::Road},
        {{Source::UnlockLevel, 15},  Francine,    ETransportType::Sea},
        {{Source::UnlockLevel, 15},  EMDGP6001,   ETransportType::Rail},
        {{Source::UnlockLevel, 15},  S61,         ETransportType::Air},
        {{Source::UnlockLevel, 50},  KwopperT608, ETransportType::Road},
        {{Source::UnlockLevel, 50},  C5Galaxy,    ETransportType::Air},
        {{Source::UnlockLevel, 50},  LadyHilde,   ETransportType::Sea},
        {{Source::UnlockLevel, 50},  AlcoRS3,     ETransportType::Rail},
        {{Source::UnlockLevel, 100}, AC60CW,      ETransportType::Rail},
        {{Source::UnlockLevel, 100}, XOne,        ETransportType::Road},
        {{Source::UnlockLevel, 100}, JumboJet,    ETransportType::Air},
        {{Source::UnlockLevel, 100}, Yamal,       ETransportType::Sea},

        {{Source::FirstPlaceLeague, 1},      League01},
        {{Source::FirstPlaceLeague, 5},      League02},
        {{Source::FirstPlaceLeague, 10},     League03},
        {{Source::FirstPlaceLeague, 20},     League04},
        {{Source::FirstPlaceLeague, 50},     League05},
        {{Source::ClaimedContainers, 10},    Container01},
        {{Source::ClaimedContainers, 250},   Container02},
        {{Source::ClaimedContainers, 500},   Container03},
        {{Source::ClaimedContainers, 1000},  Container04},
        {{Source::ClaimedContainers, 3000},  Container05},
        {{Source::Hyperloop, 3},             Hyperloop01},
        {{Source::Hyperloop, 50},            Hyperloop02},
        {{Source::Hyperloop, 100},           Hyperloop03},
        {{Source::Hyperloop, 150},           Hyperloop04},
        {{Source::Hyperloop, 250},           Hyperloop05},
        {{Source::TransportPass, 1},         TransportPassSilver01},
        {{Source::TransportPass, 2},         TransportPassSilver02},
        {{Source::TransportPass, 5},         TransportPassSilver03},
        {{Source::TransportPass, 10},        TransportPassSilver04},
        {{Source::TransportPass, 20},        TransportPassSilver05},
        {{Source::TransportPassPremium, 1},  TransportPassGold01},
        {{Source::TransportPassPremium, 2},  TransportPassGold02},
        {{Source::TransportPassPremium, 5},  TransportPassGold03},
        {{Source::TransportPassPremium, 10}, TransportPassGold04},
        {{Source::TransportPassPremium, 20}, TransportPassGold05},

        {{Source::TheCompletionist, -1}, TheCompletionist_Region1, ETransportType::None, ERegion::Region1},
        {{Source::TheCompletionist, -1}, TheCompletionist_Region2, ETransportType::None, ERegion::Region2},
        {{Source::TheCompletionist, -1}, TheCompletionist_Region3, ETransportType::None, ERegion::Region3},
        {{Source::TheCompletionist, -1}, TheCompletionist_Region4, ETransportType::None, ERegion::Region4},
        {{Source::TheCompletionist, -1}, TheCompletionist_Region5, ETransportType::None, ERegion::Region5},
        {{Source::TheCompletionist, -1}, TheCompletionist_Region6, ETransportType::None, ERegion::Region6},
        {{Source::TheCompletionist, -1}, TheCompletionist_Region7, ETransportType::None, ERegion::Region7},
        {{Source::TheCompletionist, -1}, TheCompletionist_Region8, ETransportType::None, ERegion::Region8},
        {{Source::TheCompletionist, -1}, TheCompletionist_Region9, ETransportType::None, ERegion::Region9},

        {{Source::FirstPlaceLeaderboard, 1, premium}, Easter},
        {{Source::FirstPlaceLeaderboard, 1, premium}, Junkyard},
        {{Source::FirstPlaceLeaderboard, 1, premium}, GoldRush},
        {{Source::FirstPlaceLeaderboard, 1, premium}, GemsOfHistory},
        {{Source::FirstPlaceLeaderboard, 1, premium}, VisionaryInventions},
    };
    // clang-format on
    return rows;
}

std::span<const CConfigStaticIconFrame> CConfigStaticHeadquarters::GetAllFrames() const {
    using enum ECompanyIconFrame;
    using Source = ECompanyGraphicSource;
    constexpr bool premium = true;

    // clang-format off
    static constexpr CConfigStaticIconFrame rows[] = {
        // condition (source, milestone, premium, league), frame
        {{Source::UnlockLevel}, Base_Frame1},
        {{Source::UnlockLevel}, Base_Frame2},
        {{Source::UnlockLevel}, Base_Frame3},

        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Wood1},   Wood_Frame1},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Wood2},   Wood_Frame2},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Wood3},   Wood_Frame3},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Bronze1}, Bronze_Frame1},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Bronze2}, Bronze_Frame2},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Bronze3}, Bronze_Frame3},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Silver1}, Silver_Frame1},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Silver2}, Silver_Frame2},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Silver3}, Silver_Frame3},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Gold1},   Gold_Frame1},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Gold2},   Gold_Frame2},
        {{Source::HighestAchievedLeague, 0, !premium, ELeague::Gold3},   Gold_Frame3},

        {{Source::TransportPass, 0, premium}, Halloween},
        {{Source::TransportPass, 0, premium}, Halloween2},
        {{Source::TransportPass, 0, premium}, Christmas},
        {{Source::TransportPass, 0, premium}, Christmas2},
        {{Source::TransportPass, 0, premium}, Snowstorm},
        {{Source::TransportPass, 0, premium}, Snowstorm2},
        {{Source::TransportPass, 0, premium}, StPatrick},
        {{Source::TransportPass, 0, premium}, Easter},
        {{Source::TransportPass, 0, premium}, Junkyard},
        {{Source::TransportPass, 0, premium}, GoldRush},
        {{Source::TransportPass, 0, premium}, GoldRush2},
        {{Source::TransportPass, 0, premium}, GemsOfHistory},
        {{Source::TransportPass, 0, premium}, GemsOfHistory2},
        {{Source::TransportPass, 0, premium}, VisionaryInventions},
        {{Source::TransportPass, 0, premium}, MightyMachines},
        {{Source::TransportPass, 0, premium}, BigRigs},
        {{Source::TransportPass, 0, premium}, FreedomFight},
        {{Source::TransportPass, 0, premium}, CivilServices},
        {{Source::TransportPass, 0, premium}, OilTramvik},
        {{Source::TransportPass, 0, premium}, WorldWar2},
        {{Source::TransportPass, 0, premium}, RescueSquad},
        {{Source::TransportPass, 0, premium}, VisionaryInventions2},
        {{Source::TransportPass, 0, premium}, SummerParadise},
        {{Source::TransportPass, 0, premium}, MightyMachines2},
        {{Source::TransportPass, 0, premium}, PublicTransport},
        {{Source::TransportPass, 0, premium}, PrisonTramvik},
        {{Source::TransportPass, 0, premium}, CityCleaners},
        {{Source::TransportPass, 0, premium}, BigRigs2},
        {{Source::TransportPass, 0, premium}, Halloween3},
        {{Source::TransportPass, 0, premium}, AmbulanceRush},
        {{Source::TransportPass, 0, premium}, ExtremeCargo},
        {{Source::TransportPass, 0, premium}, LumberjackTramvik},
        {{Source::TransportPass, 0, premium}, ExpressDelivery},
        {{Source::TransportPass, 0, premium}, PowerGrid},
        {{Source::TransportPass, 0, premium}, ConstructionHeroes},
        {{Source::TransportPass, 0, premium}, AutomotiveEmpire},
    };
    // clang-format on
    return rows;
}

} // namespace tramvik
