/*
 * Builds the list of waste containers from server data and applies the server's answer to a single
 * claim.
 */
#include "playerdata/waste/PlayerDataWasteContainers.h"

#include <memory>

namespace tramvik {

void CPlayerDataWasteContainers::SetData(const CWasteContainersDto& dto) {
    ContainerRewards = CDataCollectionCounted(MakeItems<CWasteContainerItem>(dto.Containers));
}

void CPlayerDataWasteContainers::UpdateData(const CWasteContainerDto& modifiedContainer,
                                            const Nullable<CWasteContainerDto>& newContainer,
                                            EPlayerDataType dataType) {
    // An index outside the list changes no entry, yet a new container is still appended.
    const int index = modifiedContainer.ContainerIndex;
    if (index >= 0 && index < ContainerRewards.Count()) {
        ContainerRewards.Collection[index]->UpdateData(modifiedContainer, dataType);
    }
    if (newContainer) {
        ContainerRewards.Collection.push_back(std::make_shared<CWasteContainerItem>(*newContainer));
        // The append goes straight to the inner list, so the server's count is raised here to
        // match.
        ++ContainerRewards.ServerItemsCount;
    }
}

} // namespace tramvik
