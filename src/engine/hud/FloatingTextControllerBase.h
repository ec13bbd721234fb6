#pragma once

#include "engine/hud/FloatingTextPartBase.h"
#include "platform/base/OrderedMap.h"

namespace tramvik {

class Camera;

/// Lets short texts fly up from points of the world, such as the damage of a hit.
class CFloatingTextControllerBase : public UiComponent {
public:
    /// An unknown id is an error, and shows nothing.
    void AddText(int id, std::string_view text, Vec3 position);
    /// Ends every text that is showing.
    void DiscardAll();

    /// One for each id. They stand under this object, which copies them.
    std::vector<Ref<CFloatingTextPartBase>> partTemplates;
    Ref<Camera> cam;

protected:
    void Awake() override;

private:
    struct SParts {
        Ref<CFloatingTextPartBase> source;
        std::vector<Ref<CFloatingTextPartBase>> free;
        std::vector<Ref<CFloatingTextPartBase>> running;
    };

    void LateUpdate() override;
    void Place(CFloatingTextPartBase& part) const;
    CFloatingTextPartBase& MakePart(const SParts& parts);

    OrderedMap<int, SParts> partsById;
};

} // namespace tramvik
