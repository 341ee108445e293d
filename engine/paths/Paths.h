#pragma once
#include "engine/core/RefList.h"
#include "engine/core/Runtime.h"
#include "engine/paths/Path.h"

#include <functional>
#include <vector>

namespace engine {

class PathAgent;
class PathRequester;

// The path step of the frame: queued changes of the graph, answers to requests, then the agents.
class Paths final : public RuntimePart {
public:
    struct Request {
        Ref<PathRequester> from;
        Vector2 start, end;
        std::function<void(const Path&)> callback;
    };

    static Paths& Current() { return Runtime::Current().Part<Paths>(); }

    void Ask(Request request) { requests.push_back(std::move(request)); }
    // Gives it a share of the time between two plans by which its own are put off, so that not all plan in one frame.
    float Add(PathAgent& agent);
    void Remove(PathAgent& agent);

    void OnStage(Stage stage) override;

private:
    void Answer();

    std::vector<Request> requests;
    RefList<PathAgent> agents;
    float lastShare = 0;
};

}  // namespace engine
