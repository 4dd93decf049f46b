#pragma once

#include <memory>

#include "engine/render/Material.h"

// Moves a material's values so that a Kibbo looks like its variant.
class IKibboMaterialAnimator {
public:
    virtual ~IKibboMaterialAnimator() = default;
    virtual void SetMaterial(std::shared_ptr<Material> material) = 0;
    virtual bool Overriding() const { return false; }
    virtual void Update(float dt) = 0;
};

class NormalAnimator : public IKibboMaterialAnimator {
public:
    void SetMaterial(std::shared_ptr<Material>) override {}
    void Update(float) override {}
};

// Once through the colour wheel, with a gleam that sweeps across. All of them share one cycle.
class ShinyAnimator : public IKibboMaterialAnimator {
public:
    struct ShinyAnimatorParameters {
        float hueShiftLength;  // seconds
        float shineLength;
    };
    static constexpr ShinyAnimatorParameters defaults{2.15f, 1.4f};

    explicit ShinyAnimator(ShinyAnimatorParameters parameters = defaults) : parameters(parameters) {}
    void SetMaterial(std::shared_ptr<Material> material) override { _material = std::move(material); }
    void Update(float dt) override;

private:
    static inline float hueShift = 0, shinyLocation = 0;

    ShinyAnimatorParameters parameters;
    std::shared_ptr<Material> _material;
};

// Glows green and swells an outline for a second, then fades for another.
class PulsingAnimator : public IKibboMaterialAnimator {
public:
    void SetMaterial(std::shared_ptr<Material> newMaterial) override { material = std::move(newMaterial); }
    void SetOverride() { overriding = true; }
    bool Overriding() const override { return overriding; }
    void Update(float dt) override;

    float speed = 1;

private:
    enum class ePulsingAnimState { Growing, Shrinking };
    static constexpr Color _kMainColor{125 / 255.0f, 170 / 255.0f, 87 / 255.0f, 1};
    static constexpr float _kGlowIntensity = 2.15f;
    static constexpr float _kOutlineWidth = .1f;

    std::shared_ptr<Material> material;
    bool overriding = false;
    ePulsingAnimState state = ePulsingAnimState::Growing;
    float timer = 0, lerpValue = 0;
};
