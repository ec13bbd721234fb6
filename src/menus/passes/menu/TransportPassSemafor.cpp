/*
 * Lights one lamp by tinting its image white and hides the other with a clear colour.
 */
#include "menus/passes/menu/TransportPassSemafor.h"

#include "platform/canvas/Image.h"

namespace tramvik {

void CTransportPassSemafor::Set(bool green) {
    greenLight->SetColor(green ? Color::White : Color::Clear);
    redLight->SetColor(green ? Color::Clear : Color::White);
}

} // namespace tramvik
