"""A player of the first version starts this one: she needs no password, and all that she had is there.

    older_installation.py GAME
"""
import sqlite3
import subprocess
import sys
import tempfile
from pathlib import Path

FIRST_VERSION = Path(__file__).resolve().parents[1] / "server/first"

STORY = """
wait "Mira" 20
expect "2,345"
wait "Daily Login Reward"
tap "OK"
wait 3

# She has heard the welcome; the rest of the tutorial is still to come.
tap "EP1 : First Impact"
wait 5
tap "Mystic Mountain"
wait "Here are the quests of this place."
"""

with tempfile.TemporaryDirectory() as home:
    for name in ("server.db", "stores.db"):
        with sqlite3.connect(Path(home, name)) as file:
            file.executescript((FIRST_VERSION / f"{name}.sql").read_text(encoding="utf-8"))
    sys.exit(subprocess.run([sys.argv[1], "--script", "-", "--home", home], input=STORY, text=True).returncode)
