#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Loads the news.
class NEWS_API : public BaseCheckXTokenAPI {
public:
    NEWS_API() : BaseCheckXTokenAPI("api/website/news") {}

    XmlNode data; ///< the whole reply

protected:
    void successHandler(const XmlNode& reply) override { data = reply; }
};
