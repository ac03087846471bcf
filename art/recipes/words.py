"""Word files: makes worddata/<language>/*.xml from the plain texts in data/words.

Both languages must hold the same codes and the same placeholders, so that a missing
translation stops the build and not the player.
"""
import re

from kit import ROOT, Job

LANGUAGES = ["en", "th"]
TABLES = ["wordcode", "activeskill", "passiveskill"]
WORDS = ROOT / "data/words"

PLACEHOLDER = re.compile(r"\{\w+\}|##")
# The game takes these for Thai letters of an old one-byte code page.
UNSAFE = re.compile(r"[\u0080-\u0dff]|\]\]>")
PART = re.compile(r"\[(\d+) (\w+)\]")
SCENE = re.compile(r"(\w+)(?: \((\w+)\))?: (.+)", re.DOTALL)


def lines(path):
    """The lines that say something, with their place for messages and real line breaks."""
    for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
        place = f"{path.relative_to(ROOT)}:{number}"
        if unsafe := UNSAFE.search(line):
            raise ValueError(f"{place}: the game can't show {unsafe[0]!r}")
        if line and not line.startswith("#"):
            yield place, line.replace("\\n", "\n")


def table(path):
    """A file of 'code: text' lines as a dictionary."""
    texts = {}
    for place, line in lines(path):
        code, colon, text = line.partition(": ")
        if not colon or code in texts:
            raise ValueError(f"{place}: " + ("code stands twice" if colon else "expected 'code: text'"))
        texts[code] = text
    return texts


def tutorial(path):
    """The parts of the tutorial: {number: (name, [(mood, spotlight, text)])}."""
    parts = {}
    for place, line in lines(path):
        if part := PART.fullmatch(line):
            scenes = []
            parts[int(part[1])] = part[2], scenes
        elif scene := SCENE.fullmatch(line):
            scenes.append(scene.groups())
        else:
            raise ValueError(f"{place}: expected '[number name]' or 'mood: text'")
    return parts


def compare(name, first, second):
    """Stops when a code or a placeholder exists in one language only."""
    if missing := first.keys() ^ second.keys():
        raise ValueError(f"{name}: not in every language: {', '.join(sorted(missing))}")
    for code, text in first.items():
        if sorted(PLACEHOLDER.findall(text)) != sorted(PLACEHOLDER.findall(second[code])):
            raise ValueError(f"{name}: {code} has other placeholders in each language")


def element(name, text, attributes=""):
    return f"<{name}{attributes}><![CDATA[{text}]]></{name}>"


def scene_xml(mood, spotlight, text):
    fields = [element("image", text)] if mood == "picture" else [element("dialog", text), element("emotion", mood)]
    if spotlight:
        fields.append(element("movement", spotlight))
    return f"<scene>{''.join(fields)}</scene>"


def write(path, elements, attributes=""):
    path.parent.mkdir(parents=True, exist_ok=True)
    body = "\n".join(elements)
    path.write_text(f'<?xml version="1.0" encoding="utf-8"?>\n<data{attributes}>\n{body}\n</data>\n', encoding="utf-8")


def make(kit, *outputs):
    for name in TABLES:
        compare(name, *(table(WORDS / language / f"{name}.txt") for language in LANGUAGES))
    for language in LANGUAGES:
        source, target = WORDS / language, kit.out / "worddata" / language
        write(target / "wordcode.xml", (element(*word) for word in table(source / "wordcode.txt").items()))
        for name in TABLES[1:]:
            write(target / f"{name}.xml",
                  (element("desc", text, f' id="{number}"') for number, text in table(source / f"{name}.txt").items()))
        write(target / "hint.xml", (element("hint", text) for _, text in lines(source / "hint.txt")))
        for number, (name, scenes) in tutorial(source / "tutorial.txt").items():
            write(target / f"tutorial/tutorial_xml_{number}.xml",
                  (scene_xml(*scene) for scene in scenes), f' partname="{name}"')


def jobs(kit):
    files = [*TABLES, "hint", *(f"tutorial/tutorial_xml_{n}" for n in tutorial(WORDS / "en/tutorial.txt"))]
    yield Job([f"worddata/{language}/{file}.xml" for language in LANGUAGES for file in files], make,
              inputs=[str(path) for path in sorted(WORDS.glob("*/*.txt"))])
