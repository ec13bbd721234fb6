#pragma once

#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

#include <map>

namespace tramvik {

class CPlayerDataManagerFacade;
class GameObject;
class Label;

/// One figure of the company, which counts from what the player saw last time to what it is now.
class CHeadquartersMenuCompanyStatisticsRow final : public UiComponent {
public:
    static CHeadquartersMenuCompanyStatisticsRow& Build(GameObject& root, bool isStriped);

    void SetValue(std::string_view caption, int present, int previous);
    void TryTweenValues();

private:
    void ShowValue(std::int64_t shown);

    Ref<Label> text;
    Ref<Label> value;
    Ref<Label> obtainedValue;
    Tween sequence;
    int presentValue = 0;
    int previousValue = 0;
};

/// The company's figures. What was last shown is kept in the preferences.
class CHeadquartersMenuCompanyStatistics final : public UiComponent {
public:
    // clang-format off
    TRAMVIK_NESTED_ENUM(EStatisticsRow, int,
        None, VehiclesOwned, MailGenerated, Population, ContractsFinished, TransportPassesFinished,
        TransportPassesPremiumFinished, LeaguesWon, HyperloopsFinished, ContainersClaimed, WasteDumpsClaimed)
    // clang-format on

    static CHeadquartersMenuCompanyStatistics& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void Init();
    void RepaintRows();
    void TryTweenObtainedValues();

private:
    static std::string CaptionOf(EStatisticsRow id);
    int ValueOf(EStatisticsRow id) const;

    Ref<CPlayerDataManagerFacade> facade;
    std::map<EStatisticsRow, Ref<CHeadquartersMenuCompanyStatisticsRow>> rows;
    std::map<EStatisticsRow, int> valuesDb;
};

} // namespace tramvik
