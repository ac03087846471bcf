"""Mali, the fairy who guides new players: one body, nine moods. Drawn on 640 x 400, she stands in the middle."""
import math

from palette import blur, gradient

LINE = "#4a2030"
SKIN, SKIN_SHADE = "#ffe0c4", "#f2ae8e"
HAIR, HAIR_LIGHT, HAIR_DEEP = "#7a3a52", "#c8708a", "#46203a"

DEFS = "".join(
    [
        gradient("skin", [(0, "#ffeed8"), (0.6, SKIN), (1, "#f8c2a2")]),
        gradient(
            "hair",
            [(0, "#a85470"), (0.35, HAIR), (1, HAIR_DEEP)],
            'gradientUnits="userSpaceOnUse" x1="0" y1="70" x2="0" y2="360"',
        ),
        gradient(
            "fringe",
            [(0, "#b86680"), (0.5, "#8a4460"), (1, "#6a3048")],
            'gradientUnits="userSpaceOnUse" x1="280" y1="60" x2="350" y2="190"',
        ),
        gradient("iris", [(0, "#0f5a4c"), (0.45, "#1fa078"), (1, "#a8f4b0")]),
        gradient("petal", [(0, "#ffffff"), (0.7, "#fdf6e4"), (1, "#f0d8a8")]),
        gradient("leaf", [(0, "#a4e06c"), (1, "#2f8a4c")]),
        gradient(
            "wing",
            [(0, "#ffffff", 0.95), (0.4, "#a8f0ff", 0.8), (0.8, "#b49cff", 0.55), (1, "#ffb4e4", 0.35)],
            'cx=".95" cy=".9" r="1.1"',
            "radial",
        ),
        blur("mali-soft", 6),
        blur("mali-glow", 14),
    ]
)


def line(path, width=3, colour=LINE, extra=""):
    return f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round" {extra}/>'


def shape(path, fill, width=3, extra=""):
    return f'<path d="{path}" fill="{fill}" stroke="{LINE}" stroke-width="{width}" stroke-linejoin="round" stroke-linecap="round" {extra}/>'


def mirror(drawing):
    return drawing + f'<g transform="matrix(-1 0 0 1 640 0)">{drawing}</g>'


def jasmine(x, y, size, turn=0):
    """A white blossom with five petals."""
    petal = '<path d="M0 0 C-7 -5 -7 -15 0 -18 C7 -15 7 -5 0 0Z" fill="url(#petal)" stroke="#b88a6a" stroke-width="1.3"/>'
    petals = "".join(f'<g transform="rotate({a})">{petal}</g>' for a in range(0, 360, 72))
    return f'<g transform="translate({x},{y}) rotate({turn}) scale({size / 18})">{petals}<circle r="3.6" fill="#ffd04c" stroke="#c88a2c"/></g>'


def wings(lift):
    upper = "M318 262 C290 190 220 120 150 96 C120 88 118 120 130 152 C148 208 230 262 316 276Z"
    lower = "M316 276 C260 270 190 284 172 322 C166 350 200 360 236 346 C276 330 304 304 318 284Z"
    veins = "M312 262 C262 216 200 160 146 116 M308 266 C250 236 190 200 144 170 M300 282 C256 290 216 306 190 330"
    half = (
        f'<g transform="rotate({lift} 318 268)"><g filter="url(#mali-soft)" opacity=".7"><path d="{upper}" fill="#9cecff"/></g>'
        f'<path d="{upper}" fill="url(#wing)" stroke="#e8fbff" stroke-width="3"/>'
        f'<path d="{lower}" fill="url(#wing)" stroke="#e8fbff" stroke-width="3"/>'
        + line(veins, 2, "#ffffff")
        + '<g fill="#fff"><circle cx="166" cy="128" r="5"/><circle cx="184" cy="160" r="3.6"/><circle cx="204" cy="326" r="4"/></g></g>'
    )
    return mirror(half)


