/*
 * Runs queued jobs one at a time on a thread of its own, in the order they were added.
 */
#include "engine/core/waiting/Worker.h"

#include "engine/core/Time.h"

namespace engine {

// The thread is the last member, so the mutex, queue and flag exist before Run uses them.
Worker::Worker() : thread([this] { Run(); }) {}

Worker::~Worker() {
    {
        const std::lock_guard lock(mutex);
        ends = true;
    }
    changed.notify_one();
    thread.join();
}

bool Worker::MustWait() { return Time::HasSetFrameLength(); }

void Worker::Add(std::function<void()> job) {
    {
        const std::lock_guard lock(mutex);
        jobs.push_back(std::move(job));
    }
    changed.notify_one();
}

void Worker::Run() {
    std::unique_lock lock(mutex);
    while (true) {
        changed.wait(lock, [this] { return ends || !jobs.empty(); });
        // Empty here means that ends is set; jobs still queued are done before the thread returns.
        if (jobs.empty()) return;
        const std::function<void()> job = std::move(jobs.front());
        jobs.pop_front();
        // Unlocked during the job, so that Add need not wait for it to finish.
        lock.unlock();
        job();
        lock.lock();
    }
}

}  // namespace engine
