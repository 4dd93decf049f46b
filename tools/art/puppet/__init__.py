"""Draws Kibbos and people as toy stickers: a small description in, SVG out.

A figure is a puppet of a few solids (heads, bodies), tubes (legs, tails) and cards (ears, wings)
that stand in space. A stage turns the puppet and flattens it, so one description gives every pose.

A description has
  colors   names for colours; everything below uses these names or plain "#RRGGBB"
  plan     which body, with its proportions: a method plan_... of Plans, its options as keys
  coats    what the head's skin shows, coats2 the body's: methods coat_... of Coats
  face     eyes, lashes, mouth, brow, blush
  parts    what grows or sits on it: methods part_... of Growing and Wearing
and if needed
  size     of the whole figure, 1 fills the paper
  whole    true: the icon shows all of it, not only head and shoulders; room: how much wider the icon looks
  gaze     degrees that the head turns aside, so that one sees a long beak
  behind   degrees to turn it for the picture from behind
  pen, margin   colour of its lines, and width of the white paper around a cut-out drawing
Give relatives the same colours and parts, and let these grow.
"""
from .moods import WAITING
from .puppet import Puppet, around, icon
