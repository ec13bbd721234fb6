#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace tramvik::sandbox {

/// Stands in for every host that the game reads over HTTP. Safe on any thread.
///
///     /probe               the reachability probe
///     /database/NODE.json  a node of the realtime database, such as "ServerStatus"; null when unset
///     /remote-config.json  an object of the remote-configuration values, each a string
///     /bundles/, /images/  whatever is published or mounted there
class CWebHost {
public:
    /// Gets the path below the mount; nothing answers 404. Runs on one of the host's threads.
    using Source = std::function<std::optional<std::string>(const std::string& path)>;

    /// Serves at once on loopback; 0 takes a free port. Throws when the port cannot be opened.
    explicit CWebHost(int port);
    ~CWebHost();

    int Port() const;
    std::string Url() const;

    /// `node` may hold slashes.
    void SetNode(const std::string& node, std::string json);
    void SetRemoteValue(const std::string& key, std::string value);
    /// Serves fixed bytes at a path such as "/images/news.png".
    void Publish(const std::string& path, std::string content);
    /// Serves everything below a prefix such as "/bundles/".
    void Mount(const std::string& prefix, Source source);
    /// Makes every path that begins so answer 503, or serve again.
    void SetFailing(const std::string& prefix, bool failing);

private:
    struct SParts;
    std::unique_ptr<SParts> parts;
};

} // namespace tramvik::sandbox
