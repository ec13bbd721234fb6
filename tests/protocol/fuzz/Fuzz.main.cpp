// Feeds arbitrary bytes to the frame reader and the codec. Run it with `./dev fuzz`.

#include "platform/base/Log.h"
#include "platform/crypto/Gzip.h"
#include "protocol/codec/DataPreparers.h"
#include "protocol/codec/HitRegistry.h"
#include "support/protocol/Frames.h"
#include "support/protocol/SampleHits.h"

#include <fstream>

namespace tramvik {
namespace {

/// An input's first byte. Without `Wrap` the rest is the stream itself; with it, a two-byte type and a text that gets
/// a valid frame, so that mutations reach past the length field, the checksum and the cipher.
enum Mode { Cipher = 1, AsServer = 2, Wrap = 4, Compress = 8, Drip = 16 };

void WriteSeeds(const std::string& folder) {
    const auto write = [&](const std::string& name, const std::string& bytes) {
        std::ofstream(folder + "/seed-" + name, std::ios::binary) << bytes;
    };
    for (const auto& [request, response] : MakeSampleExchanges()) {
        for (const CHitBase* hit : std::initializer_list<const CHitBase*>{request.get(), response.get()}) {
            write(EnumName(hit->Hit), char(Wrap) + LittleEndian(ToUnderlying(hit->Hit)).substr(0, 2) + HitToJson(*hit));
        }
    }
    const std::string verdict = R"({"Hit":3,"Error":"PlayerLocked"})";
    write("plain", char(0) + MakeFrame(EHit::BaseResponse, verdict));
    write("zipped", char(0) + MakeFrame(EHit::BaseResponse, Gzip(verdict), true));
    write("answer", char(Cipher) + MakeFrame(EHit::BaseResponse, CServerCrypt(SampleKeys).GetCrypted(verdict)));
    write("request",
          char(Cipher | AsServer) + MakeFrame(EHit::BaseResponse, CClientCrypt(SampleKeys).GetCrypted(verdict)));
}

void Decode(int mode, std::string stream) {
    static CBufferManager buffers;
    static const std::shared_ptr<const ICrypt> client = std::make_shared<CClientCrypt>(SampleKeys);
    static const std::shared_ptr<const ICrypt> server = std::make_shared<CServerCrypt>(SampleKeys);

    if (mode & Wrap && stream.size() > 2) {
        const auto type = static_cast<EHit>(std::uint8_t(stream[0]) | std::uint8_t(stream[1]) << 8);
        std::string payload = stream.substr(2);
        if (mode & Cipher) {
            payload = (mode & AsServer ? client : server)->GetCrypted(payload);
        }
        stream = MakeFrame(type, mode & Compress ? Gzip(payload) : payload, mode & Compress);
    }
    CInPacket packet(buffers);
    if (ReceiveFrom(stream, packet, mode & Drip ? 7 : SIZE_MAX) != EErrorState::Ok) {
        return;
    }
    const CIncomingDataPreparer codec(mode & AsServer ? server : client);
    const SHitWrapper decoded = codec.DecodeIncomingHit(packet, mode & Cipher);
    if (decoded.error != EErrorState::Ok) {
        return;
    }

    // Whatever was accepted must survive being written and read again.
    const std::string text = HitToJson(*decoded.hit);
    const std::shared_ptr<CHitBase> again = CConfigIncomingDataPreparer::GetIncomingEmptyHit(decoded.hit->Hit);
    FillHitFromJson(text, *again);
    if (HitToJson(*again) != text) {
        std::abort();
    }
}

} // namespace
} // namespace tramvik

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    tramvik::Log::SetConsoleEnabled(false);
    if (const char* folder = std::getenv("TRAMVIK_FUZZ_SEEDS")) {
        tramvik::WriteSeeds(folder);
    }
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size > 0) {
        tramvik::Decode(data[0], std::string(data + 1, data + size));
    }
    return 0;
}
