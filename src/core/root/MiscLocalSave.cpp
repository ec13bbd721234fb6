/*
 * Copies two groups of values between memory and the player prefs. Load fills both, a starting
 * load writes the regular group, and Dispose writes both.
 */
#include "core/root/MiscLocalSave.h"

#include "core/screens/UiLoadingScreen.h"
#include "engine/settings/PlayerPrefsX.h"

#include <span>

namespace tramvik {

namespace {

void LoadPairs(std::span<CLocalSavePair> pairs) {
    for (CLocalSavePair& pair : pairs) {
        pair.Value = CPlayerPrefsX::GetLong(pair.Key);
    }
}

void SavePairs(std::span<const CLocalSavePair> pairs) {
    for (const CLocalSavePair& pair : pairs) {
        CPlayerPrefsX::SetLong(pair.Key, pair.Value);
    }
}

void DeletePairs(std::span<const CLocalSavePair> pairs) {
    for (const CLocalSavePair& pair : pairs) {
        CPlayerPrefsX::DeleteLong(pair.Key);
    }
}

} // namespace

void CMiscLocalSave::Init(CUiLoadingScreen& loadingScreen) {
    // Load first, or a loading start could write the initial zeros over the stored values.
    Load();
    SaveOnEveryLoad(loadingScreen);
}

void CMiscLocalSave::SaveOnEveryLoad(CUiLoadingScreen& loadingScreen) {
    // Each call adds a listener, so a repeat is due only once the old ones are gone.
    loadingScreen.OnLoadingStart += Bind(this, &CMiscLocalSave::RegularSave);
}

void CMiscLocalSave::Load() {
    LoadPairs(regular);
    LoadPairs(oneTimeOnly);
}

void CMiscLocalSave::RegularSave() const {
    SavePairs(regular);
}

void CMiscLocalSave::Dispose() const {
    SavePairs(regular);
    SavePairs(oneTimeOnly);
}

// Clears the prefs only. The values in memory stay, and a later RegularSave or Dispose writes them
// back.
void CMiscLocalSave::Delete() const {
    DeletePairs(regular);
    DeletePairs(oneTimeOnly);
}

} // namespace tramvik
