#include "base/Command.h"

#include <gmock/gmock.h>

#include <stdexcept>

using testing::ElementsAre;

namespace {
struct Greeting : Command {
    explicit Greeting(std::string text, bool autoComplete = true) : Command(autoComplete), text(std::move(text)) {}
    std::string text;
    void answer() { complete(); }
};
struct LoudGreeting : Greeting {
    using Greeting::Greeting;
};

struct Commands : testing::Test {
    Ref<Object> guest = make<Object>();
    Ref<Object> host = make<Object>();
    std::vector<std::string> heard;
    ~Commands() override
    {
        guest->destroy();
        host->destroy();
    }
};

TEST_F(Commands, ReachTheHandlersOfExactlyTheirClassInTheOrderOfBinding)
{
    bind<Greeting>(guest, [this](Greeting& command) { heard.push_back("guest " + command.text); });
    bind<Greeting>(host, [this] { heard.push_back("host"); });
    bind<LoudGreeting>(host, [this] { heard.push_back("loud"); });

    make<Greeting>("hello")->exec();
    EXPECT_THAT(heard, ElementsAre("guest hello", "host"));
    make<LoudGreeting>("HELLO")->exec();
    EXPECT_EQ(heard.back(), "loud");

    heard.clear();
    bind<Greeting>(guest, [this] { heard.push_back("guest again"); });
    make<Greeting>("hello")->exec();
    EXPECT_THAT(heard, ElementsAre("guest again", "host")) << "an owner has one handler for a class";

    heard.clear();
    unBind<Greeting>(guest);
    host->destroy();
    make<Greeting>("hello")->exec();
    EXPECT_THAT(heard, ElementsAre());
}

TEST_F(Commands, ReachStandardFunctionsToo)
{
    const std::function<void(Greeting&)> hear = [this](Greeting& command) { heard.push_back(command.text); };
    bind<Greeting>(guest, hear);
    bind<Greeting>(host.get(), hear);
    make<Greeting>("hello")->exec();
    EXPECT_THAT(heard, ElementsAre("hello", "hello"));
}

TEST_F(Commands, CompleteAfterTheirHandlers)
{
    bind<Greeting>(guest, [this](Greeting& command) { heard.push_back(command.isCompleted() ? "late" : "in time"); });
    const auto completes = [&](bool autoComplete) {
        const auto command = make<Greeting>("hello", autoComplete);
        command->signalComplete.add(guest, [this] { heard.push_back("complete"); });
        command->exec();
        return command;
    };
    completes(true);
    EXPECT_THAT(heard, ElementsAre("in time", "complete"));

    const auto waiting = completes(false);
    EXPECT_FALSE(waiting->isCompleted());
    waiting->answer();
    EXPECT_TRUE(waiting->isCompleted());

    struct Unheard : Command {};
    const auto unheard = make<Unheard>();
    unheard->exec();
    EXPECT_TRUE(unheard->isCompleted());
    EXPECT_FALSE(systemHasCommand<Unheard>());
    EXPECT_TRUE(systemHasCommand<Greeting>());
}

TEST_F(Commands, AThrowingHandlerEndsThemButNotTheBus)
{
    bool broken = true;
    bind<Greeting>(guest, [&] {
        if (broken) throw std::runtime_error("broken");
        bind<Greeting>(host, [this] { heard.push_back("bound within"); });
    });
    const auto failed = make<Greeting>("hello");
    EXPECT_THROW(failed->exec(), std::runtime_error);
    EXPECT_FALSE(failed->isCompleted());

    broken = false;
    make<Greeting>("hello")->exec();
    EXPECT_THAT(heard, ElementsAre("bound within")) << "a handler bound by a handler hears the same command";
}
}
