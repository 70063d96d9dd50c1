namespace Tessaroon;

/// <summary>A cut in the song, as the picture shows it: all behind it slides by one step, and the road leads up there.</summary>
/// <param name="Tile">The first one behind it.</param>
/// <param name="Beat">On it the picture tears.</param>
/// <param name="Way">How far all behind it slides.</param>
internal sealed record Tear(int Tile, float Beat, Vector3 Way)
{
    private const float SlideBeats = 0.25f;

    /// <summary>From 0, whole, to 1, torn.</summary>
    public float ShareAt(double songBeat)
    {
        float left = 1 - (float)Math.Clamp((songBeat - Beat) / SlideBeats, 0, 1);
        return 1 - left * left * left;
    }
}
