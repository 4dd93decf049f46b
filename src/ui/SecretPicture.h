#pragma once

class Image;

// Shows only the shape of a picture, in a colour of the night. It becomes itself as its colour turns white.
void KeepSecret(Image& picture);
