#include "core/screens/GameInfo.h"

#include "core/auth/AuthorizationService.h"
#include "core/connection/ConfigServer.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "core/root/UserId.h"
#include "core/settings/SettingsData.h"
#include "engine/app/Platform.h"
#include "engine/config/ConfigVersion.h"
#include "platform/scene/Application.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"

namespace tramvik {

void CFpsCounter::Update() {
    constexpr float smoothing = 0.1f;
    constexpr int framesBetweenRepaints = 10;
    constexpr float smallestChange = 0.5f;

    deltaTime += (Time::UnscaledDelta() - deltaTime) * smoothing;
    if (Time::FrameCount() % framesBetweenRepaints == 0 && deltaTime > 0 &&
        std::abs(1 / deltaTime - currentValue) >= smallestChange) {
        currentValue = 1 / deltaTime;
        fpsCounter->SetText(Format("{0:0.}/{1} fps", currentValue, Application::TargetFrameRate()));
    }
}

std::string CGameInfo::Version() {
    const auto& client = CServerHits::Current().ServerClient;
    const auto endpoint = client ? client->BuildSettings->ServerCfg() : std::nullopt;
    const char* master = endpoint && endpoint->SubType == EServerSubType::Approval ? "Ma" : "M";
    return Format("{0}{1}_{2}", CConfigVersion::Instance().FullVersion(), CPlatform::IsAndroidPlatform ? "a" : "i",
                  CConfigServer::Instance().serverType == EServerType::Develop ? "D" : master);
}

void CGameInfo::Init() {
    Repaint();
    CSettingsDataOther& settings = CBaseGameShortcut::Settings().Others;
    ShowFpsCounter(settings.ShowFPS());
    settings.OnShowFpsChanged += Bind(this, &CGameInfo::ShowFpsCounter);
}

void CGameInfo::Repaint() {
    const auto& service = CServerHits::Current().AuthService;
    gameVersion->SetText(
        Format("{0} {1} {2}", Version(), CUserId::LastKnownUserId(), service ? service->GetServiceShortName() : ""));
}

void CGameInfo::SetActive(bool state) {
    Object().SetActive(state);
}

void CGameInfo::ShowFpsCounter(bool shown) {
    fpsCounter->Object().SetActive(shown);
}

} // namespace tramvik