def hair_behind():
    locks = (
        "M320 70 C240 62 214 120 222 186 C226 236 196 262 204 306 C208 330 190 342 176 344 C200 362 236 354 246 330 "
        "C250 350 240 366 232 374 C262 376 282 352 284 320 L320 300Z"
    )
    return mirror(
        f'<path d="{locks}" fill="url(#hair)" stroke="{LINE}" stroke-width="3" stroke-linejoin="round"/>'
        + line("M236 190 C242 250 222 280 226 322 M254 200 C262 260 250 300 262 340", 2.4, HAIR_LIGHT, 'opacity=".6"')
    )


def body():
    skirt = "".join(
        shape(
            f"M320 318 C{312 + a * .6} 328 {320 + a * 1.3 - 24} 372 {320 + a * 1.35} 414 C{320 + a * 1.3 + 26} 380 {328 + a * .6} 332 320 318Z",
            "url(#petal)",
            2.4,
        )
        for a in (-62, 62, -40, 40, -16, 16)
    )
    top = "M284 262 C280 284 286 306 292 322 C310 330 330 330 348 322 C354 306 360 284 356 262 C340 274 300 274 284 262Z"
    neck = f'<path d="M308 232 L308 256 C300 262 286 262 278 268 C290 288 350 288 362 268 C354 262 340 262 332 256 L332 232Z" fill="url(#skin)" stroke="{LINE}" stroke-width="3" stroke-linejoin="round"/>'
    shade = f'<path d="M309 240 C314 252 326 252 331 240 L331 250 C324 258 316 258 309 250Z" fill="{SKIN_SHADE}"/>'
    leaves = mirror(shape("M318 282 C304 270 288 262 270 262 C278 280 296 290 318 288Z", "url(#leaf)", 2.4))
    sash = shape("M291 314 C310 322 330 322 349 314 L351 326 C330 334 310 334 289 326Z", "url(#leaf)", 2.4)
    return (
        skirt
        + neck
        + shade
        + shape(top, "url(#petal)")
        + line("M304 284 C302 298 304 310 306 320 M336 284 C338 298 336 310 334 320", 2, "#d8b48c")
        + leaves
        + sash
        + jasmine(320, 283, 12)
    )


def arm(elbow, hand, turn=0, fingers="open"):
    """The left arm as she shows it to us, from the shoulder over the elbow to the hand."""
    path = f"M284 272 Q{elbow[0]} {elbow[1]} {hand[0]} {hand[1]}"
    hx, hy = hand
    spread = {"open": (-38, -13, 12, 37), "point": (0,), "fist": ()}[fingers]
    tips = "".join(
        f'<path d="M0 0 L{math.sin(math.radians(a)) * 15:.1f} {-math.cos(math.radians(a)) * 15:.1f}"/>' for a in spread
    )
    thumb = '<path d="M0 0 L12 -3"/>' if fingers != "fist" else ""

    def strokes(colour, arm_width, finger_width, palm):
        return (
            f'<g fill="none" stroke="{colour}" stroke-linecap="round"><path d="{path}" stroke-width="{arm_width}"/>'
            f'<g transform="translate({hx},{hy}) rotate({turn})" stroke-width="{finger_width}">{tips}{thumb}</g></g>'
            f'<circle cx="{hx}" cy="{hy}" r="{palm}" fill="{colour}"/>'
        )

    wrist = f'<g transform="translate({hx + (elbow[0] - hx) * .28:.0f},{hy + (elbow[1] - hy) * .28:.0f})">{jasmine(0, 0, 8)}</g>'
    return strokes(LINE, 20, 9.5, 12) + strokes("#ffdcbe", 14.5, 4.8, 9.5) + wrist


