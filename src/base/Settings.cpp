#include "base/Settings.h"

#include "base/Crypto.h"
#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/File.h"
#include "base/Json.h"
#include "base/Text.h"

#include <algorithm>
#include <bit>
#include <cstdlib>
#include <fstream>
#include <iomanip>
#include <map>
#include <optional>
#include <sstream>

namespace fs = std::filesystem;

namespace settings {
namespace {
std::map<std::string, std::string, std::less<>> options;
std::vector<StartOption> known;

/// Without a list every option is one.
bool isOption(std::string_view name)
{
    const auto isIt = [=](const StartOption& option) { return option.form.substr(0, option.form.find(' ')) == name; };
    return known.empty() || std::ranges::any_of(known, isIt);
}

/// "asia, qex"
std::string list(const std::vector<std::string_view>& values)
{
    std::string line;
    for (const auto value : values) line += str(line.empty() ? "" : ", ", value);
    return line;
}

/// What was set for this run: by start option or in the environment.
std::optional<std::string> given(std::string_view name)
{
    if (const auto option = options.find(name); option != options.end()) return option->second;
    std::string variable = str("ARDENTTIDE_", name);
    std::ranges::transform(variable, variable.begin(), [](unsigned char c) { return std::toupper(c); });
    const char* value = std::getenv(variable.c_str());
    return value ? std::optional<std::string>(value) : std::nullopt;
}

/// A folder in the one that the environment names, unless that is none or changes with where the program is started.
fs::path below(const char* variable, const char* folder)
{
    const char* value = std::getenv(variable);
    const fs::path base = value ? value : "";
    return base.is_absolute() ? base / folder : fs::path();
}

/// The six numbers together have 32 hexadecimal digits.
constexpr std::array<int, 6> digits{5, 5, 5, 5, 6, 6};

std::string randomColorList()
{
    std::string line;
    for (const int count : digits) {
        const std::uint32_t least = 1u << 4 * (count - 1); // a smaller one would have fewer digits
        std::uint32_t number = 0;
        while (number < least) {
            for (const unsigned char byte : secureRandom(4)) number = number << 8 | byte;
            number %= 16 * least;
        }
        line += str(number, ' ');
    }
    return line;
}

/// Makes a file that only the user can read, unless another program of this installation was faster.
void createOnce(const fs::path& path, const std::string& content)
{
    const fs::path draft = str(path.string(), '.', toHex(secureRandom(8)));
    std::ofstream file(draft);
    std::error_code error;
    fs::permissions(draft, fs::perms::owner_read | fs::perms::owner_write, error);
    if (error || !(file << content << std::flush)) {
        fs::remove(draft, error);
        throw DataError(path.string(), "cannot be written");
    }
    fs::create_hard_link(draft, path, error);
    if (error && error != std::errc::file_exists) return fs::rename(draft, path); // a file system without links
    fs::remove(draft);
}
}

void takeOptions(std::vector<StartOption> options)
{
    known = std::move(options);
    known.push_back({"help", "tells this"});
}

std::string help()
{
    std::ostringstream lines;
    for (const auto& [form, use, values] : known)
        if (!use.empty())
            lines << "    --" << std::left << std::setw(28) << form << use << (values.empty() ? "" : ": ")
                  << list(values) << '\n';
    return lines.str();
}

void readArguments(int count, const char* const* arguments)
{
    for (int i = 1; i < count; ++i) {
        std::string_view option = arguments[i];
        if (!option.starts_with("--")) throw DataError(option, "not an option; they look like --zone asia");
        option.remove_prefix(2);
        const auto equals = option.find('=');
        if (!isOption(option.substr(0, equals)))
            throw DataError(arguments[i], "there is no such start option. These are the ones:\n" + help());
        if (equals != std::string_view::npos)
            set(option.substr(0, equals), option.substr(equals + 1));
        else if (i + 1 < count && !std::string_view(arguments[i + 1]).starts_with("--"))
            set(option, arguments[++i]);
        else
            set(option, "true");
    }
    for (const auto& [form, use, values] : known) {
        const auto name = form.substr(0, form.find(' '));
        const auto value = values.empty() ? "" : text(name);
        if (!value.empty() && std::ranges::find(values, value) == values.end())
            throw DataError(str("--", name, ' ', value), "there is no such value. These are the ones: " + list(values));
    }
}

std::string text(std::string_view name, std::string_view fallback)
{
    if (const auto value = given(name)) return *value;
    const auto file = home() / "settings.json";
    if (!fs::exists(file)) return std::string(fallback);
    const auto stored = parseJson(readFile(file), file.string());
    return stored.has(name) ? stored[name].toText() : std::string(fallback);
}

void set(std::string_view name, std::string_view value)
{
    options.insert_or_assign(std::string(name), value);
}

fs::path home()
{
    fs::path folder = given("home").value_or("");
    if (folder.empty()) folder = below("XDG_DATA_HOME", "ardenttide");
    if (folder.empty()) folder = below("HOME", ".local/share/ardenttide");
    if (folder.empty()) throw DataError("home", "neither --home nor HOME says where to keep the game's files");
    if (fs::create_directories(folder)) fs::permissions(folder, fs::perms::owner_all);
    return folder;
}

fs::path asset(std::string_view name)
{
    const auto path = fs::path(name).lexically_normal();
    if (path.is_absolute() || *path.begin() == "..") throw DataError(name, "lies outside the game's folder");
    return text("assets", MADE_FOLDER) / path;
}

std::array<std::uint32_t, 6> colorList()
{
    const auto path = home() / "cipher.key";
    if (!fs::exists(path)) createOnce(path, randomColorList());
    std::istringstream file(readFile(path));
    std::array<std::uint32_t, 6> numbers{};
    std::size_t length = 0;
    for (auto& number : numbers) {
        file >> number;
        length += number ? (std::bit_width(number) + 3) / 4 : 1;
    }
    std::string more;
    if (!file || length != 32 || file >> more)
        throw DataError(path.string(), "not six numbers with 32 hexadecimal digits");
    return numbers;
}
}
