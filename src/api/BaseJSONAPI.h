#pragma once

#include "api/ServerRequest.h"
#include "base/Value.h"

/// A request that is answered in JSON: {"success":true,"data":...} or {"error":"what went wrong"}.
class BaseJSONAPI : public ServerRequest {
protected:
    explicit BaseJSONAPI(std::string path, Parameters uv = {}, bool post = true) :
        ServerRequest(std::move(path), std::move(uv), post)
    {
    }

    /// Reads what the operation brings. What it throws counts as a malformed reply.
    virtual void successHandler(const Value& /*data*/) {}

    /// What a reply must hold: the entries of a list, or a record.
    static const Value::List& entries(const Value& list);
    static const Value& record(const Value& record);

    void gotData(const std::string& data) final;
};
