"""Each folder includes only those above it in the list of docs/architecture.md."""
import re
import unittest
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
MODULES = {"battle", "menu"}  # which don't see each other
WITHOUT_SCREEN = {"base", "model", "rules"}  # all that the server sees


def listed_folders():
    """The folders of src/ in the order of the list, those in a folder by their whole path."""
    folders, parent = [], ""
    listing = (ROOT / "docs/architecture.md").read_text(encoding="utf-8").split("\nsrc/\n")[1].split("\nserver/")[0]
    for indent, name in re.findall(r"^( +)([\w/]+)/ ", listing, re.MULTILINE):
        if len(indent) == 2:
            parent = name
        folders.append(name if len(indent) == 2 else f"{parent}/{name}")
    return folders


FOLDERS = listed_folders()


def folder(path):
    """The listed folder that a file lies in, the innermost one; none for a file of nobody's."""
    return max((name for name in FOLDERS if path.startswith(name + "/")), key=len, default=None)


def includes(top):
    for file in sorted((ROOT / top).rglob("*")):
        if file.suffix in (".h", ".cpp"):
            path = file.relative_to(ROOT / top).as_posix()
            for included in re.findall(r'^#include "([^"]+/[^"]+)"', file.read_text(encoding="utf-8"), re.MULTILINE):
                yield path, included


def may_include(user, used):
    if {user.split("/")[0], used.split("/")[0]} == MODULES:
        return False
    if used.startswith(user + "/") or user.startswith(used + "/"):
        return used.startswith(user)  # what lies in a folder itself knows the folders in it
    return FOLDERS.index(used) <= FOLDERS.index(user)


class Includes(unittest.TestCase):
    def test_lead_up_the_list(self):
        for path, included in includes("src"):
            if path == "main.cpp":
                continue
            user, used = folder(path), folder(included)
            with self.subTest(f"{path} includes {included}"):
                self.assertTrue(user and used, "a folder that docs/architecture.md doesn't list")
                self.assertTrue(may_include(user, used), f"{used} lies below {user}")

    def test_keep_screens_out_of_the_server(self):
        below = [(path, included) for path, included in includes("src") if folder(path) in WITHOUT_SCREEN]
        for path, included in [*includes("server"), *below]:
            if not included.startswith("server/"):
                with self.subTest(f"{path} includes {included}"):
                    self.assertIn(folder(included), WITHOUT_SCREEN)


if __name__ == "__main__":
    unittest.main()
