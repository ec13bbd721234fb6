/*
 * Converts between messages and frames. Sending goes from JSON through the optional cipher to
 * optional gzip; receiving undoes the steps in the opposite order, then creates an object by the
 * frame's type and fills it. Failures in these steps come back as `EErrorState` values, and most
 * are logged as well.
 */
#include "protocol/codec/DataPreparers.h"

#include "engine/logging/Debug.h"
#include "platform/crypto/Gzip.h"
#include "platform/json/JsonDocument.h"
#include "protocol/codec/Crypt.h"
#include "protocol/codec/HitRegistry.h"
#include "protocol/codec/Packet.h"
#include "protocol/codec/Settings.h"
#include "protocol/ids/Hit.h"

namespace tramvik {
namespace {

/// The start of a text that would not decipher. A peer with its cipher off sends tokens in the clear, so this stops
/// at the first character that is not Base64.
std::string_view LoggableCipherText(std::string_view text) {
    constexpr std::size_t MaxLength = 256;
    constexpr std::string_view Base64 = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=";
    text = text.substr(0, MaxLength);
    // When every character is Base64, the search returns `npos` and the whole shortened text is
    // kept.
    return text.substr(0, text.find_first_not_of(Base64));
}

} // namespace

EErrorState COutgoingDataPreparer::PrepareOutgoingData(const CHitBase& hit, COutPacket& packet, bool doCrypt,
                                                       bool noCompression) const {
    std::string payload = HitToJson(hit);
    if (doCrypt) {
        try {
            payload = cryptProvider->GetCrypted(payload);
        } catch (const std::exception& exception) {
            CDebug::LogError(exception.what());
            return EErrorState::InvalidCrypting;
        }
    }
    // Measures the payload after the cipher, so the enciphered length counts, not that of the
    // JSON. A payload of exactly the minimum size stays uncompressed.
    const bool compress = !noCompression && payload.size() > CSettings::MIN_SIZE_TO_USE_ZIP;
    if (compress) {
        payload = Gzip(payload);
    }
    // The flag travels with the frame, because the receiver unzips only what is marked as
    // compressed.
    packet.WriteToOutPacket(payload, compress, hit.Hit);
    return EErrorState::Ok;
}

SHitWrapper CIncomingDataPreparer::DecodeIncomingHit(const CInPacket& packet, bool doCrypt, bool noCompression) const {
    std::string_view text = packet.Payload();
    std::string decoded;
    if (packet.IsCompressed() && !noCompression) {
        try {
            // `text` is only a view, so `decoded` is declared outside the block to keep the
            // characters alive for the later steps. The length limit applies to the unzipped
            // result.
            text = decoded = Gunzip(text, static_cast<std::size_t>(maxUnzippedLength));
        } catch (const GzipTooLongError&) {
            return {EErrorState::TooLongData};
        } catch (const GzipError& error) {
            CDebug::LogWarning(error.what());
            return {EErrorState::ConnectionRejected};
        }
    }
    if (doCrypt) {
        // `text` may point into `decoded`. That works because `Decipher` returns a string of its
        // own before the assignment replaces the old contents.
        text = decoded = Decipher(text);
        // Empty is how `Decipher` reports failure, so a message that deciphers to an empty text is
        // refused too.
        if (text.empty()) {
            CDebug::LogError("An enciphered message cannot be read and is refused");
            return {EErrorState::InvalidCrypting};
        }
    }

    const std::shared_ptr<CHitBase> hit = CConfigIncomingDataPreparer::GetIncomingEmptyHit(packet.HitType());
    if (!hit) {
        return {EErrorState::BadGameVersion};
    }
    try {
        FillHitFromJson(text, *hit);
    } catch (const JsonError& error) {
        CDebug::LogError(Format("{0}: {1}", packet.HitType(), error.what()));
        // Hands over the object as well, unlike the earlier failures, so the caller can still see
        // which message it was; its fields may be only partly set.
        return {EErrorState::InternalHitError, hit};
    }
    return {EErrorState::Ok, hit};
}

std::string CIncomingDataPreparer::Decipher(std::string_view text) const {
    try {
        return cryptProvider->GetDecrypted(text);
    } catch (const std::exception& exception) {
        CDebug::LogError(Format("{0}\n{1}", exception.what(), LoggableCipherText(text)));
        return {};
    }
}

} // namespace tramvik
