#pragma once

#include "config/game/Continent.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;
class Light;

/// A continent's land, water, woods and towns. It is made in tiles, each when the camera first comes near.
class CWorldLandscape final : public Component {
public:
    explicit CWorldLandscape(EContinent shown);

    void Construct(CCameraController& camera);

private:
    /// In plan coordinates, in tiles.
    struct STile {
        int x;
        int z;
    };

    void Awake() override;
    void LateUpdate() override;
    void AddTile(STile tile);

    EContinent continent;
    std::vector<STile> missingTiles;
    Ref<CCameraController> cameraController;
};

/// The world map's sun and haze.
class CWorldAtmosphere final : public Component {
public:
    static CWorldAtmosphere& Build(GameObject& root);

    Ref<Light> sun;

private:
    void OnEnable() override;
};

} // namespace tramvik
