/*
 * Keeps one of two support buttons visible and turns a click on it into a mail draft that carries
 * the player's id. ShowSupport chooses the button when the menu opens and again when the premium
 * manager reports activation or expiry, while Update keeps asking that manager to re-check
 * eligibility. Construct must run first, because both paths read the managers it stores.
 */
#include "menus/messages/AnnouncementsSupport.h"

#include "menus/messages/ConfigAnnouncements.h"
#include "platform/base/Strings.h"
#include "platform/canvas/controls/Button.h"
#include "platform/os/UrlOpener.h"
#include "playerdata/account/PlayerDataPremiumSupportManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"

#include <cctype>

namespace tramvik {

namespace {

std::string EscapeForMailLink(std::string_view text) {
    std::string escaped;
    for (const char letter : text) {
        // std::isalnum is undefined for negative values other than EOF, and char may be signed, so
        // a byte of a UTF-8 letter has to become unsigned first.
        const auto byte = static_cast<unsigned char>(letter);
        const bool isPlain = std::isalnum(byte) || ContainsText("-_.", {&letter, 1});
        // Two hex digits per byte: "Id:7" comes out as "Id%3A7", and a space as "%20".
        escaped += isPlain ? std::string(1, letter) : Format("%{0:X2}", int{byte});
    }
    return escaped;
}

} // namespace

void CAnnouncementsSupport::Construct(CPlayerDataPremiumSupportManager& premiumSupport,
                                      CPlayerDataProfileManager& profile) {
    premiumSupportManager = premiumSupport;
    profileManager = profile;
    premiumSupport.OnExpired += Bind(this, &CAnnouncementsSupport::ShowSupport);
    premiumSupport.OnActivated += Bind(this, &CAnnouncementsSupport::ShowSupport);
    // The address is looked up at the click, not here.
    normalSupportButton->OnClick.AddListener(
        Bind(this, [this] { WriteTo(CConfigAnnouncements::Instance().NormalSupportEmail); }));
    premiumSupportButton->OnClick.AddListener(
        Bind(this, [this] { WriteTo(CConfigAnnouncements::Instance().PremiumSupportEmail); }));
}

void CAnnouncementsSupport::Update() {
    premiumSupportManager->UpdateEligibility();
}

void CAnnouncementsSupport::ShowSupport() {
    const bool isPremium = premiumSupportManager->IsEligible() && premiumSupportManager->HasPassTime();
    premiumSupportButton->Object().SetActive(isPremium);
    normalSupportButton->Object().SetActive(!isPremium);
}

void CAnnouncementsSupport::WriteTo(const std::string& address) const {
    UrlOpener::Open("mailto:" + address +
                    "?subject=" + EscapeForMailLink("Game support - Player Id:" + profileManager->PlayerId()));
}

} // namespace tramvik
