#pragma once

// EPlatform lives with CPlatform, which the engine needs.
#include "engine/app/Platform.h"
