#include "model/Goods.h"

#include "base/Number.h"
#include "model/TableReader.h"
#include "model/Tables.h"

#include <algorithm>
#include <functional>
#include <map>

namespace {
struct Shop {
    std::vector<goods::Ware> wares;
    std::vector<goods::Summon> summons;
    std::map<std::string, std::vector<goods::GemPack>, std::less<>> packs; ///< by edition; "" for most

    Shop()
    {
        for (TableReader row(tables::shop); row.next();) {
            const std::string item = row.text(), zone = row.text(), price = row.text();
            const int amount = row.number();
            const std::string android = row.text(), ios = row.text();
            const auto chances = row.numbers();
            if (item.starts_with("buy_"))
                packs[zone].push_back({item, price, amount, android, ios});
            else if (chances.empty())
                wares.push_back({item, toInt(price), amount});
            else
                addDraw(item, toInt(price), {amount, pairs(chances)});
        }
    }

    void addDraw(const std::string& type, int gems, goods::Draw draw)
    {
        if (summons.empty() || summons.back().type != type) summons.push_back({type, gems, {}});
        summons.back().draws.push_back(std::move(draw));
    }

    static std::vector<goods::Chance> pairs(const std::vector<int>& numbers)
    {
        std::vector<goods::Chance> chances;
        for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) chances.push_back({numbers[i], numbers[i + 1]});
        return chances;
    }
};

const Shop& shop()
{
    static const Shop shop;
    return shop;
}
}

namespace goods {
const Ware* ware(std::string_view item)
{
    const auto found = std::ranges::find(shop().wares, item, &Ware::item);
    return found == shop().wares.end() ? nullptr : &*found;
}

const std::vector<Summon>& summons()
{
    return shop().summons;
}

const std::vector<GemPack>& packs(std::string_view zone)
{
    const auto found = shop().packs.find(zone);
    return found == shop().packs.end() ? shop().packs.at("") : found->second;
}

int gemsIn(std::string_view product)
{
    for (const auto& [zone, packs] : shop().packs)
        for (const GemPack& pack : packs)
            if (product == pack.android || product == pack.ios || (zone.empty() && product == pack.item))
                return pack.gems;
    return 0;
}

std::vector<int> partnerPacks()
{
    std::vector<int> amounts;
    std::ranges::transform(packs(""), std::back_inserter(amounts), &GemPack::gems);
    return amounts;
}
}
