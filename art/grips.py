"""Where things are held: a point on their 512 x 512 box, and where they point there (0 up, 90 to the right).
A thing without a direction hangs or stands upright however the hand moves; one that isn't named stands on the palm."""

GRIPS = {
    "shepherds-crook": (130, 420, 30),
    **dict.fromkeys(("caduceus", "boss-key", "key"), (256, 400, 0)),
    **dict.fromkeys(("flanged-mace", "torch"), (92, 426, 45)),
    "gavel": (200, 440, 25),
    "wood-club": (84, 432, 45),
    "kusarigama": (160, 300, -12),
    "ankh": (372, 372, -45),
    "handheld-fan": (150, 96, 135),
    "umbrella": (256, 372, 0),
    "quill": (104, 440, 40),
    "rose": (84, 430, 40),
    "firework-rocket": (190, 322, 45),
    "blunderbuss": (112, 410, 45),
    "anchor": (160, 150, 135),
    **dict.fromkeys(("lantern-flame", "ringing-bell"), (256, 30, None)),
    "keyring": (256, 50, None),
    "pocket-watch": (300, 40, None),
    "scales": (256, 70, None),
    "puppet": (256, 20, None),
    **dict.fromkeys(("lyre", "harp", "pan-flute", "drum"), (256, 300, None)),
}
