#include "ui/goto/GoToData.h"

#include "navigation/GoToController.h"
#include "platform/di/Container.h"
#include "platform/scene/Component.h"
#include "platform/scene/GameObject.h"
#include "services/analytics/AnalyticsEnums.h"

#include <cxxabi.h>

namespace tramvik {

std::string CGoToSource::GetSource() const {
    return generalSource != EGoToSource::None ? EnumName(generalSource) : specificSource;
}

std::string CGoToDataBase::GetGoToName() const {
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, nullptr), &std::free);
    const std::string_view qualified = name.get();
    return std::string(qualified.substr(qualified.rfind(':') + 1));
}

void SendGoTo(const Component& sender, const GoToDataPtr& data, const std::optional<CGoToSource>& source) {
    Container::Of(sender.Object().GetScene())->Resolve<CGoToController>().DoAction(data, source);
}

} // namespace tramvik
