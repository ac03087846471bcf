"""People drawn from parts on the same 512 x 512 grid as the fantasy shapes: heads, hair and dress of their own,
so that hats, crowns and weapons always sit in the same place."""


def both(path):
    """A half drawn right of the middle, and its mirror image."""
    return f'<path d="{path}"/><path d="{path}" transform="matrix(-1 0 0 1 512 0)"/>'


def one(path):
    return f'<path d="{path}"/>'


def cut(shape, *lines, width=6, mirror=True):
    """A shape with fine gaps in it: strands, folds and seams."""
    gaps = "".join(map(both if mirror else one, lines))
    return (f'<mask id="cut" maskUnits="userSpaceOnUse" x="0" y="0" width="512" height="512">'
            f'<rect width="512" height="512" fill="#fff"/>'
            f'<g fill="none" stroke="#000" stroke-width="{width}" stroke-linecap="round">{gaps}</g></mask>'
            f'<g mask="url(#cut)">{shape}</g>')


FACE = {
    "f": both("M255 112 C318 112 346 150 344 208 C343 256 308 302 255 328Z"),
    "m": both("M255 108 C320 108 346 146 345 206 C345 250 334 280 306 308 C290 324 272 332 255 332Z"),
}
NECK = both("M255 290 L284 290 C284 350 300 372 332 384 L255 430Z")
EARS = both("M334 196 C360 180 368 214 356 236 C348 250 338 250 332 246Z")
LONG_EARS = both("M330 200 C362 190 400 160 430 152 C420 200 386 246 332 248Z")
SHOULDERS = both("M255 372 L300 368 C330 380 380 386 408 420 C424 444 430 480 432 512 L255 512Z")

