#!/usr/bin/python3
"""The parts of a creature are drawn in two ways, which must put them in the same place."""
import sys
import unittest
from pathlib import Path

import numpy as np

sys.path.insert(0, str(Path(__file__).resolve().parents[2] / "art"))
from inked import Sheet  # noqa: E402
from sculpt import stamp  # noqa: E402
from strokes import disc  # noqa: E402


class Drawing(unittest.TestCase):
    def test_mirrored_and_turned_parts_stay_together(self):
        size = 200, 200
        for flip in False, True:
            for turn in 0, 30:
                with self.subTest(flip=flip, turn=turn):
                    place = 90, 110, 0.3, turn, flip
                    window, inked, _ = Sheet(size, *place).cover(disc(440, 300, 30))
                    pressed = stamp(disc(440, 300, 30), size, *place)[window]
                    self.assertLess(np.abs(inked - pressed).max(), 0.2)
                    self.assertGreater(pressed.max(), 0.9)


if __name__ == "__main__":
    unittest.main()
