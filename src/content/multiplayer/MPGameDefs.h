#pragma once

// The tables of the online worlds.
class MPGameDefs {
public:
    static void SetUpDefs();
    static void RemoveDefs();
};
