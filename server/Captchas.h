#pragma once

#include "server/Request.h"
#include "server/Seal.h"

#include <mutex>
#include <unordered_map>

/// Pictures of letters that a person can read, to keep programs from trying passwords. Each picture serves one request.
///
/// A picture's cookie tells by itself, to whoever has the secret, which letters it shows. So pictures take no memory
/// until one is used, and nobody can push out the one that a player is reading.
class Captchas {
public:
    /// With a fixed text every picture shows it; for programs that play the game by themselves.
    explicit Captchas(std::string fixedText = "");

    /// A fresh picture, as the answer to a request for it.
    Response draw();

    /// Compares the letters that were typed with the picture that was sent. Throws a Refusal.
    void check(const Request& request);

private:
    /// The letters that belong to a cookie.
    std::string lettersOf(std::string_view cookie) const;

    /// Whether this request may use the picture, which then serves no other.
    bool take(const std::string& cookie, const std::string& request);

    const std::string _fixedText;
    const Seal _seal;
    std::mutex _painting;
    std::mutex _mutex;

    /// The pictures that were used lately, each with the fingerprint of the request that it served: that one may come
    /// again. Once there are many, the older half is forgotten.
    struct Use {
        std::string request;
        int times = 0;
    };
    std::unordered_map<std::string, Use> _used, _usedBefore;
};
