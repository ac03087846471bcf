"""How people stand: where head and hands are on the 512 x 512 box, and where the hands' things point."""
from dataclasses import dataclass, replace


@dataclass(frozen=True)
class Hand:
    x: int
    y: int
    aim: int = 0  # where the thing in it points: 0 up, 90 to the right
    kind: str = "fist"  # fist, palm (turned up), open (spread towards us) or rest (without a thing)
    over: bool = True  # before the body, or behind it
    inwards: bool = False  # bends its elbow to the body


@dataclass(frozen=True)
class Pose:
    left: Hand  # in the picture, not of the person
    right: Hand
    turn: int = 0  # of the chest, to the right
    lean: int = 0
    head: tuple = (0, 0)  # shift
    yaw: int = 0
    nod: int = 0
    tilt: int = 0


POSES = {
    "stand": Pose(Hand(150, 418, -8), Hand(362, 418, 8), turn=14, yaw=22, tilt=3),
    "hip": Pose(Hand(190, 404, kind="rest"), Hand(388, 330, 4), turn=-16, yaw=24, tilt=-6, lean=-3),
    "staff": Pose(Hand(196, 402, kind="rest"), Hand(384, 312, 3), turn=18, yaw=-26, tilt=4),
    "guard": Pose(Hand(262, 372, kind="rest"), Hand(312, 392, -52), turn=26, yaw=-28, nod=6, tilt=-6, lean=3, head=(-4, 4)),
    "raise": Pose(Hand(176, 398, kind="rest"), Hand(398, 150, 24, over=False), turn=-18, yaw=26, tilt=-9, lean=-5),
    "overhead": Pose(
        Hand(84, 296, kind="open"),
        Hand(412, 186, -64, over=False),
        turn=10,
        yaw=-20,
        nod=10,
        tilt=6,
        lean=4,
        head=(0, 18),
    ),
    "lunge": Pose(
        Hand(120, 300, kind="open", over=False), Hand(394, 336, 14), turn=34, yaw=34, nod=4, tilt=8, lean=11, head=(6, 4)
    ),
    "shoulder": Pose(Hand(188, 402, kind="rest"), Hand(338, 320, 32), turn=-20, yaw=-24, tilt=-10, lean=-4, nod=-6),
    "cast": Pose(Hand(128, 330, kind="open"), Hand(398, 268, kind="palm"), turn=16, yaw=30, nod=-2, tilt=6, lean=3),
    "conjure": Pose(Hand(108, 236, kind="palm"), Hand(404, 236, kind="palm"), turn=0, yaw=-18, nod=-8, tilt=-7),
    "offer": Pose(Hand(224, 384, kind="palm"), Hand(288, 384, kind="palm"), turn=-12, yaw=-26, nod=12, tilt=-7),
    "clasp": Pose(Hand(246, 346, kind="rest"), Hand(264, 342, kind="rest"), turn=12, yaw=26, nod=14, tilt=8),
    "cross": Pose(Hand(306, 350, kind="rest"), Hand(204, 344, kind="rest"), turn=-14, yaw=28, nod=-8, tilt=-4, lean=-3),
    "rest": Pose(Hand(240, 366, kind="rest"), Hand(262, 362, 180), turn=8, yaw=-24, nod=6, tilt=-4),
    "bow": Pose(Hand(92, 262, -78), Hand(300, 236, kind="rest"), turn=-34, yaw=-34, tilt=5, lean=5),
    "chin": Pose(Hand(300, 366, kind="rest"), Hand(292, 226, kind="rest"), turn=-16, yaw=20, tilt=11, nod=4),
    "crossed": Pose(Hand(206, 402, 42), Hand(306, 402, -42), turn=0, yaw=22, nod=9, tilt=-5, lean=2, head=(0, 6)),
    "spread": Pose(Hand(104, 330, -62), Hand(408, 330, 62), turn=12, yaw=-26, tilt=-8, lean=-2),
    "drawn": Pose(Hand(140, 396, -140, over=False), Hand(404, 212, 12, over=False), turn=22, yaw=30, tilt=6, lean=6),
    "play": Pose(Hand(186, 388), Hand(320, 352, kind="rest"), turn=14, yaw=-24, nod=14, tilt=-12),
    "hat": Pose(Hand(150, 410, -14), Hand(330, 84, kind="rest", over=False), turn=-20, yaw=-28, nod=10, tilt=9, lean=-3),
    "stop": Pose(Hand(166, 300, kind="open"), Hand(382, 400, 20), turn=-22, yaw=-22, nod=6, tilt=-3, lean=2),
    "back": Pose(Hand(150, 420, -150, over=False), Hand(372, 408, 150, over=False), turn=-30, yaw=34, tilt=-8, lean=-6, nod=-6),
    "dance": Pose(Hand(120, 168, -34, over=False), Hand(396, 372, 116), turn=28, yaw=-30, tilt=12, lean=-9),
    "reach": Pose(Hand(140, 400, -20), Hand(424, 170, 18, kind="open", over=False), turn=24, yaw=36, nod=-14, tilt=5, lean=7),
    "sing": Pose(Hand(112, 266, kind="palm"), Hand(318, 300, -18), turn=12, yaw=26, nod=-12, tilt=-8, lean=-4),
    "triumph": Pose(Hand(92, 132, -30, over=False), Hand(420, 132, 30, over=False), turn=8, yaw=-20, nod=-14, tilt=-5),
    "heart": Pose(Hand(132, 396, kind="palm"), Hand(270, 318, kind="rest"), turn=-10, yaw=-28, nod=-6, tilt=-9),
    "peek": Pose(Hand(188, 404, kind="rest"), Hand(322, 274, -58), turn=-24, yaw=-26, nod=8, tilt=7),
    "salute": Pose(Hand(140, 404, -16), Hand(326, 108, kind="rest"), turn=18, yaw=-22, nod=-4, tilt=-3),
    "embrace": Pose(Hand(58, 372, kind="palm"), Hand(454, 372, kind="palm"), turn=-8, yaw=22, nod=-4, tilt=8),
    "carry": Pose(Hand(192, 372, kind="rest"), Hand(330, 356, -82), turn=20, yaw=24, nod=10, tilt=-7),
    "crouch": Pose(Hand(120, 404, -64), Hand(352, 410, 64), turn=30, yaw=26, nod=-4, tilt=-14, lean=15, head=(10, 14)),
    "command": Pose(Hand(186, 402, kind="rest"), Hand(416, 236, 16, over=False), turn=26, yaw=34, nod=-6, tilt=4, lean=6),
    "wish": Pose(Hand(236, 256, kind="rest"), Hand(256, 250, kind="rest"), turn=-18, yaw=-30, nod=-12, tilt=-10),
}


def mirrored(pose):
    """The same pose looking the other way."""

    def swap(hand):
        return replace(hand, x=512 - hand.x, aim=-hand.aim)

    return replace(
        pose,
        left=swap(pose.right),
        right=swap(pose.left),
        turn=-pose.turn,
        lean=-pose.lean,
        yaw=-pose.yaw,
        tilt=-pose.tilt,
        head=(-pose.head[0], pose.head[1]),
    )
