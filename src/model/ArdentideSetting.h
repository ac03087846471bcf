#pragma once

#include <string>
#include <string_view>

/// The edition of the game that runs, and what the application found out about the device.
class ArdentideSetting {
public:
    /// The editions. Their partners log in, pay and look differently.
    static constexpr std::string_view SERVER_ZONE_NORVANE = "";
    static constexpr std::string_view SERVER_ZONE_QEX = "qex";
    static constexpr std::string_view SERVER_ZONE_IRONVALE = "ironvale";
    static constexpr std::string_view SERVER_ZONE_ASIA = "asia";
    static constexpr std::string_view SERVER_ZONE_CAMBODIA = "cambodia";
    static constexpr std::string_view SERVER_ZONE_TEST = "test";

    /// Takes over the edition of this name, or the default one for a name that there is not. Runs before anything else
    /// asks for a setting. The setting "server" names a game server to use in place of the edition's, such as the one
    /// on this machine.
    static void SetupArdentideSetting(std::string_view server_zone);

    /// The game server of an edition, also when another one runs.
    static std::string baseURLOf(std::string_view server_zone);

    static inline std::string SERVER_ZONE;
    static inline std::string bundleID;
    static inline std::string baseURL;    ///< the game server; ends in "/"
    static inline std::string cmsURL;     ///< its pictures
    static inline std::string pictureURL; ///< its pictures of cards
    static inline std::string noticeURL;  ///< its page of news
    static inline std::string playStoreURL;
    static inline std::string appStoreURL;

    static inline bool isAndroid = false;
    static inline std::string DeviceOS; ///< "android", "ios" or "unknown"
#ifdef NDEBUG
    static constexpr bool isDebug = false;
#else
    static constexpr bool isDebug = true;
#endif
    static constexpr std::string_view appID = "ardenttide"; ///< at the social network
    static constexpr std::string_view PATH_MONSTER_ASSET = "monster/";
    static constexpr std::string_view PATH_SOUND_ASSET = "sound/";
    static constexpr int TimeCheckDailyLogin = 1; ///< hours between two looks at the daily reward
    static inline std::string NotificationToken;
    static inline std::string PaymentQexURL; ///< the page on which a purchase is being paid
};
