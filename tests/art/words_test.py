#!/usr/bin/python3
"""The word files: what the recipe refuses, and what the game relies on in the texts."""
import re
import sys
import tempfile
import unittest
from pathlib import Path
from unittest import mock

ART = Path(__file__).resolve().parents[2] / "art"
sys.path[:0] = [str(ART), str(ART / "recipes")]
import words  # noqa: E402
from fairy import MOODS  # noqa: E402


class Refuses(unittest.TestCase):
    def test_names_the_line_that_is_wrong(self):
        cases = {
            "ok: OK\nok: Fine": "2: code stands twice",
            "# Buttons\nok OK": "2: expected 'code: text'",
            "ok: Caf\u00e9": "1: the game can't show",
        }
        with tempfile.TemporaryDirectory() as folder, mock.patch.object(words, "ROOT", Path(folder)):
            for text, message in cases.items():
                path = Path(folder, "words.txt")
                path.write_text(text, encoding="utf-8")
                with self.subTest(text), self.assertRaisesRegex(ValueError, message):
                    words.table(path)

    def test_names_what_a_translation_lacks(self):
        with self.assertRaisesRegex(ValueError, "cancel"):
            words.compare("wordcode", {"ok": "OK", "cancel": "Cancel"}, {"ok": "ตกลง"})
        with self.assertRaisesRegex(ValueError, "0 has other placeholders"):
            words.compare("activeskill", {"0": "Attack {POWER}%."}, {"0": "โจมตี"})


class Texts(unittest.TestCase):
    def test_bag_question_ends_in_a_mark_that_the_popup_may_cut(self):
        for language in words.LANGUAGES:
            self.assertEqual(words.table(words.WORDS / language / "wordcode.txt")["use1gemtoincrease5slots"][-1], "?")

    def test_every_code_without_a_field_has_its_text(self):
        texts = words.table(words.WORDS / "en/wordcode.txt")
        for file in (ART.parent / "src").rglob("*.cpp"):
            for code in re.findall(r'WordDataManager::word\("(.+?)"\)', file.read_text(encoding="utf-8")):
                self.assertIn(code, texts, file)

    def test_both_languages_play_the_same_parts_with_moods_that_are_drawn(self):
        english, thai = (words.tutorial(words.WORDS / language / "tutorial.txt") for language in words.LANGUAGES)
        self.assertEqual({n: name for n, (name, _) in english.items()}, {n: name for n, (name, _) in thai.items()})
        for part in [*english.values(), *thai.values()]:
            for mood, _, text in part[1]:
                self.assertIn(mood, [*MOODS, "picture"], text)


if __name__ == "__main__":
    unittest.main()
