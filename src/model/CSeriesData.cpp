#include "model/CSeriesData.h"

#include <map>

namespace {
struct Position {
    int x, y;
};

const std::map<int, Position> SeriesPos = {
    {9, {69, 376}},    {10, {378, 383}},  {11, {407, 275}},  {12, {59, 644}},   {13, {355, 640}},  {14, {252, 485}},
    {15, {138, 354}},  {17, {70, 597}},   {19, {407, 672}},  {21, {237, 530}},  {24, {93, 739}},   {30, {420, 380}},
    {45, {294, 307}},  {51, {99, 736}},   {55, {187, 528}},  {57, {90, 314}},   {65, {348, 288}},  {71, {370, 713}},
    {75, {104, 708}},  {79, {75, 301}},   {85, {379, 287}},  {92, {382, 751}},  {96, {373, 556}},  {111, {403, 415}},
    {112, {80, 309}},  {113, {307, 431}}, {114, {222, 579}}, {115, {84, 441}},  {116, {158, 661}}, {117, {294, 446}},
    {118, {69, 490}},  {119, {464, 507}}, {120, {361, 705}}, {121, {373, 556}}, {159, {373, 556}}, {160, {69, 376}},
    {161, {378, 383}}, {162, {407, 275}}, {163, {59, 644}},  {164, {355, 640}}, {165, {252, 485}},
};
}

CSeriesData::CSeriesData(std::string name, int seriesID, int hardLevel, bool isnew, PlayOrder list) :
    name(std::move(name)), seriesID(seriesID), hardLevel(hardLevel), isnew(isnew), list(std::move(list))
{
    if (const auto position = SeriesPos.find(seriesID); position != SeriesPos.end()) {
        x = position->second.x;
        y = position->second.y;
    }
}
