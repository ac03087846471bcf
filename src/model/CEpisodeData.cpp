#include "model/CEpisodeData.h"

namespace {
constexpr std::size_t mostSeries = 7;
}

CEpisodeData::CEpisodeData(std::string name, int episodeID, int sequenceNum, bool isnew, PlayOrder list) :
    name(std::move(name)), episodeID(episodeID), sequenceNum(sequenceNum), isnew(isnew), list(std::move(list))
{
    if (this->list.size() > mostSeries) this->list.resize(mostSeries);
}
