/*
 * Keeps documents as rows of one SQLite table, each with a checksum over its key and fields. Every
 * public request runs inside `Try`, which opens the file if need be and closes it after any
 * exception; closing also rolls back a transaction that was not committed. Opening takes the lock,
 * creates a missing file, and verifies all rows before the first answer. `Statement` wraps one SQL
 * statement and turns SQLite's error codes into `DocumentError`. The lock outlives a failed
 * request and ends only with the object.
 */
#include "services/documents/DocumentFile.h"

#include "engine/core/App.h"
#include "engine/data/Json.h"
#include "services/LocalFile.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstdint>
#include <filesystem>

namespace services {

using engine::Value;

namespace {

constexpr const char* fileMark = "1735814244";  // "gvld" as a number: tells our files from others

}  // namespace

// One prepared statement, finalized when it goes out of scope. It must be gone before `Close`,
// since SQLite refuses to close a database that still has statements.
class DocumentFile::Statement {
public:
    Statement(DocumentFile& file, std::string_view sql) : file(file) {
        // If this throws, the destructor doesn't run, but nothing leaks: SQLite leaves `statement`
        // null when it can't prepare one.
        Check(sqlite3_prepare_v2(file.database, sql.data(), static_cast<int>(sql.size()), &statement, nullptr));
    }
    Statement(const Statement&) = delete;
    ~Statement() { sqlite3_finalize(statement); }

