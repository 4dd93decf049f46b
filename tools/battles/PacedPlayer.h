#pragma once

#include <glm/vec2.hpp>
#include <memory>
#include <string>

class Game;
struct KibboData;
class SceneObject;

// Plays the battle on the screen to its end by touches, to tell how long one takes and how many touches. Between two
// choices it leaves the game alone, taps on and on, holds a finger, or reads a message a second; who reads also thinks
// about each choice, and switches when that makes sense.
class PacedPlayer {
public:
    enum class eHaste { NONE, TAPPING, HOLDING, READING };
    PacedPlayer(Game& game, eHaste haste) : _game(game), _haste(haste) {}

    void PlayToEnd();

    int turns = 0, switches = 0, switchesBetweenTurns = 0, attacksLearned = 0, taps = 0, holds = 0;
    double seconds = 0;

private:
    void Frame();
    void Tap(glm::vec2 pixel);
    void Choose(const SceneObject& menu, const std::string& button);
    void SetHolding(bool isHolding);
    // Answers the menu that waits, if any.
    bool Answer();
    bool HasRead();
    std::string BestAttack() const;
    void Think();
    bool WantsToSwitch(bool isNextAnnounced);

    Game& _game;
    eHaste _haste;
    bool _isHolding = false, _isBetweenTurns = false;
    std::shared_ptr<KibboData> _next;  // who was chosen to switch to
    std::string _text;                 // in the message box
    int _framesRead = 0;
};
