#include "engine/frame/Program.h"
#include "framework/core/SingletonInstance.h"

#include <thread>

namespace Orvex::Core {
namespace {

class Plain : public SingletonOf<Plain> {
public:
    static inline std::atomic<int> made = 0;

private:
    friend class SingletonInstance<Plain>;
    Plain() {
        std::this_thread::yield();
        ++made;
    }
};

TEST(Singletons, AreCreatedOnceByManyThreads) {
    EXPECT_FALSE(Plain::IsSingletonCreated());
    std::vector<Plain*> instances(8);
    std::vector<std::thread> threads;
    for (auto& instance : instances) threads.emplace_back([&instance] { instance = Plain::Singleton(); });
    for (auto& thread : threads) thread.join();
    EXPECT_EQ(Plain::made, 1);
    EXPECT_THAT(instances, testing::Each(Plain::Singleton()));
    EXPECT_NE(instances[0], nullptr);
}

class Service : public Engine::Object, public SingletonOf<Service> {};

TEST(Singletons, AreRecreatedForEachRunOfTheProgram) {
    Engine::Ref<Service> first;
    {
        const Engine::Program program({.window = false});
        first = Service::Singleton();
        EXPECT_TRUE(first);
        EXPECT_EQ(first, Service::Singleton());
    }
    EXPECT_FALSE(first);
    EXPECT_FALSE(Service::IsSingletonCreated());
    const Engine::Program program({.window = false});
    EXPECT_TRUE(Service::Singleton());
}

class Found : public Engine::Object, public SingletonOf<Found> {
public:
    static inline int calls = 0;
    static Engine::Ref<Found> FindSingleton() {
        if (++calls == 1) throw std::runtime_error("not yet");
        return {};
    }
};

TEST(Singletons, KeepTheFactorysResultButNotItsFailures) {
    EXPECT_THROW(Found::Singleton(), std::runtime_error);
    EXPECT_FALSE(Found::IsSingletonCreated());
    EXPECT_FALSE(Found::Singleton());
    EXPECT_FALSE(Found::Singleton());
    EXPECT_TRUE(Found::IsSingletonCreated());
    EXPECT_EQ(Found::calls, 2);
}

class Entangled : public Engine::Object, public SingletonOf<Entangled> {
public:
    Entangled() { Singleton(); }
};

TEST(Singletons, RejectRecursiveCreation) {
    try {
        Entangled::Singleton();
        FAIL();
    } catch (const InvalidOperationException& error) {
        EXPECT_THAT(error.what(), testing::HasSubstr("Entangled"));
    }
}

}  // namespace
}  // namespace Orvex::Core
