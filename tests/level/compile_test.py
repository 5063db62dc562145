"""The levels' compiler answers a fault with its file and line, whatever the file holds."""
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path

PROJECT = Path(__file__).parents[2]
COMPILER = PROJECT / "tools/levels/compile.py"
sys.path += [str(PROJECT / "tools/levels"), str(PROJECT / "art")]
FAULTS = {
    "another encoding": (3, "day\nturns 9\n# Caf\u00e9\n".encode("latin-1")),
    "text in 16 bits": (1, "day\n".encode("utf-16")),
    "a board of gaps": (4, b"day\nturns 9\nscore 9\nboard\n. . .\n. . .\n\nnight\n"),
    "a letter that nobody explains": (4, b"day\nturns 9\nmelt\nboard\n# # x\n\nnight\n"),
    "a thing that isn't there": (6, b"day\nturns 9\nmelt\nboard\n# # x\nx = gold, custard\n\nnight\n"),
    "ice that is too thick": (6, b"day\nturns 9\nmelt\nboard\n# # x\nx = ice 3\n\nnight\n"),
    "colours without pieces": (None, b"day\nturns 9\nvials Red 3\nboard\n# # #\n\nnight\n"),
    "a colour that never comes": (None, b"day\nturns 9\nvials Red 3\npieces Blue Green\nboard\n# # #\n\nnight\n"),
    "a talisman that has no pictures": (None, b"day\nturns 9\nforge AXE\nboard\n# # #\n\nnight\nscore 9\n"),
    "gaps at night": (9, b"day\nturns 9\nscore 9\nboard\n# # #\n. . .\n\nnight\nboard\n. . .\n. . .\n"),
}


class CompileTest(unittest.TestCase):
    def test_faults_are_told_with_their_line(self):
        for what, (line, content) in FAULTS.items():
            with self.subTest(what), tempfile.TemporaryDirectory() as folder:
                (Path(folder) / "001.txt").write_bytes(content)
                run = subprocess.run([sys.executable, COMPILER, folder, folder], capture_output=True, text=True)
                self.assertEqual(run.returncode, 1)
                self.assertRegex(run.stderr, rf"\A\S*001\.txt{f':{line}' if line else ''}: .*\n\Z")

    def test_each_talisman_that_a_level_forges_is_drawn(self):
        from compile import read
        from talismans import MIDDLES
        for level in sorted((PROJECT / "data/levels").glob("[0-9]*.txt")):
            with self.subTest(level.name):
                self.assertIn(read(level)["day"]["goal"].get("talisman", "HAMMER"), MIDDLES)

    def test_no_ornament_hides_how_many_turns_are_left(self):
        from compile import frame
        def stones(foot):
            board = [["#"] * 10] * 9 + [foot.split()]
            return [(x, y) for f, x, y in frame(board) if f in (273, 385)]
        self.assertEqual(stones(". . # # # # # # . ."), [(2, 11), (9, 11)])
        self.assertEqual(stones(". . . . . # # # # ."), [(10, 11)])
        self.assertEqual(stones("# # # # # . . . . ."), [(0, 11)])
        self.assertEqual(stones(". . . . . . # # # #"), [(6, 11), (11, 11)])


if __name__ == "__main__":
    unittest.main()
