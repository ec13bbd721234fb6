#pragma once

#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"

#include <optional>

namespace tramvik {

class CPlayerDataPurchasesManager;
struct SPlayerPurchasesInfo;

/// The one tag by which the offerwall knows the player.
class CTapJoyUserTags {
public:
    void SetTag(int playerType);

private:
    std::optional<int> activePlayerType;
};

/// Keeps the offerwall's tag in step with what kind of buyer the player is.
class CTapJoy final : public Trackable, public Initializable, public Disposable {
public:
    void Construct(CPlayerDataPurchasesManager& purchases);
    void Initialize() override;
    void Dispose() override;

private:
    void TryUpdateUserTag(const SPlayerPurchasesInfo& purchaseInfo);

    CTapJoyUserTags userTags;
    Ref<CPlayerDataPurchasesManager> purchasesManager;
};

} // namespace tramvik
