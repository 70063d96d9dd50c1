namespace Tessaroon.Studio;

/// <summary>
/// A line of ink along the lower edge of a sheet. Only the sheet is turned, so the tiles ahead stay where they are.
/// </summary>
public static class InkRoad
{
    private const string Ink = "1c2340", Paper = "f4efe2";
    private static readonly int[] checkpoints = [3, 6, 9], quietLines = [0, 4, 5];

    public static readonly WorldLevel Level = new("XI/main", "Spilled Ink", InkSong.Song)
    {
        HitSounds = ("Stick", "Sidestick", "ShakerLoud"), HeightWeight = 6, CameraOffsetY = 2.45, HasIconOutlines = true,
        AppearAnimation = ("Extend", 7), DisappearAnimation = ("Fade", 5), Verses = [.. InkSong.Song.Lines.Select(static (_, line) => VerseAt(line))],
    };

    private static Verse VerseAt(int line) => new(line == 0 ? new LevelStyle(Ink, Paper, 138) : null)
    {
        HasCheckpoint = checkpoints.Contains(line), HitSounds = quietLines.Contains(line) ? ("Kick", "Sidestick", "ShakerLoud") : null,
        // All corners are right angles, so that the path stays low.
        Pace = Gait.Straight,
    };
}
