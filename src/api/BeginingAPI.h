#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Gives a new account its name and first element. Its success is the player's login: nobody hears "complete", and its
/// spinner stays until the load that follows shows one.
class BeginingAPI : public BaseCheckXTokenAPI {
public:
    BeginingAPI(const std::string& name, const std::string& element) :
        BaseCheckXTokenAPI("api/user/begining", {{"name", name}, {"element", element}})
    {
    }

protected:
    void succeed() override;
    void errorHandler(const std::string& description, int code) override;
};
