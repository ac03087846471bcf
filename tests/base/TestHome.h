#pragma once

#include "base/Crypto.h"
#include "base/Encoding.h"
#include "base/Settings.h"
#include "base/Store.h"

/// An installation folder of its own, gone with the test.
class TestHome {
public:
    TestHome()
    {
        settings::set("home", path.string());
        Store::closeAll();
    }
    ~TestHome()
    {
        Store::closeAll();
        std::filesystem::remove_all(path);
    }

    const std::filesystem::path path =
        std::filesystem::temp_directory_path() / ("ardenttide-" + toHex(secureRandom(8)));
};
