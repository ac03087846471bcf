#include "api/DuelTurnAPI.h"

DuelTurnAPI::DuelTurnAPI(int duelid, const std::string& action, bool skipinfo, int startturn, const std::string& data,
                         const std::string& turn_status) :
    BaseCheckXTokenJSONAPI("api/duel/turn",
                           {{"duelid", std::to_string(duelid)},
                            {"skipinfo", skipinfo ? "true" : "false"},
                            {"startturn", std::to_string(startturn)}},
                           action == "post" ? Indicator::freeze : Indicator::none)
{
    if (action != "post") return;
    uv["action"] = action;
    uv["data"] = data;
    uv["turn_status"] = turn_status;
}

void DuelTurnAPI::successHandler(const Value& data)
{
    status = data["status"].toText();
    if (status == "discon") {
        description = data["description"].toText();
        return;
    }
    const auto& turns = entries(data["turn"]);
    myturn = data["myturn"].toBool();
    turn = turns;
    if (!turns.empty()) attackData = turns.front();
    if (data.has("my_info")) myinfo = data["my_info"];
    if (data.has("duel_info")) duelInfo = data["duel_info"];
    if (data.has("opponent_info")) {
        opponentinfo = data["opponent_info"][0];
        opponentcard = data["opponent_cards"];
    }
    if (data["duel_result_win"].toBool()) duel_result_win = true;
}
