#pragma once

// The built-in sounds that widgets make everywhere.
void PlayButtonSound();
void PlayCellSound();