HAIR = {  # behind the head, in front of it
    "long": (cut(both("M255 80 C330 70 382 104 388 190 C392 280 376 330 410 420 C388 446 350 448 312 430 L255 430Z"),
                 "M362 250 C356 320 362 370 380 420", "M340 300 C330 350 334 390 346 430"),
             cut(both("M255 46 C340 38 388 104 384 196 C382 262 362 300 384 368 C348 346 334 300 338 250 C340 214 332 186 308 154 "
                      "C300 178 280 192 262 194 C274 176 278 160 274 140 L255 150Z"),
                 "M276 66 C330 80 358 130 358 200 C358 250 350 280 360 320", "M266 92 C300 100 322 124 332 150")),
    "bob": (both("M255 80 C346 64 384 108 390 200 C392 268 400 306 384 350 C340 362 300 356 255 340Z"),
            cut(both("M255 46 C346 40 392 108 388 200 C386 250 396 290 374 330 C346 310 338 270 340 214 C338 200 336 190 330 182 "
                     "C312 190 284 192 255 192Z"),
                "M262 60 C270 100 274 150 270 188", "M290 62 C316 96 322 140 314 186", "M322 76 C360 120 364 200 358 290")),
    "twin": (cut(both("M255 90 C330 66 366 100 384 130 C440 104 496 146 492 226 C488 300 450 330 476 412 C420 398 380 340 386 266 "
                      "C390 220 380 196 366 180 L255 330Z"),
                 "M400 140 C450 150 462 210 444 270 C430 320 430 350 446 386", "M396 180 C420 220 400 290 416 350"),
             cut(both("M255 48 C340 42 380 104 378 190 C364 186 350 176 342 162 C336 190 344 214 342 250 C326 226 318 196 310 166 "
                      "C298 184 276 192 255 176Z"),
                 "M262 62 C290 90 296 130 284 176", "M298 64 C334 90 346 120 346 156")),
    "bun": (cut(both("M255 2 C320 0 336 44 312 74 C356 96 378 150 366 216 C356 250 330 250 255 250Z"),
                "M256 10 C290 14 300 40 290 66"),
            cut(both("M255 58 C330 50 374 112 368 190 C366 222 364 246 350 274 C338 240 340 204 322 168 C302 134 276 122 255 120Z"),
                "M262 62 C310 76 346 120 352 200", "M258 88 C300 96 326 130 340 172")),
    "braids": (one("M170 180 H342 V300 H170Z"),
               cut(both("M255 46 C336 40 384 106 380 190 C380 220 392 240 384 264 C398 284 394 306 380 320 C394 340 390 362 374 376 "
                        "C386 398 370 436 350 462 C332 436 326 400 336 378 C322 360 322 338 334 320 C324 304 324 284 334 266 "
                        "C344 226 334 176 296 140 C284 130 270 126 255 126Z"),
                   "M336 268 C350 286 366 284 384 262", "M334 322 C350 340 364 338 380 320", "M336 378 C350 392 362 390 376 374",
                   "M262 62 C320 80 354 130 358 220")),
    "wave": (cut(one("M262 70 C160 54 112 108 118 210 C124 280 84 318 50 376 C34 410 56 456 102 452 C92 430 100 414 122 412 "
                     "C150 440 200 440 230 420 L330 420 C376 436 430 404 410 350 C392 300 404 250 394 190 C386 96 340 64 262 70Z"),
                 "M140 260 C130 330 80 350 78 410", "M380 260 C372 320 392 350 376 400", mirror=False),
             cut(one("M310 46 C190 16 120 110 130 206 C136 262 116 306 92 346 C146 334 174 290 174 240 C176 208 192 186 228 164 "
                     "C268 138 300 126 320 112 C324 150 340 170 344 214 C348 250 344 290 366 330 C396 284 388 240 386 196 "
                     "C386 112 360 58 310 46Z"),
                 "M318 60 C220 66 156 130 154 210 C154 250 146 290 130 318", "M330 74 C260 90 200 120 176 170",
                 "M336 70 C362 110 366 170 364 220 C362 250 364 280 368 300", mirror=False)),
    "flame": (cut(both("M255 0 C286 30 288 50 300 62 C314 42 314 24 306 6 C356 30 368 70 372 98 C392 90 398 70 400 54 "
                       "C434 106 420 160 408 196 C430 192 444 174 450 158 C460 236 414 272 406 314 C402 352 416 376 440 392 "
                       "C380 412 330 384 255 384Z"),
                  "M340 60 C372 120 392 200 372 300", "M262 20 C276 40 286 60 300 74", "M420 220 C396 260 384 300 392 370"),
              cut(both("M255 52 C330 44 380 108 376 196 C376 240 362 276 370 318 C342 290 338 250 340 214 C336 192 326 172 312 156 "
                       "C304 178 288 194 264 206 C274 180 272 162 255 140Z"),
                  "M268 66 C324 84 354 130 358 210 C358 240 352 260 354 280", "M262 88 C296 98 318 122 328 150")),
    "short": (one("M172 110 H340 V236 H172Z"),
              cut(both("M255 52 C338 42 380 100 374 186 C372 208 366 226 352 240 C348 204 344 184 334 168 C312 172 276 164 255 144Z"),
                  "M262 60 C310 80 340 116 352 180", "M258 88 C290 100 312 126 318 160")),
    "spiky": (cut(both("M255 0 L290 48 L328 4 L340 68 L398 42 L384 110 L438 122 L392 172 L418 218 L362 236 L255 250Z"),
                  "M300 60 L322 30", "M350 86 L380 66", "M374 136 L412 132"),
              cut(one("M136 240 C122 120 180 56 262 52 C346 50 390 116 374 244 L348 226 L340 174 L316 206 L300 160 L272 206 "
                      "L250 156 L222 202 L206 162 L180 200 L166 228Z"),
                  "M250 70 C230 100 214 130 208 156", "M270 68 C290 100 298 130 300 154", "M310 78 C336 110 344 140 344 168",
                  "M206 84 C180 110 168 140 166 190", mirror=False)),
    "mane": (cut(both("M255 60 C348 34 420 100 420 200 C422 270 448 310 432 386 L400 368 L396 432 L350 404 L255 420Z"),
                 "M390 160 C404 230 396 300 416 350", "M372 240 C370 310 376 350 384 390"),
             cut(both("M255 48 C336 38 388 104 384 200 C382 250 394 284 384 340 C354 310 346 262 344 212 C336 164 300 128 255 120Z"),
                 "M262 62 C320 80 360 130 362 210 C362 250 368 270 372 300", "M258 90 C300 98 330 130 344 176")),
    "bald": ("", ""),
}

