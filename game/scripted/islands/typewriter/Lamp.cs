namespace Tessaroon;

/// <summary>The light on the desk. It dims while the writer sleeps, and goes out when the letter has been read.</summary>
public sealed class Lamp(Writer writer, Reading reading) : StoryPiece
{
    private const float NapShade = 0.28f, NightShade = 0.8f;
    private const double SinkingBeats = 6, RisingBeats = 0.5;
    private static readonly Vector2 wholeView = new(40, 20);

    [Part] private SceneObject shade = null!;

    private SpriteRenderer dark = null!;

    public override void SetUp() => dark = WorldParts.Fill(shade, wholeView);

    public override void Update()
    {
        float sunk = Motion.Share(songBeat, writer.Dozes, writer.Dozes + SinkingBeats), risen = Motion.Share(songBeat, writer.Wakes, writer.Wakes + RisingBeats);
        dark.SetAlpha(MathF.Max(NapShade * sunk * (1 - risen), NightShade * reading.Night));
    }
}
