#include "tests/kit/Mission.h"

#include "engine/content/Content.h"
#include "engine/core/Scene.h"

using namespace engine;
namespace files = std::filesystem;

void Mission::Prepare(const std::string& objects, const std::string& changes) {
    static const Folder content;
    const auto more = [](const std::string& list) { return list.empty() ? list : ", " + list; };
    content.Write("scenes/Test.json",
                  R"({"objects": [{"template": "battle/Mission", "children": [{"name": "Outcome", "components": [)"
                  R"({"MapDataManager": {"missionData": ")" + missionData + R"("}}]})" + more(changes) + "]}" +
                      more(objects) + "]}");
    for (const auto& entry : files::directory_iterator("content"))
        if (const std::string own = content.Path(entry.path().filename()); !files::exists(own))
            files::create_symlink(files::absolute(entry.path()), own);
    if (!keepsContent || Content::PathOf("") != content.Path()) Content::Load(content.Path());
    Content::ServeScenes();
    isPrepared = true;
}

void Mission::Start() {
    if (!isPrepared) Prepare();
    Scenes::Load("Test");
    Frames(2);
}

void Mission::Start(const std::string& objects, const std::string& changes) {
    Prepare(objects, changes);
    Start();
}

void Mission::PlayUntil(const std::function<bool()>& holds, const std::string& what, float mostSeconds) {
    for (float played = 0; !holds(); played += Time::fixedStep) {
        if (played > mostSeconds) throw std::runtime_error("Never: " + what);
        Frames();
    }
}

Ref<SceneObject> Mission::Find(const std::string& path) {
    const std::size_t slash = path.find('/');
    for (const Ref<SceneObject> root : Runtime::Current().CurrentScene().Roots()) {
        if (!root || root->Name() != path.substr(0, slash)) continue;
        return slash == std::string::npos ? root : root->FindChild(path.substr(slash + 1));
    }
    return nullptr;
}
