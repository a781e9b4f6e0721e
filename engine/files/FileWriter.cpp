#include "engine/files/FileWriter.h"

#include "engine/files/WholeFile.h"
#include "engine/frame/Log.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>

namespace Engine::FileWriter {
namespace {

struct Order {
    std::filesystem::path path;
    std::string bytes;
    Disk* disk;
};

/// Its thread comes with the first order and goes with the process.
class Writer {
public:
    ~Writer() {
        {
            const std::lock_guard lock(mutex);
            isEnding = true;
        }
        changed.notify_all();
        if (thread.joinable()) thread.join();
    }

    void Add(Order order) {
        {
            const std::lock_guard lock(mutex);
            orders.push_back(std::move(order));
            if (!thread.joinable()) thread = std::thread([this] { Run(); });
        }
        changed.notify_all();
    }

    void Finish(auto isMeant) {
        std::unique_lock lock(mutex);
        changed.wait(lock, [&] { return std::ranges::none_of(orders, isMeant); });
    }

private:
    void Run() {
        std::unique_lock lock(mutex);
        while (true) {
            changed.wait(lock, [this] { return isEnding || !orders.empty(); });
            if (orders.empty()) return;
            const auto& order = orders.front();  // only this thread takes any away
            lock.unlock();
            Log::Guard([&] { WriteWholeFile(order.path, order.bytes, *order.disk); });
            lock.lock();
            orders.pop_front();
            changed.notify_all();
        }
    }

    std::mutex mutex;
    std::condition_variable changed;
    std::deque<Order> orders;
    bool isEnding = false;
    std::thread thread;
} writer;

}  // namespace

void Write(std::filesystem::path path, std::string bytes, Disk& disk) {
    writer.Add({std::move(path), std::move(bytes), &disk});
}

void Finish() {
    writer.Finish([](const Order&) { return true; });
}
void Finish(const std::filesystem::path& path) {
    writer.Finish([&path](const Order& order) { return order.path == path; });
}

}  // namespace Engine::FileWriter
