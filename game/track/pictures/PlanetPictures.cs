namespace Tessaroon;

/// <summary>Fill colours for the bodies of the planets. The shader makes them round and adds the light.</summary>
public static class PlanetPictures
{
    public static readonly Texture White = MakePlainTexture("white planet", Color.White);
    public static readonly Texture Red = MakePlainTexture("red planet", Color.Hex("FF5C56"));
    public static readonly Texture Blue = MakePlainTexture("blue planet", Color.Hex("38B8FF"));
    public static readonly Texture Gold = MakePlainTexture("gold planet", Color.Hex("FFC857"));

    private static Texture MakePlainTexture(string name, Color color) => new(1, 1, () => TilePictures.Paint(1, 1, (_, _) => color), name);
}
