#!/usr/bin/python3
"""Sounds as players hear them, after their way through MP3."""
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path

import numpy as np

sys.path.insert(0, str(Path(__file__).resolve().parents[2] / "art"))
from sound import RATE, save, tone  # noqa: E402


def heard(samples, **how):
    with tempfile.TemporaryDirectory() as folder:
        mp3, wav = Path(folder, "sound.mp3"), Path(folder, "sound.wav")
        save(samples, mp3, -19, **how)
        subprocess.run(["lame", "--quiet", "--decode", mp3, wav], check=True)
        return np.frombuffer(wav.read_bytes()[44:], "<i2").reshape(-1, 2) / 32768


class Loops(unittest.TestCase):
    def test_begin_anew_without_a_tick(self):
        whole_swings = tone(440, np.ones(RATE), (1, 0.5, 0, 0.3))
        turn = heard(whole_swings, loop=True)
        self.assertEqual(len(turn), RATE)
        bends = np.abs(np.diff(np.concatenate([turn, turn]), 2, axis=0)).max(1)
        seam = slice(RATE - 600, RATE + 600)
        self.assertLess(bends[seam].max(), 1.05 * bends[RATE // 2:][:1200].max())


if __name__ == "__main__":
    unittest.main()
