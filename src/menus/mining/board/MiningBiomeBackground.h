#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Image;

/// The wall behind a biome's cells, with a find or two in it, and the earth on both sides.
class CMiningBiomeBackground final : public UiComponent {
public:
    static CMiningBiomeBackground& Build(GameObject& root);

    /// The same biome always looks the same.
    void Repaint(int biomeIndex, int countFloors);

private:
    std::vector<Ref<Image>> finds;
    std::vector<Ref<Image>> earth;
    std::vector<Ref<Image>> stones;
};

} // namespace tramvik
