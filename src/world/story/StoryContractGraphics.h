#pragma once

#include "art/sounds/AudioSound.h"
#include "engine/bundles/BundleLink.h"
#include "platform/base/Ref.h"
#include "platform/scene/Template.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CStoryContractController;
class GameObject;

/// What one task of a story looks like, and what plays when it is done.
struct CWorldContractLevelData {
    /// -1 for the finished site.
    int taskId = -1;
    SBundleLink levelTemplate;
    SBundleLink animation;
    EAudioSound animationSound = EAudioSound::ScaffoldIn;
};

/// Empty for a link that leads nowhere.
AnyTemplate LoadSiteTemplate(const SBundleLink& link);

/// Holds one task's graphics and its upgrade animation, loaded ahead of their use.
class CPreloadedTask final : public Trackable {
public:
    CPreloadedTask(CStoryContractController& owner, CWorldContractLevelData level);

    void Preload(bool async, bool doBake);
    /// Loads at once what has not arrived yet.
    void Enable();
    void Disable();
    void Dispose();

    int Task() const { return data.taskId; }
    EAudioSound AnimationStartSound() const { return data.animationSound; }
    bool IsActive() const;

    /// May be borrowed from a lower task.
    Ref<GameObject> PreloadedLevel;
    Ref<GameObject> PreloadedAnimation;

private:
    void LoadAnimationAsync(const AnyTemplate& level, bool doBake);
    void OnAssetPreloaded(const AnyTemplate& level, const AnyTemplate& animation, bool doBake);

    Ref<CStoryContractController> site;
    CWorldContractLevelData data;
    /// A load counts only while this is still its number.
    int preloadOrderId = 0;
};

/// Holds one animated object of a site, loaded ahead of its use.
class CPreloadedGraphics final : public Trackable {
public:
    CPreloadedGraphics(CStoryContractController& owner, SBundleLink link);

    void TryPreload(bool async);
    void Show();
    void Hide();
    void Destroy();

    Ref<GameObject> Instance;

private:
    void OnComplete(const AnyTemplate& loaded);

    Ref<CStoryContractController> controller;
    SBundleLink bundleLink;
    bool isLoading = false;
};

/// The builders' camp beside a story site: one copy at rest, which is batched, and one that pops in and out.
class CDepoGraphics final : public Trackable {
public:
    CDepoGraphics(CStoryContractController& owner, SBundleLink link);

    /// The first creation is never in the background.
    void TryCreateGraphics(bool async);
    void ShowInstant();
    void Show();
    void Hide();
    void Destroy();

    Ref<GameObject> StaticGraphics;
    Ref<GameObject> AnimGraphicsWrapper;

private:
    bool SetVisible(bool state);
    void Bake();
    void TryKillTweens();

    Ref<CStoryContractController> storyContractController;
    SBundleLink bundleLink;
    std::vector<Tween> pops;
    bool isVisible = false;
};

} // namespace tramvik
