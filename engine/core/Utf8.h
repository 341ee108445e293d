#pragma once
#include <string>
#include <string_view>

namespace engine {

// Texts are UTF-8, where a letter may take several bytes. What is typed out or cut short goes by these.
int LetterCount(std::string_view text);
std::string FirstLetters(std::string_view text, int count);  // all of a shorter text

}  // namespace engine
