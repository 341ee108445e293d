/*
 * Puts a document store that lives in one SQLite file through writes, reads, queries and failures.
 * Calls go through the store, whose tasks finish as frames run; awaiting one runs it to its end
 * and throws what went wrong. Opening the store again on the same file plays the part of a later
 * run, so what is read then has come from disk. The later tests reach beneath the store: they
 * damage the file, copy it, watch SQLite remove its journal and kill a process that is writing.
 */
#include "engine/core/DateTime.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"
#include "services/documents/DocumentFile.h"
#include "services/documents/LocalDocumentStore.h"
#include "tests/kit/Game.h"

#include <gmock/gmock.h>
#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <filesystem>
#include <fstream>

using namespace engine;
using namespace services;
using testing::HasSubstr;
using testing::ThrowsMessage;
namespace files = std::filesystem;

namespace {

enum class Mood { Calm, Angry };
ENUM(Mood, Calm, Angry)

struct Piece {
    // The defaults differ from the values the tests store, so a field that was read can be told
    // from one that was left alone.
    int count = 5;
    std::vector<int> sizes{1, 2};
    Mood mood = Mood::Angry;
    std::string text = "as before";
    DESCRIBED
};
FIELDS(Piece, count, sizes, mood, text)

const CollectionPath things("things");
// Built from the constant above it, so the two must stay in this order: constants of one source
// file are initialised from top to bottom.
const DocumentPath thing = things.Document("one");

// Opens a store on a file in the test's own folder before the test body runs. A test that wants a
// second run calls Open again.
class DocumentStoreTest : public Game {
protected:
    const std::string file = folder.path + "/documents.db";
    // Not the owner: DocumentStore::Use takes the store over. The pointer dangles after
    // Use(nullptr) until Open sets it anew.
    LocalDocumentStore* store = nullptr;

