"""Drawings of the main atlas's pieces.

Each function takes the kit, the piece's width and height and the words that follow its name in atlas.tsv,
and returns SVG text.
"""
from . import battle, buttons, cards, emblems, icons, menu, panels, rewards

MODULES = (icons, panels, buttons, menu, battle, cards, rewards, emblems)
FILES = ["drawings/__init__.py", *(f"drawings/{module.__name__.split('.')[-1]}.py" for module in MODULES)]


def find(name):
    """The drawing function of that name."""
    return next(vars(module)[name] for module in MODULES if name in vars(module))
