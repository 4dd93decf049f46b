#pragma once

#include "app/DimensionFTUEInfos.h"
#include "multiplayer/tutorials/DimensionFTUEManager.h"

class StoryActor;

// GutterGlade has the smudges. A scientist leads the player in and Dr Thistlewane on, from patient to patient, to a cure
// that was in everybody's bathroom.
//
// Each patient is a battle, which takes the player out of the world. Who doesn't win it finds the patient once more.
class GutterGladeFTUEManager : public DimensionFTUEManager {
public:
    static void Describe(ComponentType& type);
    GutterGladeFTUEManager() : DimensionFTUEManager(6) {}

protected:
    void Prepare() override;
    std::optional<Steps> NextPart() override;
    std::optional<bool>* hasCompletedEntireFTUE() const override { return &progress().hasCompletedEntireFTUE; }

private:
    static MPGutterGladeFTUEInfo& progress();

    Steps StartFTUEPart1();
    Steps StartFTUEPart2();
    Steps StartFTUEPart4();
    Steps StartFTUEPart5();
    Steps StartFTUEPart6b();
    Steps StartFTUEPart7();
    Steps StartFTUEPart9();
    Steps StartFTUEPart10();
    // Parts 3, 6 and 8. The lockout is set as the battle begins.
    Steps Battle(std::string id, bool* lockout, Ref<StoryActor> patient, Ref<SceneObject> respawnPoint);

    // Until the player has found the doctor.
    Steps FindDoctor(Ref<StoryActor> doctor);
    // The doctor walks off, and the player can go on.
    Steps SeeOff(Ref<StoryActor> doctor, std::string clip);
    static void ShowCured(const Ref<StoryActor>& patient);

    void BattleStartHandler(std::string battleType, std::shared_ptr<MPOpponentData> enemy);

    Ref<StoryActor> _ftuePart1Zorv, _ftuePart2Zorv, _ftuePart10Zorv;
    Ref<StoryActor> _ftuePart4DrThistlewane, _ftuePart5DrThistlewane, _ftuePart7DrThistlewane, _ftuePart9DrThistlewane,
        _ftuePart10DrThistlewane;
    Ref<StoryActor> _ftuePart3Patient, _ftuePart6Patient, _ftuePart8Patient;
    std::vector<Ref<StoryActor>> _pirates;
    Ref<SceneObject> _ftuePart2TriggerPoint, _ftuePart3RespawnPoint, _ftuePart6RespawnPoint, _ftuePart8RespawnPoint;
    bool* _lockoutDue = nullptr;  // of the battle that was asked for
};
