#pragma once

namespace tramvik {

/// The processor time that the calling thread has used.
double ThreadMilliseconds();

} // namespace tramvik
