"""People, down below the waist: a pose, a body in its dress, and a head that turns, put together by a Sculptor."""
import body
import hair
import portrait
from cloths import METALS, cloth
from grips import GRIPS
from poses import POSES, mirrored
from weapons import WEAPONS, weapon

OLD_HEAD = 95  # half the width of the face on which headwear is measured; its middle is at (256, 206)
HAIR = 5  # how far the shade reaches into a lock


class Person:
    def __init__(self, sculptor):
        self.sculptor, self.sheet, self.lay = sculptor, sculptor.sheet, sculptor.lay
        look = self.look = sculptor.look
        self.sex = look.get("sex", "f")
        name = look.get("pose", "stand")
        self.pose = mirrored(POSES[name[:-1]]) if name.endswith("!") else POSES[name]
        self.body = body.Body(look.get("build", self.sex), self.pose.turn, self.pose.lean)
        self.dress = look.get("dress", "gown")
        yaw, nod, tilt = (
            (int(n) for n in look["turn"].split(",")) if "turn" in look else (self.pose.yaw, self.pose.nod, self.pose.tilt)
        )
        x, y = self.body.at(0, 252 - 1.6 * self.body.head)
        self.head = portrait.Head(x + self.pose.head[0], y + self.pose.head[1], self.body.head, yaw, nod, tilt + self.pose.lean)
        self.skin = look.get("skin", "skin")
        tints = look["tint"].split(",")
        self.tints = (tints * 3 if len(tints) == 1 else [*tints, "gold"])[:3]

    def cloth(self, colour):
        """The tones of one of the dress's colours, and what it is made of."""
        tint = self.skin if colour == body.SKIN else self.tints[colour]
        return cloth(tint), "skin" if colour == body.SKIN else "metal" if tint in METALS else "cloth"

    def build(self):
        look, head = self.look, self.head
        self.locks = cloth(look.get("hairtint", look["tint"].split(",")[0]))
        behind, before = hair.grow(head, look["hair"], float(look.get("wind", 0)))
        if "cape" in look:
            self.cape()
        sheet = self.sheet()
        self.grow(sheet, behind, 0.6)
        self.lay(sheet)
        for side, spot in ((-1, self.pose.left), (1, self.pose.right)):
            if not spot.over:
                self.arm(side, spot)
        self.chest()
        self.face()
        sheet = self.sheet()
        self.grow(sheet, before)
        if before and look["hair"] not in hair.DULL:
            sheet.within("".join(lock for lock, _ in before), hair.sheen(head), self.locks[4], 0.5)
        self.lay(sheet, main=True)
        for side, spot in ((-1, self.pose.left), (1, self.pose.right)):
            if spot.over:
                self.arm(side, spot)

    def grow(self, sheet, locks, dim=0.0):
        """Hair is one mass; its locks part from it towards their tips."""
        sheet.add("".join(lock for lock, _ in locks), self.locks, dim=dim)
        for lock, grown in locks:
            sheet.add(lock, self.locks, "cloth", HAIR, 1.6, dim=dim, grown=grown)

    def cape(self):
        sheet, (outline, folds) = self.sheet(), body.cape(self.body, float(self.look.get("wind", 0)))
        colours = cloth(self.look["cape"])
        sheet.add(outline, colours, round_=14, dim=0.4)
        sheet.lines(folds, colours, width=5, opacity=0.5)
        self.lay(sheet)

    def chest(self):
        sheet, skin = self.sheet(), cloth(self.skin)
        sheet.add(self.body.pair(body.CHEST), skin, "skin")
        sheet.add(self.body.neck(self.head.at(0, 0.8, 0.1)), skin, "skin", line=0)
        sheet.lines(body.collarbones(self.body), skin, "skin", opacity=0.4)
        if self.dress in ("bare", "wrap"):
            sheet.lines(body.muscles(self.body, self.sex), skin, "skin", 3, 0.45)
        self.lay(sheet)
        for piece, drawing, folds in body.dress(self.body, self.dress):
            sheet = self.sheet()
            colours, kind = self.cloth(piece.colour)
            sheet.add(drawing, colours, piece.kind or kind, piece.round_)
            if folds:
                sheet.lines(folds, colours, opacity=0.5)
            self.lay(sheet, drop=3)

    def face(self):
        look, head, skin = self.look, self.head, cloth(self.skin)
        sheet = self.sheet()
        sheet.add(portrait.ears(head, look.get("ears", "round")), skin, "skin", 5)
        sheet.add(portrait.face(head, look.get("jaw", "oval" if self.sex == "f" else "square")), skin, "skin", 7)
        name, _, colour = look.get("mark", "").partition(":")
        if name:
            sheet.draw(f'<g fill="{self.sculptor.colour(colour)}" opacity=".8">{portrait.mark(head, name)}</g>')
        iris = look.get("iris", self.sculptor.element.base)
        sheet.draw(portrait.features(head, iris, self.sex, look.get("mood", "calm"), self.locks[1]))
        if "veil" in look:
            sheet.add(portrait.veil(head), cloth(look["veil"]))
        if "beard" in look:
            self.grow(sheet, hair.beard(head, look["beard"]))
        self.lay(sheet, main=True, drop=12)

    def arm(self, side, spot):
        """An arm, what its hand holds, and the fingers around it."""
        parts, elbow, place = body.arm(self.body, side, spot, self.dress)
        sheet = self.sheet()
        shoulder = self.body.shoulder(side)
        for i, (colour, part) in enumerate(parts):
            sheet.add(part, *self.cloth(colour), 7, joined=None if i else (shoulder, shoulder + (elbow - shoulder) * 0.4))
        if self.dress == "armour":
            for plate in body.plates(self.body, side, self.body.shoulder(side)):
                sheet.add(plate, self.cloth(0)[0], "metal", 6)
        self.lay(sheet)
        item = self.look.get("left" if side < 0 else "right")
        shield = item and "shield" in item
        self.sculptor.show_around(*place, 44)
        if item and not shield:
            self.hold(item, place, spot)
        sheet = self.sheet()
        for finger in body.hand(place, elbow, spot, side, 21 * self.body.strength**0.5):
            sheet.add(finger, *self.cloth(body.GLOVED.get(self.dress, body.SKIN)), 4, 1.6)
        self.lay(sheet)
        if shield:
            self.hold(item, place, spot)

    def hold(self, item, place, spot):
        name, tint, size, dx, dy, turn, flip = self.sculptor.item(item)
        size = int(size or 260)
        if name in WEAPONS:
            sheet = self.sheet()
            for own, drawing, dim in weapon(name, place, size, int(turn) if turn else spot.aim):
                metal = "metal" if (own or tint) in METALS else "cloth"
                sheet.add(drawing, cloth(own or tint), metal, 5, 1.8 if not dim else 0, dim)
            self.lay(sheet)
            return
        x, y, aim = GRIPS.get(name, (256, 256 if "shield" in name else 470, None))
        wanted = int(turn) if turn else spot.aim
        self.sculptor.hold(
            name,
            tint or "gold",
            size,
            (place[0] + int(dx or 0), place[1] + int(dy or 0)),
            (x, y),
            0 if aim is None else wanted - aim,
            bool(flip),
        )

    def spots(self, slot, dx, dy):
        """Where an ornament of the body sits; one for each shoulder."""
        if slot == "shoulders":
            return [(x + side * dx, y + dy) for side in (-1, 1) for x, y in [self.body.shoulder(side)]]
        x, y = self.body.at(0, {"badge": 318, "low": 478}[slot])
        return [(x + dx, y + dy)]

    def worn(self, shape, x, y, size, turn=0, flip=False, z=0.1):
        """A shape fixed to the head, with its middle at (x, y) beside a face that looks straight at us."""
        scale = 100 / OLD_HEAD
        return self.head.plate(
            f'<g transform="translate({(x - 256) * scale:.2f} {(y - 206) * scale:.2f}) rotate({turn}) '
            f'scale({(-1 if flip else 1) * size / 512 * scale:.4f} {size / 512 * scale:.4f}) translate(-256 -256)">{shape}</g>',
            0,
            0,
            z,
        )
