#pragma once
#include "engine/content/Record.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Value.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

// All authored data: the records, templates and scenes below one folder (docs/content.md shows the files).
class Content {
public:
    // Makes every record and template first and links them second, since they refer to each other in circles.
    // What was wrong is in `Problems`, each line with file and path.
    static void Load(const std::string& folder);
    // As `Load`, but much faster for the folder that is loaded already: only the records below "records/" are reset
    // to what was read then. Templates, pictures, graphs and sounds stay, since play leaves them alone.
    static void Reload(const std::string& folder);
    static void Clear();
    static const std::vector<std::string>& Problems();
    // Loads nothing new: reads all scenes too, and runs the checks of every part of the program. Each mistake is
    // named once.
    static std::vector<std::string> Check();

    // A record by name; absent when there is none of that class.
    template <class T>
    static Ref<T> Find(const std::string& name) {
        return static_cast<T*>(FindRecord(name, DescriptionOf<T>()));
    }
    // All records of a class, ordered by name.
    template <class T>
    static std::vector<Ref<T>> All() {
        std::vector<Ref<T>> all;
        for (Record* record : AllRecords(DescriptionOf<T>())) all.push_back(static_cast<T*>(record));
        return all;
    }
    // To be copied with MakeCopy; its components can be read as they are.
    static Ref<SceneObject> Template(const std::string& name);
    // content/settings.json: layers, tags and whatever else is declared as a `Setting`.
    static const Value& Settings();
    // Whether a list of the settings, such as "tags", is there and lacks this name.
    static bool Lacks(const std::string& list, const std::string& name);
    // The whole path of a file of another kind, such as "sounds/Click.wav".
    static std::string PathOf(const std::string& file);
    // A .json file outside the folders of records; null when there is none, or with an error in the log.
    static Value Data(const std::string& file);
    static Value Data(const std::string& file, std::vector<std::string>& problems);

    // Gives the running game the scenes below content/scenes/.
    static void ServeScenes();

private:
    static Record* FindRecord(const std::string& name, const Type& type);
    static std::vector<Record*> AllRecords(const Type& type);
};

// A check of authored data, made as a static object in the .cpp it belongs to. It adds a line for each mistake.
// Those of components and of whole scenes are in Findings.h.
struct ContentCheck {
    explicit ContentCheck(std::function<void(std::vector<std::string>& problems)> check);
};

}  // namespace engine
