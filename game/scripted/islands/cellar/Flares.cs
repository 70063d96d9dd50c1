namespace Tessaroon;

/// <summary>
/// Burning torches flare up on the notes of the bass. With reduced effects they burn steadily, and at low quality there are none.
/// </summary>
public sealed class Flares : StoryPiece
{
    private const int LastBeat = 152, LineBeats = 16;
    private const float FlareScale = 1.35f;
    /// <summary>Lines of the song in which the bass plays only one note in a bar.</summary>
    private static readonly int[] slowBassLines = [2, 4, 6];

    private List<Torch> torches = [];

    public override void SetUp() => torches = World.FindAll<Torch>(includeInactive: true);

    public override void RegisterActions()
    {
        if (IsMotionReduced) return;
        for (int beat = LineBeats; beat < LastBeat; beat++)
            if (beat % 4 == 0 || !slowBassLines.Contains(beat / LineBeats)) mb(beat, FlareUp, -1);
    }

    private void FlareUp()
    {
        foreach (Torch torch in torches)
        {
            if (!torch.flame.IsEmitting) continue;
            Transform flame = torch.flame.Transform;
            flame.LocalScale = new Vector3(FlareScale, FlareScale, 1);
            flame.ScaleTo(1, beats(0.5f));
        }
    }
}
