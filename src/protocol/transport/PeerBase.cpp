#include "protocol/transport/PeerBase.h"

#include "engine/logging/Debug.h"
#include "protocol/codec/Settings.h"

#include <algorithm>

namespace tramvik {

EErrorState CPeerBase::GetErrorFromSocket(const SocketResult& result) {
    switch (result.error) {
    case SocketError::None:
        return EErrorState::Ok;
    case SocketError::Aborted:
        return EErrorState::DataTransferError;
    case SocketError::TimedOut:
        CDebug::LogWarning(result.message);
        return EErrorState::ConnectionTimeout;
    case SocketError::WouldBlock:
        CDebug::LogWarning(result.message);
        return EErrorState::UnableToReadDatFromTransportConnection;
    case SocketError::ConnectionReset:
        CDebug::LogWarning(result.message);
        return EErrorState::ConnectionResetByPeer;
    case SocketError::NetworkDown:
    case SocketError::NetworkUnreachable:
    case SocketError::NotConnected:
    case SocketError::ShutDown:
        CDebug::LogWarning(Format("{0} | {1}", result.message, ToUnderlying(result.error)));
        return EErrorState::DataTransferError;
    default:
        CDebug::LogError(result.message);
        return EErrorState::DataTransferError;
    }
}

EErrorState CPeerBase::Write(TcpConnection& connection, const CHitBase& hit, bool doCrypt) {
    COutPacket packet(bufferManager);
    EErrorState state = outDataPreparer.PrepareOutgoingData(hit, packet, doCrypt);
    try {
        // Each block has its own time-out, so that a long frame on a slow line gets through.
        const std::string_view frame = packet.Frame();
        for (std::size_t at = 0; at < frame.size() && state == EErrorState::Ok; at += CSettings::BUFFER_BLOCK_SIZE) {
            state = GetErrorFromSocket(connection.Write(frame.substr(at, CSettings::BUFFER_BLOCK_SIZE), timeoutTime));
        }
    } catch (const std::exception& exception) {
        CDebug::LogError(exception.what());
        return EErrorState::WriteMessageFailed;
    }
    return state;
}

EErrorState CPeerBase::ReadClientInput(TcpConnection& connection, CInPacket& packet) const {
    // A byte now and then keeps each read within its time-out, but not the whole frame.
    constexpr int MaxTimeouts = 3;
    using Clock = std::chrono::steady_clock;
    const Clock::time_point end = Clock::now() + MaxTimeouts * timeoutTime;
    return packet.Receive(
        [&](std::span<char> buffer) {
            const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(end - Clock::now());
            const SocketResult result =
                connection.Read(buffer, std::clamp(left, std::chrono::milliseconds(0), timeoutTime));
            return SDataTransferResult{GetErrorFromSocket(result), result.count};
        },
        maxFrameLength);
}

} // namespace tramvik
