#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Names the player who brought this one into the game.
class AddRefererAPI : public BaseCheckXTokenAPI {
public:
    explicit AddRefererAPI(const std::string& refererid);

protected:
    void successHandler(const XmlNode& reply) override
    {
        player().hasreferer = true;
        player().gifts_number = reply.childInt("gifts");
    }
};
