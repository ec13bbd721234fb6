#include "menus/mining/tools/MenuMiningBoostersBehaviourController.h"

#include "core/audio/AudioController.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "menus/mining/progress/MiningRewardProgressBar.h"
#include "menus/mining/tools/MenuMiningParticles.h"
#include "platform/base/Lists.h"

namespace tramvik {

void CMenuMiningBoostersBehaviourController::Process(CMiningCellCard& card, ECurrency tool) {
    constexpr float Fuse = 0.1f;
    isDigging = true;
    switch (tool) {
    case ECurrency::MiniGameMiningDynamite: {
        // Gas blasts by itself, and spares the dynamite.
        const bool isGas = card.Data().Type() == EMiningCellType::ExplosionGas;
        const auto broken = Break(GetExplosionCards(card), tool, isGas ? EBlast::Gas : EBlast::Dig);
        board->Particles().PlayExplosion(card);
        StartRoutine(Reveal(broken, card.SharedData(), Fuse, 0, EBlast::Dig));
        break;
    }
    case ECurrency::MiniGameMiningDrill:
        UseDrill(card);
        break;
    default:
        UsePickaxe(card);
        break;
    }
}

void CMenuMiningBoostersBehaviourController::UsePickaxe(CMiningCellCard& card) {
    board->Manager().RequestUsePickaxe(card.Data(), &card.GetRectTransform());
    if (card.Data().IsBroken()) {
        PlaySound(EAudioSound::Safes_CrateDestroy);
        Show({card, card.SharedData()}, board->IsInLowestRow(card));
        board->TryUpdateFloorProgress(card.Data(), true);
    } else {
        card.Refresh();
        board->Particles().PlayHit(card);
        PlaySound(EAudioSound::ModelDecompose1);
    }
    isDigging = false;
    board->OnDigEnded();
}

void CMenuMiningBoostersBehaviourController::UseDrill(const CMiningCellCard& card) {
    constexpr float SecondsPerCell = 0.1f;
    const Cards column = GetViewCardsInColumns(card.Column());
    if (column.empty()) {
        isDigging = false;
        board->OnDigEnded();
        return;
    }
    const auto deepest = column.back()->SharedData();
    board->Particles().PlayDrill(*column.front());
    StartRoutine(Reveal(Break(column, ECurrency::MiniGameMiningDrill, EBlast::Dig), deepest, SecondsPerCell,
                        SecondsPerCell, EBlast::Dig));
}

void CMenuMiningBoostersBehaviourController::ExplodeGas(CMiningCellCard& card) {
    constexpr float Fuse = 0.1f;
    const auto broken = Break(GetExplosionCards(card), ECurrency::None, EBlast::Gas);
    board->Particles().PlayExplosion(card);
    StartRoutine(Reveal(broken, card.SharedData(), Fuse, 0, EBlast::Gas));
}

auto CMenuMiningBoostersBehaviourController::GetExplosionCards(CMiningCellCard& card) const -> Cards {
    Cards covered;
    for (const SInt2 step : {SInt2{0, 0}, SInt2{0, 1}, SInt2{0, -1}, SInt2{1, 0}, SInt2{-1, 0}}) {
        CMiningCellCard* reached = board->GetCard(card.Column() + step.x, card.TotalFloor() + step.y);
        if (reached && !reached->Data().IsOpen()) {
            covered.push_back(reached);
        }
    }
    return covered;
}

auto CMenuMiningBoostersBehaviourController::GetViewCardsInColumns(int column) const -> Cards {
    Cards covered;
    for (const CMiniGameBiomeContainer* biome : board->UsedPoolBiomes()) {
        for (int floor = 0; floor < biome->EndFloor() - biome->FirstFloor(); ++floor) {
            CMiningCellCard* card = biome->GetCell(column, floor);
            if (card && !card->Data().IsOpen() && board->IsInView(*card)) {
                covered.push_back(card);
            }
        }
    }
    return covered;
}

auto CMenuMiningBoostersBehaviourController::Break(const Cards& cards, ECurrency tool, EBlast kind)
    -> std::vector<SBrokenCell> {
    std::vector<SMiningBlastTarget> targets;
    for (CMiningCellCard* card : cards) {
        targets.push_back({card->SharedData(), &card->GetRectTransform()});
    }
    // Gas among them has broken some already, whose gold is its own.
    const auto brokenCells = board->Manager().RequestUseBooster(targets, tool, kind == EBlast::Gas);
    std::vector<SBrokenCell> broken;
    for (CMiningCellCard* card : cards) {
        if (Contains(brokenCells, &card->Data())) {
            broken.push_back({*card, card->SharedData()});
        }
    }
    return broken;
}

Routine CMenuMiningBoostersBehaviourController::Reveal(std::vector<SBrokenCell> broken, std::shared_ptr<Cell> dug,
                                                       float delay, float interval, EBlast kind) {
    underWay.push_back(dug);
    co_await WaitSeconds(delay);
    PlaySound(EAudioSound::Safes_CrateDestroy);
    for (const SBrokenCell& each : broken) {
        if (interval > 0 && &each != &broken.front()) {
            co_await WaitSeconds(interval);
            PlaySound(EAudioSound::Safes_CrateDestroy);
        }
        Show(each, false);
    }
    RemoveFirst(underWay, dug);
    board->TryUpdateFloorProgress(*dug, true);
    if (kind == EBlast::Gas) {
        board->RefreshShadows();
    } else {
        isDigging = false;
        board->OnDigEnded();
    }
}

void CMenuMiningBoostersBehaviourController::Show(const SBrokenCell& broken, bool canMoveParticle) {
    // A card that has been scrolled past may stand for another cell by now.
    if (broken.card->SharedData() != broken.cell) {
        return;
    }
    broken.card->Refresh();
    board->Particles().PlayCellBreakParticle(*broken.card, canMoveParticle);
    board->RewardProgressBar().CollectGold(broken.card->GetRectTransform(), broken.cell->CountGeneratedGold,
                                           canMoveParticle);
}

void CMenuMiningBoostersBehaviourController::FinishAll() {
    if (underWay.empty()) {
        return;
    }
    StopAllRoutines();
    for (const CMiniGameBiomeContainer* biome : board->UsedPoolBiomes()) {
        for (CMiningCellCard* card : biome->UsedCells()) {
            card->Refresh();
        }
    }
    for (const auto& cell : std::exchange(underWay, {})) {
        board->TryUpdateFloorProgress(*cell, false);
    }
    if (std::exchange(isDigging, false)) {
        board->OnDigEnded();
    } else {
        board->RefreshShadows();
    }
}

} // namespace tramvik
