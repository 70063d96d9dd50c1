namespace Tessaroon;

/// <summary>The kind of a property: decides how its value is held, read, written and edited.</summary>
public enum PropertyType
{
    NotAssigned, Bool, Int, Float, String, LongString, Color, File, Enum, Vector2, Tile, Export, Rating, Array,
    FloatPair, Vector2Range, MinMaxGradient, List, FilterProperties, ParticlePlayback, Note,
}
