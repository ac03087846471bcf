#include "model/CEpisodeData.h"

namespace {
constexpr struct {
    int x, y;
} EpisodePos[] = {{106, 410}, {127, 757}, {457, 758}, {526, 504}, {462, 335}};

constexpr std::size_t mostSeries = 7;
}

CEpisodeData::CEpisodeData(std::string name, int episodeID, int sequenceNum, bool isnew, PlayOrder list) :
    name(std::move(name)), episodeID(episodeID), sequenceNum(sequenceNum), isnew(isnew), list(std::move(list))
{
    if (sequenceNum >= 1 && sequenceNum <= static_cast<int>(std::size(EpisodePos))) {
        x = EpisodePos[sequenceNum - 1].x;
        y = EpisodePos[sequenceNum - 1].y;
    }
    if (this->list.size() > mostSeries) this->list.resize(mostSeries);
}