    DocumentStoreTest() { Open(); }
    void Open() {
        // The old store must go first, because it may hold the lock on the file that the new one
        // needs.
        DocumentStore::Use(nullptr);
        auto local = std::make_unique<LocalDocumentStore>(file);
        // Taken before the move, which leaves the unique pointer empty.
        store = local.get();
        DocumentStore::Use(std::move(local));
    }
    Value Fields(const DocumentPath& path) { return Await(store->Get(path)).fields; }
    // Joins the ids in the order found and without a separator, so one comparison checks both
    // which documents came and their order. No match gives an empty string.
    std::string Ids(Query query) {
        std::string ids;
        for (const Document& document : Await(store->Find(std::move(query)))) ids += document.Id();
        return ids;
    }
};

std::string Content(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    // The empty braces are the end-of-stream iterator. A file that cannot be opened reads as an
    // empty string.
    return {std::istreambuf_iterator<char>(file), {}};
}

TEST_F(DocumentStoreTest, WhatWasWrittenComesBackInALaterRun) {
    // The values sit at the edges of what a text format carries: INT64_MAX is more than a double
    // holds exactly, JSON has no number for infinity, and the text holds a quote, a line break and
    // a letter outside ASCII.
    const Value fields = Value::Map{{"whole", 3},
                                    {"large", INT64_MAX},
                                    {"real", 3.0},
                                    {"small", 0.1f},
                                    {"none", nullptr},
                                    {"text", "é\n\"'"},
                                    {"endless", -INFINITY},
                                    {"when", DateTime::Of(2026, 5, 1)},
                                    {"inner", Value::Map{{"list", Value::List{1, 1.5, true}}}}};
    const Task<> write = store->Set(thing, fields);
    // Set returns before the write is done; it takes frames to finish the task.
    EXPECT_FALSE(write.IsFinished());
    Frames();
    EXPECT_TRUE(write.IsFinished());
    Open();
    EXPECT_EQ(ToJson(Fields(thing)), ToJson(fields));
    EXPECT_EQ(Fields(thing), fields);
    // A document that is not there is an answer, not an error.
    EXPECT_FALSE(Await(store->Get(things.Document("two"))).exists);
}

TEST_F(DocumentStoreTest, SetReplacesUpdateChangesAndNeitherTouchesWhatLiesBelow) {
    // A document may lie below one that does not exist yet: this is written before its parent.
    const DocumentPath below = thing.Collection("parts").Document("one");
    Await(store->Set(below, Value::Map{{"a", 1}}));
    Await(store->Set(thing, Value::Map{{"a", 1}, {"b", 2}}));
    // RemovedField is a marker, not a value: a goes, c is added and b, which is not named, stays.
    Await(store->Update(thing, Value::Map{{"a", RemovedField()}, {"c", 3}}));
    EXPECT_EQ(Fields(thing), (Value::Map{{"b", 2}, {"c", 3}}));
    Await(store->Set(thing, Value::Map{{"d", 4}}));
    EXPECT_EQ(Fields(thing), (Value::Map{{"d", 4}}));
    Await(store->Delete(thing));
    EXPECT_FALSE(Await(store->Get(thing)).exists);
    // An update needs a document to change. It must fail here and must not create one on the way.
    EXPECT_THROW(Await(store->Update(thing, Value::Map{{"a", 1}})), DocumentError);
    EXPECT_FALSE(Await(store->Get(thing)).exists);
    // Still there after its parent was replaced and deleted, since neither reaches down into
    // collections.
    EXPECT_EQ(Fields(below), (Value::Map{{"a", 1}}));
}

TEST_F(DocumentStoreTest, ACommitStoresAllOrNothing) {
    const DocumentChange set{thing, Value::Map{{"a", 1}}};
    // The first change is good and the second updates a document that does not exist. The first
    // must be taken back too, so the collection stays empty.
    EXPECT_THROW(Await(store->Commit({set, {things.Document("two"), Value::Map(), DocumentChange::UPDATE}})),
                 RefusedRequest);
    EXPECT_EQ(Ids({things}), "");
    // Changes apply in order and see those before them: the update finds the document that the
    // same commit has just set.
    Await(store->Commit({set, {thing, Value::Map{{"b", 2}}, DocumentChange::UPDATE}}));
    EXPECT_EQ(Fields(thing), (Value::Map{{"a", 1}, {"b", 2}}));
}

TEST_F(DocumentStoreTest, NamesAreKeysAndNothingElse) {
    // Bad names are refused while the path is built, before a store is involved.
    EXPECT_THROW(things.Document(""), DocumentError);
    EXPECT_THROW(thing.Collection("a/b"), DocumentError);
    // Quotes, comment marks, line breaks and dots are ordinary characters in a name. Were the name
    // pasted into a statement, this one would change its meaning and could match other documents.
    const DocumentPath odd = things.Document("x' OR 1=1; --\n..");
    Await(store->Set(odd, Value::Map{{"a", 1}}));
    EXPECT_EQ(Await(store->Get(odd)).fields["a"], 1);
    EXPECT_FALSE(Await(store->Get(thing)).exists);
}

TEST_F(DocumentStoreTest, Queries) {
    const auto put = [&](const char* id, Value::Map fields) {
        Await(store->Set(things.Document(id), std::move(fields)));
    };
    const auto at = [](int day) { return Value::Map{{"myTimestamp", DateTime::Of(2026, 1, day)}}; };
    // Stored out of order, so that results sorted by id cannot come from the order of writing.
    put("c", {{"size", 2}, {"made", at(3)}});
    put("a", {{"size", 2.5}, {"made", at(1)}});
    put("d", {{"size", 10}, {"made", at(2)}});
    put("b", {{"size", 2}});
    put("e", {{"size", "2"}});
    // Sizes sort as 2 (b), 2 (c), 2.5 (a), 10 (d), then the text "2" (e). Equal sizes fall back to
    // ascending ids even when descending, hence "edabc". Ordering by a field drops documents
    // without it: b and e have no "made", so b passes the filter below 2.5 and is still missing
    // from the last ordered case. Filters compare within a kind: 2.0 finds the whole number 2 but
    // not the text, and "after 2" leaves e out.
    const struct {
        Query query;
        const char* ids;
    } cases[] = {
        {{things}, "abcde"},
        {{.collection = things, .orderField = "made"}, "adc"},
        {{.collection = things, .orderField = "size", .descending = true}, "edabc"},
        {{.collection = things, .orderField = "size", .limit = 3}, "bca"},
        {{.collection = things, .filterField = "size", .filterValue = 2.0}, "bc"},
        {{.collection = things, .filterField = "size", .comparison = Comparison::After, .filterValue = 2}, "ad"},
        {{.collection = things,
          .filterField = "size",
          .comparison = Comparison::Before,
          .filterValue = 2.5,
          .orderField = "made"},
         "c"},
        {{CollectionPath("nothing")}, ""},
    };
    for (const auto& one : cases) EXPECT_EQ(Ids(one.query), one.ids) << "case " << &one - cases;
}

TEST_F(DocumentStoreTest, TimesOfWritesAreTheClocksAndNeverTheSame) {
    const DateTime now = DateTime::Of(2026, 5, 1);
    Time::SetUtcNow(now);
    const Value stamped = Value::Map{{"date", Value::Map{{"myTimestamp", ServerTime()}}}};
    const DocumentPath other = things.Document("two");
    // Not awaited, so both writes are under way with the clock at the same instant. The marker in
    // the shared value is filled in per write, not when the value is built.
    store->Set(thing, stamped);
    Await(store->Set(other, stamped));
    EXPECT_EQ(Fields(thing)["date"]["myTimestamp"], now);
    // The clock has not moved, so the second stamp is pushed on by one microsecond to stay
    // distinct and later.
    EXPECT_EQ(Fields(other)["date"]["myTimestamp"], DateTime{now.microseconds + 1});
    // A clock set back is followed. Keeping stamps rising at any price would leave them a month
    // ahead here.
    Time::SetUtcNow(now.PlusDays(-30));
    Await(store->Set(thing, stamped));
    EXPECT_EQ(Fields(thing)["date"]["myTimestamp"], now.PlusDays(-30));
}

TEST_F(DocumentStoreTest, ReadsIntoRecords) {
    // An enum is stored as its number, 0 being Calm. Fields missing from the document keep the
    // record's values, and a stored field the record lacks is ignored.
    Await(store->Set(thing, Value::Map{{"count", 7}, {"mood", 0}, {"unknown", 1}}));
    Piece piece = Await(store->Get(thing)).As<Piece>();
    EXPECT_EQ(piece.count, 7);
    EXPECT_EQ(piece.sizes, (std::vector{1, 2}));
    EXPECT_EQ(piece.mood, Mood::Calm);
    EXPECT_EQ(piece.text, "as before");
    EXPECT_EQ(FieldsOf(piece)["mood"], 0);

    // The message names document, field and reason. The count of 8 beside the bad field is valid,
    // yet the record keeps its 7: a failed read changes nothing.
    for (const auto& [field, message] : {std::pair{"text", "things/one: text: is a whole number, but must be a text"},
                                         {"mood", "things/one: mood: 9 is no value of Mood"}}) {
        Await(store->Set(thing, Value::Map{{"count", 8}, {field, 9}}));
        const Document stored = Await(store->Get(thing));
        EXPECT_THAT([&] { stored.ReadInto(piece); }, ThrowsMessage<DocumentError>(HasSubstr(message)));
        EXPECT_EQ(piece.count, 7);
    }
}

TEST_F(DocumentStoreTest, WhatTheOperatorPublishesIsReadOnly) {
    // Published text is converted on the way in: the date becomes a time, and {version} gives way
    // to digits and dots.
    store->Publish(
        FromJson(R"({"events": {"b": {"start": "2026-05-01T12:00:00Z", "version": "{version}"}, "a": {}}})"));
    const CollectionPath events("events");
    EXPECT_EQ(Ids({events}), "ab");
    EXPECT_EQ(Fields(events.Document("b"))["start"], DateTime::Of(2026, 5, 1, 12));
    EXPECT_THAT(Fields(events.Document("b"))["version"].Text(), testing::MatchesRegex("[0-9.]+"));
    EXPECT_FALSE(Await(store->Get(events.Document("c"))).exists);
    EXPECT_THROW(Await(store->Set(events.Document("a"), Value::Map{})), DocumentError);
    // Being read-only stops at the published document itself; collections below it take writes.
    const DocumentPath player = events.Document("a").Collection("Players").Document("me");
    Await(store->Set(player, Value::Map{{"runs", 1}}));
    EXPECT_EQ(Fields(player)["runs"], 1);
}

TEST_F(DocumentStoreTest, WeeklyDocumentsFollowTheClockAndSamplesStandBesideWhatIsWritten) {
    // The listed entries take turns week by week, and a document's id is the Monday its week
    // starts on. The star lets the sample player appear under whichever event is asked for.
    store->Publish(FromJson(R"({"events": {"$everyWeek": [{"kind": 1}, {"kind": 2, "end": {"$daysIntoWeek": 6}}]},
                                "events/*/Players": {"a": {"runs": 7}}})"));
    const CollectionPath events("events"), players = events.Document("2026-05-04").Collection("Players");
    // A Sunday at 23:00, so still the week of 4 May. The weeks before and after it are listed as
    // well.
    Time::SetUtcNow(DateTime::Of(2026, 5, 10, 23));
    EXPECT_EQ(Ids({events}), "2026-04-27" "2026-05-04" "2026-05-11");
    // Six days after Monday 4 May is 10 May, at midnight.
    EXPECT_EQ(Fields(events.Document("2026-05-04"))["end"], DateTime::Of(2026, 5, 10));
    EXPECT_EQ(Fields(events.Document("2026-05-11"))["kind"], 1);

    Await(store->Set(players.Document("b"), Value::Map{{"runs", 1}}));
    EXPECT_EQ(Ids({players}), "ab");
    EXPECT_EQ(Fields(players.Document("a"))["runs"], 7);
    Time::SetUtcNow(DateTime::Of(2027, 1, 4));
    // The window has moved on to the weeks around 4 January. Of the weeks that passed, 4 May stays
    // because a player was written below it, while 27 April and 11 May are gone.
    EXPECT_EQ(Ids({events}), "2026-05-04" "2026-12-28" "2027-01-04" "2027-01-11");
}

TEST_F(DocumentStoreTest, AnUnreachableStoreFailsAndNeverDeniesADocument) {
    Await(store->Set(thing, Value::Map{{"a", 1}}));
    store->SetReachable(false);
    // Failing matters here: an answer that the document does not exist could lead a caller to
    // start afresh over stored data.
    EXPECT_THROW(Await(store->Get(thing)), DocumentError);
    EXPECT_THROW(Await(store->Find({things})), DocumentError);
    EXPECT_THROW(Await(store->Set(thing, Value::Map{})), DocumentError);
    store->SetReachable(true);
    // The write refused in between was not kept back to be applied later.
    EXPECT_EQ(Fields(thing)["a"], 1);
}

TEST_F(DocumentStoreTest, ADamagedFileFailsAndStaysAsItIs) {
    for (int i = 0; i < 200; ++i)
        store->Set(things.Document(std::to_string(i)), Value::Map{{"text", std::string(200, 'x')}});
    // Closes the store before its bytes are read. The writes above were not awaited, so closing
    // has to finish them; the end of the test looks for the last one, 199.
    DocumentStore::Use(nullptr);
    const std::string whole = Content(file);
    std::string holed = whole;
    // Blanks a stretch in the middle and keeps the length, so the size gives nothing away.
    holed.replace(whole.size() / 2, 4096, 4096, '\0');
    // Flips the lowest bit of one character wherever the text occurs: "things99" becomes
    // "things98" and an x becomes a y. Both still read as proper text, so the damage has to be
    // noticed from the contents. The search runs over the untouched copy, so changes do not
    // disturb it.
    const auto flipped = [&](const std::string& text, int offset) {
        std::string content = whole;
        for (auto at = whole.find(text); at != std::string::npos; at = whole.find(text, at + 1))
            content[at + offset] ^= 1;
        return content;
    };
    std::string readOnly = whole;
    readOnly[18] ^= 2;  // the version of the format that a writer must know
    // The empty file counts as damage too, although SQLite by itself would take it for a new
    // database.
    const std::string damaged[] = {
        "", "no database", whole.substr(0, whole.size() / 2), holed, readOnly,
        flipped("things99", 7),  // in a key
        flipped("xxx\"", 0),     // in a value
    };
    for (const std::string& content : damaged) {
        // The temporary stream closes at the end of the statement, so the bytes are written out
        // before the store opens.
        std::ofstream(file, std::ios::binary) << content;
        // Opening does not throw; the failure shows in the requests, and its message names the
        // file.
        Open();
        EXPECT_THAT([&] { Await(store->Get(thing)); }, ThrowsMessage<DocumentError>(HasSubstr(file)))
            << "case " << &content - damaged;
        EXPECT_THROW(Await(store->Set(thing, Value::Map{{"a", 1}})), DocumentError) << content.size();
        // Closed before the comparison, so that anything written on closing would show as well.
        DocumentStore::Use(nullptr);
        EXPECT_TRUE(Content(file) == content) << content.size();
    }
    // The same bytes undamaged open again, which shows that the contents caused the failures and
    // that nothing left beside the file gets in the way.
    std::ofstream(file, std::ios::binary) << whole;
    Open();
    EXPECT_TRUE(Await(store->Get(things.Document("199"))).exists);
}

TEST_F(DocumentStoreTest, ASecondCopyOfTheGameFindsTheStoreLocked) {
    Await(store->Set(thing, Value::Map{{"a", 1}}));
    EXPECT_THROW(Await(store->Update(things.Document("two"), Value::Map{})), RefusedRequest);  // keeps the lock
    LocalDocumentStore second(file);
    EXPECT_THAT([&] { Await(second.Get(thing)); }, ThrowsMessage<DocumentError>(HasSubstr("another copy of the game")));
    EXPECT_THROW(Await(second.Set(thing, Value::Map{{"a", 2}})), DocumentError);
    // Once the first store is gone the second works without being made anew, and the value 1 shows
    // that its refused write left no trace.
    DocumentStore::Use(nullptr);
    EXPECT_EQ(Await(second.Get(thing)).fields["a"], 1);
}

TEST_F(DocumentStoreTest, AFinishedWriteIsInTheOneFile) {
    Await(store->Set(thing, Value::Map{{"a", 1}}));
    // Copied while the store is still open. A finished write must not depend on a second file next
    // to this one.
    files::copy_file(file, folder.path + "/copy.db");
    LocalDocumentStore copy(folder.path + "/copy.db");
    EXPECT_EQ(Await(copy.Get(thing)).fields["a"], 1);
}

// A write is finished by the removal of its journal. Were that to come back, it would undo the write.
TEST_F(DocumentStoreTest, AFinishedWriteOutlivesAPowerCut) {
    // Static because SQLite takes a plain function pointer, so the lambda below cannot capture. It
    // is cleared since it would outlive a repeated run of the test.
    static std::vector<int> removalsReachTheDisk;
    removalsReachTheDisk.clear();
    // A copy of the default file layer with one function swapped. SQLite keeps the pointer, so the
    // object has to outlive its registration.
    static sqlite3_vfs noting = *sqlite3_vfs_find(nullptr);
    noting.zName = "noting";
    noting.xDelete = [](sqlite3_vfs*, const char* name, int reachesTheDisk) {
        removalsReachTheDisk.push_back(reachesTheDisk);
        // SQLite tells a file that was already missing from a failed removal, so that case has its
        // own code.
        return files::remove(name) ? SQLITE_OK : SQLITE_IOERR_DELETE_NOENT;
    };
    // Registered as the default, and before Open, since a connection picks its layer when it
    // opens.
    sqlite3_vfs_register(&noting, true);
    Open();
    Await(store->Set(thing, Value::Map{{"a", 1}}));
    // The store still uses the layer and must close before it is unregistered.
    DocumentStore::Use(nullptr);
    sqlite3_vfs_unregister(&noting);
    // One write, one removal, and SQLite asked for it to be carried through to the disk.
    EXPECT_THAT(removalsReachTheDisk, testing::ElementsAre(true));
}

TEST_F(DocumentStoreTest, AfterAKillEveryFinishedWriteIsThereAndWhole) {
    // Carries the numbers of finished commits from the child to the test.
    int pipes[2];
    ASSERT_EQ(pipe(pipes), 0);
    const pid_t child = fork();
    if (child == 0) {
        DocumentFile writer(file);
        for (int i = 1;; ++i) {
            // The letter follows from the number, so a text from one commit beside a number from
            // another can be recognised: 1 gives b, 26 gives a.
            const std::string text(20000, static_cast<char>('a' + i % 26));
            writer.Commit({{thing, Value::Map{{"number", i}, {"text", text}}}});
            // Reported after Commit has returned, so a number that arrives stands for a finished
            // write. _exit leaves without running the test program's own cleanup in the child.
            if (write(pipes[1], &i, sizeof i) != sizeof i) _exit(1);
        }
    }
    int finished = 0;
    while (finished < 30) ASSERT_EQ(read(pipes[0], &finished, sizeof finished), static_cast<ssize_t>(sizeof finished));
    // SIGKILL cannot be caught, so the child stops wherever it is, perhaps halfway through a
    // commit.
    kill(child, SIGKILL);
    // Waits until the child is really gone and its hold on the file with it. The fixture's store
    // makes its first request after this.
    waitpid(child, nullptr, 0);
    close(pipes[0]);
    close(pipes[1]);

    const Value fields = Fields(thing);
    const int number = static_cast<int>(fields["number"].Number());
    // The child goes on until the kill lands, so the file may be ahead of the last number read:
    // after 30 it may hold 31, whose text is all f.
    EXPECT_GE(number, finished);
    EXPECT_EQ(fields["text"], std::string(20000, static_cast<char>('a' + number % 26)));
}

}  // namespace
