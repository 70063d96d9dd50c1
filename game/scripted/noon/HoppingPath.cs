namespace Tessaroon;

/// <summary>
/// From beat 8 to 62, tiles hop on each beat, neighbours to opposite sides of the path: hardly at first, later as high as in the
/// dance of <see cref="SunLevel"/>. With reduced effects, they lie still.
/// </summary>
public sealed class HoppingPath : StoryPiece
{
    private const float FirstBeat = 8, GrowBeats = 24, MaxHeight = 0.5f, LastBeat = 62.5f, TiltDegPerUnit = 50;

    public override void RegisterActions()
    {
        if (!lowVfx) mu(FirstBeat - 0.5f, Hop, LastBeat);
    }

    private void Hop()
    {
        float height = MaxHeight * (0.2f + 0.8f * Math.Clamp(((float)songBeat - FirstBeat) / GrowBeats, 0, 1));
        foreach (scrFloor floor in lm.listFloors)
        {
            level.FloorResetPosition(floor);
            level.FloorBeatVibe(floor, height, -1, 0, 1, TiltDegPerUnit * height);
        }
    }
}
