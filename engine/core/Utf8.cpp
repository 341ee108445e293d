/*
 * Counts and cuts UTF-8 text by code points, taking each byte not of the form 10xxxxxx as the
 * start of one.
 */
#include "engine/core/Utf8.h"

#include <algorithm>

namespace engine {

namespace {
bool StartsLetter(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) != 0x80; }
}  // namespace

int LetterCount(std::string_view text) {
    return static_cast<int>(std::count_if(text.begin(), text.end(), StartsLetter));
}

std::string FirstLetters(std::string_view text, int count) {
    // With count 2, the third starting byte brings count to -1 and the text is cut just before it,
    // never inside a letter.
    for (std::size_t i = 0; i < text.size(); ++i)
        if (StartsLetter(text[i]) && --count < 0) return std::string(text.substr(0, i));
    return std::string(text);
}

}  // namespace engine
