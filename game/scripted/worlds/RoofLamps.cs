namespace Tessaroon;

/// <summary>
/// The lamps on the highest roofs. Except with reduced effects or low quality, they blink with the beat, in two alternating
/// groups.
/// </summary>
public sealed class RoofLamps : StoryPiece
{
    private static readonly float[] opacities = [1, 0.25f];

    [Part] private List<SceneObject> lamp = null!;

    public override void SetUp()
    {
        if (IsMotionReduced) return;
        for (int i = 0; i < lamp.Count; i++)
            conductor.onBeats.Add((QuorBase)lamp[i].Add(new scrOpacityChangeOnBeat { arrOpacity = opacities, counter = i }));
    }
}
