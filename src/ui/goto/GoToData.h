#pragma once

#include <memory>
#include <optional>
#include <string>

namespace tramvik {

enum class EGoToSource : int;

/// Where a navigation started, for the logs.
class CGoToSource {
public:
    CGoToSource(EGoToSource source) : generalSource(source) {}
    explicit CGoToSource(std::string source) : specificSource(std::move(source)) {}

    std::string GetSource() const;

    EGoToSource generalSource{};
    std::string specificSource;
};

/// A destination with its options. Always shared: `std::make_shared<CGoToShop>()->SetGoToShopCurrency(currency)`.
class CGoToDataBase : public std::enable_shared_from_this<CGoToDataBase> {
public:
    virtual ~CGoToDataBase() = default;

    /// The name of its class.
    virtual std::string GetGoToName() const;
    /// Its parameters on one line.
    virtual std::string GetData() const = 0;

protected:
    template <class T> std::shared_ptr<T> Share(T* self) { return {shared_from_this(), self}; }
};

using GoToDataPtr = std::shared_ptr<CGoToDataBase>;

class Component;

/// Hands a request to the go-to controller of the scene that `sender` stands in.
void SendGoTo(const Component& sender, const GoToDataPtr& data, const std::optional<CGoToSource>& source = {});

} // namespace tramvik
