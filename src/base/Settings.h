#pragma once

#include <array>
#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

/// What this installation is set to. A setting comes from the first of these that names it: the start option
/// (--zone asia or --zone=asia; an option alone is "true"), the environment (ARDENTTIDE_ZONE) and the file
/// settings.json in the installation folder.
namespace settings {

/// A start option as the program's help shows it: {"size 480x800", "the window"}. Without an explanation it is left
/// out. Where there are only so many values, others are refused.
struct StartOption {
    std::string_view form;
    std::string_view use;
    std::vector<std::string_view> values = {};
};

/// Says which start options this program takes.
void takeOptions(std::vector<StartOption> options);

/// What takeOptions() was told, one option a line.
std::string help();

/// Takes the start options. Throws a DataError for anything else on the command line, and when an option has a value
/// that it can't have, wherever that was set.
void readArguments(int count, const char* const* arguments);

std::string text(std::string_view name, std::string_view fallback = {});

/// Sets something for this run only.
void set(std::string_view name, std::string_view value);

/// Where everything is kept that the program writes: the setting "home", else ardenttide in the user's data
/// folder.
std::filesystem::path home();

/// A file that ships with the game ("spritesheet/bigasset.png"), below the folder that the setting "assets"
/// names. Throws a DataError for a name that leads out of it.
std::filesystem::path asset(std::string_view name);

/// The six numbers from which the game and its server build their cipher's key. They are made at random once
/// for each installation and kept in its file cipher.key. Throws a DataError when that holds anything else.
std::array<std::uint32_t, 6> colorList();
}
