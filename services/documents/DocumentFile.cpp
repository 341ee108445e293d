#include "services/documents/DocumentFile.h"

#include "engine/core/App.h"
#include "engine/data/Json.h"

#include <sqlite3.h>

#include <filesystem>

namespace services {

using engine::Value;

namespace {

constexpr const char* fileMark = "1735814244";  // "gvld" as a number: tells our files from others

Value Parsed(const DocumentPath& document, const std::string& text) {
    try {
        if (Value fields = engine::FromJson(text); fields.As<Value::Map>()) return fields;
    } catch (const engine::JsonError&) {
    }
    throw RefusedRequest(document.Text() + ": the stored document is damaged");
}

}  // namespace

class DocumentFile::Statement {
public:
    Statement(DocumentFile& file, std::string_view sql) : file(file) {
        Check(sqlite3_prepare_v2(file.database, sql.data(), static_cast<int>(sql.size()), &statement, nullptr));
    }
    Statement(const Statement&) = delete;
    ~Statement() { sqlite3_finalize(statement); }

    Statement& With(const std::string& text) {
        Check(sqlite3_bind_text64(statement, ++bound, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
        return *this;
    }
    bool Next() {
        const int result = sqlite3_step(statement);
        if (result != SQLITE_ROW && result != SQLITE_DONE) Check(result);
        return result == SQLITE_ROW;
    }
    std::string Text(int column) {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        return text ? std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(statement, column))) : "";
    }

private:
    void Check(int result) {
        if (result != SQLITE_OK) throw DocumentError(file.path + ": " + sqlite3_errmsg(file.database));
    }
    DocumentFile& file;
    sqlite3_stmt* statement = nullptr;
    int bound = 0;
};

template <class Work>
auto DocumentFile::Try(Work work) {
    try {
        Open();
        return work();
    } catch (...) {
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

void DocumentFile::Open() {
    if (database) return;
    if (!std::filesystem::exists(path)) Create();
    if (sqlite3_open_v2(path.c_str(), &database, SQLITE_OPEN_READWRITE, nullptr) != SQLITE_OK)
        throw DocumentError(path + ": " + sqlite3_errmsg(database));
    // Closing must not write into a file that turns out to be damaged.
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    sqlite3_busy_timeout(database, 5000);
    if (Answer("PRAGMA application_id") != fileMark) throw DocumentError(path + ": is no document store");
    if (const std::string check = Answer("PRAGMA quick_check(1)"); check != "ok")
        throw DocumentError(path + ": is damaged: " + check);
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 0, nullptr);
    Run("PRAGMA journal_mode = WAL");
    Run("PRAGMA synchronous = FULL");
}

// An empty file would pass for a store without documents. So a new one appears under its name only when it is whole.
void DocumentFile::Create() {
    if (std::filesystem::exists(path + "-wal")) throw DocumentError(path + ": is missing, though its -wal file is there");
    sqlite3_open(":memory:", &database);
    Run((std::string("PRAGMA application_id = ") + fileMark).c_str());
    Run("CREATE TABLE documents (collection TEXT, id TEXT, fields TEXT, PRIMARY KEY (collection, id)) WITHOUT ROWID");
    sqlite3_int64 size = 0;
    const std::unique_ptr<unsigned char, void (*)(void*)> bytes(sqlite3_serialize(database, "main", &size, 0), sqlite3_free);
    engine::ReplaceFile(path, {reinterpret_cast<const char*>(bytes.get()), static_cast<std::size_t>(size)});
    Close();
}

void DocumentFile::Close() {
    sqlite3_close(database);
    database = nullptr;
}

Document DocumentFile::Get(const DocumentPath& document) {
    return Try([&] {
        Statement statement(*this, "SELECT fields FROM documents WHERE collection = ? AND id = ?");
        if (!statement.With(document.Parent().Text()).With(document.Id()).Next()) return Document{document, false, {}};
        return Document{document, true, Parsed(document, statement.Text(0))};
    });
}

std::vector<Document> DocumentFile::GetAll(const CollectionPath& collection) {
    return Try([&] {
        Statement statement(*this, "SELECT id, fields FROM documents WHERE collection = ?");
        statement.With(collection.Text());
        std::vector<Document> documents;
        while (statement.Next()) {
            const DocumentPath document = collection.Document(statement.Text(0));
            documents.push_back({document, true, Parsed(document, statement.Text(1))});
        }
        return documents;
    });
}

void DocumentFile::Store(const DocumentPath& document, const Value& fields) {
    Statement(*this, "INSERT OR REPLACE INTO documents VALUES (?, ?, ?)")
        .With(document.Parent().Text()).With(document.Id()).With(engine::ToJson(fields)).Next();
}

void DocumentFile::Set(const DocumentPath& document, const Value& fields) {
    Try([&] { Store(document, fields); });
}

void DocumentFile::Change(const DocumentPath& document, const std::function<void(Value&)>& change) {
    Try([&] {
        Run("BEGIN IMMEDIATE");
        Document stored = Get(document);
        if (!stored.exists) throw RefusedRequest(document.Text() + ": there is no such document to update");
        change(stored.fields);
        Store(document, stored.fields);
        Run("COMMIT");
    });
}

void DocumentFile::Delete(const DocumentPath& document) {
    Try([&] {
        Statement(*this, "DELETE FROM documents WHERE collection = ? AND id = ?")
            .With(document.Parent().Text()).With(document.Id()).Next();
    });
}

}  // namespace services
