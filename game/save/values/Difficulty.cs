/*
 * Three grades of strictness; a SavedValue stores the number, not the name.
 */
namespace Tessaroon;

public enum Difficulty
{
    Lenient = 0,
    Normal = 1,
    Strict = 2,
}
