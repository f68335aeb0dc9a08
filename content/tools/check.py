"""Checks the content for what the build cannot know. Prints what is wrong and ends with 1, or ends with 0."""
import pathlib
import subprocess
import sys

TOOLS = pathlib.Path(__file__).resolve().parent
CHECKS = (["generate.py", "--check"], ["tables/check.py"], ["texts/check.py"])

results = [subprocess.run([sys.executable, TOOLS / script, *options]).returncode for script, *options in CHECKS]
sys.exit(1 if any(results) else 0)
