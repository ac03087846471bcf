#include "presentation/PresentationTest.h"

#include "presentation/Bigasset.h"

#include <sstream>

void PresentationTest::cutAtlas()
{
    std::ifstream atlas(ATLAS);
    std::string list;
    for (std::string line; std::getline(atlas, line);) {
        std::istringstream row(line);
        std::string name, width, height;
        row >> name >> width >> height;
        if (name != "#") list += name + "\t0\t0\t" + width + "\t" + height + "\t0\n";
    }
    write("spritesheet/bigasset.tsv", list);
    Bitmap picture(8, 8);
    Bigasset::initWithBitmapData(picture);
}
