#pragma once

namespace tramvik {

class RectTransform;

/// Hears when a video that doubles a pass reward starts and ends, to keep its screen as it is meanwhile.
class ITransportPassAdHandler {
public:
    virtual ~ITransportPassAdHandler() = default;

    virtual void OnAdStarted() = 0;
    /// Whether it was watched or not.
    virtual void OnAdFinished() = 0;
};

/// What a pass's reward track asks of the menu that it stands in, which is also a `CMenuBase`.
class IPassTrackHost : public ITransportPassAdHandler {
public:
    /// Buys the points that are missing to the next tier, or offers the exchange to a player who cannot pay them.
    /// `infinity` asks for an extra tier. The feedback starts at `button`.
    virtual void SkipTier(bool infinity, RectTransform& button) = 0;
};

} // namespace tramvik
