#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class GameObject;
class Image;

/// A signal with a green and a red light.
class CTransportPassSemafor final : public UiComponent {
public:
    static CTransportPassSemafor& Build(GameObject& root);

    void Set(bool green);

private:
    Ref<Image> greenLight;
    Ref<Image> redLight;
};

} // namespace tramvik
