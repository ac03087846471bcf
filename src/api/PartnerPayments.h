#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"
#include "base/DataError.h"
#include "model/ArdentideSetting.h"
#include "model/WordDataManager.h"

// Payments on a partner's page. The game asks for the page's address, shows it, and asks afterwards what was paid.

/// Tells its listeners of every failure, so that they can take the partner's page away before they say anything.
class PartnerPaymentAPI : public BaseCheckXTokenJSONAPI {
protected:
    using BaseCheckXTokenJSONAPI::BaseCheckXTokenJSONAPI;

    void errorHandler(const std::string& description, int code = APIErrorCode::ERROR) override
    {
        const bool isTechnical = code == APIErrorCode::SERVER_ERROR;
        error({isTechnical ? WordDataManager::WordCode.somethingwrongtryagain : description, code});
    }

    /// The page on which to pay. It is one of the game server's own, or leads on from there.
    static std::string page(const Value& data)
    {
        const std::string url = record(data)["url"].toText();
        if (!url.starts_with(ArdentideSetting::baseURL)) throw DataError("a payment page of somebody else");
        return url;
    }
};

/// Fetches the gems that were paid for since the last time. An error of code 666 says that there are none.
class PaymentCheckAPI : public PartnerPaymentAPI {
public:
    int gems = 0;

protected:
    explicit PaymentCheckAPI(std::string path) : PartnerPaymentAPI(std::move(path), {{"environment", "production"}})
    {
        isAboutNow = true; // gems whose answer got lost come with the player's record
    }

    void successHandler(const Value& data) override
    {
        gems = record(data)["gem"].toInt();
        player().gems(player().gems() + gems);
    }
};

class PayTenlioCheckAPI final : public PaymentCheckAPI {
public:
    PayTenlioCheckAPI() : PaymentCheckAPI("api/pay_tenlio/query") {}
};

class PayQEXCheckAPI final : public PaymentCheckAPI {
public:
    PayQEXCheckAPI() : PaymentCheckAPI("api/pay_qex/query") {}
};

/// Opens a payment; the player chooses the pack on the page.
class PayTenlioBuyAPI final : public PartnerPaymentAPI {
public:
    PayTenlioBuyAPI() : PartnerPaymentAPI("api/pay_tenlio/request") {}

    std::string tenlio_url; ///< the page

protected:
    void successHandler(const Value& data) override { tenlio_url = page(data); }
};

/// Opens a payment for the pack with so many gems. The page's address becomes a setting.
class PayQEXBuyAPI final : public PartnerPaymentAPI {
public:
    explicit PayQEXBuyAPI(const std::string& ticket) :
        PartnerPaymentAPI("api/pay_qex/request", {{"ticket", ticket}, {"environment", "production"}})
    {
        isAboutNow = true; // another payment has closed the one whose answer got lost
    }

protected:
    void successHandler(const Value& data) override { ArdentideSetting::PaymentQexURL = page(data); }
};
