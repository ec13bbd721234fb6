#pragma once

// The precompiled header of every target. Sources still include what they use.

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <coroutine>
#include <deque>
#include <filesystem>
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <mutex>
#include <numeric>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <variant>
#include <vector>

#include "platform/base/Callback.h"
#include "platform/base/Color.h"
#include "platform/base/Enum.h"
#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/base/Numeric.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/Rect.h"
#include "platform/base/Ref.h"
