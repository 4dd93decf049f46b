#pragma once

// What is heard all day comes a little higher or lower each time.

// The built-in sounds that widgets make everywhere.
void PlayButtonSound();
void PlayCellSound();
void PlayPageSound();  // of a speech
void PlayCoinSound();
