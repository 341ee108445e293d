/*
 * Keeps named settings in one map in memory and saves it as JSON in the user's folder. The first
 * call makes the runtime part, which reads the file; later calls read and change only the map.
 * Flush and the part's destruction write it back, so a game must be running for each call.
 */
#include "engine/core/Preferences.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Runtime.h"
#include "engine/data/Json.h"

#include <filesystem>

namespace engine {

namespace files = std::filesystem;

namespace {

class Stored : public RuntimePart {
public:
    Value values = Value::Map();

    Stored() {
        try {
            values = written = ReadMap(path);
        } catch (const JsonError& error) {
            // A file that is no valid JSON is renamed and the map stays empty; after any other
            // error Write does nothing, as the file may still hold good settings.
            KeepAside(error.what());
        } catch (const std::exception& error) {
            isReadable = false;
            Log::Error(path + " can't be read, and is left alone: " + error.what());
        }
    }
    ~Stored() override { Write(); }

    void Write() {
        if (!isReadable || values == written) return;
        try {
            ReplaceFile(path, ToJson(values, true));
            // Set only after the file was replaced, so a failed save is tried again by the next
            // Write.
            written = values;
        } catch (const std::exception& error) {
            Log::Error(std::string("The preferences were not saved: ") + error.what());
        }
    }

private:
    void KeepAside(const std::string& reason) {
        std::string aside;
        // Takes the first free name: with .damaged1 there already, the file becomes .damaged2.
        for (int i = 1; aside.empty() || files::exists(aside); ++i) aside = path + ".damaged" + std::to_string(i);
        std::error_code error;
        files::rename(path, aside, error);
        Log::Error(path + " is damaged and was kept as " + aside + ": " + reason);
    }

    const std::string path = App::UserFolder() + "/preferences.json";
    Value written = Value::Map();
    bool isReadable = true;
};

Stored& TheStored() { return Runtime::Current().Part<Stored>(); }

}  // namespace

int Preferences::Number(const std::string& name, int fallback) {
    const auto* number = TheStored().values[name].As<std::int64_t>();
    return number ? static_cast<int>(*number) : fallback;
}

std::string Preferences::Text(const std::string& name, const std::string& fallback) {
    return TheStored().values[name].Text(fallback);
}

void Preferences::Set(const std::string& name, int number) { TheStored().values.At(name) = number; }
void Preferences::Set(const std::string& name, const std::string& text) { TheStored().values.At(name) = text; }
void Preferences::DeleteAll() { TheStored().values = Value::Map(); }
void Preferences::Flush() { TheStored().Write(); }

}  // namespace engine
