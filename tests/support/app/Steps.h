#pragma once

#include "protocol/ids/StoryContract.h"
#include "support/app/Journey.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/managers/GameMenuId.h"

namespace tramvik {

// What players do in journeys of every kind, and what they see.

/// Taps a real-money button, and pays in the store or cancels there.
void PayInStore(Journey& game, const std::string& button);
void CancelInStore(Journey& game, const std::string& button);

/// Taps a button that plays a video, and watches it or closes it early. With a skip-it token no video plays.
void WatchVideo(Journey& game, const std::string& button);
void DeclineVideo(Journey& game, const std::string& button);

/// Closes the offers that pop up one after another, and returns how many did.
int CloseOffers(Journey& game);

/// Takes whatever the crate scene offers until it lets the player go. Returns how many rewards were claimed.
int OpenAllThatWaits(Journey& game);

/// Sends the request as a screen's button would, and lets its menus open. Fails if it never gives the input back.
void Navigate(Journey& game, const GoToDataPtr& request);
CGoToBuilding::Ptr ToBuilding(CGoToBuilding::EBuildingFlag flag);

/// Leaves the player's tutorials unfinished, but lets none lead them in the scenes that are loaded now.
void SilenceTutorials(Journey& game);

/// A player with pop-ups, whose first story contract is that one, with its last task delivered.
JourneyOptions AtTheEndOf(EStoryContract story, ELikeABossPreset preset = ELikeABossPreset::PlayerLevel10);
/// Finishes the first story contract, once the offers that pop up are closed.
void CollectFirstStory(Journey& game);

/// An ad, the store or the offerwall.
bool IsStandInShowing();
/// The city or the world, with nothing in front of it.
bool IsOnMap(const Journey& game);
/// Empty when the map takes every kind of input.
std::string_view DeafPartOfMap(const Journey& game);
bool IsShown(Journey& game, SGameMenuId menu);
/// Whether a hint arrow is on an object of that name, and not cut off by the screen's edge.
bool ArrowPointsAt(Journey& game, const std::string& name);

} // namespace tramvik
