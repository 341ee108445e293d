/*
 * Reads the content folder into one library of settings, records, templates and scene names, and
 * answers look-ups from it. Loading makes all records and templates first and links them
 * afterwards, because files may refer to each other in any order. What is wrong becomes a line in
 * `problems`, and loading goes on with the rest. Of scenes just the names are kept; their files
 * are read when a scene is prepared, built or checked. `Reload` of the same folder can leave
 * everything in place and reset the records that play may change.
 */
#include "engine/content/Content.h"

#include "engine/content/Setting.h"
#include "engine/content/TreeReader.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Runtime.h"
#include "engine/data/Json.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>

namespace engine {

namespace files = std::filesystem;

namespace {

const Setting firstSceneSetting("firstScene", Setting::Kind::Text);
const Setting tagsSetting("tags", Setting::Kind::Names);
const Setting layersSetting("layers", Setting::Kind::Layers);

struct Template {
    Value value;
    std::unique_ptr<SceneObject> root;
    int inclusions = 0;  // more than any template has that it includes
};

// A record and what its file says of it.
struct Authored {
    Record* record;
    Value fields;
    std::string file;

    // `Reload` leaves the records of other folders as they are.
    bool IsChangedByPlay() const { return file.starts_with("records/"); }
};

// Owns all that was loaded, and is where names in authored fields are looked up while linking.
struct Library : ReferenceSource {
    files::path folder;
    Value settings;
    std::multimap<std::string, std::unique_ptr<Record>, std::less<>> records;
    std::map<std::string, Template, std::less<>> templates;
    std::set<std::string> scenes;
    std::map<std::string, Value> preparedScenes;
    std::vector<std::string> problems;
    Origins origins;                      // of the templates' components
    std::vector<Authored> changedByPlay;  // what `Reload` resets

