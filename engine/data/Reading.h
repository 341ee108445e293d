#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

class Object;

// Finds what a text in a file refers to: another record, a template, an object in the same tree.
class ReferenceSource {
public:
    virtual ~ReferenceSource() = default;
    // The first object of that name for which `fits` answers true; null when there is none.
    virtual Object* Find(std::string_view name, bool (*fits)(Object&)) = 0;
    // Empty when the object has no name here.
    virtual std::string NameOf(Object& object) = 0;
};

// One reading of values into fields: where it stands, and what was wrong. Nothing fails silently.
class Reading {
public:
    explicit Reading(std::string source, ReferenceSource* references = nullptr, bool unknownFieldsAreErrors = false)
        : references(references), unknownFieldsAreErrors(unknownFieldsAreErrors), source(std::move(source)) {}

    ReferenceSource* const references;
    const bool unknownFieldsAreErrors;
    std::vector<std::string> errors;  // each names source, path and what is wrong

    void Error(std::string_view text) { errors.push_back(source + ": " + Path() + ": " + std::string(text)); }
    std::string Path() const { return innermost ? innermost->Path() : "(top)"; }

    // Goes one step down, as long as it exists.
    class Step {
    public:
        Step(Reading& reading, std::string_view name) : Step(reading, name, -1) {}
        Step(Reading& reading, int index) : Step(reading, {}, index) {}
        Step(const Step&) = delete;
        ~Step() { reading.innermost = outer; }

    private:
        friend class Reading;
        Step(Reading& reading, std::string_view name, int index)
            : reading(reading), outer(std::exchange(reading.innermost, this)), name(name), index(index) {}
        std::string Path() const;

        Reading& reading;
        const Step* const outer;
        const std::string_view name;
        const int index;
    };

private:
    std::string source;
    const Step* innermost = nullptr;
};

}  // namespace engine
