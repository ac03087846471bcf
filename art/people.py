"""People, down below the waist: a pose, a body in its dress, and a head that turns, put together by a Sculptor."""
import body
import hair
import portrait
from grips import GRIPS
from poses import POSES, mirrored

OLD_HEAD = 95  # what is worn on the head is measured on a face so wide, with its middle at (256, 206)
FINE = 330  # people have finer lines than emblems


class Person:
    def __init__(self, sculptor):
        self.sculptor = sculptor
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
        self.skin = sculptor.finish(look.get("skin", "skin"), swell=0.42)
        self.tints = [
            sculptor.finish(tint)
            for tint in (look["tint"].split(",") * 3 if "," not in look["tint"] else [*look["tint"].split(","), "gold"])[:3]
        ]

    def put(self, drawing, finish, main=False):
        if drawing:
            self.sculptor.put(drawing, finish, main=main, unit=FINE)

    def cloth(self, colour):
        return self.skin if colour == 3 else self.tints[colour]

    def build(self):
        look, head = self.look, self.head
        tint = look.get("hairtint", look["tint"].split(",")[0])
        locks = self.sculptor.finish(tint)
        behind, before = hair.grow(head, look["hair"], float(look.get("wind", 0)))
        if "cape" in look:
            self.put(body.cape(self.body, float(look.get("wind", 0))), self.sculptor.finish(look["cape"], depth=0.8))
        self.put(behind, locks)
        for side, spot in ((-1, self.pose.left), (1, self.pose.right)):
            if not spot.over:
                self.arm(side, spot)
        self.put(self.body.pair(body.CHEST), self.skin)
        self.put(self.body.neck(head.at(0, 0.8, 0.1)), self.skin)
        if self.dress in ("bare", "wrap"):
            self.sculptor.flat(body.muscles(self.body, self.sex))
        for colour, part in body.dress(self.body, self.dress):
            self.put(part, self.cloth(colour))
        self.face(locks, tint)
        self.put(before, locks, main=True)
        for side, spot in ((-1, self.pose.left), (1, self.pose.right)):
            if spot.over:
                self.arm(side, spot)

    def face(self, locks, tint):
        look, head = self.look, self.head
        self.put(portrait.ears(head, look.get("ears", "round")), self.skin)
        self.put(portrait.face(head, look.get("jaw", "oval" if self.sex == "f" else "square")), self.skin, main=True)
        name, _, colour = look.get("mark", "").partition(":")
        if name:
            self.sculptor.flat(f'<g fill="{self.sculptor.colour(colour)}" opacity=".8">{portrait.mark(head, name)}</g>')
        self.sculptor.flat(
            portrait.features(
                head,
                look.get("iris", self.sculptor.element.base),
                self.sex,
                look.get("mood", "calm"),
                self.sculptor.colour(tint, 1),
            )
        )
        if "veil" in look:
            self.put(portrait.veil(head), self.sculptor.finish(look["veil"], swell=0.5))
        if "beard" in look:
            self.put(hair.beard(head, look["beard"]), locks)

    def arm(self, side, spot):
        """An arm, what its hand holds, and the fingers around it."""
        parts, elbow, place = body.arm(self.body, side, spot, self.dress)
        for colour, part in parts:
            self.put(part, self.cloth(colour))
        if self.dress == "armour":
            self.put(body.plates(self.body, side, self.body.shoulder(side)), self.cloth(0))
        item = self.look.get("left" if side < 0 else "right")
        shield = item and "shield" in item
        self.sculptor.show_around(*place, 44)
        fingers = body.hand(place, elbow, spot, side, 22 * self.body.strength**0.5)
        if item and not shield:
            self.hold(item, place, spot)
        self.put(fingers, self.cloth(body.GLOVED.get(self.dress, 3)))
        if shield:
            self.hold(item, place, spot)

    def hold(self, item, place, spot):
        name, tint, size, dx, dy, turn, flip = self.sculptor.item(item)
        size = int(size or 260)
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
