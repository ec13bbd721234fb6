#pragma once

#include "protocol/inbox/MessagesData.h"

namespace tramvik::sandbox {

class CTurn;

/// Puts a message into the player's inbox. It gets its id and its date here.
void SendLetter(CTurn& turn, CMessageDto message);

} // namespace tramvik::sandbox
