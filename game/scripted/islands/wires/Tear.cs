namespace Tessaroon;

/// <summary>
/// A cut in the song, shown as a tear in the picture: everything after the tear slides up along it, and the path climbs there.
/// </summary>
/// <param name="Tile">The first tile after the tear.</param>
/// <param name="Beat">The beat on which the picture tears.</param>
/// <param name="Offset">How far everything after the tear slides.</param>
internal sealed record Tear(int Tile, float Beat, Vector3 Offset)
{
    private const float SlideBeats = 0.25f;

    /// <summary>How far the tear is open, from 0 to 1.</summary>
    public float OpennessAt(double songBeat)
    {
        float remaining = 1 - (float)Math.Clamp((songBeat - Beat) / SlideBeats, 0, 1);
        return 1 - remaining * remaining * remaining;
    }
}
