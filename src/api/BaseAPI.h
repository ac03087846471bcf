#pragma once

#include "api/ServerRequest.h"
#include "base/Xml.h"

/// A request that is answered in XML: a root with success="true" and what the operation brings, or success="false"
/// with a code and a description.
class BaseAPI : public ServerRequest {
protected:
    explicit BaseAPI(std::string path, Parameters uv = {}, bool post = true) :
        ServerRequest(std::move(path), std::move(uv), post)
    {
    }

    /// Reads what the operation brings. What it throws counts as a malformed reply.
    virtual void successHandler(const XmlNode& /*reply*/) {}

    void gotData(const std::string& data) final;
};