    Statement& With(const std::string& text) {
        // Parameters count from 1, so the first call fills the first "?" and each further call the
        // next. SQLITE_TRANSIENT makes SQLite copy the text, so a temporary may be passed.
        Check(sqlite3_bind_text64(statement, ++bound, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
        return *this;
    }
    bool Next() {
        // A statement takes effect only when it is stepped, so even an INSERT or DELETE needs one
        // call of `Next`.
        const int result = sqlite3_step(statement);
        if (result != SQLITE_ROW && result != SQLITE_DONE) Check(result);
        return result == SQLITE_ROW;
    }
    std::string Text(int column) {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        // The text is asked for before its length, as the conversion to UTF-8 can change the
        // number of bytes. An SQL NULL gives an empty text.
        return text ? std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(statement, column))) : "";
    }
    // Of a row with all columns.
    void VerifyRow() {
        // Counts on the columns collection, id, fields and checksum in this order, the same three
        // texts that `Apply` puts into the checksum.
        if (Checksum({Text(0), Text(1), Text(2)}) != Text(3))
            throw DocumentError(file.path + ": is damaged in the document " + Text(0) + "/" + Text(1));
    }
    Value FieldsOfRow() {
        VerifyRow();
        return engine::FromJson(Text(2));
    }

private:
    void Check(int result) {
        if (result != SQLITE_OK) throw DocumentError(file.path + ": " + sqlite3_errmsg(file.database));
    }
    DocumentFile& file;
    sqlite3_stmt* statement = nullptr;
    int bound = 0;
};

DocumentFile::~DocumentFile() {
    Close();
    // Closing the descriptor lifts the lock, so the database is closed first.
    if (lock >= 0) close(lock);
}

template <class Work>
auto DocumentFile::Try(Work work) {
    try {
        // Costs nothing while the database is open, so calls may nest: `Apply` uses `Get` within
        // the `Try` of `Commit`.
        Open();
        return work();
    } catch (...) {
        // The statements of `work` are already finalized here by the unwinding. A second `Close`
        // in an outer `Try` finds a null pointer and does nothing.
        Close();
        throw;
    }
}

void DocumentFile::Run(const char* sql) {
    Statement statement(*this, sql);
    while (statement.Next()) {}
}

std::string DocumentFile::Answer(const char* sql) {
    Statement statement(*this, sql);
    return statement.Next() ? statement.Text(0) : "";
}

// Each running game writes whole records from its memory, so two of them would undo each other's progress. The system
// lifts the lock however the program ends.
void DocumentFile::Lock() {
    std::error_code ignored;  // `open` tells
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    // A descriptor from an earlier try is used again. Locking once more through the same
    // descriptor succeeds when this object already holds the lock.
    if (lock < 0) lock = open((path + ".lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0666);
    if (lock >= 0 && flock(lock, LOCK_EX | LOCK_NB) == 0) return;
    if (errno == EWOULDBLOCK) throw DocumentError(path + ": is in use by another copy of the game");
    throw DocumentError(path + ": can't be locked: " + std::generic_category().message(errno));
}

void DocumentFile::Open() {
    if (database) return;
    // Before the look at the file, or two games starting together could both find it missing and
    // create it.
    Lock();
    if (!std::filesystem::exists(path)) Create();
    if (sqlite3_open_v2(path.c_str(), &database, SQLITE_OPEN_READWRITE, nullptr) != SQLITE_OK)
        throw DocumentError(path + ": " + sqlite3_errmsg(database));
    sqlite3_busy_timeout(database, 5000);
    Verify();
    // The journal only undoes unfinished writes. Its removal finishes one, and must reach the disk too.
    Run("PRAGMA synchronous = EXTRA");
}

// All rows, since one with a damaged key would never be asked for: its document would seem not to exist.
void DocumentFile::Verify() {
    if (Answer("PRAGMA application_id") != fileMark) throw DocumentError(path + ": is no document store");
    if (const std::string check = Answer("PRAGMA integrity_check(1)"); check != "ok")
        throw DocumentError(path + ": is damaged: " + check);
    // Else the player would play on, and none of it be kept.
    if (sqlite3_db_readonly(database, "main")) throw DocumentError(path + ": is damaged or write-protected");
    Statement rows(*this, "SELECT collection, id, fields, checksum FROM documents");
    while (rows.Next()) rows.VerifyRow();
}

// An empty file would pass for a store without documents. So a new one appears under its name only when it is whole.
void DocumentFile::Create() {
    // SQLite could take the old journal for one of the new file and play its pages back into it.
    if (std::filesystem::exists(path + "-journal"))
        throw DocumentError(path + ": is missing, though its journal is there");
    sqlite3_open(":memory:", &database);
    // Must come before the table, because the page size is fixed once the database has content.
    Run("PRAGMA page_size = 8192");  // in smaller ones, each piece of equipment would spill into a page of its own
    Run((std::string("PRAGMA application_id = ") + fileMark).c_str());
    Run("CREATE TABLE documents (collection TEXT, id TEXT, fields TEXT, checksum TEXT, PRIMARY KEY (collection, id)) "
        "STRICT, WITHOUT ROWID");
    sqlite3_int64 size = 0;
    const std::unique_ptr<unsigned char, void (*)(void*)> bytes(sqlite3_serialize(database, "main", &size, 0),
                                                                sqlite3_free);
    engine::ReplaceFile(path, {reinterpret_cast<const char*>(bytes.get()), static_cast<std::size_t>(size)});
    // Drops the database in memory, so that `Open` can use the same member for the file just
    // written.
    Close();
}

void DocumentFile::Close() {
    sqlite3_close(database);
    database = nullptr;
}

Document DocumentFile::Get(const DocumentPath& document) {
    return Try([&] {
        Statement statement(*this, "SELECT * FROM documents WHERE collection = ? AND id = ?");
        if (!statement.With(document.Parent().Text()).With(document.Id()).Next()) return Document{document, false, {}};
        return Document{document, true, statement.FieldsOfRow()};
    });
}

std::vector<Document> DocumentFile::GetAll(const CollectionPath& collection) {
    return Try([&] {
        Statement statement(*this, "SELECT * FROM documents WHERE collection = ?");
        statement.With(collection.Text());
        std::vector<Document> documents;
        while (statement.Next()) {
            Value fields = statement.FieldsOfRow();
            documents.push_back({collection.Document(statement.Text(1)), true, std::move(fields)});
        }
        return documents;
    });
}

std::set<std::string> DocumentFile::IdsWithDocumentsBelow(const CollectionPath& collection) {
    return Try([&] {
        const std::string start = collection.Text() + "/";
        // `instr` compares the exact text, where LIKE would take a "%" or "_" in an id for a
        // wildcard.
        Statement statement(*this, "SELECT DISTINCT collection FROM documents WHERE instr(collection, ?) = 1");
        statement.With(start);
        std::set<std::string> ids;
        while (statement.Next()) {
            // For "events" the row "events/2026-05-04/Players" leaves "2026-05-04/Players", and of
            // that the id "2026-05-04". Deeper collections give the same id, which the set keeps
            // once.
            const std::string below = statement.Text(0).substr(start.size());
            ids.insert(below.substr(0, below.find('/')));
        }
        return ids;
    });
}

void DocumentFile::Commit(const std::vector<DocumentChange>& changes) {
    Try([&] {
        // Takes the right to write at once, before an update reads what it will change. If a
        // change throws, COMMIT is never reached and `Try` undoes them all by closing.
        Run("BEGIN IMMEDIATE");
        for (const DocumentChange& change : changes) Apply(change);
        Run("COMMIT");
    });
}

void DocumentFile::Apply(const DocumentChange& change) {
    const std::string &collection = change.path.Parent().Text(), &id = change.path.Id();
    if (change.way == DocumentChange::DELETE) {
        Statement(*this, "DELETE FROM documents WHERE collection = ? AND id = ?").With(collection).With(id).Next();
        return;
    }
    // Reads inside the transaction, so an update sees what earlier changes of the same commit
    // wrote. A set starts from an empty map and thereby loses the old fields.
    Value fields = change.way == DocumentChange::UPDATE ? Get(change.path).fields : Value::Map();
    if (fields.IsNull()) throw RefusedRequest(change.path.Text() + ": there is no such document to update");
    const Value removed = RemovedField();
    // `fields` must be a map here, which `LocalDocumentStore::Prepare` has checked. Only top-level
    // keys are merged: {a: 1, b: 2} updated with {b: removed, c: 3} becomes {a: 1, c: 3}, while a
    // nested map is replaced whole.
    for (const auto& [key, value] : *change.fields.As<Value::Map>()) {
        if (value == removed) fields.Remove(key);
        else fields.At(key) = value;
    }
    const std::string text = engine::ToJson(fields);
    Statement(*this, "INSERT OR REPLACE INTO documents VALUES (?, ?, ?, ?)")
        .With(collection).With(id).With(text).With(Checksum({collection, id, text})).Next();
}

}  // namespace services
