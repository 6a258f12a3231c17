#pragma once

/// What the store sells. A completed purchase is granted from this table, and the store's cards are drawn from it.

#include <span>
#include <string>
#include <string_view>

class GameControll;

namespace shop {

/// How the analytics know a product.
struct Report {
    int package;
    int cost;
    /// Where the controller keeps its price. May be null.
    float GameControll::* price;
};

struct Product {
    std::string_view suffix;
    int coins;
    /// Of each of the five boosters used in a level, and of each of the three armed before it.
    int inLevelBoosters;
    int preLevelBoosters;
    /// Of unlimited lives.
    int livesHours;
    Report report;
    /// 1 to 4 for a promo pack, which can be bought once; else 0.
    int promo = 0;

    /// The id under which the purchasing service knows it.
    std::string id() const;
};

std::span<const Product> catalogue();
/// The suffix must be in the catalogue.
const Product& product(std::string_view suffix);
/// By its full id; null for one that the catalogue lacks.
const Product* findProduct(std::string_view id);

} // namespace shop
