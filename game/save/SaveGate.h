#pragma once
#include "game/save/documents/DocumentWrite.h"

#include <memory>

namespace GVLEngine::SaveGame {

// Whose the records in memory are, who may work with the store now, and what the store is still owed. Whatever lasts
// longer than a frame is held by a scope guard, so a task leaves the gate in order however it ends.
class SaveGate {
public:
    class Ticket;
    class Turn;
    class Load;
    class AsIfOwnedBy;

    // ---- the records
    const std::string& Owner() const { return owner; }
    bool HasOwner() const { return !owner.empty() && !IsSpoiled(); }
    bool AwaitsLoad() const { return state == State::AWAITS_LOAD; }
    bool IsSpoiled() const { return state == State::SPOILED; }
    int Game() const { return game; }  // another number after each reset

    void FoundSave(const std::string& user, bool exists) { newcomer = exists ? "" : user; }
    // The records are about to be reset for this user; "": for nobody. They await their load, unless the user was just
    // found to have no save. If they stay with their owner, what was still to be saved is owed. Refused while a load
    // runs.
    void Reset(const std::string& user);
    void HandOver(const std::string& user);
    void CallOffLoad();

    // ---- the store
    bool IsTaken() const { return isTaken; }
    bool IsLoadRunning() const { return runningLoads > 0; }
    bool HasOpenSaves() const { return openSaves > 0; }
    bool IsStoring() const { return !storing.IsFinished(); }
    bool Owes() const { return !owed->left.empty(); }  // not counting what is being stored just now
    const std::string& Problem() const { return owed->problem; }  // why something is owed; "" when nothing failed

    // A save that waits to be stored, by its own turn or with that of another.
    struct Asked {
        std::function<DocumentWrites()> writes;
        std::optional<bool> answer = {};
    };
    std::shared_ptr<Asked> Ask(std::function<DocumentWrites()> writes);
    // For whoever has the turn: takes over all that was asked for, in that order, and has to answer it.
    std::vector<std::shared_ptr<Asked>> TakeAsked() { return std::exchange(asked, {}); }
    // Those that fail are answered, and keep none of the others back.
    static DocumentWrites WritesOf(const std::vector<std::shared_ptr<Asked>>& saves);
    // For whoever has the turn: stores what is owed and these. What the store can't take now is owed.
    Task<bool> Store(DocumentWrites writes);

private:
    enum class State {
        WHOLE,
        AWAITS_LOAD,  // saves wait
        SPOILED,      // by a load that did not reach its end; saves are refused
    };

    std::string owner;
    std::string newcomer;
    State state = State::WHOLE;
    int game = 0;
    int openSaves = 0, runningLoads = 0;
    bool isTaken = false;
    std::vector<std::shared_ptr<Asked>> asked;
    std::shared_ptr<WriteResult> owed = std::make_shared<WriteResult>();  // a new one for each owner
    Task<bool> storing;
};

// A save, from its call to its end.
class SaveGate::Ticket {
public:
    explicit Ticket(SaveGate& gate) : gate(gate), game(gate.game) { ++gate.openSaves; }
    ~Ticket() { --gate.openSaves; }
    Ticket(const Ticket&) = delete;

    bool IsValid() const { return game == gate.game && !gate.IsSpoiled(); }  // what it was to save is still there
    bool MustWait() const { return IsValid() && (gate.isTaken || gate.AwaitsLoad()); }

private:
    SaveGate& gate;
    const int game;
};

// The store for one alone. Taken in the frame in which the gate was found free.
class SaveGate::Turn {
public:
    explicit Turn(SaveGate& gate) : gate(gate) { gate.isTaken = true; }
    ~Turn() { gate.isTaken = false; }
    Turn(const Turn&) = delete;

private:
    SaveGate& gate;
};

// A running part of a load. Unless it reaches its end, the records are spoiled.
class SaveGate::Load {
public:
    explicit Load(SaveGate& gate);
    ~Load();
    Load(const Load&) = delete;

    void EndPart() { hasEnded = true; }  // saves go on waiting
    void EndAll();

private:
    SaveGate& gate;
    bool hasEnded = false;
};

// For making the writes of a hand-over; never kept across a wait.
class SaveGate::AsIfOwnedBy {
public:
    AsIfOwnedBy(SaveGate& gate, const std::string& user) : gate(gate), owner(std::exchange(gate.owner, user)) {}
    ~AsIfOwnedBy() { gate.owner = owner; }
    AsIfOwnedBy(const AsIfOwnedBy&) = delete;

private:
    SaveGate& gate;
    const std::string owner;
};

}  // namespace GVLEngine::SaveGame
