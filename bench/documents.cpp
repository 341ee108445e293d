#include "services/documents/DocumentFile.h"

#include <benchmark/benchmark.h>

#include <filesystem>

// What one write costs until it is safely on disk. The game does it beside its frames.
static void store_document(benchmark::State& state) {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "gvl-bench-documents";
    std::filesystem::remove_all(folder);
    {
        services::DocumentFile file(folder / "documents.db");
        engine::Value fields;
        for (int i = 0; i < 30; ++i) fields.At("field" + std::to_string(i)) = i;
        const auto path = services::CollectionPath("users").Document("player");
        for (auto _ : state) {
            fields.At("field0") = static_cast<int>(state.iterations());
            file.Commit({{path, fields}});
        }
    }
    std::filesystem::remove_all(folder);
}
BENCHMARK(store_document)->Unit(benchmark::kMillisecond)->UseRealTime();
