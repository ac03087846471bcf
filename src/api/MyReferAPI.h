#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Counts the players whom this one has brought into the game.
class MyReferAPI : public BaseCheckXTokenAPI {
public:
    MyReferAPI() : BaseCheckXTokenAPI("api/user/myreferer") {}

    int myRefer = 0;

protected:
    void successHandler(const XmlNode& reply) override { myRefer = reply.childInt("refer"); }
};
