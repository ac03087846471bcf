#pragma once

#include "api/BaseJSONAPI.h"
#include "api/WithLogin.h"

/// A request with the player's login that is answered in JSON. Listeners hear only what the server refuses; when
/// something goes wrong with the request itself, an alert says so. Requests that run unseen tell their listeners all.
class BaseCheckXTokenJSONAPI : public WithLogin<BaseJSONAPI> {
protected:
    explicit BaseCheckXTokenJSONAPI(std::string path, Parameters uv = {}, Indicator indicator = Indicator::spinner) :
        WithLogin(std::move(path), std::move(uv), indicator)
    {
    }

    void errorHandler(const std::string& description, int code = APIErrorCode::ERROR) override;
};
