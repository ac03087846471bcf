#include "server/rules/SmallTalk.h"

#include "base/Random.h"
#include "base/Text.h"

#include <algorithm>
#include <vector>

namespace {
/// A subject that lines are about, by the words that give it away, and what there is to say to it.
struct Subject {
    std::vector<std::string_view> words;
    std::vector<std::string_view> answers;
};

const std::vector<Subject> english{
    {{"hello", "hi", "hey"}, {"Hello! Out hunting today?", "Hey! Good to hear from you."}},
    {{"duel", "fight"}, {"I lost three in a row. Ask tomorrow!", "Only if you go easy on me."}},
    {{"card", "cards", "summon"}, {"Keep your doubles, they raise skills.", "I save my gems for the big summon."}},
    {{"quest", "level", "boss"}, {"Watch the boss's countdown, then heal.", "Take water along if it burns."}},
    {{"help", "how"}, {"Drag slowly. Combos beat strength.", "Four in a row is good, two combos better."}},
    {{"thanks", "thank"}, {"Any time!", "That is what friends are for."}},
    {{"bye", "night"}, {"See you on the road!", "Rest well. The tide waits."}},
    {{},
     {"Really? Tell me more.", "Ha! I have to try that.", "My cat says the same. She is a firecat.",
      "Just back from the hills. You?", "Let me finish this battle first!"}},
};

const std::vector<Subject> thai{
    {{"สวัสดี", "หวัดดี"}, {"สวัสดี! วันนี้ออกล่าไหม", "ดีจ้า ดีใจที่ได้คุยกัน"}},
    {{"ขอบคุณ"}, {"ยินดีเสมอ!", "เพื่อนกันก็ต้องช่วยกันสิ"}},
    {{"การ์ด"}, {"เก็บการ์ดซ้ำไว้นะ ใช้เพิ่มสกิลได้", "ฉันเก็บเจมไว้อัญเชิญชุดใหญ่"}},
    {{}, {"จริงเหรอ เล่าต่อสิ", "ฮ่าๆ ต้องลองบ้างแล้ว", "เพิ่งกลับจากภูเขา เธอล่ะ"}},
};
}

std::string smallTalk(std::string_view message)
{
    std::string line = str(' ', message, ' ');
    std::ranges::transform(line, line.begin(),
                           [](unsigned char c) { return c < 0x80 && !std::isalpha(c) ? ' ' : std::tolower(c); });
    const bool isThai = line.find("\xE0\xB8") != std::string::npos || line.find("\xE0\xB9") != std::string::npos;
    const auto& subjects = isThai ? thai : english;
    const auto isAbout = [&](const Subject& subject) {
        return subject.words.empty() || std::ranges::any_of(subject.words, [&](auto word) {
                   return line.find(isThai ? std::string(word) : str(' ', word, ' ')) != std::string::npos;
               });
    };
    const auto& answers = std::ranges::find_if(subjects, isAbout)->answers;
    return std::string(answers[chance::below(static_cast<int>(answers.size()))]);
}
