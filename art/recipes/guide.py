"""The fairy's moods for the tutorial."""
from fairy import DEFS, MOODS, mali
from kit import Job
from palette import document

USES = ["fairy.py", "palette.py"]


def jobs(kit):
    for mood in MOODS:
        yield Job([f"tutorial/fairy/{mood}.png"], make_mood, (mood,))


def make_mood(kit, path, mood):
    kit.svg(document(640, 400, mali(mood), DEFS), path)