ARMS = {  # elbow, hand, turn of the hand, fingers; left and right on the picture
    "calm": (((258, 312), (306, 318), 80, "fist"), ((258, 312), (306, 322), 80, "fist")),
    "wave": (((222, 288), (192, 216), -16, "open"), ((252, 316), (288, 326), 120, "fist")),
    "cheeks": (((240, 300), (266, 226), 20, "open"), ((240, 300), (266, 226), 20, "open")),
    "point": (((226, 292), (200, 214), -6, "point"), ((244, 310), (284, 320), 110, "fist")),
    "hips": (((228, 298), (284, 322), 110, "fist"), ((228, 298), (284, 322), 110, "fist")),
    "mouth": (((246, 304), (292, 244), 30, "fist"), ((246, 304), (292, 244), 30, "fist")),
    "startled": (((226, 296), (218, 234), -24, "open"), ((226, 296), (218, 234), -24, "open")),
    "cheer": (((222, 250), (208, 172), -18, "open"), ((222, 250), (208, 172), -18, "open")),
}


def head_shape():
    ears = mirror(
        shape("M262 168 C240 158 220 156 208 148 C212 176 236 200 264 198Z", "url(#skin)")
        + line("M254 178 C242 176 232 170 224 162", 2, SKIN_SHADE)
    )
    face = shape(
        "M256 158 C254 206 282 240 320 246 C358 240 386 206 384 158 C382 108 350 92 320 92 C290 92 258 108 256 158Z", "url(#skin)"
    )
    return ears + face


def fringe():
    front = (
        "M320 66 C262 58 232 104 240 164 C242 190 234 206 228 216 C248 214 262 198 264 172 C266 160 268 150 272 142 "
        "C276 154 280 160 286 164 C292 152 304 138 314 118 C318 134 330 148 352 156 C350 150 350 144 352 138 "
        "C364 150 374 160 376 174 C378 198 392 214 412 216 C406 206 398 190 400 164 C408 104 378 58 320 66Z"
    )
    shine = line("M258 116 C268 98 286 88 306 88 M338 90 C356 94 370 106 378 120", 7, "#f0a8b8", 'opacity=".6"')
    strands = line(
        "M314 118 C306 100 300 90 288 80 M352 138 C348 118 340 100 326 84 M272 142 C270 124 274 110 282 100",
        2.2,
        HAIR_DEEP,
        'opacity=".7"',
    )
    curl = shape("M318 68 C312 50 322 36 342 36 C332 44 330 56 334 70Z", "url(#fringe)", 3)
    return curl + shape(front, "url(#fringe)") + strands + shine


def wreath():
    leaves = "".join(
        f'<g transform="translate({x},{y}) rotate({a})"><path d="M0 0 C-5 -8 -4 -18 0 -24 C4 -18 5 -8 0 0Z" fill="url(#leaf)" stroke="{LINE}" stroke-width="1.6"/></g>'
        for x, y, a in ((252, 118, -60), (270, 92, -20), (372, 94, 24), (390, 120, 62), (254, 126, -120), (388, 128, 120))
    )
    return leaves + jasmine(256, 112, 19, 10) + jasmine(282, 88, 14, 40) + jasmine(386, 114, 17, -20) + jasmine(362, 88, 12, 20)


def eye(kind, look=0):
    """Her left eye on the picture, around (291, 178)."""
    if kind == "happy":
        return line("M274 184 Q291 162 309 184", 5.5) + line("M274 184 l-5 -3 M309 184 l4 -3", 3)
    if kind == "proud":
        return line("M274 176 Q291 190 309 176", 5.5) + line("M276 178 l-6 2 M281 183 l-4 5", 3)
    tall, iris = {"open": (19, 14), "wide": (22, 8.5), "angry": (16, 13)}[kind]
    white = f'<ellipse cx="291" cy="180" rx="16.5" ry="{tall}"/>'
    top = {
        "open": "M272 176 C276 158 304 154 310 172",
        "wide": "M273 174 C276 152 306 152 310 174",
        "angry": "M272 166 C284 162 300 168 311 178",
    }[kind]
    lid = f'<path d="M268 150 H314 V180 L311 178 C300 168 284 162 272 166Z" fill="{SKIN}"/>' if kind == "angry" else ""
    return (
        f'<clipPath id="KIND-eye">{white}</clipPath><g clip-path="url(#KIND-eye)"><rect x="270" y="150" width="44" height="60" fill="#fff"/>'
        f'<ellipse cx="{292 + look}" cy="181" rx="{iris}" ry="{iris * 1.22}" fill="url(#iris)" stroke="#0c3c34" stroke-width="2"/>'
        f'<ellipse cx="{292 + look}" cy="180" rx="{iris * .48}" ry="{iris * .62}" fill="#082420"/>'
        f'<path d="M270 150 H314 V172 Q291 158 270 176Z" fill="#5a3050" opacity=".22"/>{lid}</g>'
        + line(top, 5.5)
        + (line("M272 175 l-6 -3 M274 169 l-5 -5", 3) if kind != "angry" else "")
        + line(f"M280 {180 + tall} Q291 {183 + tall} 302 {180 + tall}", 1.8)
    )


