namespace Tessaroon;

/// <summary>The colour schemes of a tile that is a decoration: by name a part of <see cref="TrackColorType"/>.</summary>
public enum FloorDecorationColorType
{
    Single,
    Glow,
    Blink,
    Switch,
    Rainbow,
    Volume,
}
