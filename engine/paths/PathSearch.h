#pragma once
#include <vector>

namespace engine {

class PathGround;

// Finds shortest ways from node to node by jumping over everything where no shortest way turns. Keeps its memory.
class PathSearch {
public:
    // The nodes at which the way turns, with both ends; empty when there is none. Valid until the next search.
    const std::vector<int>& Find(const PathGround& ground, int from, int to);

private:
    struct Visit {
        float cost;
        int from;
        unsigned search;  // the visit is one of this search
        bool isDone;
    };
    struct Candidate {
        float estimate;
        int node;
        bool operator<(const Candidate& other) const { return estimate > other.estimate; }  // the cheapest on top
    };

    void Expand(int node);
    void Go(int node, int right, int up);
    int Jump(int column, int row, int right, int up) const;
    void Reach(int node, int from);
    float Estimate(int from, int to) const;
    bool IsFree(int column, int row) const;

    const PathGround* ground = nullptr;
    int goal = 0, goalColumn = 0, goalRow = 0;
    unsigned search = 0;
    std::vector<Visit> visits;
    std::vector<Candidate> candidates;
    std::vector<int> way;
};

}  // namespace engine
