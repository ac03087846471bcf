#pragma once

#include "api/BaseAPI.h"
#include "api/WithLogin.h"

/// A request with the player's login that is answered in XML. When the server does not know the login any more, the
/// player is logged out and no listener hears of it.
class BaseCheckXTokenAPI : public WithLogin<BaseAPI> {
protected:
    explicit BaseCheckXTokenAPI(std::string path, Parameters uv = {}, Indicator indicator = Indicator::spinner) :
        WithLogin(std::move(path), std::move(uv), indicator)
    {
    }

    void succeed() override;
    void errorHandler(const std::string& description, int code = APIErrorCode::ERROR) override;
};
