#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/core/Component.h"

class ComponentType;

// Plays the clips of a file NAME.clip.xml on its object and those below. `clips` names the file without the ending.
//
//   <Clips>
//       <Clip name="Animation" length="1.2" loop="true">
//           <Track object="Star/Shine" value="scale" keys="0: 1; .3: 1.4 OutBack; 1.2: 1"/>
//           <Track value="rotation" ease="Linear" keys="0: 0; 1.2: 360"/>
//           <Event at=".4" call="Shake(3)"/>
//       </Clip>
//       <Change from="Idle" to="Walk" when="walking"/>
//       <Change from="Walk" to="Idle" when="!walking"/>
//       <Change from="Animation" to="Idle"/>
//   </Clips>
//
// A clip is as long as its last key or event, unless it says more. A track moves one value of an object ("." or none:
// this one): position, offset (added to wherever the object is), scale (one number: all axes), rotation (one number:
// about z), color, alpha (of a CanvasGroup, if there is one), active, sprite. A key is a time, a value, and perhaps the
// ease that leads to it. An event calls a handler that a component here or above offers, as clicks do. A change goes on
// to another clip when a switch is on (or off), or at the end of the clip; from="" means from any.
class Animator : public Component {
public:
    static void Describe(ComponentType& type);

    std::string clips;
    float speed = 1;
    bool playsByItself = true;  // begins with the first clip, and again whenever its object is shown

    // Plays a clip from its start. Names that it lacks are reported.
    void Play(std::string name);
    bool Has(const std::string& name) const;

    const std::string& playing() const;  // the clip's name; "" before the first
    float time() const { return _time; }
    // How long the playing clip takes at the present speed, in seconds.
    float length() const;
    // Whether a clip that doesn't loop has come to its end.
    bool isFinished() const;

    // Switches for changes. A trigger is on until the first change that it causes.
    void SetBool(const std::string& name, bool on) { _switches[name] = {on, false}; }
    void SetTrigger(std::string name) { _switches[name] = {true, true}; }

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    struct Change {
        std::string from, to, when;
        bool whenOff = false;
    };
    struct Switch {
        bool on = false, isTrigger = false;
    };
    void ReadClips();
    void FollowChanges();
    bool Happens(const Change& change);
    void Advance(float seconds);

    std::vector<AnimationClip> _clips;
    std::vector<Change> _changes;
    std::map<std::string, Switch> _switches;
    AnimationClip* _clip = nullptr;
    float _time = 0;
    int _plays = 0;
    bool _beginsAnew = true;
};
