#pragma once

#include "protocol/codec/Settings.h"
#include "protocol/hits/HitBase.h"
#include "protocol/ids/ErrorState.h"

#include <memory>

namespace tramvik {

class CInPacket;
class COutPacket;
class ICrypt;

/// Turns a message into a frame: JSON, then the cipher, then gzip when the result is long.
class COutgoingDataPreparer {
public:
    explicit COutgoingDataPreparer(std::shared_ptr<const ICrypt> crypt) : cryptProvider(std::move(crypt)) {}

    /// `InvalidCrypting`, and no frame, when the cipher fails.
    EErrorState PrepareOutgoingData(const CHitBase& hit, COutPacket& packet, bool doCrypt,
                                    bool noCompression = false) const;

private:
    std::shared_ptr<const ICrypt> cryptProvider;
};

/// A decoded message, or the reason why there is none. `Ok` says nothing of a response's own `Error`.
struct SHitWrapper {
    EErrorState error = EErrorState::Ok;
    /// Partly filled after `InternalHitError`, null after any other failure.
    std::shared_ptr<CHitBase> hit;
};

/// Turns a frame into a message of the class that its type names.
class CIncomingDataPreparer {
public:
    explicit CIncomingDataPreparer(std::shared_ptr<const ICrypt> crypt,
                                   int longestText = CSettings::MAX_UNZIPPED_LENGTH)
        : cryptProvider(std::move(crypt)), maxUnzippedLength(longestText) {}

    /// Never throws for what the frame holds.
    SHitWrapper DecodeIncomingHit(const CInPacket& packet, bool doCrypt, bool noCompression = false) const;

private:
    std::string Decipher(std::string_view text) const;

    std::shared_ptr<const ICrypt> cryptProvider;
    int maxUnzippedLength;
};

} // namespace tramvik
