#include "ui/widgets/texts/TextWithHyperlinks.h"

#include "platform/base/Format.h"
#include "platform/base/Strings.h"
#include "platform/os/UrlOpener.h"
#include "platform/text/Label.h"
#include "platform/text/TextLinks.h"

namespace tramvik {

void CTextWithHyperlinks::OnAttached() {
    Object().GetOrAdd<TextLinks>().OnLinkTapped.AddListener(&UrlOpener::Open);
}

void CTextWithHyperlinks::SetText(std::string_view markup) {
    const std::string opening = Format("<color={0}><u><link=", linkColor.ToString().substr(0, 7));
    Object().Get<Label>().SetText(Replace(Replace(markup, "<link=", opening), "</link>", "</link></u></color>"));
}

float CTextWithHyperlinks::PreferredHeight() const {
    return Object().Get<Label>().PreferredHeight();
}

} // namespace tramvik
