"""The battle scenes, and the strips of them that the quest lists show. The cards stand before the same paintings."""
from PIL import Image

from kit import Job
from painting import Painting
from render import mark
from scenery import PLACES, elements, first_impact, guardians, invictus, superior

LANDS = [land.__name__.replace(".", "/") + ".py" for land in (first_impact, invictus, guardians, superior, elements)]
USES = ["render.py", "painting.py", "props.py", "sculpt.py", "scenery/__init__.py", *LANDS]


def jobs(kit):
    for number in sorted(PLACES):
        yield Job(
            [f"server/pictures/scene/scene_{number}.jpg", f"map/cropscene/crop_scene_{number}.jpg", f"parts/scene/{PLACES[number][0].__name__}.jpg"],
            make_scene,
            (number, kit.density),
        )


def make_scene(kit, scene, strip, whole, number, density):
    paint, top = PLACES[number]
    painting = Painting(number, figure=kit.shape)
    paint(painting)
    picture = painting.finish()
    picture.save(whole, quality=95, subsampling=0)
    options = {"quality": 92, "subsampling": 0, **mark(density)}
    picture.resize((640 * density, 400 * density), Image.LANCZOS).save(scene, **options)
    height = 640 * 138 / 512
    part = (0, top * 2, 1280, (top + height) * 2)
    picture.resize((512 * density, 138 * density), Image.LANCZOS, part).save(strip, **options)
