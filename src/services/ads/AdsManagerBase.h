#pragma once

#include "platform/scene/Component.h"
#include "services/ads/AdProviders.h"
#include "services/ads/BrokenAdHandler.h"
#include "services/ads/MainThreadActions.h"
#include "services/ads/PlayAdCommand.h"

namespace tramvik {

class CEditorAdsBehaviour;

/// Plays one ad at a time, and turns whatever its provider reports into one result for each request.
class CAdsManagerBase : public Component {
public:
    virtual void Initialize();
    /// Asks for consent, then starts the providers. Only the first call counts.
    void InitializeAdProviders(const std::string& userId, CAdProviders::List providers);

    bool IsAdReady(EAdUnit unit) const;
    virtual bool CanPlayInterstitial() const { return true; }
    bool IsAdShowing() const { return playAdCommandWrapper.IsRunning(); }
    bool IsAdProcessingOverlayActive() const;
    virtual void TryPlayAd(EAdUnit unit, Action<const CustomAdDataPtr&> onSuccessfullyFinished,
                           Action<const SAdFinishInfo&, const CustomAdDataPtr&> onFailed, CustomAdDataPtr customAdData);
    virtual void SetActiveAdProcessing(bool state);

    /// What is reported during a play is raised only once the play has ended.
    CEvent<> OnAdOpened;
    CEvent<> OnAdClosed;
    CEvent<const SAdReadyData&> OnAdReady;
    CEvent<const SAdFinishData&> OnAdFinish;
    CEvent<const CustomAdDataPtr&, const SAdClickData&> OnAdClicked;

protected:
    void Update() override;
    void OnAppPause(bool paused) override;
    void OnAppQuit() override;
    void OnDestroy() override;

    Ref<CEditorAdsBehaviour> editorAdsBehaviour;
    Ref<GameObject> adProcessingOverlay;
    CMainThreadActions mainThreadActions;
    /// That an ad has opened is told while it shows. Everything else waits until it is over.
    CMainThreadActions openedActions;
    CPlayAdCommandWrapper playAdCommandWrapper{mainThreadActions};
    bool baseInitialized = false;

private:
    SAdCallbacks Callbacks();
    void StartProviders(const std::string& userId, const CAdProviders::List& providers, bool consent);
    void Refuse(const CPlayAdCommand& command, const SAdFinishInfo& info);

    void CallOnAdDidFinish(const SAdFinishInfo& result);
    void CallOnAdReadyCallback(EAdUnit unit);
    void CallOnAdClickedCallback(const SAdClickData& click);
    void CallOnOpened();
    void CallOnClosed();

    std::optional<CBrokenAdHandler> brokenAdHandler;
    CAdProviders adProviders;
    DateTime lastAdStartTime;
    bool consentRequested = false;
    bool providersInitialized = false;
    bool isQuitting = false;
};

} // namespace tramvik
