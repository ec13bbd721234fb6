#include "ui/hud/toasts/UiToastManager.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/hud/toasts/UiToastFactory.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

CUiToastManager& CUiToastManager::Build(GameObject& root) {
    auto& manager = root.Add<CUiToastManager>();
    manager.toastSpawner = root.Add<CUiToastSpawner>();
    manager.pools[EToastType::Factory] = {Template<CUiToastFactory>("FactoryToast", &CUiToastFactory::Build)};

    RectTransform& underStatusBar = RectTransform::Create("SpawnPoint", root).Place(anchor::Top, {0, -256}, {0, 0});
    manager.toastSpawns = {{EGameMode::City, underStatusBar}, {EGameMode::World, underStatusBar}};
    return manager;
}

GameObject& CUiToastBase::BuildBanner() {
    const auto root = kit::Node(Object()).Size(520, 120);
    canvasGroup = root.Add<CanvasGroup>();
    const auto row =
        kit::Card(root, "Banner").Row(theme::Gap).Pad(theme::GapLarge, theme::GapSmall).Height(120).MinWidth(520);
    banner = row.At(anchor::Center).Solid();
    button = root.Tappable();
    root.Add<CUiButtonSound>();
    icon = row.Icon("Icon", 104);
    return row;
}

CUiToastFactory& CUiToastFactory::Build(GameObject& root) {
    auto& toast = root.Add<CUiToastFactory>();
    const kit::Node banner(toast.BuildBanner());
    banner.Label("Label", theme::Heading.Left(), "Toast.Factory.Created");
    banner.Spacer();
    const auto batch = kit::Chip(banner, "Batch").Height(80);
    toast.materialText = batch.Label("Count", theme::Heading);
    toast.materialIcon = batch.Icon("Material", theme::IconMedium);
    return toast;
}

} // namespace tramvik
