#pragma once

#include "engine/localisation/TranslationData.h"
#include "platform/os/Files.h"

namespace tramvik {

/// Lets the game find other languages than it has, each with the same small table, for as long as this lives.
class OtherTexts {
public:
    explicit OtherTexts(const std::vector<std::string>& codes, const std::string& table = {}) {
        for (const std::string& code : codes) {
            Files::Write(folder.Path(code + ".txt"), table);
        }
        CTranslationData::SetFolder(folder.Path());
    }
    ~OtherTexts() { CTranslationData::SetFolder(usual); }

private:
    TemporaryFolder folder;
    std::string usual = CTranslationData::Folder();
};

} // namespace tramvik
