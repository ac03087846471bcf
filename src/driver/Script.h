#pragma once

#include "driver/Adventurer.h"

#include <filesystem>
#include <fstream>

/// Plays the program from a script, a command a line, on a clock that moves only while the script waits. Loading takes
/// no time on it. See tests/drive for the commands.
///
/// Unless the setting "home" names an installation, the script plays a new one, which ends with it.
class Script {
public:
    /// Reads from a file, or from the standard input for "-". Start options may stand in its first lines.
    explicit Script(const std::string& path);
    ~Script();

    /// Plays to the end. Returns whether all went as the script expects; prints what did not.
    bool play(Application& application);

    /// The script has come to a "restart": the rest is for a new run of the program.
    bool restarts() const { return _restarts; }

    /// Ends this run at once, as a crash does, and starts the one that plays the rest.
    [[noreturn]] void startAgain() const;

private:
    struct Word {
        std::string text;
        bool quoted = false;
    };
    using Words = std::vector<Word>;
    struct Command {
        const char* name;
        const char* usage;
        const char* help;
        void (Script::*run)(Words& words);
    };
    static const std::vector<Command> commands;

    void wait(Words&), waitGone(Words&), tap(Words&), drag(Words&), type(Words&), key(Words&), expect(Words&),
        expectNot(Words&), tree(Words&), texts(Words&), legible(Words&), shot(Words&), film(Words&), resize(Words&),
        loseContext(Words&), background(Words&), foreground(Words&), restart(Words&), server(Words&), include(Words&),
        playAbout(Words&), fight(Words&), interrupt(Words&), adventure(Words&), crashes(Words&), campaign(Words&),
        cost(Words&), bePatient(Words&), hurry(Words&), meet(Words&), player(Words&), help(Words&);

    /// Leads out of whatever a script does when a mishap has ended the login.
    struct Interrupted {};

    void ask(const std::string& path);
    Adventurer::World world();
    bool nextLine();
    int takePlayed();
    void run(const std::string& line);
    void step(Seconds time, bool waits = true);
    bool settles(const std::function<bool()>& condition, Seconds limit);
    Point place(Words& words);

    std::string _name;
    std::ifstream _file;
    std::istream* _input;
    std::string _line;
    std::vector<int> _places{0}; ///< numbers of the lines under way: the script's own, then those of included files
    std::vector<int> _played;    ///< where they were when the program ended, for the files still to be opened again
    bool _unread = false; ///< the line was looked at but not played
    bool _restarts = false;
    bool _forgets = false;          ///< when it restarts, what the device has kept
    std::filesystem::path _ownHome; ///< the installation that ends with the script
    Seconds _frame = 1.0s / 60;

    /// What frames have cost the processor, in milliseconds, and how many screens they painted.
    struct Cost {
        void add(double frame, double screens)
        {
            total += frame;
            slowest = std::max(slowest, frame);
            painted += screens;
            mostPainted = std::max(mostPainted, screens);
            ++frames;
        }
        double total = 0;
        double slowest = 0;
        double painted = 0;
        double mostPainted = 0;
        int frames = 0;
    };
    Cost _cost;
    double _fastest = 0;    ///< game time to real time; 0 without a limit
    Seconds _patience = 2s; ///< with files and answers, in real time
    Application* _application = nullptr;
    struct {
        std::string prefix; ///< of its files; empty while nothing is filmed
        Seconds interval{}, due{};
        int number = 0;
    } _film;
    struct {
        std::function<void()> mishap; ///< none while nothing is to happen
        Seconds due{};
    } _interruption;
};
