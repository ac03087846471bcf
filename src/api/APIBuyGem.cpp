#include "api/APIBuyGem.h"

#include "base/DataError.h"

void APIBuyGem::successHandler(const XmlNode& reply)
{
    // A reply without them would empty the player's purse.
    if (reply.child("gem").text().empty() || reply.child("product_id").text().empty())
        throw DataError("the credited purchase is missing");
    _gems = reply.childInt("gem");
    _product = reply.child("product_id").text();
}

void APIBuyGem::succeed()
{
    BaseCheckXTokenAPI::succeed();
    SIGNAL_BUY_GEM_COMPLETE.dispatch(_gems, _product);
}
