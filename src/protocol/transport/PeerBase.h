#pragma once

#include "platform/net/Tcp.h"
#include "protocol/codec/DataPreparers.h"
#include "protocol/codec/Packet.h"

namespace tramvik {

/// What both ends of an exchange do: write and read frames, each socket operation within a time-out.
class CPeerBase {
public:
    /// Logs a failed read or write, and gives the state that it is reported as.
    static EErrorState GetErrorFromSocket(const SocketResult& result);

protected:
    /// The lengths are those of what the other end may send: a frame, and its text when it comes compressed.
    CPeerBase(const std::shared_ptr<const ICrypt>& crypt, std::chrono::milliseconds timeout,
              int longestFrame = CSettings::MAX_MESSAGE_LENGTH, int longestText = CSettings::MAX_UNZIPPED_LENGTH)
        : inDataPreparer(crypt, longestText), outDataPreparer(crypt), timeoutTime(timeout),
          maxFrameLength(longestFrame) {}
    ~CPeerBase() = default;

    EErrorState Write(TcpConnection& connection, const CHitBase& hit, bool doCrypt);
    EErrorState ReadClientInput(TcpConnection& connection, CInPacket& packet) const;

    CBufferManager bufferManager;
    const CIncomingDataPreparer inDataPreparer;
    const COutgoingDataPreparer outDataPreparer;
    const std::chrono::milliseconds timeoutTime;

private:
    const int maxFrameLength;
};

} // namespace tramvik
