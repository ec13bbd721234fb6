/*
 * Gives the rest of the game its access to the player's profile and company. Simple getters read
 * the profile's local values, while methods named Request write locally and send a hit to the
 * server. Icons and frames are handed out as decorators, built in Initialize after Construct has
 * supplied the facade. Two events tell listeners about a changed company visual and about the
 * first sight of the warehouse upgrade on a day.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/events/Event.h"
#include "platform/base/Enum.h"
#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/profile/PlayerDataCompanyVisual.h"
#include "playerdata/profile/PlayerDataProfile.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/League.h"
#include "protocol/profile/HeadquartersDto.h"

namespace tramvik {

class CPlayerDataManagerFacade;

// Separate bits, so that Icon and Frame can be set together as 3 and tested one by one.
TRAMVIK_FLAGS(ECompanyVisualChange, int, None = 0, Icon = 1, Frame = 2)

/// The company's name, icon and frame, and the level of its warehouse.
class CPlayerDataProfileManager final : public CPlayerDataManagerBase<CPlayerDataProfile>, public Disposable {
public:
    using Icon = CPlayerDataCompanyVisualDecorator<CPlayerDataCompanyIcon>;
    using Frame = CPlayerDataCompanyVisualDecorator<CPlayerDataCompanyFrame>;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers);
    // Builds the decorator lists; before this, lookups find nothing and the counts are 0.
    void Initialize() override;
    // Removes the listeners of both events.
    void Dispose() override;

    const std::string& PlayerId() const { return data->PlayerId; }
    const std::string& PublicUid() const { return data->PublicUid; }
    std::int64_t TimeZoneOffset() const { return data->TimeZoneOffset; }
    std::int64_t FirstEntryTime() const { return data->FirstEntryTime; }
    int GlobalSeed() const { return data->GlobalSeed; }
    const std::string& Country() const { return data->Country.LocalValue; }
    bool SaveProgressDone() const { return data->SaveProgressDone.LocalValue; }
    // The local count, which RequestSetSaveProgressSeenAt sets at once, before the answer.
    int SaveProgressSeenAt() const { return data->SaveProgressSeenAt.LocalValue; }
    void RequestSetSaveProgressSeenAt();

    const std::string& CompanyName() const { return data->Name.LocalValue; }
    void RequestChangeCompanyName(const std::string& name);

    // Static, as the defaults come from the config and not from the player's data.
    static ECompanyIcon GetDefaultIcon();
    static ECompanyIconFrame GetDefaultFrame();
    // The icon to show: the default takes the place of a stored None.
    ECompanyIcon CompanyIcon() const;
    ECompanyIconFrame CompanyIconFrame() const;
    /// Empty for a premium one that the player does not own.
    Nullable<Icon> GetIcon(ECompanyIcon icon) const;
    Nullable<Frame> GetFrame(ECompanyIconFrame frame) const;
    // Counts visuals that are unlocked but not yet seen, the number of new ones to point out.
    int GetIconsNotSeenCount() const;
    int GetFramesNotSeenCount() const;
    // Includes owned icons and those whose condition is now met.
    int GetUnlockedIcons() const;
    int GetUnlockedFrames() const;

    /// These stay local until `TryRequestChangeCompanyVisuals`.
    void UpdateCompanyIcon(ECompanyIcon icon);
    // Invokes OnCompanyVisualChanged only if the frame differs from the stored one.
    void UpdateCompanyIconFrame(ECompanyIconFrame frame);
    // Does nothing when no icon or frame change is waiting, so it can be called whenever an
    // editing screen closes.
    void TryRequestChangeCompanyVisuals();
    /// The frame of the player's own league rises with them, on the server too.
    void RaiseLeagueFrame(ELeague before, ELeague after);
    void RequestCompanyVisualsSeen(const std::vector<ECompanyIcon>& seenIcons,
                                   const std::vector<ECompanyIconFrame>& seenFrames);
    // Changes seen flags of known visuals and adds none.
    void UpdateHeadquarters(const CHeadquartersDto& headquarters, EPlayerDataType dataType);
    /// Takes the frames and icons that the server has granted.
    void SyncData(const std::vector<SCompanyFrameDto>& frames, const std::vector<SCompanyIconDto>& icons);

    int WarehouseLevel() const { return data->WarehouseLevel.LocalValue; }
    /// Without `isLocal` these write the server's value, and report each level gained.
    void IncreaseWarehouseLevel(int levels, bool isLocal);
    // Sets the level outright, where IncreaseWarehouseLevel counts from the current one.
    void SetWarehouseLevel(int level, bool isLocal);
    // False as well when no further level exists, so false alone does not mean that an upgrade is
    // possible.
    bool HasMissingRequirementsToUpgradeWarehouse(bool specialItemsOnly) const;
    bool WarehouseUpgradeSeenToday() const;
    // Has an effect only once per UTC day of the server's time.
    void SetWarehouseUpgradeSeen();

    // Raised by local picks and by a raised league frame, not when the server answers.
    CEvent<> OnCompanyVisualChanged;
    CEvent<> OnWarehouseUpgradeSeen;

private:
    Ref<CPlayerDataManagerFacade> facade;
    // Changes picked since the last request; cleared when that request is made, not when it is
    // answered.
    ECompanyVisualChange iconOrFrameChanged = ECompanyVisualChange::None;
    // Owned icons share their records with the profile; those still to be earned exist only here.
    // The same holds for the frames.
    ItemList<Icon> iconDecorators;
    ItemList<Frame> frameDecorators;
};

} // namespace tramvik
