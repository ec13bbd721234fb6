//INC 

namespace tramvik {

void CUiCrateOpeningShowcase::Construct(CCrateOpeningShowcaseManager& showcase) {
    buttonSkip->OnClick += Bind(&showcase, &CCrateOpeningShowcaseManager::StopVehicleShowcase);
}

void CUiCrateOpeningShowcase::InitData(EVehicleId vehicle) {
    vehicleCanvas->SetActive(true);
    vehicleName->SetText(NameOf(vehicle));
    newVehicleLabel->SetColor(theme::Lighter(theme::RarityColor(CConfigStatic::Vehicles().RequireVehicle(vehicle).Rarity), 0.4f));
}

void CUiCrateOpeningShowcase::ReleaseVehicleCanvas() {
    vehicleCanvas->SetActive(false);
}

void CUiCrateOpeningShowcase::UpdateBlackScreen(bool enabled) {
    fade.Kill();
    blackScreenCanvas->Object().SetActive(true);
    fade = tweens::Fade(*blackScreenCanvas, enabled ? 1 : 0, FadeDuration).OnComplete(Bind(this, [this, enabled] { blackScreenCanvas->Object().SetActive(enabled); }));
}

} // namespace tramvik
