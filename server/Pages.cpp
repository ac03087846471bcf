#include "server/Pages.h"

#include "base/File.h"
#include "server/Element.h"
#include "server/Html.h"
#include "server/News.h"
#include "server/PartnerPages.h"
#include "server/rules/Friends.h"
#include "server/rules/Refusal.h"

#include <algorithm>

namespace {
std::string box(std::string_view title, std::string_view text)
{
    return str("<section><h2>", escaped(title), "</h2><p>", escaped(text), "</p></section>");
}

bool isThai(const Request& request)
{
    return request.text("lang") == "th";
}

Response notice(const Request& request, House&)
{
    const bool thai = isThai(request);
    std::string content;
    for (const auto& item : currentNews(thai))
        content += str("<section><img alt=\"\" src=\"/", item.picture, "\"><h2>", escaped(item.name), "</h2><p><i>",
                       escaped(item.date), "</i></p><p>", escaped(item.text), "</p></section>");
    return htmlPage(thai ? "ประกาศ" : "Notice", content, 25);
}

/// What a new player should know, and an old one may have forgotten.
struct GuideEntry {
    std::string_view title, text, thaiTitle, thaiText;
};
constexpr GuideEntry guideEntries[] = {
    {"Your first move",
     "Hold a gem and drag it across the board: it changes places with every gem on its way. Three or more of a kind in "
     "a row break, and what falls down may break again.",
     "การเลื่อนครั้งแรก",
     "แตะอัญมณีค้างไว้แล้วลากไปบนกระดาน มันจะสลับที่กับทุกเม็ดที่ผ่าน เมื่อเรียงสีเดียวกันตั้งแต่สามเม็ดขึ้นไป อัญมณีจะแตก "
     "และเม็ดที่ร่วงลงมาอาจแตกต่อได้อีก"},
    {"Combos are strength",
     "Every match of an element lets your cards of that element attack. Each further match of the move makes all of "
     "them a fifth stronger. Hearts heal you.",
     "คอมโบคือพลัง", "ทุกครั้งที่อัญมณีธาตุใดแตก การ์ดธาตุนั้นจะโจมตี ทุกคอมโบที่เพิ่มขึ้นทำให้การ์ดทุกใบแรงขึ้นหนึ่งในห้า ส่วนหัวใจช่วยฟื้นฟู HP"},
    {"The elements", "Fire beats forest, forest beats water, water beats fire. Light and dark beat each other.",
     "ธาตุทั้งห้า", "ไฟชนะป่า ป่าชนะน้ำ น้ำชนะไฟ ส่วนแสงกับมืดแพ้ทางกันและกัน"},
    {"Skills",
     "A card's skill charges turn by turn. Tap the card when it is ready. The skills of your leader and of your "
     "companion help the whole troop.",
     "สกิล", "สกิลของการ์ดสะสมพลังทุกเทิร์น เมื่อพร้อมแล้วแตะที่การ์ดได้เลย สกิลของหัวหน้าทีมและเพื่อนร่วมรบช่วยทั้งทีม"},
    {"Stronger cards",
     "Feed spare cards to a favourite to raise its level. Cards of the same line raise its skill, too. At its highest "
     "level a card can evolve.",
     "การ์ดที่แข็งแกร่งขึ้น",
     "ใช้การ์ดที่เหลือเสริมพลังให้ใบโปรดเพื่อเพิ่มเลเวล การ์ดสายเดียวกันช่วยเพิ่มเลเวลสกิลด้วย และเมื่อถึงเลเวลสูงสุด การ์ดจะวิวัฒนาการได้"},
    {"Energy", "A quest takes energy. A point comes back every eight minutes, and a new level restores it all.",
     "พลังงาน", "ทุกเควสต์ใช้พลังงาน ซึ่งฟื้นหนึ่งหน่วยทุกแปดนาที และเต็มทันทีเมื่อเลเวลอัป"},
    {"Friends",
     "Friends come along into your quests and rest for two hours afterwards. Look for them under Social, write to them, "
     "and tell newcomers your ID: it brings both of you a gift.",
     "เพื่อน",
     "เพื่อนช่วยรบในเควสต์ แล้วพักสองชั่วโมง ค้นหาเพื่อนได้ที่หน้าโซเชียล ส่งข้อความหากัน และบอก ID ของคุณให้ผู้เล่นใหม่ ทั้งคู่จะได้รับของขวัญ"},
};

Response guide(const Request& request, House&)
{
    const bool thai = isThai(request);
    std::string content;
    for (const auto& entry : guideEntries)
        content += box(thai ? entry.thaiTitle : entry.title, thai ? entry.thaiText : entry.text);
    return htmlPage(thai ? "คู่มือ" : "Guide", content, 37);
}

/// Where a game that is too old sends its player.
Response update()
{
    return htmlPage("Update",
                    box("A new version is here", "Get it where you found this one, and start ./play again.") +
                        box("มีเวอร์ชันใหม่แล้ว", "ดาวน์โหลดได้จากที่เดิม แล้วเริ่ม ./play อีกครั้ง"),
                    37);
}

/// The page that an invitation leads to.
Response playerPage(const Request& request, House& house)
{
    const auto id = request.path.substr(request.path.find('/') + 1);
    const Transaction transaction(house.db);
    const auto found = friends::find(house.db, Request{.parameters = {{"id", id}}}.number("id"));
    const auto& player = found.player;
    std::string content =
        box(str("Level ", player.level), str("Duels won: ", player.wins, ", battles won: ", player.battles));
    if (found.card.dataId)
        content += str("<section><img alt=\"\" src=\"/assets/game/pictures/cards/medium/", found.card.dataId,
                       ".jpg\"></section>");
    content +=
        box("Play along!", str("Enter ", player.id, " under Social, Friend's ID Bonus, and both of you get a gift."));
    content += box("มาเล่นด้วยกัน!", str("ใส่ ", player.id, " ที่หน้าโซเชียล หัวข้อ \"ใส่ ID ผู้แนะนำ\" แล้วรับของขวัญทั้งคู่"));
    return htmlPage(player.name, content, 75);
}

Response captcha(const Request&, House& house)
{
    return house.captchas.draw();
}

using Page = Response (*)(const Request&, House&);
const std::map<std::string_view, Page> pages{
    {"libs/captcha/image.php", captcha},
    {"page/notice", notice},
    {"page/guide", guide},
    {"login/mobile.aspx", partnerLogin},
    {"Views/MobileLogin/MobileLogin.aspx", partnerLogin},
    {"api/user/tenliologincallback", partnerCallback},
    {"pay", payment},
};

/// A picture that was made for the server, or one of the news.
Response picture(const Request& request, const House& house)
{
    const auto& path = request.path;
    const bool isPlain = std::ranges::all_of(path, [](char c) { return holds("a-zA-Z0-9_./", c); });
    if (isPlain && path.ends_with(".jpg") && path.front() != '/' && path.find("..") == std::string::npos) {
        const auto folder = path.starts_with("news/") ? house.setup.assets : house.setup.assets / "server";
        std::error_code tooLong; // would go to the log with all its letters
        if (std::filesystem::exists(folder / path, tooLong)) return {readFile(folder / path), "image/jpeg"};
    }
    return {.body = "not found", .type = "text/plain", .status = 404};
}
}

Response showPage(const Request& request, House& house)
{
    try {
        if (const auto page = pages.find(request.path); page != pages.end()) return page->second(request, house);
        if (request.path.starts_with("player/")) return playerPage(request, house);
        if (request.path.starts_with("store/")) return update();
        if (request.path.empty()) return notice(request, house);
        return picture(request, house);
    }
    catch (const Refusal& refusal) {
        return htmlPage("Ardent Tide", box("Sorry", refusal.en));
    }
}
