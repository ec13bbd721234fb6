#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The server's verdict on a request, or the reason why an exchange failed.
TRAMVIK_ENUM(EErrorState, std::uint8_t,
    None = 0,
    Ok = 1,
    InvalidCommunicationToken = 2,
    ConnectionTimeout = 3,
    BadGameVersion = 4,
    InternalHitError = 5,
    InternalServerError = 6,
    ConnectionRejected = 8,
    InvalidServiceValidation = 10,
    DataTransferError = 11,
    TooLongData = 12,
    InvalidCrypting = 13,
    ParseUnkownHitName = 14,
    InvalidPurchaseValidation = 15,
    PlannedMaintenance = 16,
    UnexpectedEndOfReadStream = 17,
    WriteMessageFailed = 18,
    InvalidPrefix = 19,
    IpRequestFailed = 21,
    CantResolveHost = 22,
    PlayerLocked = 23,
    InvalidIpAdress = 24,
    InvalidServerConfigData = 25,
    PlayerNotFound = 26,
    UnableToReadDatFromTransportConnection = 27,
    ConnectionResetByPeer = 28,
    ClientOffline = 29,
    InvalidTimeValidation = 30,
    PurchasePending = 31)

} // namespace tramvik
