#!/usr/bin/env python3
"""Puts templates and animation graphs into their common layout: as much on a line as fits.

tools/content.py [FILE...]; without a file all of them. What fits its lines already stays as it is.
"""
import json
import pathlib
import sys

WIDTH = 120


class Number(str):
    """Keeps a number as it was written."""


def inline(value):
    if isinstance(value, Number):
        return str(value)
    if isinstance(value, dict):
        return "{" + ", ".join(f"{json.dumps(key)}: {inline(entry)}" for key, entry in value.items()) + "}"
    if isinstance(value, list):
        return "[" + ", ".join(map(inline, value)) + "]"
    return json.dumps(value, ensure_ascii=False)


def lay_out(value, indent, column, after):
    """A value that begins at a column of a line with an indent, and has some closing marks after it."""
    text = inline(value)
    if not isinstance(value, (dict, list)) or column + len(text) + after <= WIDTH:
        return text
    if isinstance(value, list):
        if isinstance(value[0], (dict, list)):
            items = [lay_out(item, indent + 2, indent + 2, 1 + after) for item in value]
            return "[\n" + ",\n".join(" " * (indent + 2) + item for item in items) + "]"
        entries, start, text = [("", item) for item in value], indent + 2, "["
    else:
        # One at the start of its line goes on below its first field; any other begins on a line of its own.
        entries, text = [(json.dumps(key) + ": ", entry) for key, entry in value.items()], "{"
        start = indent + 1 if column == indent or len(value) == 1 else indent + 2
        if start == indent + 2:
            text += "\n" + " " * start
            column = start - 1
    column += 1
    for i, (key, entry) in enumerate(entries):
        end = 1 + (after if i + 1 == len(entries) else 0)
        whole = len(key) + len(inline(entry)) + end
        isOpen = isinstance(entry, (dict, list)) and start + whole > WIDTH and column + len(key) + 2 <= WIDTH
        if i > 0:
            if column + 2 + whole <= WIDTH or isOpen:
                text, column = text + ", ", column + 2
            else:
                text, column = text + ",\n" + " " * start, start
        lineIndent = start if i > 0 and column == start else (indent if text.count("\n") == 0 else start)
        laid = key + lay_out(entry, lineIndent, column + len(key), end)
        text += laid
        column = WIDTH if "\n" in laid else column + len(laid)
    return text + ("}" if isinstance(value, dict) else "]")


def main():
    content = pathlib.Path(__file__).parent.parent / "content"
    files = [file for folder in ("templates", "graphs") for file in sorted((content / folder).rglob("*.json"))]
    for file in map(pathlib.Path, sys.argv[1:] or files):
        text = file.read_text()
        if max(map(len, text.splitlines())) <= WIDTH:
            continue
        value = json.loads(text, parse_int=Number, parse_float=Number)
        laid = lay_out(value, 0, 0, 0) + "\n"
        assert json.loads(laid) == json.loads(text)
        file.write_text(laid)


main()
