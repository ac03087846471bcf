"""What recipes share: the job record and the tools that turn drawings into files."""
import json
import subprocess
from dataclasses import dataclass, field
from functools import lru_cache
from pathlib import Path

import render

ROOT = Path(__file__).resolve().parent.parent


@dataclass
class Job:
    """One call make(kit, *output paths, *args). Inputs are made files (relative) or absolute paths."""
    outputs: list
    make: object
    args: tuple = ()
    inputs: list = field(default_factory=list)
    recipe: str = ""
    sources: list = field(default_factory=list)


@lru_cache(maxsize=None)
def _shapes(folder):
    data = json.loads((folder / "icons.json").read_text())
    return {name: icon["body"] for name, icon in data["icons"].items()}


class Kit:
    def __init__(self, out):
        self.out = Path(out)

    def shape(self, name):
        """The SVG body of a fantasy shape, 512 x 512, painted in currentColor."""
        return _shapes(ROOT / "art/node_modules/@iconify-json/game-icons")[name]

    def svg(self, text, target):
        """Renders SVG text to a PNG file."""
        subprocess.run(["rsvg-convert", "-o", str(target)], input=text.encode(), check=True)

    def picture(self, text):
        """Renders SVG text to a picture in memory."""
        return render.picture(text)