def gleams(kind, eyes=(291, 349)):
    if kind in ("happy", "proud"):
        return ""
    return "".join(
        f'<ellipse cx="{x - 5}" cy="173" rx="5" ry="6" fill="#fff"/><circle cx="{x + 6}" cy="190" r="2.8" fill="#fff" opacity=".9"/>'
        for x in eyes
    )


BROWS = {
    "calm": "M275 146 Q290 138 304 144",
    "up": "M274 138 Q290 128 304 136",
    "worried": "M274 148 Q288 142 302 132",
    "angry": "M274 142 Q290 146 306 158",
}

MOUTHS = {
    "smile": line("M306 216 Q320 227 334 216", 3.6),
    "open": shape("M301 212 Q320 218 339 212 C338 232 328 238 320 238 C312 238 302 232 301 212Z", "#a82c48")
    + '<path d="M308 230 Q320 222 332 230 Q326 237 320 237 Q314 237 308 230Z" fill="#ff8a98"/>'
    '<path d="M305 214 Q320 219 335 214 L334 218 Q320 223 306 218Z" fill="#fff"/>',
    "laugh": shape("M296 208 Q320 215 344 208 C344 234 332 242 320 242 C308 242 296 234 296 208Z", "#a82c48")
    + '<path d="M304 233 Q320 222 336 233 Q328 241 320 241 Q312 241 304 233Z" fill="#ff8a98"/>'
    '<path d="M300 210 Q320 216 340 210 L339 215 Q320 221 301 215Z" fill="#fff"/>',
    "cat": line("M302 216 Q311 226 320 217 Q329 226 338 216", 3.6),
    "oh": shape("M320 210 C330 210 332 220 331 227 C329 236 311 236 309 227 C308 220 310 210 320 210Z", "#a82c48"),
    "wobble": line("M300 222 Q306 214 312 221 Q318 228 324 221 Q330 214 340 222", 3.6),
    "pout": line("M308 224 Q320 214 332 224", 3.8) + line("M316 231 Q320 229 324 231", 2),
}


def star(x, y, size, colour="#fff3b0"):
    s = size
    return f'<path d="M{x} {y - s} Q{x} {y} {x + s} {y} Q{x} {y} {x} {y + s} Q{x} {y} {x - s} {y} Q{x} {y} {x} {y - s}Z" fill="{colour}"/>'


def _sparkles():
    return "".join(star(*spot) for spot in ((176, 70, 12), (204, 44, 7), (456, 60, 13), (438, 92, 7), (470, 190, 8)))


def _sweat():
    drop = '<path d="M0 0 C8 10 8 18 0 20 C-8 18 -8 10 0 0Z" fill="#a8e4ff" stroke="#3c86b8" stroke-width="2"/>'
    return f'<g transform="translate(404,120) rotate(14)">{drop}</g><g transform="translate(238,96) rotate(-14) scale(.8)">{drop}</g>'


def _cross():
    mark = line("M-10 -4 Q-3 -3 -4 -10 M10 -4 Q3 -3 4 -10 M-10 4 Q-3 3 -4 10 M10 4 Q3 3 4 10", 4.6, "#e8384c")
    puff = '<g fill="#fff" stroke="#b8a8b8" stroke-width="2"><path d="M0 0 C-12 -4 -10 -18 2 -16 C6 -28 24 -24 22 -12 C34 -12 32 4 20 2Z"/></g>'
    return f'<g transform="translate(398,82) scale(1.25)">{mark}</g><g transform="translate(420,150)">{puff}</g><g transform="translate(220,150) scale(-1 1)">{puff}</g>'


