#pragma once

#include "boot/installers/ComponentInstaller.h"
#include "core/scenes/ConfigScene.h"

namespace tramvik {

class CPlayerData;

/// Everything that lives for one connection, whatever the game mode.
class CInstallerBase final : public CComponentInstaller {
    void BindAll() override;

    void BindPlayerData(const CPlayerData& player);
    void BindSceneServices();
};

class CInstallerCity final : public CComponentInstaller {
    void BindAll() override;
};

/// What the continents share.
class CInstallerWorld final : public CComponentInstaller {
    void BindAll() override;
};

class CInstallerContinent final : public CComponentInstaller {
public:
    explicit CInstallerContinent(EContinent continent) : continent(continent) {}

private:
    void BindAll() override;

    EContinent continent;
};

class CInstallerRegion final : public CComponentInstaller {
public:
    explicit CInstallerRegion(ERegion region) : region(region) {}

private:
    void BindAll() override;

    ERegion region;
};

class CInstallerCrateOpening final : public CComponentInstaller {
    void BindAll() override;
};

class CInstallerBuildingLive final : public CComponentInstaller {
    void BindAll() override;
};

/// What the four vehicle scenes share.
class CInstallerVehicleLive final : public CComponentInstaller {
    void BindAll() override;
};

/// The scene of one transport type.
class CInstallerVehicleLiveSpecific final : public CComponentInstaller {
public:
    explicit CInstallerVehicleLiveSpecific(ESceneId sceneId) : sceneId(sceneId) {}

private:
    void BindAll() override;

    ESceneId sceneId;
};

} // namespace tramvik
