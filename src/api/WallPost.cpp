#include "api/WallPost.h"

#include "api/APIErrorDefaultDescription.h"
#include "base/DataError.h"
#include "base/Settings.h"
#include "base/Xml.h"
#include "model/ArdentideSetting.h"
#include "model/UserData.h"

WallPost::WallPost(const std::string& message)
{
    const auto& player = *UserData::getInstance();
    // Without a network the address stays empty, and the post fails like one on a broken line.
    if (const auto network = settings::text("socialnetwork"); !network.empty())
        _request.address = network + player.fbuid + "/links";
    _request.parameters = {{"access_token", player.accessToken},
                           {"message", message},
                           {"link", ArdentideSetting::baseURL + "player/" + player.id()}};
    _request.post = true;
}

void WallPost::load()
{
    _loading.cut();
    _loading = fetch(_request, this, [self = Ref(this)](HttpReply& reply) { self->receive(reply); });
}

void WallPost::receive(const HttpReply& reply)
{
    if (!reply.error.empty() || reply.body.empty())
        return tellError(
            {APIErrorDefaultDescription::descriptionByCode(APIErrorCode::SERVER_ERROR), APIErrorCode::SERVER_ERROR});
    try {
        // The network answers in its own words; only markup that breaks off tells of a failure.
        if (reply.body.starts_with('<')) parseXml(reply.body);
    }
    catch (const DataError& problem) {
        return tellError({problem.what()});
    }
    tellComplete();
}