def _surprise():
    return "".join(
        line(
            f"M{320 + math.sin(a) * 112:.0f} {150 - math.cos(a) * 112:.0f} L{320 + math.sin(a) * 136:.0f} {150 - math.cos(a) * 136:.0f}",
            6,
            "#ffe070",
        )
        for a in (-1.0, -0.72, -0.44, 0.44, 0.72, 1.0)
    )


def _confetti():
    colours = ("#ff5a6c", "#ffc83c", "#5ad08c", "#5ab4ff", "#c48aff")
    bits = "".join(
        f'<rect x="-5" y="-3" width="10" height="6" rx="1.5" fill="{colours[i % 5]}" transform="translate({150 + (i * 89) % 340},{16 + (i * 53) % 230}) rotate({i * 37})"/>'
        for i in range(34)
        if not (225 < 150 + (i * 89) % 340 < 415 and 60 < 16 + (i * 53) % 230)
    )
    return bits + star(186, 110, 12) + star(452, 104, 13)


MOODS = {  # eyes (left and right), brows, mouth, arms, lift of the wings, what flies around her
    "normal": ("open", "open", "calm", "smile", "calm", 0, ""),
    "happy_1": ("open", "open", "up", "open", "wave", 4, ""),
    "happy_2": ("happy", "happy", "up", "smile", "cheeks", 4, ""),
    "happy_3": ("open", "happy", "up", "cat", "point", 6, _sparkles()),
    "happy_4": ("proud", "proud", "up", "open", "hips", 8, _sparkles()),
    "fear": ("wide", "wide", "worried", "wobble", "mouth", -16, _sweat()),
    "surprise": ("wide", "wide", "up", "oh", "startled", 14, _surprise()),
    "angry": ("angry", "angry", "angry", "pout", "hips", 10, _cross()),
    "party": ("happy", "happy", "up", "laugh", "cheer", 12, _confetti()),
}


def mali(mood):
    """Mali in one of her moods, as the inside of an SVG picture that has DEFS among its definitions."""
    left, right, brows, mouth, arms, lift, around = MOODS[mood]

    def flip(drawing):
        return f'<g transform="matrix(-1 0 0 1 640 0)">{drawing}</g>'

    eyes = eye(left).replace("KIND", "left") + flip(eye(right).replace("KIND", "right"))
    gleam = gleams(left) if left == right else gleams(left, (291,))
    blush = "".join(
        f'<ellipse cx="{x}" cy="206" rx="13" ry="7" fill="#ff6a6a" opacity="{.5 if mouth in ("open", "laugh", "pout") else .34}"/>'
        for x in (276, 364)
    )
    nose = line("M318 203 q3 2 5 0", 2.4, "#d88a6a")
    pale = '<path d="M262 120 H378 L384 168 Q320 150 256 168Z" fill="#6a7ac8" opacity=".25"/>' if mood == "fear" else ""
    face = (
        head_shape()
        + pale
        + blush
        + eyes
        + gleam
        + nose
        + MOUTHS[mouth]
        + fringe()
        + mirror(line(BROWS[brows], 4, HAIR_DEEP))
        + wreath()
    )
    tilt = {"happy_1": -4, "happy_2": 5, "happy_3": -6, "party": 4, "fear": 3}.get(mood, 0)
    a, b = ARMS[arms]
    before = arms in ("cheeks", "mouth", "wave", "point")  # hands before the face
    hands = arm(*a) + flip(arm(*b))
    light = '<ellipse cx="320" cy="220" rx="150" ry="150" fill="#fff6d0" opacity=".28" filter="url(#mali-glow)"/>'
    return (
        light
        + wings(lift)
        + hair_behind()
        + body()
        + ("" if before else hands)
        + f'<g transform="rotate({tilt} 320 246)">{face}</g>'
        + (hands if before else "")
        + around
    )