    // Records of different classes may share a name, so `fits` decides. Records come before
    // templates, and a template's root before its components.
    Object* Find(std::string_view name, bool (*fits)(Object&)) override {
        for (auto [entry, end] = records.equal_range(name); entry != end; ++entry)
            if (fits(*entry->second)) return entry->second.get();
        const auto found = templates.find(name);
        if (found == templates.end()) return nullptr;
        SceneObject& root = *found->second.root;
        if (fits(root)) return &root;
        for (Component* component : root.Components())
            if (fits(*component)) return component;
        return nullptr;
    }
    // The way back from `Find`: a component of a template answers with the template's name, and an
    // object that belongs to neither gives an empty text.
    std::string NameOf(Object& object) override {
        if (const auto* record = dynamic_cast<Record*>(&object)) return record->recordName;
        const auto* component = dynamic_cast<Component*>(&object);
        const Object* root = component ? component->object : &object;
        for (const auto& [name, known] : templates)
            if (known.root.get() == root) return name;
        return "";
    }
    const Value* TemplateValue(const std::string& name) const {
        const auto found = templates.find(name);
        return found == templates.end() ? nullptr : &found->second.value;
    }
    // The reader asks for template values by name as it goes, so they must all be read before it
    // makes anything that includes them.
    TreeReader Reader() {
        return TreeReader(*this, [this](const std::string& name) { return TemplateValue(name); });
    }
};

Library& TheLibrary() {
    static Library library;
    return library;
}

// A static inside a function, because `ContentCheck` objects add to it before `main`, in no fixed
// order between files.
std::vector<std::function<void(std::vector<std::string>&)>>& TheChecks() {
    static std::vector<std::function<void(std::vector<std::string>&)>> checks;
    return checks;
}

// Keeps the first of each text and the order of the rest.
void DropRepeats(std::vector<std::string>& problems) {
    std::set<std::string> seen;
    std::erase_if(problems, [&](const std::string& problem) { return !seen.insert(problem).second; });
}

// Numbers end up in floats, and are multiplied there. One that is too large for that is replaced by a harmless one.
void LimitNumbers(Value& value, Reading& reading) {
    constexpr double largest = 1e18;
    // Written as a negation so that it also catches a value that is not a number, for which each
    // comparison is false. 1e19 becomes 1, with an error.
    if (!(std::abs(value.Number()) <= largest)) {
        reading.Error("the number is too large");
        value = 1;
    } else if (Value::List* list = value.As<Value::List>()) {
        for (std::size_t i = 0; i < list->size(); ++i) {
            // Adds the place in the list to the path that an error names, for as long as the step
            // lives.
            const Reading::Step step(reading, static_cast<int>(i));
            LimitNumbers((*list)[i], reading);
        }
    } else if (Value::Map* map = value.As<Value::Map>()) {
        for (auto& [key, entry] : *map) {
            const Reading::Step step(reading, key);
            LimitNumbers(entry, reading);
        }
    }
}

// The file's name begins below the content folder. The value is null only together with a problem.
Value ReadFile(const std::string& name, std::vector<std::string>& problems) {
    const std::string path = Content::PathOf(name);
    std::ifstream file(path, std::ios::binary);
    try {
        // Opening a folder can succeed on some systems, hence the second test. The throw leads to
        // the same report as bad JSON.
        if (!file || files::is_directory(path)) throw JsonError("can't be read");
        std::string text(files::file_size(path), ' ');
        file.read(text.data(), std::ssize(text));
        Value value = FromJson(text);
        if (value.IsNull()) throw JsonError("holds nothing");
        Reading reading(name);
        LimitNumbers(value, reading);
        problems.insert(problems.end(), reading.errors.begin(), reading.errors.end());
        return value;
    } catch (const JsonError& error) {
        problems.push_back(name + ": " + error.what());
        return {};
    }
}

// Of the .json files below a folder: "heroes/Ziro".
std::vector<std::string> NamesBelow(const files::path& folder) {
    std::vector<std::string> names;
    // One more for the slash: below "content/heroes" names start at 15, so
    // "content/heroes/a/B.json" gives "a/B".
    const std::size_t start = folder.native().size() + 1;
    for (const auto& entry : files::recursive_directory_iterator(folder))
        if (const std::string& path = entry.path().native(); path.ends_with(".json"))
            names.push_back(path.substr(start, path.size() - start - std::strlen(".json")));
    // The system lists files in no fixed order; sorted, records and problems come out the same
    // everywhere.
    std::ranges::sort(names);
    return names;
}

// Makes a record from a map whose single key is its class. The fields are only set aside in
// `unlinked`, since they may refer to records that don't exist yet.
void MakeRecord(Value value, std::string name, const std::string& file, std::vector<Authored>& unlinked) {
    Library& library = TheLibrary();
    Value::Map* map = value.As<Value::Map>();
    const Type* type = map && map->size() == 1 ? Type::Find(map->begin()->first) : nullptr;
    if (!type || !type->make || type->isComponent) {
        library.problems.push_back(file + ": there is no record class " +
                                   (map && !map->empty() ? '"' + map->begin()->first + '"' : "in it"));
        return;
    }
    Value fields = std::move(map->begin()->second);
    // Lets records of one file have names of their own: in "heroes/Ziro" a "$name" of "Zed" gives
    // "heroes/Zed". It is removed so that linking doesn't take it for a field.
    if (const std::string own = fields["$name"].Text(); !own.empty()) {
        const std::size_t slash = name.rfind('/');
        name = (slash == std::string::npos ? "" : name.substr(0, slash + 1)) + own;
        fields.Remove("$name");
    }
    auto* record = dynamic_cast<Record*>(type->Make());
    if (!record) {
        library.problems.push_back(file + ": " + type->name + " is no record");
        return;
    }
    record->recordName = name;
    // The same name is fine for another class. For the same class it is reported, yet both are
    // kept, and look-ups return the one loaded first.
    for (auto [entry, end] = library.records.equal_range(name); entry != end; ++entry)
        if (entry->second->DescribedType() == type)
            library.problems.push_back(file + ": there are two " + type->name + " named \"" + name + '"');
    library.records.emplace(name, record);
    unlinked.push_back({record, std::move(fields), file});
}

void ReadRecordFile(const std::string& name, const std::string& file, std::vector<Authored>& unlinked) {
    Value value = ReadFile(file, TheLibrary().problems);
    // A file holds one record or a list of them.
    if (Value::List* several = value.As<Value::List>())
        for (Value& one : *several) MakeRecord(std::move(one), name, file, unlinked);
    else if (!value.IsNull()) MakeRecord(std::move(value), name, file, unlinked);
}

void ReadSettings() {
    Library& library = TheLibrary();
    // A missing settings file is no problem and counts as an empty map; one that can't be read is
    // reported.
    const Value authored =
        files::exists(Content::PathOf("settings.json")) ? ReadFile("settings.json", library.problems) : Value::Map();
    library.settings = Setting::Checked(authored, library.problems);
    // The one layer there is when the settings list none.
    std::vector<std::string> layers{"Default"};
    if (const Value::List* names = library.settings["layers"].As<Value::List>()) {
        layers.clear();
        for (const Value& name : *names) layers.push_back(name.Text());
    }
    Layers::SetNames(layers);
}

// Reads the authored fields into the record and resolves the names in them, so all records and
// template roots must exist by now.
std::vector<std::string> Link(const Authored& one) {
    Reading reading(one.file, &TheLibrary(), true);
    one.record->DescribedType()->Read(one.record, one.fields, reading);
    return reading.errors;
}

void LinkRecords(std::vector<Authored> unlinked) {
    Library& library = TheLibrary();
    for (Authored& one : unlinked) {
        std::ranges::move(Link(one), std::back_inserter(library.problems));
        // Moved only after linking, which still needs the fields. They are kept so that `Reload`
        // can apply them again without reading the file.
        if (one.IsChangedByPlay()) library.changedByPlay.push_back(std::move(one));
    }
}

// Its old address stays good.
void Reset(Record& record) {
    const Type& type = *record.DescribedType();
    // A new object holds the defaults of the class, which also clears fields that the file doesn't
    // mention.
    const std::unique_ptr<Object> blank(type.Make());
    // The blank gets the name first, so that the record still has it after the assignment.
    static_cast<Record&>(*blank).recordName = record.recordName;
    type.assign(record, *blank);
}

// Goes from few inclusions to many, so a template is checked before those that include it. Equal
// counts stay in the order of their names.
void CheckTemplates(Findings& findings) {
    const Library& library = TheLibrary();
    std::multimap<int, std::string> includedFirst;
    for (const auto& [name, known] : library.templates) includedFirst.emplace(known.inclusions, name);
    for (const auto& [inclusions, name] : includedFirst)
        findings.CheckTemplate(*Content::Template(name), "templates/" + name, library.origins);
}

void CheckScene(const std::string& name, Findings& findings, std::vector<std::string>& problems) {
    const Value scene = ReadFile("scenes/" + name + ".json", problems);
    if (scene.IsNull()) return;
    // The scene is built below a root of its own, made like a template's, and is gone again when
    // the check returns.
    const std::unique_ptr<SceneObject> root = SceneObject::MakeTemplate(name);
    TreeReader reader = TheLibrary().Reader();
    reader.MakeScene(root.get(), name, scene);
    reader.Link();
    problems.insert(problems.end(), reader.problems.begin(), reader.problems.end());
    if (scene["objects"].As<Value::List>()) findings.CheckScene(*root, "scenes/" + name, reader.origins);
}

// Gives the game its scenes. `Prepare` reads a file ahead of time, and `Build` uses that value up,
// so the next build reads the file anew unless it was prepared again.
class ContentScenes : public SceneSource {
public:
    bool Has(const std::string& sceneName) override { return TheLibrary().scenes.contains(sceneName); }
    void Prepare(const std::string& sceneName) override {
        Library& library = TheLibrary();
        std::vector<std::string> problems;
        // A failed reading is stored as null, so `Build` finds it, makes nothing and doesn't
        // report it twice.
        library.preparedScenes[sceneName] = ReadFile("scenes/" + sceneName + ".json", problems);
        for (const std::string& problem : problems) Log::Error(problem);
    }
    void Build(const std::string& sceneName, Scene&) override {
        Library& library = TheLibrary();
        if (!library.preparedScenes.contains(sceneName)) Prepare(sceneName);
        // Taken out of the map but alive until the end of the build, while the reader works with
        // it.
        const auto scene = library.preparedScenes.extract(sceneName);
        if (scene.mapped().IsNull()) return;
        TreeReader reader = library.Reader();
        reader.MakeScene(nullptr, sceneName, scene.mapped());
        reader.Link();
        DropRepeats(reader.problems);
        for (const std::string& problem : reader.problems) Log::Error(problem);
    }
};

}  // namespace

// Replaces all that was loaded before, so pointers to earlier records and templates are no longer
// good. If the folder doesn't exist, the library stays empty with one problem.
void Content::Load(const std::string& folder) {
    Clear();
    Library& library = TheLibrary();
    library.folder = folder;
    if (!files::is_directory(folder)) {
        library.problems.push_back(folder + ": there is no such folder");
        return;
    }
    ReadSettings();

    std::vector<Authored> unlinked;
    for (const auto& entry : files::directory_iterator(folder)) {
        const std::string kind = entry.path().filename().string();
        // Files directly in the folder are passed over here; a subfolder's name decides how its
        // files are read.
        if (!entry.is_directory()) continue;
        for (const std::string& name : NamesBelow(entry.path())) {
            const std::string file = kind + "/" + name + ".json";
            // Only the value for now, since a template may include one that is read later.
            if (kind == "templates") library.templates[name].value = ReadFile(file, library.problems);
            else if (kind == "scenes") library.scenes.insert(name);
            else ReadRecordFile(name, file, unlinked);
        }
    }

    TreeReader reader = library.Reader();
    for (auto& [name, made] : library.templates) {
        const std::size_t slash = name.rfind('/');
        // The root of "heroes/Ziro" is called "Ziro"; the library keeps the whole path as its key.
        made.root = SceneObject::MakeTemplate(slash == std::string::npos ? name : name.substr(slash + 1));
        reader.MakeTemplate(*made.root, name);
        // Back to 0, so that the next template starts its own count.
        made.inclusions = std::exchange(reader.inclusions, 0);
    }
    // `Library::Find` needs the root of each template it comes upon, so linking waits until the
    // loop above has made them all.
    reader.Link();
    LinkRecords(std::move(unlinked));
    library.problems.insert(library.problems.end(), reader.problems.begin(), reader.problems.end());
    DropRepeats(library.problems);
    // Kept for `Check`, which names the places of findings in templates.
    library.origins = std::move(reader.origins);
}

void Content::Reload(const std::string& folder) {
    Library& library = TheLibrary();
    // Another folder, or no record to reset, means a full load. Otherwise record, template and
    // settings files are not read again, so edits to them stay unseen.
    if (library.folder != folder || library.changedByPlay.empty()) return Load(folder);
    library.preparedScenes.clear();
    for (const Authored& one : library.changedByPlay) {
        // One after the other is enough: records keep their addresses, so a link to one that is
        // still to be reset holds.
        Reset(*one.record);
        Link(one);  // what is wrong with it stands in `problems` already
    }
}

// `folder` keeps its value, but with `changedByPlay` empty the next `Reload` loads in full.
void Content::Clear() {
    Library& library = TheLibrary();
    library.changedByPlay.clear();
    library.settings = {};
    library.records.clear();
    library.templates.clear();
    library.scenes.clear();
    library.preparedScenes.clear();
    library.problems.clear();
    library.origins.clear();
}

const std::vector<std::string>& Content::Problems() { return TheLibrary().problems; }

std::vector<std::string> Content::Check() {
    Library& library = TheLibrary();
    // A copy, so that checking again doesn't pile up findings in the library.
    std::vector<std::string> problems = library.problems;
    // An empty first scene is allowed.
    if (const std::string first = Settings()["firstScene"].Text(); !first.empty() && !library.scenes.contains(first))
        problems.push_back("settings.json: firstScene: there is no scene \"" + first + '"');
    Findings findings(problems);
    CheckTemplates(findings);
    for (const std::string& name : library.scenes) CheckScene(name, findings, problems);
    for (const auto& check : TheChecks()) check(problems);
    DropRepeats(problems);
    return problems;
}

Ref<SceneObject> Content::Template(const std::string& name) {
    const auto found = TheLibrary().templates.find(name);
    return found == TheLibrary().templates.end() ? nullptr : found->second.root.get();
}

const Value& Content::Settings() { return TheLibrary().settings; }

// False when the settings have no such list: then no name counts as missing.
bool Content::Lacks(const std::string& list, const std::string& name) {
    const Value::List* names = Settings()[list].As<Value::List>();
    return names && std::ranges::find(*names, Value(name)) == names->end();
}

// An absolute `file` would replace the folder, as is the rule for joining paths.
std::string Content::PathOf(const std::string& file) { return TheLibrary().folder / file; }

Value Content::Data(const std::string& file, std::vector<std::string>& problems) {
    // A file that doesn't exist gives null without a problem, unlike one that can't be read.
    return files::exists(PathOf(file)) ? ReadFile(file, problems) : Value();
}

Value Content::Data(const std::string& file) {
    std::vector<std::string> problems;
    const Value value = Data(file, problems);
    for (const std::string& problem : problems) Log::Error(problem);
    return value;
}

void Content::ServeScenes() { Scenes::SetSource(std::make_unique<ContentScenes>()); }

// Also finds records of derived classes; of several that fit, the one loaded first.
Record* Content::FindRecord(const std::string& name, const Type& type) {
    for (auto [entry, end] = TheLibrary().records.equal_range(name); entry != end; ++entry)
        if (entry->second->DescribedType()->IsA(type)) return entry->second.get();
    return nullptr;
}

// In the order of their names, and for equal names in the order of loading.
std::vector<Record*> Content::AllRecords(const Type& type) {
    std::vector<Record*> all;
    for (const auto& [name, record] : TheLibrary().records)
        if (record->DescribedType()->IsA(type)) all.push_back(record.get());
    return all;
}

ContentCheck::ContentCheck(std::function<void(std::vector<std::string>&)> check) {
    TheChecks().push_back(std::move(check));
}

}  // namespace engine