BEARD = {
    "full": cut(both("M255 282 C274 276 292 284 304 276 C332 256 342 236 348 208 C368 290 334 376 255 412Z"),
                "M320 270 C318 320 296 360 268 386", "M284 296 C286 330 276 356 262 372"),
    "long": cut(both("M255 282 C274 276 292 284 304 276 C332 256 342 236 348 208 C374 300 350 384 320 430 L310 412 C300 446 280 478 255 506Z"),
                "M326 270 C330 340 310 390 296 420", "M284 296 C292 370 280 430 262 470"),
    "goatee": both("M255 306 C274 302 290 306 288 318 C286 344 270 366 255 382Z"),
}

VEIL = cut(both("M255 246 C290 250 324 244 344 226 C342 266 322 300 255 334Z"), "M256 290 C290 286 316 272 334 256")

DRESS = {  # cut so that hems and jewels become faces of their own and shine
    "gown": cut(both("M255 434 C282 420 306 404 320 378 C376 388 424 414 440 512 L255 512Z"),
                "M254 452 C290 440 322 420 338 384", "M330 440 C350 470 356 490 358 516"),
    "robe": cut(both("M255 462 C282 430 298 396 294 350 C312 362 326 372 340 380 C414 392 452 434 464 512 L255 512Z"),
                "M256 490 C296 450 320 410 318 366", "M370 400 C400 440 404 480 400 516"),
    "armour": cut(both("M255 392 C284 392 300 380 318 374 C350 374 370 382 380 394 L364 512 L255 512Z")
                  + both("M362 362 C424 348 478 390 484 460 C450 444 410 438 382 450 C376 414 370 388 362 362Z"),
                  "M254 420 C290 416 320 406 336 378", "M256 420 V516", "M254 470 C300 466 340 460 372 444",
                  "M374 420 C410 402 450 414 482 440", "M368 390 C410 378 450 388 474 420"),
    "kimono": cut(both("M255 476 L316 370 C394 382 444 420 460 512 L255 512Z"),
                  "M250 512 L340 376", "M376 420 C386 460 388 490 386 516"),
    "cloak": cut(both("M255 410 C290 400 322 380 328 346 C400 366 476 420 490 512 L255 512Z"),
                 "M254 432 C300 424 340 404 350 360", "M256 432 V516", "M380 400 C410 440 416 480 414 516"),
    "bare": cut(both("M255 476 C300 458 334 470 360 484 L352 512 L255 512Z"), "M254 492 C300 480 330 488 360 500"),
}


MARKS = {  # painted on the skin in one colour
    "freckles": "".join(f'<circle cx="{x}" cy="{y}" r="3.5"/>' for x, y in
                        ((206, 252), (220, 260), (196, 262), (212, 270), (306, 252), (292, 260), (316, 262), (300, 270))),
    "scar": '<path d="M196 170 L204 168 L222 272 L214 270Z"/>',
    "warpaint": both("M284 250 L338 240 L336 250 L286 260Z") + both("M284 268 L330 262 L326 272 L288 277Z"),
    "tears": both("M292 252 C302 268 304 282 294 288 C284 284 284 268 292 252Z"),
    "rune": one("M256 136 L268 156 L256 176 L244 156Z") + both("M276 150 L304 162 L278 164Z"),
    "shadow": both("M272 214 C286 188 320 184 342 208 C326 200 292 200 272 214Z") + both("M330 226 L350 238 L330 240Z"),
    "stripe": one("M168 236 C210 250 300 250 344 236 L343 258 C300 270 212 270 169 258Z"),
    "scales": "".join(f'<ellipse cx="{x}" cy="{y}" rx="7" ry="9"/>' for x, y in
                      ((186, 246), (200, 262), (192, 276), (326, 246), (312, 262), (320, 276), (256, 146), (244, 160), (268, 160))),
}


