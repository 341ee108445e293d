/*
 * Holds references in a vector and leaves out those whose object is absent. Reading by count or
 * index prunes the vector first, but only when the global count of destroyed objects has changed
 * since the last pruning. A range-for loop makes a Walk, which registers with the list; whatever
 * inserts or erases entries then corrects the position and end of the open walks. The list must
 * therefore outlive its walks and stay where it is.
 */
#pragma once
#include "engine/core/Object.h"

#include <algorithm>
#include <initializer_list>
#include <vector>

namespace engine {

// The one list of references to objects. It looks as if absent objects had never been in it. A walk tolerates adding
// and removing meanwhile: what is added at the end is not visited, what is removed is left out.
//     for (Ref<Zombie> zombie : zombies) zombie->TakeDamage(5);
template <class T>
class RefList {
public:
    RefList() = default;
    RefList(std::initializer_list<Ref<T>> objects) : entries(objects) {}
    RefList(const RefList& other) : entries(other.entries) {}
    RefList& operator=(const RefList& other) {
        if (this == &other) return *this;
        // Sends open walks to their end, as their positions mean nothing among the new entries.
        Clear();
        entries = other.entries;
        prunedAt = other.prunedAt;
        return *this;
    }

    class Walk {
    public:
        Walk(RefList* list, std::size_t end) : list(list), end(end), outer(list->walks) {
            list->walks = this;
            Skip();
        }
        Walk(const Walk&) = delete;
        Walk& operator=(const Walk&) = delete;
        ~Walk() {
            // Walks nearly always end in reverse order; in routines they may not.
            Walk** link = &list->walks;
            while (*link && *link != this) link = &(*link)->outer;
            if (*link) *link = outer;
        }
        Ref<T> operator*() const { return list->entries[next]; }
        Walk& operator++() {
            // When the current entry was removed, its successor has already moved to this place,
            // so stepping on would miss it.
            if (removedCurrent) removedCurrent = false;
            else ++next;
            Skip();
            return *this;
        }
        bool operator!=(std::nullptr_t) const { return next < end; }

    private:
        friend class RefList;
        // Passes absent entries that no pruning has taken out yet.
        void Skip() {
            while (next < end && !list->entries[next]) ++next;
        }
        RefList* list;
        std::size_t next = 0, end;
        bool removedCurrent = false;
        Walk* outer;
    };
    Walk begin() const { return Walk(const_cast<RefList*>(this), entries.size()); }
    std::nullptr_t end() const { return nullptr; }

    int Count() const { return static_cast<int>(Pruned().size()); }
    bool IsEmpty() const { return Pruned().empty(); }
    // Empty when the index is outside the list.
    Ref<T> operator[](int index) const {
        const auto& all = Pruned();
        return index >= 0 && index < static_cast<int>(all.size()) ? all[index] : Ref<T>();
    }
    Ref<T> First() const { return (*this)[0]; }
    // In an empty list the index is -1, which gives an empty reference.
    Ref<T> Last() const { return (*this)[Count() - 1]; }
    int IndexOf(Ref<T> object) const {
        const auto& all = Pruned();
        for (std::size_t i = 0; object && i < all.size(); ++i)
            if (all[i] == object) return static_cast<int>(i);
        return -1;
    }
    bool Contains(Ref<T> object) const { return IndexOf(object) >= 0; }

    void Add(Ref<T> object) {
        if (object) entries.push_back(object);
    }
    bool AddOnce(Ref<T> object) {
        if (Contains(object)) return false;
        Add(object);
        return true;
    }
    void Insert(int index, Ref<T> object) {
        if (!object) return;
        const int count = Count();
        const std::size_t at = static_cast<std::size_t>(index < 0 ? 0 : index > count ? count : index);
        entries.insert(entries.begin() + static_cast<std::ptrdiff_t>(at), object);
        for (Walk* walk = walks; walk; walk = walk->outer) {
            // Inserting at or before the current entry moves it up by one: with next 2 and end 5,
            // an insertion at 2 gives 3 and 6, so the new entry is not visited.
            if (at <= walk->next) ++walk->next;
            if (at < walk->end) ++walk->end;
        }
    }
    bool Remove(Ref<T> object) {
        for (std::size_t i = 0; i < entries.size(); ++i) {
            // By identity, as == takes all absent references for equal and could pick the wrong
            // one.
            if (entries[i].Identity() != object.Identity()) continue;
            RemoveEntry(i);
            return true;
        }
        return false;
    }
    void Clear() {
        entries.clear();
        for (Walk* walk = walks; walk; walk = walk->outer) walk->next = walk->end = 0;
    }
    template <class Less>
    void Sort(Less less) {
        Pruned();
        // Sorts a copy, so the list stays as it was if `less` throws.
        std::vector<Ref<T>> sorted = entries;
        std::stable_sort(sorted.begin(), sorted.end(), less);
        entries = std::move(sorted);
    }

private:
    const std::vector<Ref<T>>& Pruned() const {
        auto* self = const_cast<RefList*>(this);
        if (prunedAt == Object::DestroyedCount()) return entries;
        if (!walks) {
            std::erase_if(self->entries, [](const Ref<T>& entry) { return !entry; });
        } else {
            // Open walks must hear of each removal. Going from the back keeps the indexes still to
            // be checked valid.
            for (std::size_t i = entries.size(); i-- > 0;)
                if (!entries[i]) self->RemoveEntry(i);
        }
        self->prunedAt = Object::DestroyedCount();
        return entries;
    }
    void RemoveEntry(std::size_t at) {
        entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(at));
        for (Walk* walk = walks; walk; walk = walk->outer) {
            // For a walk at entry 2 of 5: removing 1 gives next 1; removing 2 keeps next and marks
            // the current entry as gone; removing 4 changes only the end.
            if (at < walk->next) --walk->next;
            else if (at == walk->next && at < walk->end) walk->removedCurrent = true;
            if (at < walk->end) --walk->end;
        }
    }

    std::vector<Ref<T>> entries;
    Walk* walks = nullptr;
    std::uint64_t prunedAt = 0;
};

}  // namespace engine
