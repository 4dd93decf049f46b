#pragma once

class Image;

// Shows only the shape of a picture, in the colour of the night, until it is revealed.
void KeepSecret(Image& picture);
void Reveal(Image& picture);
// It comes out of the dark within that time.
void Reveal(Image& picture, float seconds);
