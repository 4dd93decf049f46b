#pragma once

// The measures of a sheet of ground tiles, as assets/world/README.md describes it. What draws the sheets reads them here.
namespace TileSheet {

constexpr int kColumns = 16, kRows = 5;
constexpr int kTile = 128, kGutter = 8;  // in pixels; the gutter around a tile goes on with its drawing

// How far ground reaches beyond the middle of a tile whose corners it doesn't cover: its edge, and a ledge's front.
constexpr float kRim = .11f, kFront = .35f;

}  // namespace TileSheet
