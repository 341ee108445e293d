#pragma once

namespace engine {

// Something visible whose opacity a clip can change: sprites, texts, images. Components implement it.
class Fadeable {
public:
    virtual ~Fadeable() = default;
    virtual float Alpha() const = 0;
    virtual void SetAlpha(float alpha) = 0;
};

}  // namespace engine
