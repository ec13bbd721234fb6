#include "city/land/LandForSaleField.h"

#include "art/city/CityModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "city/grid/CityGrid.h"
#include "city/landscape/CityLooks.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "platform/animation/Ease.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "protocol/ids/LiveEvent.h"
#include "ui/managers/MenuManagerCity.h"

namespace tramvik {

namespace {

struct SPlotMeshes {
    SPlotMeshes() {
        for (int look = 0; look < CLandForSaleField::TemplateCount; ++look) {
            trees.push_back(cityModels::PlotTrees(look));
            props.push_back(cityModels::PlotProps(look));
            centres.push_back(cityModels::PlotCentre(look));
        }
        MeshBuilder mesh;
        mesh.Around(4, [&] {
            mesh.Row(9, {-4.4f, 0.02f, 5}, {4.4f, 0.02f, 5}, [&] { mesh.Patch({}, {0.6f, 0.1f}, palette::White); });
        });
        outline = mesh.Build();
    }

    std::vector<MeshPtr> trees;
    std::vector<MeshPtr> props;
    std::vector<MeshPtr> centres;
    MeshPtr sign = cityModels::SaleSign();
    MeshPtr outline;
};

} // namespace

CLandForSaleField& CLandForSaleField::Build(GameObject& root, int look) {
    static const SPlotMeshes meshes;
    auto& field = root.Add<CLandForSaleField>();
    field.trees = AddModel(root, meshes.trees.at(look));
    field.enviro = AddModel(root, meshes.props.at(look));
    field.centerPiece = AddModel(root, meshes.centres.at(look));
    field.saleSign = cityLooks::AddFlat(root, "SaleSign", meshes.sign).Object();
    field.rotatingBilboard = field.saleSign->GetTransform();
    field.outline = cityLooks::AddFlat(root, "Outline", meshes.outline).Object();
    cityLooks::AddTapBox(root, CConfigStaticLandForSale::LandSize, 0.3f);
    return field;
}

void CLandForSaleField::Construct(CMenuManagerCity& menus, CCityGrid& grid, CPlayerDataLiveEventsManager& liveEvents) {
    menuManagerCity = menus;
    cityGrid = grid;
    liveEventsManager = liveEvents;
}

void CLandForSaleField::Init(ELandForSale land) {
    id = land;
    ApplyLiveEventGraphics();
}

void CLandForSaleField::ApplyLiveEventGraphics() {
    if (!liveEventsManager->IsEventActive() || !liveEventsManager->EventStartedAndIsUnlocked()) {
        return;
    }
    static std::map<ELiveEvent, MeshPtr> decorations;
    const ELiveEvent event = liveEventsManager->ActiveLiveEvent();
    if (!decorations.contains(event)) {
        decorations[event] = cityModels::PlotFair(CResources::Instance().LiveEvents[event].themeColor);
    }
    // A fair on every plot would be more fair than country.
    constexpr int plotsPerFair = 3;
    if (ToUnderlying(id) % plotsPerFair == 0) {
        enviro->Get<MeshRenderer>().SetMesh(decorations[event]);
    }
}

void CLandForSaleField::Set(bool isForSale, bool isOwned) {
    constexpr float secondsPerTurn = 17;
    if (owned && isOwned) {
        return;
    }
    owned = isOwned;
    forSale = isForSale && !owned;
    inputLocked = inputLocked && !forSale;
    Object().SetActive(!owned);
    saleSign->SetActive(forSale);
    outline->SetActive(forSale);
    centerPiece->SetActive(!forSale);
    if (!forSale) {
        rotationTween.Kill();
    } else if (!rotationTween.IsActive()) {
        rotationTween = tweens::LocalRotate(*rotatingBilboard, {0, 360, 0}, secondsPerTurn)
                            .SetRelative()
                            .SetEase(Ease::Linear)
                            .SetLoops(Tween::Forever);
    }
    cityGrid->SetLandForSaleMask(id, owned);
}

void CLandForSaleField::OnPointerClick() {
    if (forSale && !inputLocked) {
        menuManagerCity->OpenBuyLandDialog(ToUnderlying(id));
    }
}

} // namespace tramvik