LINES = "#2a1018"
MOODS = {  # slant of the eyes, how far they open, curve of the mouth
    "calm": (2, 0, 5),
    "fierce": (7, -4, -4),
    "gentle": (-3, 0, 11),
    "closed": (0, 0, 8),
}


def stroke(path, width, more=""):
    return f'<path d="{path}" fill="none" stroke="{LINES}" stroke-width="{width}" stroke-linecap="round" {more}/>'


def eye(iris, sex, mood, side):
    """The eye on the right of the picture with its lash."""
    if mood == "closed":
        return stroke("M276 224 q26 22 52 0", 8)
    slant, wide, _ = MOODS[mood]
    wide += {"f": 20, "m": 14}[sex]
    lid = f"M276 {230 + slant} C284 {222 - wide} 314 {216 - wide - slant} 328 {224 - slant}"
    return (f'<clipPath id="{side}"><path d="{lid} C322 {232 + wide * .7} 292 {238 + wide * .6} 276 {230 + slant}Z"/></clipPath>'
            f'<g clip-path="url(#{side})"><rect x="260" y="180" width="80" height="90" fill="#fffaf4"/>'
            f'<circle cx="301" cy="225" r="{wide * .95}" fill="{iris}"/><circle cx="301" cy="226" r="{wide * .5}" fill="{LINES}"/>'
            + stroke(lid, 22, 'opacity=".3"') + "</g>" + stroke(lid + " l6 -6", 9 if sex == "f" else 6))


def features(iris, sex="f", mood="calm", mark=""):
    """Eyes, brows, nose and mouth, painted flat upon the face; mark is a name from MARKS and its colour."""
    slant, _, smile = MOODS[mood]
    name, _, colour = mark.partition(":")
    skin = f'<g fill="{colour}" opacity=".8">{MARKS[name]}</g>' if mark else ""
    brow = {"f": 188, "m": 196}[sex]
    brow = stroke(f"M272 {brow + slant * 1.6} Q300 {brow - 14} 330 {brow + 2 - slant * .8}", {"f": 5, "m": 10}[sex])
    lips = blush = glint = ""
    if sex == "f":
        lips = f'<path d="M238 288 Q248 281 256 285 Q264 281 274 288 Q256 {302 + smile / 2} 238 288Z" fill="#b03a4a"/>'
        blush = '<ellipse cx="316" cy="258" rx="17" ry="9" fill="#ff5a5a" opacity=".25"/>'
    if mood != "closed":
        glint = '<circle cx="295" cy="218" r="5" fill="#fff"/><circle cx="205" cy="218" r="5" fill="#fff"/>'
    right, left = (eye(iris, sex, mood, side) + brow + blush for side in ("right", "left"))
    return (f'{skin}{right}<g transform="matrix(-1 0 0 1 512 0)">{left}</g>{glint}{lips}'
            + stroke("M249 260 q7 6 14 0", 4, 'opacity=".6"') + stroke(f"M234 288 Q256 {288 + smile} 278 288", 4.5))


def gaze(iris):
    """A pair of bright eyes and a small mouth for creatures whose shape has none."""
    side = (f'<ellipse cx="140" cy="230" rx="84" ry="104" fill="{LINES}"/><ellipse cx="140" cy="232" rx="70" ry="90" fill="#fffdf6"/>'
            f'<ellipse cx="152" cy="240" rx="52" ry="70" fill="{iris}"/><ellipse cx="154" cy="244" rx="30" ry="44" fill="{LINES}"/>')
    return (f'{side}<g transform="matrix(-1 0 0 1 512 0)">{side}</g><circle cx="126" cy="206" r="20" fill="#fff"/>'
            '<circle cx="342" cy="206" r="20" fill="#fff"/>' + stroke("M206 388 Q256 430 306 388", 20))
