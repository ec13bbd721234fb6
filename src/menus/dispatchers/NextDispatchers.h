#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

class CPlayerDataCurrencyManager;
class GameObject;
class Image;
class Label;

/// The portraits of the one or three dispatchers who can be hired next, with the name of a single one.
class CNextDispatchers final : public UiComponent {
public:
    static CNextDispatchers& Build(GameObject& root, float portraitSize);
    /// By the first product that sells the dispatcher for game currency; true without one.
    static bool CanPayFor(EDispatcher id, const CPlayerDataCurrencyManager& currencies);

    void Set(const std::vector<EDispatcher>& ids);

private:
    std::vector<Ref<Image>> icons;
    Ref<Label> name;
};

} // namespace tramvik
