/*
 * Writes a scene around the shipped mission template and starts it. WriteScene puts the scene into
 * a temporary folder in which links stand for the shipped content, Prepare loads that folder, and
 * Start enters the scene. Horde and Squad produce the JSON pieces that a test passes in.
 */
#include "tests/kit/Mission.h"

#include "engine/content/Content.h"
#include "engine/core/Scene.h"

#include <fmt/format.h>

using namespace engine;
namespace files = std::filesystem;

std::string Mission::WriteScene(const std::string& mission, const std::string& objects, const std::string& changes) {
    // Static, so later calls share the folder: they overwrite the scene, and links that are there
    // already are kept.
    static const Folder content;
    const auto more = [](const std::string& list) { return list.empty() ? list : ", " + list; };
    content.Write("scenes/Test.json",
                  R"({"objects": [{"template": "battle/Mission", "children": [{"name": "Outcome", "components": [)"
                  R"({"MapDataManager": {"missionData": ")" + mission + R"("}}]})" + more(changes) + "]}" +
                      more(objects) + "]}");
    // Write has made a real "scenes" folder by now, so the first pass skips that entry and the
    // second links the shipped scenes singly beside the test's own.
    for (const char* shipped : {"content", "content/scenes"})
        for (const auto& entry : files::directory_iterator(shipped))
            if (const std::string own = content.Path(entry.path().lexically_relative("content")); !files::exists(own))
                files::create_symlink(files::absolute(entry.path()), own);
    return content.Path();
}

// Kinds repeat after five, sides alternate, and each pair stands one unit further out. Zombie 3 is
// a "Hardhat" at x = -(7 + 1) = -8 and y = 0 - 1 = -1.
std::string Mission::Horde(int count) {
    constexpr const char* kinds[] = {"Slowie", "ElectricGuy", "Sprinter", "Hardhat", "Gasbag"};
    std::string objects;
    for (int i = 0; i < count; ++i)
        objects += fmt::format(R"({}{{"template": "zombies/{}", "name": "Zombie{}", "position": [{}, {}], )"
                               R"("components": [{{"EnemyAIBehaviour": {{"autoTargetOnStart": true}}}}]}})",
                               i > 0 ? ", " : "", kinds[i % 5], i, (i % 2 ? -1 : 1) * (7 + i / 2), i % 3 - 1);
    return objects;
}

std::string Mission::Squad(const std::string& fields, const std::string& more) {
    return R"({"name": "Squad", "components": [{"TeamController": {)" + fields + "}}]" +
           (more.empty() ? "" : ", " + more) + "}";
}

void Mission::Prepare(const std::string& objects, const std::string& changes) {
    Content::Reload(WriteScene(missionData, objects, changes));
    Content::ServeScenes();
    isPrepared = true;
}

void Mission::Start() {
    // Keeps an earlier Prepare, and with it the records that the test changed since.
    if (!isPrepared) Prepare();
    Scenes::Load("Test");
    Frames(2);
}

void Mission::Start(const std::string& objects, const std::string& changes) {
    Prepare(objects, changes);
    Start();
}

// The first part must be a root's name, and the first root that has it decides; the rest of the
// path is left to FindChild.
Ref<SceneObject> Mission::Find(const std::string& path) {
    const std::size_t slash = path.find('/');
    for (const Ref<SceneObject> root : Runtime::Current().CurrentScene().Roots()) {
        if (!root || root->Name() != path.substr(0, slash)) continue;
        return slash == std::string::npos ? root : root->FindChild(path.substr(slash + 1));
    }
    return nullptr;
}
