#include "support/app/ContractPlay.h"

#include "platform/render/Screen.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

bool ContractPlay::TapIfOffered(std::string_view name) {
    const bool isOffered = game.CanTap(name);
    if (isOffered) {
        game.Tap(name);
    }
    return isOffered;
}

void ContractPlay::MakeAMove() {
    if (game.Sees("Tap to continue")) {
        game.Tap(Vec2(Screen::Size()) / 2.0f);
    } else if (TapIfOffered("Claim") || TapIfOffered("ClaimReward") || TapIfOffered("StarterPackMenu/Close")) {
        return;
    } else if (game.Sees("GetMore/Plus") && game.CanTap("GetMore/Action")) { // Without it, the card sells dispatchers.
        game.Tap("GetMore/Action");
    } else if (game.Sees("NeedMore")) {
        GetWhatIsMissing();
    } else if (game.CanTap("Send")) {
        SendTheFleet();
    } else if (game.Sees("DispatchForContract/SpeedUp")) {
        game.Skip(3600);
    } else if (game.CanTap("CasualTab")) {
        ChooseAContract();
    } else {
        TapIfOffered("ContractsHud");
    }
}

void ContractPlay::ChooseAContract() {
    // From here on, it is the casual contracts that bring experience.
    constexpr int CasualLevel = 8;
    game.Tap(game.Managers().Progress->LastSeenLevel() < CasualLevel ? "StoryTab" : "CasualTab");
    game.Tap("ContractCard/GoTo");
}

void ContractPlay::GetWhatIsMissing() {
    // Ore is fetched from its mine, and anything else is bought.
    if (!game.Sees("NeedMore/Coal") && !game.Sees("NeedMore/Iron Ore")) {
        game.Tap("NeedMore/Pay");
        return;
    }
    game.Tap("NeedMore/Go");
    game.WaitUntil([&] { return game.Sees("DispatchForMaterial") && game.CanTap("Send"); }, "the mine's sheet");
    FetchALoad();
    game.Tap("Close");
}

void ContractPlay::SendTheFleet() {
    constexpr int Dispatchers = 3;
    for (int sent = 0; sent < Dispatchers && TapIfOffered("Send"); ++sent) {
        TapIfOffered("ConfirmSend");
        game.Wait(1);
    }
    game.Skip(120);
    game.Wait(1);
}

void ContractPlay::FetchALoad() {
    SendTheFleet();
    while (TapIfOffered("Collect")) {
        game.Wait(1);
    }
}

} // namespace tramvik
