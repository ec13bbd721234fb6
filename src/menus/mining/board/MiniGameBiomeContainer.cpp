#include "menus/mining/board/MiniGameBiomeContainer.h"

#include "art/kit/Node.h"
#include "menus/mining/board/MiningBiomeBackground.h"
#include "menus/mining/board/MiningBiomeGoldReward.h"
#include "menus/mining/board/MiningBoard.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "playerdata/mining/MiniGameMiningBiomeFacade.h"

namespace tramvik {

using namespace miningBoard;

CMiniGameBiomeContainer& CMiniGameBiomeContainer::Build(GameObject& root) {
    constexpr int StartPoolSize = 10;
    auto& container = root.Add<CMiniGameBiomeContainer>();
    const kit::Node biome = kit::Node(root).Size(Width, BlockSize).At(anchor::Top);
    container.background = biome.Part<CMiningBiomeBackground>("Background").Fill();
    const auto blocks = biome.Box("Blocks").Fill();
    container.cellsPool = std::make_unique<CSimplePool<CMiningCellCard>>(
        Template<CMiningCellCard>("Cell", &CMiningCellCard::Build), StartPoolSize, blocks);
    container.biomeGoldReward = biome.Part<CMiningBiomeGoldReward>("GoldReward").At(anchor::Center);
    return container;
}

void CMiniGameBiomeContainer::PoolInit() {
    Object().SetActive(false);
}

void CMiniGameBiomeContainer::Disable(Action<> onComplete) {
    biomeGoldReward->Hide();
    cellsPool->ReturnAllRunningInstances();
    Object().SetActive(false);
    onComplete();
}

void CMiniGameBiomeContainer::Repaint(const std::shared_ptr<Biome>& shown, int floorsAbove, CMiningGridViewer& viewer) {
    if (!board) {
        board = viewer;
        biomeGoldReward->Init(viewer);
    }
    data = shown;
    firstFloor = floorsAbove;
    Object().SetName(Format("Biome {0}", data->Index()));
    GetRectTransform().SetHeight(static_cast<float>(data->CountFloors()) * BlockSize);
    GetRectTransform().SetAnchoredPosition({0, -TopMargin - static_cast<float>(firstFloor) * BlockSize});
    background->Repaint(data->Index(), data->CountFloors());
    for (int floor = 0; floor < data->CountFloors(); ++floor) {
        for (const auto& cell : data->GetFloorCells(floor)) {
            cellsPool->Get().item.Repaint(cell, firstFloor + floor, viewer);
        }
    }
    if (data->CountGoldRewardValue > 0 && !data->IsClaimedGoldReward()) {
        biomeGoldReward->Show(data);
    }
}

int CMiniGameBiomeContainer::Index() const {
    return data->Index();
}

int CMiniGameBiomeContainer::EndFloor() const {
    return firstFloor + data->CountFloors();
}

CMiningCellCard* CMiniGameBiomeContainer::GetCell(int x, int y) const {
    for (CMiningCellCard* card : cellsPool->UsedItems()) {
        if (card->Data().Position() == SInt2{x, y}) {
            return card;
        }
    }
    return nullptr;
}

void CMiniGameBiomeContainer::SetActiveTweens(bool pulses) {
    biomeGoldReward->SetPulse(pulses);
}

void CMiniGameBiomeContainer::TryAutoClaimGoldReward() {
    biomeGoldReward->TryClaim();
}

} // namespace tramvik
