"""The places where battles are fought, land by land. Each is a function that paints one scene."""

PLACES = {}


def place(number, strip=92):
    """Registers a function that paints the scene with this number; its strip in the lists begins at the height `strip`."""

    def register(paint):
        PLACES[number] = paint, strip
        return paint

    return register


def scatter(pen, draw, spots, *rest):
    """Draws the same thing at several spots (x, y, size), the farthest first."""
    for x, y, size in sorted(spots, key=lambda spot: spot[1]):
        draw(pen, x, y, size, *rest)


GREEN = ("#10261a", "#2f6b38", "#7fb84a", "#dbe98a")
MEADOW = ("#1d3a1c", "#4c8a38", "#a8cf5a", "#e9ee9a")
GREY = ("#23252e", "#6d6f7c", "#c9c6c0", "#fff8e6")
SAND = ("#6b4526", "#c08a4c", "#efc987", "#fff0c4")
SNOW = ("#4d6a94", "#a3bfdc", "#eef6fc", "#ffffff")
GOLD = ("#4a2608", "#b0701a", "#f2c250", "#fff6cf")
BONE = ("#3b2f2c", "#8f7d6c", "#ddcfb4", "#fffbe8")
WOOD = ("#1f130d", "#5b3a22", "#a87844", "#e9c58a")
