"""Each folder includes only those above it in the list of docs/architecture.md, and each file what it uses."""
import re
import unittest
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
MODULES = {"battle", "menu"}  # which don't see each other
WITHOUT_SCREEN = {"base", "model", "rules"}  # all that the server sees

# What tells that a file needs a header of the standard library. The precompiled header hides it when one is missing.
STANDARD = {
    "algorithm": r"(?:ranges::)?(?:(?:all|any|none)_of|clamp|copy_if|count_if|fill|find_if|(?:lower|upper)_bound|"
                 r"(?:max|min)_element|remove_if|replace|reverse|rotate|shuffle|(?:stable_)?(?:partition|sort)|transform|"
                 r"unique)",
    "array": "array",
    "charconv": "(?:from|to)_chars",
    "chrono": "chrono",
    "cmath": "(?:atan2|ceil|cos|floor|hypot|lerp|l?round|pow|sin|sqrt|trunc)",
    "cstdint": r"u?int\d+_t",
    "functional": "(?:function|greater|hash|invoke|less|plus)",
    "map": "(?:multi)?map",
    "memory": "(?:make_(?:shared|unique)|(?:shared|unique|weak)_ptr)",
    "optional": "(?:make_optional|nullopt|optional)",
    "ranges": "(?:ranges::distance|views)",
    "sstream": "[io]?stringstream",
    "stdexcept": "(?:invalid_argument|logic_error|out_of_range|runtime_error)",
    "string": "(?:string|to_string|u32string)",
    "string_view": "string_view",
    "unordered_map": "unordered_map",
    "variant": "(?:get_if|holds_alternative|monostate|variant|visit)",
    "vector": "vector",
}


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


class Sources:
    """All files, and which headers of the standard library each of them gets, itself or through others."""

    def __init__(self):
        self.texts = {path: path.read_text(encoding="utf-8") for top in ("src", "server", "tests")
                      for path in (ROOT / top).rglob("*") if path.suffix in (".h", ".cpp")}
        self.standard = {}

    def standard_of(self, path):
        if path not in self.standard:
            self.standard[path] = found = set()
            for name in re.findall(r'^#include [<"]([^>"]+)', self.texts[path], re.MULTILINE):
                places = (place / name for place in (ROOT / "src", ROOT, ROOT / "tests", path.parent))
                own = next((place for place in places if place in self.texts), None)
                found |= self.standard_of(own) if own else {name}
            if "string" in found:
                found.add("string_view")
        return self.standard[path]


class Includes(unittest.TestCase):
    def test_name_what_the_precompiled_header_brings(self):
        brought = re.search(r"standard_headers\n([^)]+)", (ROOT / "CMakeLists.txt").read_text(encoding="utf-8"))[1]
        self.assertEqual(sorted(re.findall(r"<(\w+)>", brought)), sorted(STANDARD))
        sources = Sources()
        missing = [f"{path.relative_to(ROOT)}: #include <{header}>"
                   for path, text in sources.texts.items() for header in STANDARD.keys() - sources.standard_of(path)
                   if re.search(rf"\bstd::{STANDARD[header]}\b", re.sub(r"//.*", "", text))]
        self.assertFalse(missing, "\n" + "\n".join(missing))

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
