/*
 * Holds a dialogue as an ordered list of sentences, each with its speaker's name.
 */
#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct Sentence {
    std::string speakerName;
    std::string sentence;
    DESCRIBED
};

struct DialogueData : Record {
    std::vector<Sentence> sentences;
    DESCRIBED
};

}  // namespace GVLEngine::Data
