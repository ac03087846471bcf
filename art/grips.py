"""Where things are held: a point on their 512 x 512 box, and where they point there (0 up, 90 to the right).
A thing without a direction hangs or stands upright however the hand moves; one that isn't named stands on the palm."""

GRIPS = {
    **dict.fromkeys(("broadsword", "gladius", "relic-blade", "shard-sword"), (78, 432, 45)),
    "katana": (92, 418, 45), "rune-sword": (44, 468, 45), "stiletto": (72, 440, 45), "sai": (62, 446, 45), "sparkling-sabre": (80, 430, 45),
    "two-handed-sword": (84, 78, 135), "croc-sword": (66, 64, 135), "plain-dagger": (72, 66, 135), "curvy-knife": (96, 76, 140), "bone-knife": (92, 92, 145),
    "winged-sword": (256, 86, 180), "barbed-spear": (96, 92, 135), "sun-spear": (92, 420, 45), "trident": (104, 96, 135), "harpoon-trident": (104, 96, 135),
    "magic-trident": (110, 404, 45), "sharp-halberd": (74, 436, 45), "glaive": (130, 388, 45), "bo": (200, 312, 45),
    "wizard-staff": (120, 396, 35), "skull-staff": (90, 420, 45), "crescent-staff": (96, 430, 40), "shepherds-crook": (130, 420, 30),
    **dict.fromkeys(("bird-scepter", "winged-scepter", "caduceus", "boss-key", "key"), (256, 400, 0)),
    **dict.fromkeys(("crystal-wand", "lunar-wand", "orb-wand", "fairy-wand"), (104, 408, 45)),
    **dict.fromkeys(("flat-hammer", "warhammer", "war-axe", "flanged-mace", "torch", "primitive-torch"), (92, 426, 45)),
    "thor-hammer": (92, 430, 40), "gavel": (200, 440, 25), "battle-axe": (70, 446, 45), "sharp-axe": (78, 436, 45), "wood-club": (84, 432, 45),
    "spiked-mace": (56, 456, 45), "kusarigama": (160, 300, -12), "high-shot": (388, 124, 45), "pocket-bow": (352, 352, 135), "crossbow": (150, 362, 45),
    "crook-flail": (256, 350, 0), "ankh": (372, 372, -45), "handheld-fan": (150, 96, 135), "umbrella": (256, 372, 0), "quill": (104, 440, 40),
    "flute": (190, 322, 45), "trumpet": (120, 400, 45), "rose": (84, 430, 40), "firework-rocket": (190, 322, 45), "skeleton-key": (96, 96, 135),
    "blunderbuss": (112, 410, 45), "musket": (140, 390, 45), "spyglass": (130, 120, 135), "paint-brush": (110, 100, 135), "anchor": (160, 150, 135),
    "fishing-pole": (90, 410, 40), "scroll-quill": (256, 400, None), "violin": (350, 150, 45), "banjo": (340, 170, 45),
    **dict.fromkeys(("old-lantern", "lantern-flame", "ringing-bell", "lantern"), (256, 30, None)),
    "keyring": (256, 50, None), "pocket-watch": (300, 40, None), "scales": (256, 70, None), "grapes": (256, 40, None), "puppet": (256, 20, None),
    **dict.fromkeys(("lyre", "harp", "pan-flute", "drum", "tambourine"), (256, 300, None)),
}
