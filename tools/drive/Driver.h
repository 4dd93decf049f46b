#pragma once

#include <sndfile.hh>
#include <string>

#include "game/Game.h"

// Plays the real game by commands, one a line, on a clock that only they move, from the first of June 2026 on. It
// answers each with one or more lines, the last of which begins with "ok" or "error".
//
//   open STATE [ARGUMENTS.json]   to any screen, as if the game had led there
//   campaign [STORY | WORLD:ENTRANCE]   loads all content and goes on with the campaign, or to one of its places
//   online [NAME [WORLD]]         signs in, under that name if there is no account yet, and joins one of the game
//                                 server's worlds; "open MPWorldState" goes to see it
//   experienced                   the online worlds have explained everything already
//   fight wild | roaming | bot | boss | PLAYER   asks for a battle, or accepts the player's invitation, in the world
//   fight quenna                  lets her ask for hers, in the shop of the sale
//   walk [X Z]                    leads the online player to that cell by the direction keys, and tells where they are
//   over STATE                    above the present screen, which waits below
//   sample                        a campaign in full swing, with something to show on every screen
//   career NUMBER                 a player who has just beaten so many members of the council
//   finished                      a player who has done all there is to do in the campaign
//   step SECONDS                  lets the game run
//   clock SECONDS                 turns the device's clock on, or back
//   later SECONDS                 so much time has passed at the player's own game server
//   link glimora://...            as if the player had started the game with it
//   language CODE                 "PT_BR" ...
//   labels                        visible texts, and what is wrong with their places: see Labels.h
//   tree [PATH]                   visible objects with their texts and places on the screen
//   tap PATH | tap X Y            a short touch, in pixels from the upper left; of a path, its end will do
//   hold PATH SECONDS             a long one
//   drag X Y X Y SECONDS
//   key NAME [SECONDS]            "Escape", "Space", "Left" ...
//   text WORDS                    typed into the field that has the focus
//   again GROUP                   shows hints anew: "arena", "trades", "gutterglade" ... see HintsAgain.cpp
//   profile                       what the player owns, and where they are
//   relay PORT                    sends positions to that port of this machine, and tells where they went before
//   patience SECONDS              for how long a frame waits for a server's answer, by the true time (9); .033 shows what
//                                 players see of a slow one
//   room                          who and what is in the online world's room
//   shot FILE.png
//   hear [FILE.wav]               writes all that is heard from now on to the file; without one, no longer
//   resize WIDTH HEIGHT
//   screens                       names all screens, and counts them
//   quit
class Driver {
public:
    static constexpr float kFrame = 1 / 30.0f;  // seconds, as on a slow device

    explicit Driver(Game& game);

    // The answer to one command.
    std::string Do(const std::string& line);
    void Step(double seconds);
    // The middle of a widget, in pixels from the lower left.
    static glm::vec2 PixelOf(const SceneObject& object);

private:
    void LoadContent();
    void EnterCampaign(const std::string& destination);
    void GoOnline(const std::string& name, const std::string& worldId);
    void Fight(const std::string& whom);
    std::string Tree(const std::string& path) const;
    glm::vec2 PlaceOf(const std::string& path) const;
    void Touch(glm::vec2 from, glm::vec2 to, double seconds);
    void Shoot(const std::string& file);

    Game& _game;
    SndfileHandle _recording;
};
