"""Draws Kibbos and people as toy stickers: a small description in, SVG out.

A figure is a puppet of a few solids (heads, bodies), tubes (legs, tails) and cards (ears, wings)
that stand in space. A stage turns the puppet and flattens it, so one description gives every pose.

A description has
  colors   names for colours; everything below uses these names or plain "#RRGGBB"
  plan     which body, with its proportions: a method plan_... of Plans, its options as keys
  coats    what the head's skin shows, coats2 the body's: methods coat_... of Coats
  face     eyes, mouth, brow, blush
  parts    what grows or sits on it: methods part_... of Growing and Wearing
Give relatives the same colours and parts, and let these grow.
"""
from .puppet import Puppet, icon
