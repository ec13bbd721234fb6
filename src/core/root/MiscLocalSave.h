#pragma once

#include "platform/base/Enum.h"
#include "platform/base/Trackable.h"

#include <array>

namespace tramvik {

class CUiLoadingScreen;

TRAMVIK_ENUM(ELocalSave, int, None = -1, LastOpenStoryProgressionTime = 0, LastBoxNotificationTime = 1)
TRAMVIK_ENUM(ELocalSaveOneTimeOnly, int, None = -1, WarehouseUpgradeSeenDay = 0)

struct CLocalSavePair {
    const char* Key;
    std::int64_t Value = 0;
};

/// A few time stamps of this device. The regular ones are saved whenever a load starts, the others only at the end.
class CMiscLocalSave final : public Trackable {
public:
    void Init(CUiLoadingScreen& loadingScreen);
    /// Needed again whenever the loading screen has dropped its listeners.
    void SaveOnEveryLoad(CUiLoadingScreen& loadingScreen);
    void Load();
    void RegularSave() const;
    void Dispose() const;
    void Delete() const;

    CLocalSavePair& operator[](ELocalSave id) { return regular.at(static_cast<size_t>(id)); }
    CLocalSavePair& operator[](ELocalSaveOneTimeOnly id) { return oneTimeOnly.at(static_cast<size_t>(id)); }

private:
    std::array<CLocalSavePair, 2> regular{{{"LastOpenStoryProgressionTime"}, {"LastBoxNotificationTime"}}};
    std::array<CLocalSavePair, 1> oneTimeOnly{{{"LastWarehouseUpgradeSeenDay"}}};
};

} // namespace tramvik
