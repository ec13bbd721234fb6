#pragma once

#include "platform/base/FunctionRef.h"
#include "protocol/codec/Settings.h"
#include "protocol/ids/ErrorState.h"

#include <mutex>

namespace tramvik {

enum class EHit : int;

/// Recycles the memory of frames. It never makes a caller wait. Safe on any thread.
class CBufferManager {
public:
    /// Empty, with room for one block.
    std::string GetBuffer();
    /// One that has outgrown its block is dropped, so a rare long frame does not keep its memory.
    void FreeBuffer(std::string buffer);

private:
    std::mutex lock;
    std::vector<std::string> freeBuffers;
};

/// One frame, in a buffer on loan from a pool.
class CPacketBase {
public:
    explicit CPacketBase(CBufferManager& pool) : buffer(pool.GetBuffer()), bufferManager(pool) {}
    ~CPacketBase() { bufferManager.FreeBuffer(std::move(buffer)); }
    CPacketBase(const CPacketBase&) = delete;
    CPacketBase& operator=(const CPacketBase&) = delete;

    std::string_view Frame() const { return buffer; }

protected:
    std::string buffer;

private:
    CBufferManager& bufferManager;
};

/// A frame to send.
class COutPacket : public CPacketBase {
public:
    using CPacketBase::CPacketBase;

    void WriteToOutPacket(std::string_view payload, bool isCompressed, EHit type);

private:
    void WriteInt(int offset, int value);
};

/// How one read ended. `Ok` with a count of 0 is the end of the stream.
struct SDataTransferResult {
    EErrorState ErrorState = EErrorState::Ok;
    std::size_t TransferedDataCount = 0;
};

/// A received frame.
class CInPacket : public CPacketBase {
public:
    using Source = FunctionRef<SDataTransferResult(std::span<char>)>;
    using CPacketBase::CPacketBase;

    /// Reads one frame and no more. A stream that ends early gives `InvalidPrefix` or `UnexpectedEndOfReadStream`.
    EErrorState Receive(Source read, int maxLength = CSettings::MAX_MESSAGE_LENGTH);

    /// These three need a frame that was received with `Ok`.
    EHit HitType() const;
    bool IsCompressed() const;
    std::string_view Payload() const;

private:
    EErrorState ReceiveUpTo(int length, Source read, EErrorState whenStreamEnds);
    int GetInt(int offset) const;
};

} // namespace tramvik
