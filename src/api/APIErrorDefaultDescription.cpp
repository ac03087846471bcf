#include "api/APIErrorDefaultDescription.h"

#include "api/APIErrorEvent.h"

namespace APIErrorDefaultDescription {
std::string descriptionByCode(int errorCode, std::string_view lang)
{
    const auto in = [&](const char* english, const char* thai) { return lang == LANG_TH ? thai : english; };
    switch (errorCode) {
    case APIErrorCode::SERVER_ERROR:
        return in("Can't connect to server, please try again later.", "ไม่สามารถเชื่อมต่อกับเซิพเวอร์ได้ กรุณาลองอีกครั้ง");
    case APIErrorCode::SESSION_ERROR:
        return in("Can't login to server, please try again.", "ไม่สามารถล็อคอินได้ กรุณาลองอีกครั้ง");
    case APIErrorCode::VARIABLE_ERROR:
        return in("Wrong request format, please try again.", "ไม่สามารถส่งข้อมูลได้ กรุณาลองอีกครั้ง");
    default: return in("Please try again later.", "กรุณาลองอีกครั้ง");
    }
}
}
