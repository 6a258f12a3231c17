#include "scenes/catalogue.h"

namespace catalogue {

void defineAll() {}

} // namespace catalogue
