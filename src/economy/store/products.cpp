/*
 * Holds the catalogue as one constant table and looks rows up in it by linear search. The store
 * asks for a row by its short suffix, while a purchase comes back under its full id, which is put
 * together whenever it is needed. The table lasts as long as the program, so pointers and
 * references to its rows can be kept.
 */
#include "economy/store/products.h"

#include "core/game_controll.h"
#include "platform/settings.h"

#include <algorithm>

namespace shop {

namespace {

using Game = GameControll;

// clang-format off
constexpr Product products[] = {
    // suffix       coins  in  pre hours  package, cost, price        promo
    {"promo_1",       120,  1,  2,  0, { 1,  17, &Game::pack1cost},  1},
    {"promo_2",      1000,  6,  6,  4, { 2,  51, &Game::pack2cost},  2},
    {"promo_3",      1850, 12, 12,  8, { 3,  86, &Game::pack3cost},  3},
    {"promo_4",      2500, 17, 17, 24, { 4, 137, &Game::pack4cost},  4},
    {"bundle_1",      125,  1,  1,  0, { 5, 172, &Game::pack5cost}},
    {"bundle_2",      900,  3,  3,  2, { 6, 343, &Game::pack6cost}},
    {"bundle_3",     1600,  8,  8,  8, { 7, 858, &Game::pack7cost}},
    {"bundle_4",     3000, 17, 17, 24, { 7, 858, &Game::pack8cost}},
    {"coins_1",        45,  0,  0,  0, { 7, 858, &Game::pack9cost}},
    {"coins_2",       130,  0,  0,  0, { 7, 858, &Game::pack10cost}},
    {"coins_3",       300,  0,  0,  0, { 7, 858, &Game::pack11cost}},
    {"coins_4",       700,  0,  0,  2, { 7, 858, &Game::pack12cost}},
    {"coins_5",      1250,  0,  0,  4, { 7, 858, &Game::pack13cost}},
    {"coins_6",      2000,  0,  0,  8, { 7, 858, &Game::pack14cost}},
    {"coins_7",      3500,  0,  0, 24, { 7, 858, &Game::pack15cost}},
    {"ruleta_espe",     0,  0,  0,  0, { 8, 858, &Game::pack16cost}},
    {"time_offer",    125,  0,  0,  0, {10, 858, &Game::pack18cost}},
};
// clang-format on

} // namespace

std::string Product::id() const {
    // This product is known by its bare suffix; the others get the application's id and a dot in
    // front.
    if (suffix == "ruleta_espe") return std::string(suffix);
    return platform::settings().get("applicationId") + "." + std::string(suffix);
}

std::span<const Product> catalogue() {
    return products;
}

const Product& product(std::string_view suffix) {
    const Product* found = std::ranges::find(products, suffix, &Product::suffix);
    // Callers use the reference unchecked, so an unknown suffix has to stop here instead of
    // yielding the place past the last row.
    if (found == std::end(products)) throwAbsent("shop::product");
    return *found;
}

const Product* findProduct(std::string_view id) {
    // Each row's id is built anew for the comparison, so the exception for the bare suffix holds
    // here too.
    const Product* found = std::ranges::find(products, id, &Product::id);
    return found == std::end(products) ? nullptr : found;
}

} // namespace shop
