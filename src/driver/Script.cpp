#include "driver/Script.h"

#include "base/Background.h"
#include "base/Http.h"
#include "base/Number.h"
#include "base/Random.h"
#include "base/Settings.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "display/Device.h"
#include "display/Keyboard.h"
#include "driver/Adventurer.h"
#include "driver/CampaignPlayer.h"
#include "driver/CrashTrial.h"
#include "driver/RandomPlayer.h"
#include "driver/Screen.h"
#include "kit/UIDebugger.h"
#include "model/ApplicationCommands.h"
#include "model/UserData.h"

#include <SDL.h>
#include <thread>

#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <optional>
#include <sstream>
#include <stdexcept>

#include <unistd.h>

namespace {
constexpr Seconds frameTime = 1.0s / 60;
constexpr Seconds longestWait = 10s; // for what a command needs, in game time

using Problem = std::runtime_error;

std::string inQuotes(const std::string& text)
{
    return '"' + text + '"';
}

double toNumber(const std::string& text)
{
    double value = 0;
    const auto result = std::from_chars(text.data(), text.data() + text.size(), value);
    if (result.ec != std::errc() || result.ptr != text.data() + text.size())
        throw Problem(inQuotes(text) + " is no number");
    return value;
}

template <class Words>
auto take(Words& words)
{
    if (words.empty()) throw Problem("something is missing");
    auto word = words.front();
    words.erase(words.begin());
    return word;
}

template <class Words>
double takeNumber(Words& words)
{
    return toNumber(take(words).text);
}

template <class Words>
double takeNumber(Words& words, double otherwise)
{
    return words.empty() ? otherwise : takeNumber(words);
}

/// Texts stand in quotes, which tell them from numbers; names and words of the game's own need none.
template <class Word>
bool isOnScreen(const Word& word)
{
    return word.quoted || word.text.starts_with("@") || word.text.starts_with("$");
}

std::string textsThere()
{
    std::string all;
    for (const auto& text : Screen().texts()) all += (all.empty() ? "" : ", ") + inQuotes(text);
    return all.empty() ? "there is no text at all" : "there are " + all;
}

bool saysNothing(const std::string& line)
{
    const auto start = line.find_first_not_of(" \t\r");
    return start == std::string::npos || line[start] == '#';
}

/// What a process holds in memory, in bytes.
double memoryOf(const std::string& process)
{
    std::ifstream file("/proc/" + process + "/statm");
    double pages = 0;
    file >> pages >> pages; // the second number
    return pages * double(sysconf(_SC_PAGESIZE));
}

/// What this thread has used of the processor, in milliseconds.
double processorTime()
{
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

void write(const std::string& path, const std::string& data)
{
    std::ofstream file(path, std::ios::binary);
    if (!file.write(data.data(), std::streamsize(data.size())).flush()) throw Problem("can't write " + path);
}
}

const std::vector<Script::Command> Script::commands = {
    {"wait", "SECONDS | \"text\" [LIMIT]", "lets time pass, or waits until a text shows", &Script::wait},
    {"wait-gone", "\"text\" [LIMIT]", "waits until a text has gone", &Script::waitGone},
    {"tap", "PLACE [SECONDS]", "taps, or presses for some time", &Script::tap},
    {"drag", "PLACE PLACE [SECONDS]", "drags from one place to another", &Script::drag},
    {"type", "\"text\"", "types into the focused text field", &Script::type},
    {"key", "NAME [TIMES]", "presses a key: Backspace, Return, Escape, Ctrl+A", &Script::key},
    {"expect", "\"text\"", "fails unless the text shows", &Script::expect},
    {"expect-not", "\"text\"", "fails if the text shows", &Script::expectNot},
    {"tree", "", "prints the nodes on the screen: kind, name, text, place, size", &Script::tree},
    {"texts", "", "prints the texts on the screen", &Script::texts},
    {"player", "", "prints the signed-in player, with the troop and all cards", &Script::player},
    {"legible", "",
     "fails when texts lie over each other, break within words, or leave the screen or the picture that carries them",
     &Script::legible},
    {"shot", "FILE.png", "saves a picture of the screen", &Script::shot},
    {"film", "[PREFIX [SECONDS]]",
     "from now on saves a picture every 0.2 seconds, or so many: PREFIX000.png; alone it ends", &Script::film},
    {"resize", "WIDTH HEIGHT", "changes the window, in device pixels", &Script::resize},
    {"lose-context", "", "destroys the graphics context and builds a new one", &Script::loseContext},
    {"background", "", "sends the program to the background", &Script::background},
    {"foreground", "", "brings it back", &Script::foreground},
    {"restart", "[anew]",
     "ends the program and starts it again in the same installation, or anew with nothing kept, as on another device",
     &Script::restart},
    {"server", "PATH", "asks the game's server for something; its trials cause mishaps", &Script::server},
    {"patience", "SECONDS",
     "from now on waits at most so long in each frame for files and answers, in real time; 2 at first",
     &Script::bePatient},
    {"hurry", "TIMES",
     "from now on lets game time pass at most so many times as fast as real time, for duels with another program",
     &Script::hurry},
    {"meet", "NAME", "waits until the program beside this one has come to the same meeting; for tests/driver/together",
     &Script::meet},
    {"include", "FILE", "plays another script, from the same folder, as a part of this one", &Script::include},
    {"play-about", "SECONDS [SEED]",
     "taps and drags at random; fails when the game stands still or holds ever more memory", &Script::playAbout},
    {"fight", "COMBOS [MOVES]", "drags gems for so many combos a move, until the battle is over; prints how it went",
     &Script::fight},
    {"interrupt", "MISHAP SECONDS FILE FILE",
     "plays two scripts again and again; a mishap, logout or lose-context, breaks the second one off after so many "
     "seconds, then after twice as many, until it comes to its end",
     &Script::interrupt},
    {"adventure", "SECONDS [SEED]",
     "plays quest after quest hastily and with all bad luck; fails when a battle stands still or isn't saved as it is",
     &Script::adventure},
    {"crashes", "TIMES [SEED]",
     "the same, but the program crashes again and again; fails unless each start offers the battle as it was saved",
     &Script::crashes},
    {"campaign", "COMBOS [LEVELS [unchanged | tribeless | alone]]",
     "plays the campaign from where the player stands, with cards won on the way; prints a table for tuning. A habit "
     "leaves cards as they are, minds no tribe, or takes neither companion nor skills",
     &Script::campaign},
    {"cost", "SECONDS [MILLISECONDS [MEGABYTES]]",
     "prints what a frame costs the processor without its drawing, how much it paints, and the memory in use; fails when it is more. With 0 "
     "seconds it tells of all frames since the last time",
     &Script::cost},
    {"help", "", "prints this list", &Script::help},
};

Script::Script(const std::string& path) : _name(path), _input(&_file)
{
    if (path == "-") {
        _name = "line";
        _input = &std::cin;
    }
    else {
        _file.open(path);
        if (!_file) throw Problem("can't read " + path);
    }
    while (nextLine()) {
        std::istringstream words(_line);
        std::string word;
        words >> word;
        if (word != "start") {
            _unread = true;
            break;
        }
        std::vector<std::string> options{word};
        while (words >> word && word[0] != '#') options.push_back(word);
        std::vector<const char*> arguments;
        for (const auto& option : options) arguments.push_back(option.c_str());
        settings::readArguments(int(arguments.size()), arguments.data());
    }
    settings::set("trials", "true"); // an ordinary server believes nobody who wins battles in stepped time
    for (const auto& number : split(settings::text("line"), '.')) _played.push_back(toInt(number));
    const int played = takePlayed();
    while (_places.front() < played && nextLine()) {
    }
    if (played) _unread = _places.front() > played; // notes stood between
    _ownHome = settings::text("own-home");
    if (settings::text("home").empty()) {
        std::string folder = std::filesystem::temp_directory_path() / "ardenttide-XXXXXX";
        if (!mkdtemp(folder.data())) throw Problem("there is no room for a new installation");
        settings::set("home", folder);
        _ownHome = folder;
    }
}

Script::~Script()
{
    std::error_code ignored;
    if (!_restarts) std::filesystem::remove_all(_ownHome, ignored);
}

int Script::takePlayed()
{
    if (_played.empty()) return 0;
    const int played = _played.front();
    _played.erase(_played.begin());
    return played;
}

void Script::startAgain() const
{
    if (_forgets) std::filesystem::remove(settings::home() / "stores.db");
    auto played = _places;
    for (std::size_t i = 0; i + 1 < played.size(); ++i) --played[i]; // the lines that include others go on
    const std::pair<std::string, std::string> handedOn[]{
        {"--home=", settings::text("home")},
        {"--own-home=", _ownHome.string()},
        {"--line=", join(played, '.')},
        {"--clock=", str(wallClock::milliseconds())},
    };
    std::vector<std::string> options;
    std::ifstream own("/proc/self/cmdline");
    for (std::string option; std::getline(own, option, '\0');)
        if (std::ranges::none_of(handedOn, [&](const auto& part) { return option.starts_with(part.first); }))
            options.push_back(option);
    for (const auto& [name, value] : handedOn) options.push_back(name + value);

    std::vector<char*> arguments;
    for (auto& option : options) arguments.push_back(option.data());
    arguments.push_back(nullptr);
    execv("/proc/self/exe", arguments.data());
    throw Problem("the program can't be started again");
}

// Finds the next line that says something.
bool Script::nextLine()
{
    if (std::exchange(_unread, false)) return true;
    while (std::getline(*_input, _line)) {
        ++_places.front();
        if (!saysNothing(_line)) return true;
    }
    return false;
}

bool Script::play(Application& application)
{
    _application = &application;
    UIDebugger::hideDebugger(); // a Debug build's own bar would lie over what the script touches and reads
    wallClock::freeze(std::max(wallClock::milliseconds(), Value(settings::text("clock")).toInteger())); // never back
    step(frameTime);
    bool asExpected = true;
    while (!_restarts && nextLine()) {
        try {
            run(_line);
        }
        catch (const std::exception& problem) {
            _places.resize(1);
            std::cerr << _name << ':' << _places.front() << ": " << _line << "\n  " << problem.what() << '\n';
            asExpected = false;
            if (_input == &std::cin) continue; // whoever types the script goes on
            const std::string file = std::filesystem::path(_name).filename().string() + ".failed.png";
            write(file, application.picture().encodePng());
            std::cerr << "  The screen is in " << file << '\n';
            break;
        }
    }
    return asExpected;
}

void Script::run(const std::string& line)
{
    Words words;
    for (std::size_t i = 0; i < line.size();) {
        if (std::isspace(static_cast<unsigned char>(line[i]))) {
            ++i;
            continue;
        }
        if (line[i] == '#') break;
        Word word{{}, line[i] == '"'};
        if (word.quoted) {
            for (++i; i < line.size() && line[i] != '"'; ++i) {
                const bool escaped = line[i] == '\\' && i + 1 < line.size();
                if (escaped) ++i;
                word.text += escaped && line[i] == 'n' ? '\n' : line[i];
            }
            if (i++ == line.size()) throw Problem("a quotation mark is missing at the end");
        }
        else {
            while (i < line.size() && !std::isspace(static_cast<unsigned char>(line[i]))) word.text += line[i++];
        }
        words.push_back(word);
    }

    const std::string name = take(words).text;
    if (name == "start") throw Problem("start options belong before all other commands");
    const auto command =
        std::find_if(commands.begin(), commands.end(), [&](const Command& c) { return c.name == name; });
    if (command == commands.end()) throw Problem("there is no command " + inQuotes(name) + "; try help");
    try {
        (this->*command->run)(words);
        if (!words.empty()) throw Problem(inQuotes(words.front().text) + " is too much");
    }
    catch (const Problem& problem) {
        if (words.empty() && std::string(problem.what()) != "something is missing") throw;
        throw Problem(str(problem.what(), "; the form is: ", name, " ", command->usage));
    }
}

void Script::step(Seconds time, bool waits)
{
    static double untold = 0; // parts of a millisecond
    for (double left = time.count(); left > 1e-6; left -= _frame.count()) {
        if (!_application->running()) throw Problem("the program has ended");
        const double elapsed = std::min(left, _frame.count());
        untold += elapsed * 1000;
        const auto whole = static_cast<std::int64_t>(untold);
        wallClock::advance(whole);
        untold -= double(whole);
        const double before = processorTime();
        settleBackground(waits ? _patience : 0s);
        _application->frame(Seconds(elapsed), false);
        _cost.add(processorTime() - before, _application->painted());
        if (_fastest > 0) std::this_thread::sleep_for(Seconds(elapsed / _fastest));
        if (_interruption.mishap && (_interruption.due -= Seconds(elapsed)) <= 0s) {
            std::exchange(_interruption.mishap, nullptr)();
            throw Interrupted();
        }
        if (_film.prefix.empty() || (_film.due -= Seconds(elapsed)) > 0s) continue;
        const std::string number = str(1000 + _film.number++).substr(1);
        write(str(_film.prefix, number, ".png"), _application->picture().encodePng());
        _film.due += _film.interval;
    }
}

bool Script::settles(const std::function<bool()>& condition, Seconds limit)
{
    for (; limit > 0s; limit -= frameTime) {
        if (condition()) return true;
        step(frameTime);
    }
    return condition();
}

// Reads a place: two numbers, or a text or name on the screen, which may take its time to come and to be touchable.
Point Script::place(Words& words)
{
    const Word word = take(words);
    if (!isOnScreen(word)) {
        const double x = toNumber(word.text);
        return {x, takeNumber(words)};
    }
    Point centre;
    std::string obstacle;
    const auto ready = [&] {
        const Screen screen;
        const auto* seen = screen.find(word.text);
        if (!seen) {
            obstacle = "it is not on the screen; " + textsThere();
            return false;
        }
        centre = seen->centre();
        Stage& stage = *seen->node->stage();
        if (!stage.gate().open()) {
            obstacle = "touches are held off by " + inQuotes(stage.gate().holders().front());
            return false;
        }
        if (seen->node->bounds(nullptr).middle().x > stage.size().width) { // a row that has only begun to slide in
            obstacle = "most of it lies beside the screen";
            return false;
        }
        const Point pixels{centre.x * Screen::scale(), centre.y * Screen::scale()};
        const Node* above = &stage == Stage::native() ? nullptr : Stage::native()->hit(pixels);
        if (above) obstacle = "it lies below " + above->kind();
        return !above;
    };
    if (!settles(ready, longestWait)) throw Problem(obstacle);
    return centre;
}

void Script::wait(Words& words)
{
    const Word what = take(words);
    if (!isOnScreen(what)) return step(Seconds(toNumber(what.text)));
    const Seconds limit(takeNumber(words, longestWait.count()));
    if (!settles([&] { return Screen().find(what.text) != nullptr; }, limit))
        throw Problem("it did not come within " + number(limit.count()) + " s; " + textsThere());
}

void Script::waitGone(Words& words)
{
    const std::string text = take(words).text;
    const Seconds limit(takeNumber(words, longestWait.count()));
    if (!settles([&] { return !Screen().find(text); }, limit))
        throw Problem("it is still there after " + number(limit.count()) + " s");
}

void Script::tap(Words& words)
{
    const Point point = place(words);
    const Seconds time(takeNumber(words, 0.05));
    const Point pixels{point.x * Screen::scale(), point.y * Screen::scale()};
    _application->touch(Touch::began, pixels);
    step(time);
    _application->touch(Touch::ended, pixels);
    step(frameTime);
}

void Script::drag(Words& words)
{
    const Point from = place(words), to = place(words);
    const double steps = std::max(1.0, std::ceil(takeNumber(words, 0.3) / frameTime.count()));
    const auto at = [&](double way) {
        return Point{std::lerp(from.x, to.x, way) * Screen::scale(), std::lerp(from.y, to.y, way) * Screen::scale()};
    };
    _application->touch(Touch::began, at(0));
    for (double i = 1; i <= steps; ++i) {
        step(frameTime);
        _application->touch(Touch::moved, at(i / steps));
    }
    step(frameTime);
    _application->touch(Touch::ended, at(1));
    step(frameTime);
}

void Script::type(Words& words)
{
    const std::string text = take(words).text;
    for (std::size_t i = 0; i < text.size();) {
        if (!keyboard::focus()) throw Problem("no text field has the focus; tap one first");
        std::string character;
        appendCharacter(character, nextCharacter(text, i));
        keyboard::focus()->type(character);
        step(frameTime);
    }
}

void Script::key(Words& words)
{
    std::string name = take(words).text;
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    for (const auto& [prefix, modifier] : {std::pair{"Ctrl+", KMOD_CTRL}, {"Shift+", KMOD_SHIFT}, {"Alt+", KMOD_ALT}})
        if (name.starts_with(prefix)) {
            name.erase(0, std::string(prefix).size());
            event.key.keysym.mod |= modifier;
        }
    event.key.keysym.sym = SDL_GetKeyFromName(name.c_str());
    if (event.key.keysym.sym == SDLK_UNKNOWN) throw Problem("there is no key " + inQuotes(name));
    for (double times = takeNumber(words, 1); times > 0; --times) {
        SDL_PushEvent(&event);
        step(frameTime);
    }
}

void Script::expect(Words& words)
{
    if (!Screen().find(take(words).text)) throw Problem("it is not on the screen; " + textsThere());
}

void Script::expectNot(Words& words)
{
    const Screen screen;
    if (const auto* seen = screen.find(take(words).text))
        throw Problem(str("it is on the screen, at ", std::round(seen->area.x), " ", std::round(seen->area.y)));
}

void Script::tree(Words&)
{
    std::cout << Screen().tree() << std::flush;
}

void Script::texts(Words&)
{
    for (const auto& text : Screen().texts()) std::cout << text << '\n';
    std::cout << std::flush;
}

void Script::player(Words&)
{
    const UserData* const player = UserData::getInstance();
    if (!player) throw Problem("nobody is signed in");
    std::cout << player->toString() << std::endl;
}

void Script::legible(Words&)
{
    const auto found = Screen().illegible();
    if (found.empty()) return;
    std::string all;
    for (const auto& problem : found) all += (all.empty() ? "" : "; ") + problem;
    throw Problem(all);
}

void Script::shot(Words& words)
{
    write(take(words).text, _application->picture().encodePng());
}

void Script::film(Words& words)
{
    _film = {};
    if (words.empty()) return;
    _film.prefix = take(words).text;
    _film.interval = Seconds(takeNumber(words, 0.2));
}

void Script::resize(Words& words)
{
    const int width = int(takeNumber(words)), height = int(takeNumber(words));
    _application->window().resize(width, height);
    step(frameTime);
}

void Script::loseContext(Words&)
{
    _application->loseContext();
    step(frameTime);
}

void Script::background(Words&)
{
    Device::instance().deactivated.dispatch();
    step(frameTime);
}

void Script::foreground(Words&)
{
    Device::instance().activated.dispatch();
    step(frameTime);
}

void Script::restart(Words& words)
{
    if (!words.empty()) _forgets = take(words).text == "anew";
    if (_input == &std::cin) throw Problem("only a script in a file can go on in a new run");
    _restarts = true;
}

void Script::playAbout(Words& words)
{
    const Seconds duration(takeNumber(words));
    const auto seed = unsigned(takeNumber(words, 1));
    RandomPlayer(*_application, seed, [this](Seconds time, bool waits) { step(time, waits); }).play(duration);
}

void Script::fight(Words& words)
{
    const int combos = int(takeNumber(words)), moves = int(takeNumber(words, 1000));
    const auto result = BattlePlayer(*_application, combos, [this](Seconds time) { step(time); }).play(moves);
    std::cout << "fought for " << result.turns << " moves; lowest life " << std::round(100 * result.lowestLife) << " %"
              << std::endl;
}

void Script::interrupt(Words& words)
{
    const std::string name = take(words).text;
    const std::function<void()> mishap = name == "logout" ? [] { make<LogoutCommand>(nullptr, "Farewell")->exec(); }
                                         : name == "lose-context"
                                             ? std::function([this] { _application->loseContext(); })
                                             : throw Problem("there is no mishap " + inQuotes(name));
    const Seconds interval(takeNumber(words));
    const auto before = take(words), script = take(words);
    const auto depth = _places.size();
    for (Seconds time = interval;; time += interval) {
        Words file{before};
        include(file);
        file = {script};
        _interruption = {mishap, time};
        try {
            include(file);
            _interruption = {};
            return;
        }
        catch (const Interrupted&) {
            std::cout << (time == interval ? "interrupted after " : ", ") << time.count() << std::flush;
            _places.resize(depth);
            _application->touch(Touch::ended, {});
            // In one long frame all that is due soon comes before what has ended is freed.
            const Seconds frame = std::exchange(_frame, 3s);
            step(_frame);
            _frame = frame;
        }
    }
}

Adventurer::World Script::world()
{
    return {
        .pass =
            [this](Seconds time, bool waits) {
                const Seconds frame = _frame;
                if (chance::below(20) == 0) _frame = 0.3s; // the device is busy
                step(time, waits);
                _frame = frame;
            },
        .askServer = [this](const std::string& path) { ask(path); },
        .tap = [this](const std::string& wanted) { run("tap " + inQuotes(wanted)); },
        .signIn =
            [this] {
                run("include parts/signin.script");
                settles([] { return UserData::getInstance() != nullptr; }, longestWait);
            },
    };
}

void Script::adventure(Words& words)
{
    const Seconds duration(takeNumber(words));
    Adventurer player(*_application, unsigned(takeNumber(words, 1)), world());
    player.play(duration);
    std::cout << player.story() << std::endl;
}

void Script::crashes(Words& words)
{
    const int times = int(takeNumber(words));
    const auto seed = unsigned(takeNumber(words, 1));
    const auto crash = [this] {
        --_places.back(); // this line goes on
        startAgain();
    };
    CrashTrial(*_application, world(), crash).play(times, seed);
}

void Script::campaign(Words& words)
{
    const int combos = int(takeNumber(words)), levels = int(takeNumber(words, 1000));
    const auto habits = CampaignPlayer::Habits::named(combos, words.empty() ? "" : take(words).text);
    const Seconds frame = std::exchange(_frame, 0.05s); // nobody watches
    _application->closeEyes();
    CampaignPlayer(
        *_application, habits, [this](Seconds time) { step(time); }, [this](const std::string& path) { ask(path); })
        .play(levels);
    _application->closeEyes(false);
    _frame = frame;
}

void Script::cost(Words& words)
{
    const Seconds time(takeNumber(words));
    const double most = takeNumber(words, INFINITY), mostMemory = takeNumber(words, INFINITY);
    if (time > 0s) _cost = {};
    step(time);
    const auto [total, slowest, painted, mostPainted, frames] = std::exchange(_cost, {});
    const double milliseconds = total / frames;

    _application->picture(); // brings the pictures to the GPU, which may be this processor
    std::ifstream children(str("/proc/self/task/", getpid(), "/children"));
    double memory = memoryOf("self") / 1e6;
    for (std::string server; children >> server;) memory += memoryOf(server) / 1e6;
    std::cout << "a frame costs " << milliseconds << " ms, the slowest " << slowest << "; it paints "
              << painted / frames << " screens, at most " << mostPainted << "; the game and its server hold "
              << std::round(memory) << " MB" << std::endl;
#ifdef __SANITIZE_ADDRESS__
    return; // whose watch costs time and memory of its own
#endif
    if (milliseconds > most) throw Problem(str("a frame costs more than ", most, " ms"));
    if (memory > mostMemory) throw Problem(str("they hold more than ", mostMemory, " MB"));
}

void Script::server(Words& words)
{
    ask(take(words).text);
}

void Script::ask(const std::string& path)
{
    std::optional<HttpReply> reply;
    const auto asking = make<Object>();
    const Seconds patience = std::exchange(_patience, 2s);
    fetch({.address = settings::text("server") + path}, asking, [&](HttpReply& r) { reply = r; });
    settles([&] { return reply.has_value(); }, longestWait);
    _patience = patience;
    if (!reply) throw Problem("the server doesn't answer");
    if (!reply->error.empty()) throw Problem(reply->error + (reply->body.empty() ? "" : ": " + reply->body));
}

void Script::bePatient(Words& words)
{
    _patience = Seconds(takeNumber(words));
}

void Script::hurry(Words& words)
{
    _fastest = takeNumber(words);
}

void Script::meet(Words& words)
{
    constexpr Seconds longest = 5min;
    const double fastest = std::exchange(_fastest, 1); // the other program's clock is another one
    const std::string sign = "met " + take(words).text;
    const auto here = std::filesystem::absolute(settings::home());
    std::ofstream(here / sign) << "here";
    const auto other = here.parent_path() / (here.filename() == "0" ? "1" : "0") / sign;
    if (!settles([&] { return std::filesystem::exists(other); }, longest)) throw Problem("nobody came");
    _fastest = fastest;
}

void Script::include(Words& words)
{
    const auto path = std::filesystem::path(_name).replace_filename(take(words).text);
    std::ifstream file(path);
    if (!file) throw Problem("can't read " + path.string());
    const int played = takePlayed();
    _places.push_back(0);
    std::string line;
    while (!_restarts && std::getline(file, line)) {
        const int number = ++_places.back();
        if (number <= played || saysNothing(line)) continue;
        try {
            run(line);
        }
        catch (const std::exception& problem) {
            throw Problem(str(path.string(), ':', number, ": ", line, "\n  ", problem.what()));
        }
    }
    if (!_restarts) _places.pop_back();
}

void Script::help(Words&)
{
    std::cout << "PLACE is two numbers on a screen 640 wide, a \"text\", the @name of a node, or the $code of a word "
                 "in the player's language.\n"
                 "start --OPTION=VALUE ... stands before all other commands and sets start options.\n";
    for (const auto& command : commands)
        std::cout << "  " << command.name << ' ' << command.usage << "\n      " << command.help << '\n';
    std::cout << std::flush;
}
