namespace Tessaroon;

/// <summary>
/// A scene behind the road of which every picture follows from the song's beat alone, so a start in the middle shows what play up to there
/// does, and a miss leaves all as it stands. It brings a plan of its own, whose things it gets as its parts; at low quality and in practice
/// both stay away.
/// </summary>
/// <param name="plan">The file of its plan. It stands beside the level's, and shares its orders and layers.</param>
public abstract class BeatScene(string plan) : StoryPiece
{
    private bool hasMissed;

    public string Plan => plan;

    public sealed override void Update()
    {
        if (!HasFailed) Show((float)songBeat);
        else if (!hasMissed)
        {
            hasMissed = true;
            ShowMiss();
        }
    }

    /// <summary>In each frame. Beats are below 0 before the first tile, and go on behind the last one.</summary>
    protected abstract void Show(float beat);

    /// <summary>Once: the one picture that changes when the run ends by a miss.</summary>
    protected abstract void ShowMiss();

    /// <summary>The share of a movement that is done. With few effects nothing is ever on its way: it is done as it begins.</summary>
    protected static float Done(float beat, float from, float inBeats, Ease ease)
    {
        if (beat < from) return 0;
        return IsCalm || beat >= from + inBeats ? 1 : Eases.At(ease, (beat - from) / inBeats);
    }
}
