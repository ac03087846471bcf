#pragma once

#include "server/Request.h"

#include <cstdint>
#include <list>
#include <mutex>

/// Pictures of letters that a person can read, to keep programs from trying passwords. Each picture serves one request,
/// and is known by a cookie.
class Captchas {
public:
    /// With a fixed text every picture shows it; for programs that play the game by themselves.
    explicit Captchas(std::string fixedText = "") : _fixedText(std::move(fixedText)) {}

    /// A fresh picture, as the answer to a request for it.
    Response draw();

    /// Compares the letters that were typed with the picture that was sent. Throws a Refusal.
    void check(const Request& request);

private:
    struct Sent {
        std::string cookie;
        std::string text;
        std::int64_t time = 0;
        std::string usedBy; ///< the fingerprint of the request that it served; that one may come again
    };

    const std::string _fixedText;
    std::mutex _mutex;
    std::list<Sent> _sent; // the oldest first
};
