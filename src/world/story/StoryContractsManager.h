#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CStoryContractController;

/// The story sites of one region.
class CRegionStoryContractsManager final : public Component, public Initializable, public Disposable {
public:
    void Initialize() override;
    void Dispose() override;

    const std::vector<Ref<CStoryContractController>>& GetStoryContracts() const { return storyContracts; }

    std::vector<Ref<CStoryContractController>> storyContracts;
};

/// The story sites of all loaded regions.
class CStoryContractsManager final : public Component {
public:
    void AddStoryContracts(const std::vector<Ref<CStoryContractController>>& sites);
    /// Passes the click to the site of that contract, if there is one.
    void OnContractClick(const std::string& contractId, bool isClickedFromContractMenu, bool gameModeChanged);

private:
    std::vector<Ref<CStoryContractController>> contracts;
};

} // namespace tramvik
