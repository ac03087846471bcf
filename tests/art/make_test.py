#!/usr/bin/python3
"""However art/make ends in the middle of a picture, the next start makes that picture whole."""
import os
import shutil
import signal
import subprocess
import tempfile
import time
import unittest
from pathlib import Path

ART = Path(__file__).resolve().parents[2] / "art"
RECIPE = """
import time
from kit import Job

def draw(kit, target, text):
    target.write_text("a part")
    while (kit.out / "wait").exists(): time.sleep(0.01)
    target.write_text(text)

def jobs(kit):
    for name in "picture1", "picture2": yield Job([name], draw, ("{}",))
"""


class Make(unittest.TestCase):
    def setUp(self):
        folder = tempfile.TemporaryDirectory()
        self.addCleanup(folder.cleanup)
        self.art, self.out = Path(folder.name, "art"), Path(folder.name, "made")
        (self.art / "recipes").mkdir(parents=True)
        for name in "make", "kit.py", "render.py":
            shutil.copy(ART / name, self.art)

    def start(self, text):
        (self.art / "recipes/recipe.py").write_text(RECIPE.format(text))
        return subprocess.Popen([self.art / "make", self.out, "-j1"], stdout=subprocess.DEVNULL, start_new_session=True)

    def pictures(self):
        return [path.read_text() for path in self.out.glob("picture*")]

    def goes_on_after(self, end):
        wait = self.out / "wait"
        for recipe in "whole", "changed":
            self.assertEqual(self.start("whole").wait(), 0)
            for path in self.out.glob("picture*"):
                path.unlink()
            wait.touch()
            maker = self.start(recipe)
            while "a part" not in self.pictures():
                time.sleep(0.01)
            os.killpg(maker.pid, end)
            try:
                maker.wait(timeout=10)  # without a look at the other picture
            finally:
                wait.unlink()
            self.assertEqual(self.start("whole").wait(), 0)
            self.assertEqual(self.pictures(), ["whole", "whole"], f"interrupted with the recipe {recipe}")

    def test_goes_on_after_an_interrupt(self):
        self.goes_on_after(signal.SIGINT)

    def test_goes_on_after_a_crash(self):
        self.goes_on_after(signal.SIGKILL)


if __name__ == "__main__":
    unittest.main()
