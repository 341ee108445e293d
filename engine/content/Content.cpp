#include "engine/content/Content.h"

#include "engine/content/TreeReader.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Runtime.h"
#include "engine/data/Event.h"
#include "engine/data/Json.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>

namespace engine {

namespace files = std::filesystem;

void (*Content::complete)(SceneObject&) = nullptr;

namespace {

struct Template {
    Value value;
    std::unique_ptr<SceneObject> root;
};

struct Library : ReferenceSource {
    files::path folder;
    Value settings;
    std::multimap<std::string, std::unique_ptr<Record>, std::less<>> records;
    std::map<std::string, Template, std::less<>> templates;
    std::map<std::string, files::path> scenes;
    std::map<std::string, Value> preparedScenes;
    std::vector<std::string> problems;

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
    TreeReader Reader() {
        return TreeReader(*this, [this](const std::string& name) { return TemplateValue(name); });
    }
};

Library& TheLibrary() {
    static Library library;
    return library;
}

std::vector<std::function<void(std::vector<std::string>&)>>& TheChecks() {
    static std::vector<std::function<void(std::vector<std::string>&)>> checks;
    return checks;
}

std::vector<TreeCheck::Check>& TheTreeChecks() {
    static std::vector<TreeCheck::Check> checks;
    return checks;
}

void CheckTree(const SceneObject& root, const std::string& file, std::vector<std::string>& problems) {
    CheckEvents(root, file, problems);
    for (const TreeCheck::Check& check : TheTreeChecks()) check(root, file, problems);
}

Value ReadFile(const files::path& path, std::vector<std::string>& problems) {
    std::ifstream file(path, std::ios::binary);
    const std::string text((std::istreambuf_iterator<char>(file)), {});
    try {
        if (!file) throw JsonError("can't be read");
        return FromJson(text);
    } catch (const JsonError& error) {
        problems.push_back(path.lexically_relative(TheLibrary().folder).string() + ": " + error.what());
        return {};
    }
}

std::vector<files::path> JsonFiles(const files::path& folder) {
    std::vector<files::path> found;
    if (files::is_directory(folder))
        for (const auto& entry : files::recursive_directory_iterator(folder))
            if (entry.path().extension() == ".json") found.push_back(entry.path());
    std::sort(found.begin(), found.end());
    return found;
}

std::string NameBelow(const files::path& folder, files::path file) {
    return file.lexically_relative(folder).replace_extension().generic_string();
}

// A record whose fields are still to be read.
struct Unlinked {
    Record* record;
    Value fields;
    std::string file;
};

void MakeRecord(const Value& value, std::string name, const std::string& file, std::vector<Unlinked>& unlinked) {
    Library& library = TheLibrary();
    const Value::Map* map = value.As<Value::Map>();
    const Type* type = map && map->size() == 1 ? Type::Find(map->begin()->first) : nullptr;
    if (!type || !type->make || type->isComponent) {
        library.problems.push_back(file + ": there is no record class " +
                                   (map && !map->empty() ? '"' + map->begin()->first + '"' : "in it"));
        return;
    }
    Value fields = map->begin()->second;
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
    for (auto [entry, end] = library.records.equal_range(name); entry != end; ++entry)
        if (entry->second->DescribedType() == type)
            library.problems.push_back(file + ": there are two " + type->name + " named \"" + name + '"');
    library.records.emplace(name, record);
    unlinked.push_back({record, std::move(fields), file});
}

void ReadRecordFile(const files::path& folder, const files::path& path, std::vector<Unlinked>& unlinked) {
    Library& library = TheLibrary();
    const std::string file = path.lexically_relative(library.folder).generic_string();
    const Value value = ReadFile(path, library.problems);
    if (const Value::List* several = value.As<Value::List>())
        for (const Value& one : *several) MakeRecord(one, NameBelow(folder, path), file, unlinked);
    else if (!value.IsNull()) MakeRecord(value, NameBelow(folder, path), file, unlinked);
}

void ReadSettings() {
    Library& library = TheLibrary();
    const files::path path = library.folder / "settings.json";
    if (files::exists(path)) library.settings = ReadFile(path, library.problems);
    std::vector<std::string> layers{"Default"};
    if (const Value::List* names = library.settings["layers"].As<Value::List>()) {
        layers.clear();
        for (const Value& name : *names) layers.push_back(name.Text());
    }
    Layers::SetNames(layers);
}

void CompleteAll(const std::vector<SceneObject*>& objects) {
    for (SceneObject* object : objects)
        if (Content::complete) Content::complete(*object);
}

class ContentScenes : public SceneSource {
public:
    bool Has(const std::string& sceneName) override { return TheLibrary().scenes.contains(sceneName); }
    void Prepare(const std::string& sceneName) override {
        Library& library = TheLibrary();
        std::vector<std::string> problems;
        library.preparedScenes[sceneName] = ReadFile(library.scenes[sceneName], problems);
        for (const std::string& problem : problems) Log::Error(problem);
    }
    void Build(const std::string& sceneName, Scene&) override {
        Library& library = TheLibrary();
        if (!library.preparedScenes.contains(sceneName)) Prepare(sceneName);
        const auto scene = library.preparedScenes.extract(sceneName);
        TreeReader reader = library.Reader();
        reader.MakeChildren(nullptr, scene.mapped()["objects"], nullptr, "scene " + sceneName);
        reader.Link();
        CompleteAll(reader.toComplete);
        for (const std::string& problem : reader.problems) Log::Error(problem);
    }
};

}  // namespace

void Content::Load(const std::string& folder) {
    Clear();
    Library& library = TheLibrary();
    library.folder = folder;
    if (!files::is_directory(folder)) {
        library.problems.push_back(folder + ": there is no such folder");
        return;
    }
    ReadSettings();

    std::vector<Unlinked> unlinked;
    for (const auto& entry : files::directory_iterator(folder)) {
        const std::string kind = entry.path().filename().string();
        if (!entry.is_directory()) continue;
        for (const files::path& path : JsonFiles(entry.path())) {
            const std::string name = NameBelow(entry.path(), path);
            if (kind == "templates") library.templates[name].value = ReadFile(path, library.problems);
            else if (kind == "scenes") library.scenes[name] = path;
            else ReadRecordFile(entry.path(), path, unlinked);
        }
    }

    TreeReader reader = library.Reader();
    for (auto& [name, made] : library.templates) {
        const std::size_t slash = name.rfind('/');
        made.root = SceneObject::MakeTemplate(slash == std::string::npos ? name : name.substr(slash + 1));
        if (!made.value.IsNull()) reader.Make(*made.root, made.value, made.root.get(), "templates/" + name);
    }
    reader.Link();
    for (const Unlinked& one : unlinked) {
        Reading reading(one.file, &library, true);
        one.record->DescribedType()->Read(one.record, one.fields, reading);
        library.problems.insert(library.problems.end(), reading.errors.begin(), reading.errors.end());
    }
    CompleteAll(reader.toComplete);
    library.problems.insert(library.problems.end(), reader.problems.begin(), reader.problems.end());
}

void Content::Clear() {
    Library& library = TheLibrary();
    library.settings = {};
    library.records.clear();
    library.templates.clear();
    library.scenes.clear();
    library.preparedScenes.clear();
    library.problems.clear();
}

const std::vector<std::string>& Content::Problems() { return TheLibrary().problems; }

std::vector<std::string> Content::Check() {
    Library& library = TheLibrary();
    std::vector<std::string> problems = library.problems;
    for (const auto& [name, path] : library.scenes) {
        const Value value = ReadFile(path, problems);
        const std::unique_ptr<SceneObject> root = SceneObject::MakeTemplate(name);
        TreeReader reader = library.Reader();
        reader.MakeChildren(root.get(), value["objects"], root.get(), "scenes/" + name);
        reader.Link();
        problems.insert(problems.end(), reader.problems.begin(), reader.problems.end());
        CheckTree(*root, "scenes/" + name, problems);
    }
    for (const auto& [name, known] : library.templates)
        if (known.root) CheckTree(*known.root, "templates/" + name, problems);
    for (const auto& check : TheChecks()) check(problems);
    return problems;
}

Ref<SceneObject> Content::Template(const std::string& name) {
    const auto found = TheLibrary().templates.find(name);
    return found == TheLibrary().templates.end() ? nullptr : found->second.root.get();
}

const Value& Content::Settings() { return TheLibrary().settings; }
std::string Content::PathOf(const std::string& file) { return TheLibrary().folder / file; }

Value Content::Data(const std::string& file) {
    if (!files::exists(PathOf(file))) return {};
    std::vector<std::string> problems;
    const Value value = ReadFile(PathOf(file), problems);
    for (const std::string& problem : problems) Log::Error(problem);
    return value;
}

void Content::ServeScenes() { Scenes::SetSource(std::make_unique<ContentScenes>()); }

Record* Content::FindRecord(const std::string& name, const Type& type) {
    for (auto [entry, end] = TheLibrary().records.equal_range(name); entry != end; ++entry)
        if (entry->second->DescribedType()->IsA(type)) return entry->second.get();
    return nullptr;
}

std::vector<Record*> Content::AllRecords(const Type& type) {
    std::vector<Record*> all;
    for (const auto& [name, record] : TheLibrary().records)
        if (record->DescribedType()->IsA(type)) all.push_back(record.get());
    return all;
}

ContentCheck::ContentCheck(std::function<void(std::vector<std::string>&)> check) {
    TheChecks().push_back(std::move(check));
}
TreeCheck::TreeCheck(Check check) { TheTreeChecks().push_back(std::move(check)); }

}  // namespace engine
