/*
 * Declares the component that holds factory positions and their tags. Switching the city mode on
 * or off shows or releases the tags, and the records outlive both. Factory events reach the
 * private handlers once `Init` has subscribed them.
 */
#pragma once

#include "city/buildings/SceneNameTag.h"
#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "ui/tags/NameTagData.h"

namespace tramvik {

class CPlayerDataFactoriesManager;
class CPlayerDataFactoryDecorator;
class CUiNameTagManagerCity;
class RectTransform;

/// Keeps a tag over each factory, with what it makes and what waits in it.
class CFactoryNameTagManager final : public Component {
public:
    void Construct(CPlayerDataFactoriesManager& factories, CUiNameTagManagerCity& tags);
    void Init();

    void OnCityGameModeEnabled() { EnableNameTags(); }
    void OnCityGameModeDisabled() { DisableNameTags(); }
    void EnableNameTags();
    void DisableNameTags();
    /// Null without a tag.
    RectTransform* GetNameTagTutorialRectTransform(EFactoryBuildingId factory) const;

    // Carries the id of a factory whose tag has just appeared, whether through a new spawn or
    // because tags were enabled again.
    CEvent<EFactoryBuildingId> OnNameTagFactorySpawned;

private:
    struct CFactoryData {
        Vec3 Position;
        // Starts without a tag; whether it is shown decides if updates and state changes touch
        // this record.
        CSceneNameTag NameTag{};
    };

    void Update() override;
    void OnFactorySpawned(CPlayerDataFactoryDecorator& factory, Vec3 position);
    void OnFactoryStateChange(CPlayerDataFactoryDecorator& factory);
    void ShowNameTag(EFactoryBuildingId id, CFactoryData& record, bool withMaterials);
    static std::vector<CFactoryMaterialData> GetFactoryMaterials(const CPlayerDataFactoryDecorator& factory);

    // Gains an entry when a factory spawns and loses none when tags are disabled.
    OrderedMap<EFactoryBuildingId, CFactoryData> factoryData;
    Ref<CUiNameTagManagerCity> nameTagManager;
    Ref<CPlayerDataFactoriesManager> factoriesManager;
    // Remembers the mode between spawns, so a factory that arrives late knows whether to show its
    // tag at once.
    bool isEnabled = false;
};

} // namespace tramvik
