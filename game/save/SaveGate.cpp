/*
 * Decides what becomes of saves when the records change owner or are loaded, and keeps the writes
 * the store hasn't taken. A save is asked for as a callback, turned into writes by WritesOf, and
 * passed to Store, which adds them to the owed queue and works it off.
 */
#include "game/save/SaveGate.h"

#include "engine/core/Log.h"

namespace GVLEngine::SaveGame {

namespace {

// An earlier write of the same document is needless, unless the new one only changes some fields.
void Append(DocumentWrites& queue, DocumentWrite write) {
    // A full write or a delete goes to the end: A, B and a new A become B, A. An UPDATE of A gives
    // A, B, A, as it builds on the earlier one.
    if (write.way != DocumentWrite::UPDATE)
        std::erase_if(queue, [&](const DocumentWrite& earlier) {
            return earlier.id == write.id && earlier.collection == write.collection;
        });
    queue.push_back(std::move(write));
}
void Append(DocumentWrites& queue, DocumentWrites writes) {
    for (DocumentWrite& write : writes) Append(queue, std::move(write));
}

// Holds the result by its own pointer, so it outlives a Reset that puts another in its place.
Task<bool> WorkOff(std::shared_ptr<WriteResult> owed) {
    WriteResult result = co_await Perform(std::exchange(owed->left, {}));
    // Older leftovers come first, so that newer writes of the same document replace them.
    Append(result.left, std::move(owed->left));  // by a reset meanwhile
    *owed = std::move(result);
    co_return owed->succeeded;
}

}  // namespace

void SaveGate::Reset(const std::string& user) {
    if (IsLoadRunning()) throw std::logic_error("the save game can't be reset while it is being loaded");
    // Forgets the newcomer at once, so the finding serves one reset.
    const bool isNewGame = std::exchange(newcomer, "") == user || user.empty();
    // What is owed to a save that will be loaded again is stored before that.
    if (isNewGame || user != owner) owed = std::make_shared<WriteResult>();
    else if (state == State::WHOLE) Append(owed->left, WritesOf(asked));
    state = isNewGame ? State::WHOLE : State::AWAITS_LOAD;
    owner = user;
    asked.clear();
    // Makes the tickets of earlier saves invalid.
    ++game;
}

// Keeps the game number, so open tickets stay valid, but drops the former owner's debts.
void SaveGate::HandOver(const std::string& user) {
    owner = user;
    newcomer.clear();
    owed = std::make_shared<WriteResult>();
}

void SaveGate::CallOffLoad() {
    if (AwaitsLoad()) state = State::SPOILED;
}

std::shared_ptr<SaveGate::Asked> SaveGate::Ask(std::function<DocumentWrites()> writes) {
    return asked.emplace_back(std::make_shared<Asked>(std::move(writes)));
}

DocumentWrites SaveGate::WritesOf(const std::vector<std::shared_ptr<Asked>>& saves) {
    DocumentWrites all;
    for (const auto& save : saves) {
        try {
            // A callback that throws has added nothing yet.
            std::ranges::move(save->writes(), std::back_inserter(all));
        } catch (const std::exception& error) {
            Log::Error(std::string("A save failed: ") + error.what());
            save->answer = false;
        }
    }
    return all;
}

Task<bool> SaveGate::Store(DocumentWrites writes) {
    Append(owed->left, std::move(writes));
    return storing = WorkOff(owed);
}

SaveGate::Load::Load(SaveGate& gate) : gate(gate) {
    // A spoiled gate stays so when another part starts.
    if (!gate.IsSpoiled()) gate.state = State::AWAITS_LOAD;
    ++gate.runningLoads;
}

SaveGate::Load::~Load() {
    if (!hasEnded) gate.CallOffLoad();
    --gate.runningLoads;
}

void SaveGate::Load::EndAll() {
    EndPart();
    gate.state = State::WHOLE;
}

}  // namespace GVLEngine::SaveGame
