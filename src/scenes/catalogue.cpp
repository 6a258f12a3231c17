#include "scenes/catalogue.h"

#include "scenes/cats/cat.h"

namespace catalogue {

void defineAll() {
    cats::defineTemplates();
    cats::defineSheet();
}

} // namespace catalogue
