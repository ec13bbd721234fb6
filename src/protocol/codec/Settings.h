#pragma once

namespace tramvik {

/// The limits and the layout of a frame. Its integers are little-endian.
struct CSettings {
    static constexpr int BUFFER_BLOCK_SIZE = 409'600;
    /// Of an incoming frame, header included.
    static constexpr int MAX_MESSAGE_LENGTH = 16'384'000;
    /// Some thirty times the longest of the game's own. A text takes about four times its length to read.
    static constexpr int MAX_UNZIPPED_LENGTH = 32 * 1024 * 1024;
    /// Of a request, unzipped or not: anybody can send one, and the game's own are far shorter.
    static constexpr int MAX_REQUEST_LENGTH = 1024 * 1024;
    /// A longer payload is compressed.
    static constexpr int MIN_SIZE_TO_USE_ZIP = 4096;
    static constexpr int TIMEOUT_TIME_IN_SEC = 20;

    static constexpr int Version = 1;
    static constexpr int HIT_LENGHT_INDEX = 0;
    static constexpr int SIZE_OF_DATA_LENGHT = 4;
    static constexpr int VERSION_INDEX = 4;
    static constexpr int HIT_TYPE_INDEX = 8;
    static constexpr int DATA_COMPRESSION_INDEX = 12;
    static constexpr int PREFIX_BYTES_LENGHT = 13;
};

} // namespace tramvik
