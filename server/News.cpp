#include "server/News.h"

#include "server/rules/Duels.h"

std::vector<NewsItem> currentNews(bool thai)
{
    const auto prizes = duels::prizes(duels::round());
    const std::string folder = thai ? "news/th/" : "news/en/";
    return {
        {
            .name = thai ? "การดวลประจำสัปดาห์" : "The Weekly Duels",
            .date = thai ? "ถึงคืนวันอาทิตย์" : "Until Sunday night",
            .summary =
                thai ? "ผู้เล่นสิบอันดับแรกของสัปดาห์ได้การ์ดคนละใบ" : "The ten best duellists of the week win a card each.",
            .text =
                thai ? "เข้าสู่โคลอสเซียมและท้าดวลกับผู้เล่นอื่น ทุกชัยชนะนับในสัปดาห์นี้ แต่กับผู้เล่นคนเดิมนับแค่วันละครั้ง "
                       "การ์ดใบแรกเป็นของอันดับ 1 ถึง 3 ใบที่สองเป็นของอันดับ 4 ถึง 10 "
                       "และใบสุดท้ายจับสลากให้ผู้ที่ดวลในสัปดาห์นี้อีกหนึ่งคน"
                     : "Enter the Colosseum and challenge other players. Every victory of this week counts, but only "
                       "one a day over the same player. The first card is for ranks 1 to 3, the second for ranks 4 "
                       "to 10, and the last goes by lot to somebody else who has fought a duel this week.",
            .cards = {prizes.begin(), prizes.end()},
            .picture = folder + "promotion_2.jpg",
            .section = "duel",
        },
        {
            .name = thai ? "การอัญเชิญครั้งใหญ่" : "The Great Summoning",
            .date = thai ? "ทุกวัน" : "Every day",
            .summary =
                thai ? "การ์ดสิบเอ็ดใบในครั้งเดียว และใบสุดท้ายพิเศษกว่าใบอื่น\nแถมโค้ดรับเจมฟรีข้างใน!"
                     : "Eleven cards at once, and the last one is something special.\nInside: a code for free gems!",
            .text = thai ? "ใช้ 50 เจมอัญเชิญการ์ดได้สิบเอ็ดใบ ใบสุดท้ายมีอย่างน้อยห้าดาว และอย่าลืมอัญเชิญฟรีวันละครั้งนะ! "
                           "โค้ด WELCOME แลก 5 เจมได้ที่หน้าโซเชียล หัวข้อ \"แลกโค้ด\""
                         : "A summoning for 50 gems brings eleven cards, and the last of them has at least five stars. "
                           "Don't forget the free one each day! And the code WELCOME brings you 5 gems: "
                           "enter it under Social, Redeem Code.",
            .cards = {27, 34},
            .picture = folder + "promotion_1.jpg",
            .section = "shop",
        },
        {
            .name = "God Legacy",
            .date = thai ? "เปิดตลอดเวลา" : "Always open",
            .summary =
                thai ? "เควสต์พิเศษสำหรับเหรียญทอง การเสริมพลัง และสกิล" : "Quests for gold, for strength and for skills.",
            .text = thai ? "The Golden Herd ให้การ์ดไว้ขาย Feast of the Strong ให้การ์ดไว้เสริมพลัง ส่วน Whispering Runes "
                           "ให้การ์ดเพิ่มเลเวลสกิล และแต่ละวันยังมีอีกสามเควสต์ที่ให้การ์ดหายากยิ่งกว่า"
                         : "The Golden Herd leaves cards to sell, the Feast of the Strong feeds your troop, and the "
                           "Whispering Runes raise its skills. Each day of the week brings three more, "
                           "with rarer cards.",
            .cards = {213, 244, 275},
            .picture = folder + "promotion_3.jpg",
            .section = "event",
        },
    };
}
