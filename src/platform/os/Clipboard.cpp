/*
 * Keeps a private copy of the text that is set and passes it to SDL's clipboard while the video
 * subsystem is up; without video, reading falls back to the private copy.
 */
#include "platform/os/Clipboard.h"

#include "platform/base/ProcessState.h"

#include <SDL2/SDL.h>

namespace tramvik {
namespace {

std::string privateClipboard;

const ResetHook resetClipboard([] { privateClipboard.clear(); });

} // namespace

std::string Clipboard::Text() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) {
        return privateClipboard;
    }
    // SDL allocates this buffer for the caller, so the text is copied out before `SDL_free`
    // releases it.
    char* buffer = SDL_GetClipboardText();
    std::string text = buffer ? buffer : "";
    SDL_free(buffer);
    return text;
}

void Clipboard::SetText(const std::string& text) {
    privateClipboard = text;
    if (SDL_WasInit(SDL_INIT_VIDEO)) {
        SDL_SetClipboardText(text.c_str());
    }
}

} // namespace tramvik
