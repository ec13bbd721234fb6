/*
 * Declares the marked tag and its three concrete kinds. The base owns the marker and its rules; a
 * subclass supplies MarkerText and, in Init, the events after which the text has to be worked out
 * again.
 */
#pragma once

#include "engine/utils/LevelReachedSingleInvoke.h"
#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

class CUiNameTagManagerBase;

namespace kit {
class MarkerFace;
}

/// A feature's tag, with a pulsing marker while something waits there.
class CUiNameTagMarked : public CUiNameTagBase {
public:
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    // Hiding clears the marker too; unhiding works it out afresh.
    void Hide(bool state, bool force) override;

protected:
    void BuildView(const char* emoji);
    /// Empty for no marker.
    virtual std::string MarkerText() const = 0;
    // Call it after a change to anything MarkerText reads; this class doesn't poll for it.
    void UpdateMarker();

private:
    Ref<kit::MarkerFace> marker;
    // True from UpdateData until the release; MarkerText isn't asked outside that span.
    bool isInUse = false;
};

class CUiNameTagCargoTerminal final : public CUiNameTagMarked {
public:
    static CUiNameTagCargoTerminal& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::CargoTerminal; }
    void Init(CUiNameTagManagerBase& owner, int tagIndex) override;
    void OnButtonClick() override;

private:
    std::string MarkerText() const override;

    // Optional because it's built in Init, not together with the tag itself.
    std::optional<COnLevelSeenReachedSingleInvoke> onLevelSeenMarkerUpdate;
};

class CUiNameTagDronePort final : public CUiNameTagMarked {
public:
    static CUiNameTagDronePort& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::DronePort; }
    void Init(CUiNameTagManagerBase& owner, int tagIndex) override;
    void OnButtonClick() override;

private:
    std::string MarkerText() const override;
};

class CUiNameTagTradeCenter final : public CUiNameTagMarked {
public:
    static CUiNameTagTradeCenter& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::TradeCenter; }
    void Init(CUiNameTagManagerBase& owner, int tagIndex) override;
    void OnButtonClick() override;

private:
    std::string MarkerText() const override;
};

} // namespace tramvik
