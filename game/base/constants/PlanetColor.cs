namespace Tessaroon;

/// <summary>The named planet colours; level files store them by name.</summary>
public enum PlanetColor
{
    DefaultRed = 0, DefaultBlue = 1, Orange = 2, LightBlue = 3, Green = 4, Pink = 5, Purple = 6, Grass = 7,
    TransPink = 8, TransBlue = 9, Violet = 10, Aqua = 11, Black = 12, White = 13, Gold = 14, Rainbow = 15,
    Crimson = 16, Maroon = 17, Jungle = 18, Vine = 19, Cyan = 20, Teal = 21, Jester = 22, Stone = 23,
    Rust = 24, Metal = 25, Overseer = 26,
}
