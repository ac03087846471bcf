#include "base/Background.h"
#include "base/DataError.h"
#include "base/File.h"
#include "base/Frame.h"
#include "base/TestHome.h"
#include "base/Zip.h"

#include <algorithm>
#include <fstream>
#include <gmock/gmock.h>
#include <zip.h>

using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {
TEST(Files, AFileArrivesLaterWithItsBytesOrAnErrorThatNamesIt)
{
    const TestHome home;
    const auto path = settings::home() / "a.bin";
    std::ofstream(path) << "bytes";
    std::vector<LoadedFile> files;
    for (const auto& wanted : {path, home.path / "none.bin", home.path})
        loadFile(wanted, nullptr, [&](LoadedFile& file) { files.push_back(file); });
    EXPECT_TRUE(files.empty());
    while (files.size() < 3) {
        settleBackground(5s);
        stepFrame(0s);
    }
    std::ranges::sort(files, {}, &LoadedFile::error);
    EXPECT_EQ(files[0].data, "bytes");
    EXPECT_THAT(files[1].error, HasSubstr("none.bin"));
    EXPECT_NE(files[2].error, "") << "a folder is not a file";
}

std::string zip(const std::map<std::string, std::string>& files)
{
    const TestHome home;
    const auto path = settings::home() / "a.zip";
    auto* archive = zip_open(path.c_str(), ZIP_CREATE, nullptr);
    for (const auto& [name, content] : files)
        zip_file_add(archive, name.c_str(), zip_source_buffer(archive, content.data(), content.size(), 0), 0);
    zip_close(archive);
    return readFile(path);
}

TEST(Files, AnArchiveGivesItsFilesAndABrokenOneAnError)
{
    const std::map<std::string, std::string> files{{"library.json", std::string(5000, '{')}, {"atlas/a.png", "png"}};
    const auto archive = zip(files);
    EXPECT_EQ(unzip(archive), files);

    auto damaged = archive;
    damaged[archive.find("png", archive.find("a.png") + 5)] ^= 1;
    EXPECT_THAT([&] { unzip(damaged, "gems.zip"); }, ThrowsMessage<DataError>(HasSubstr("gems.zip: atlas/a.png")));
    for (const auto& broken : {std::string(), std::string("nonsense"), archive.substr(0, archive.size() / 2)})
        EXPECT_THAT([&] { unzip(broken, "gems.zip"); }, ThrowsMessage<DataError>(HasSubstr("gems.zip: ")));
}

TEST(Files, AnArchiveThatWouldFillTheMemoryIsRefused)
{
    const auto bomb = zip({{"a", std::string(70 << 20, '\0')}});
    EXPECT_LT(bomb.size(), 1u << 20);
    EXPECT_THROW(unzip(bomb), DataError);
}
}
