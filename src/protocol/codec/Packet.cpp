/*
 * Builds outgoing frames and takes incoming ones apart, in strings borrowed from a shared, locked
 * pool. A frame is a 13-byte header followed by the payload, and its length field counts both.
 * Receive must return Ok before the header and payload getters are used, since they read the
 * buffer it filled.
 */
#include "protocol/codec/Packet.h"

#include "engine/logging/Debug.h"
#include "protocol/codec/Settings.h"

#include <utility>

namespace tramvik {

std::string CBufferManager::GetBuffer() {
    std::string buffer;
    const std::lock_guard guard(lock);
    if (!freeBuffers.empty()) {
        buffer = std::move(freeBuffers.back());
        freeBuffers.pop_back();
    }
    buffer.reserve(CSettings::BUFFER_BLOCK_SIZE);
    return buffer;
}

void CBufferManager::FreeBuffer(std::string buffer) {
    if (buffer.size() <= CSettings::BUFFER_BLOCK_SIZE) {
        buffer.clear();
        const std::lock_guard guard(lock);
        freeBuffers.push_back(std::move(buffer));
    }
}

void COutPacket::WriteToOutPacket(std::string_view payload, bool isCompressed, EHit type) {
    // The header's room comes first, because WriteInt stores into bytes that must already exist. A
    // 100-byte payload gives length 113.
    buffer.assign(CSettings::PREFIX_BYTES_LENGHT, '\0').append(payload);
    WriteInt(CSettings::HIT_LENGHT_INDEX, static_cast<int>(buffer.size()));
    WriteInt(CSettings::VERSION_INDEX, CSettings::Version);
    WriteInt(CSettings::HIT_TYPE_INDEX, ToUnderlying(type));
    buffer[CSettings::DATA_COMPRESSION_INDEX] = isCompressed ? 1 : 0;
}

void COutPacket::WriteInt(int offset, int value) {
    for (int i = 0; i < 4; ++i) {
        // The lowest byte goes first: 300 is stored as 44, 1, 0, 0.
        buffer[offset + i] = static_cast<char>(value >> (8 * i));
    }
}

EErrorState CInPacket::Receive(Source read, int maxLength) {
    buffer.clear();
    EErrorState state = ReceiveUpTo(CSettings::SIZE_OF_DATA_LENGHT, read, EErrorState::InvalidPrefix);
    if (state != EErrorState::Ok) {
        return state;
    }
    const int length = GetInt(CSettings::HIT_LENGHT_INDEX);
    // Checked before more is read, so a huge claim costs no memory. A negative length gets past,
    // but then nothing more is read and it ends in DataTransferError.
    if (length > maxLength) {
        return EErrorState::TooLongData;
    }
    state = ReceiveUpTo(length, read, EErrorState::UnexpectedEndOfReadStream);
    // A length of 13 or less leaves no payload and falls through to the error. The loop below
    // stays within the buffer, which by then holds at least that many bytes.
    if (state != EErrorState::Ok || length > CSettings::PREFIX_BYTES_LENGHT) {
        return state;
    }

    std::string bytes;
    for (int i = 0; i < length; ++i) {
        bytes += std::to_string(static_cast<unsigned char>(buffer[i]));
    }
    CDebug::LogError(Format("A frame's length does not fit its data: prefix {0}, read {1}, total {2}, data {3}",
                            CSettings::PREFIX_BYTES_LENGHT, buffer.size(), length, bytes));
    return EErrorState::DataTransferError;
}

EErrorState CInPacket::ReceiveUpTo(int length, Source read, EErrorState whenStreamEnds) {
    std::size_t received = buffer.size();
    while (std::cmp_less(received, length)) {
        // After a short read there is still room, so the buffer grows only when full: for
        // 1,000,000 bytes it goes from 4 to 409,604, 819,204 and 1,000,000.
        if (received == buffer.size()) {
            // Memory follows what has arrived, not what the header claims.
            buffer.resize(std::min<std::size_t>(length, received + CSettings::BUFFER_BLOCK_SIZE));
        }
        const SDataTransferResult result = read(std::span(buffer).subspan(received));
        if (result.ErrorState != EErrorState::Ok) {
            return result.ErrorState;
        }
        if (result.TransferedDataCount == 0) {
            return whenStreamEnds;
        }
        received += result.TransferedDataCount;
    }
    return EErrorState::Ok;
}

EHit CInPacket::HitType() const {
    // The number is not checked here; GetIncomingEmptyHit returns null for one it does not know.
    return static_cast<EHit>(GetInt(CSettings::HIT_TYPE_INDEX));
}

bool CInPacket::IsCompressed() const {
    return buffer.at(CSettings::DATA_COMPRESSION_INDEX) != 0;
}

std::string_view CInPacket::Payload() const {
    // The view points into the packet's buffer, so it is valid until the next Receive or the
    // packet's end.
    return Frame().substr(CSettings::PREFIX_BYTES_LENGHT);
}

int CInPacket::GetInt(int offset) const {
    std::uint32_t value = 0;
    for (int i = 0; i < 4; ++i) {
        value |= std::uint32_t{static_cast<unsigned char>(buffer.at(offset + i))} << (8 * i);
    }
    return static_cast<int>(value);
}

} // namespace tramvik
