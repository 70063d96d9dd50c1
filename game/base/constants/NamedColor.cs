/*
 * Pairs a named planet colour with a colour, compared by value.
 */
namespace Tessaroon;

public readonly record struct NamedColor(PlanetColor name, Color color);
