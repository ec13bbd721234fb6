/*
 * Declares the kind of waste that answers true to IsContainer, by which callers tell it from a
 * dump.
 */
#pragma once

#include "city/waste/WasteObjectBase.h"

namespace tramvik {

class GameObject;

/// A container, which an advert opens.
class CWasteContainerObject final : public CWasteObjectBase {
public:
    static CWasteContainerObject& Build(GameObject& root);

    void Enable() override;
    bool IsContainer() const override { return true; }
    bool IsBeingProcessed() const { return isBeingProcessed; }
    void SetProcessing(bool state) { isBeingProcessed = state; }

private:
    // Set from outside through SetProcessing; Enable clears it.
    bool isBeingProcessed = false;
};

} // namespace tramvik
