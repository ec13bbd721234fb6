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
    CPeerBase(const std::shared_ptr<const ICrypt>& crypt, std::chrono::milliseconds timeout)
        : inDataPreparer(crypt), outDataPreparer(crypt), timeoutTime(timeout) {}
    ~CPeerBase() = default;

    EErrorState Write(TcpConnection& connection, const CHitBase& hit, bool doCrypt);
    EErrorState ReadClientInput(TcpConnection& connection, CInPacket& packet) const;

    CBufferManager bufferManager;
    const CIncomingDataPreparer inDataPreparer;
    const COutgoingDataPreparer outDataPreparer;
    const std::chrono::milliseconds timeoutTime;
};

} // namespace tramvik
