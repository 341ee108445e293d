#pragma once
#include "engine/core/waiting/Task.h"

#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <thread>

namespace engine {

// A thread that does one job after the other, for waits that must not hold up a frame. Jobs touch nothing of the
// running game, not even the log.
class Worker {
public:
    Worker();
    ~Worker();  // does what is left first
    Worker(const Worker&) = delete;

    // The job's answer, or its failure, comes in a later frame; with a set frame length always in the next one.
    template <class T>
    Task<T> Do(std::function<T()> job) {
        auto work = std::make_shared<std::packaged_task<T()>>(std::move(job));
        std::future<T> answer = work->get_future();
        Add([work] { (*work)(); });
        return Answer(std::move(answer));
    }

private:
    template <class T>
    static Task<T> Answer(std::future<T> answer) {
        co_await NextFrame();
        while (!MustWait() && answer.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
            co_await NextFrame();
        co_return answer.get();
    }
    static bool MustWait();
    void Add(std::function<void()> job);
    void Run();

    std::mutex mutex;
    std::condition_variable changed;
    std::deque<std::function<void()>> jobs;
    bool ends = false;
    std::thread thread;
};

}  // namespace engine
