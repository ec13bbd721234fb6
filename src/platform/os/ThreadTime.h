#pragma once

namespace tramvik {

/// The processor time that the calling thread has used.
double ThreadMilliseconds();
/// The same for all threads of the process together.
double ProcessMilliseconds();

} // namespace tramvik
