#pragma once

#include <string>
#include <string_view>

namespace tramvik {

/// One end of the channel cipher. Both methods throw on a bad key or a damaged text, and are safe on any thread.
class ICrypt {
public:
    virtual ~ICrypt() = default;
    virtual std::string GetCrypted(std::string_view text) const = 0;
    virtual std::string GetDecrypted(std::string_view text) const = 0;
};

/// The four texts of the channel cipher. They come from the build's settings and are the same at both ends.
struct SChannelKeys {
    std::string r1; ///< The AES key of requests: 16, 24 or 32 bytes.
    std::string r2; ///< Their initialisation vector: 16 bytes.
    std::string r3; ///< Appended to every request.
    std::string r4; ///< The Triple-DES key of answers: 16 or 24 bytes.
};

/// Writes Base64 of AES-CBC followed by `r3`; reads Base64 of Triple-DES followed by a filler as long as `r1`.
class CClientCrypt final : public ICrypt {
public:
    explicit CClientCrypt(SChannelKeys channelKeys) : keys(std::move(channelKeys)) {}

    std::string GetCrypted(std::string_view text) const override;
    std::string GetDecrypted(std::string_view text) const override;

private:
    const SChannelKeys keys;
};

/// The other end: reads what `CClientCrypt` writes, and writes what it reads.
class CServerCrypt final : public ICrypt {
public:
    explicit CServerCrypt(SChannelKeys channelKeys) : keys(std::move(channelKeys)) {}

    std::string GetCrypted(std::string_view text) const override;
    std::string GetDecrypted(std::string_view text) const override;

private:
    const SChannelKeys keys;
};

} // namespace tramvik
