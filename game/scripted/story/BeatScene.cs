namespace Tessaroon;

/// <summary>
/// A scene behind the path that depends only on the song's beat, so a start in the middle shows the same as a run from the
/// beginning, and after a fail everything stands still. It gets its parts from its own scene plan. It is left out at low quality
/// and in practice mode.
/// </summary>
/// <param name="plan">Name of its scene plan. It is added to the level's plan, and shares its sorting orders and layers.</param>
public abstract class BeatScene(string plan) : StoryPiece
{
    private bool hasShownFailure;

    public string PlanName => plan;

    public sealed override void Update()
    {
        // Don't use songBeat, which stops soon after the end of a lesson: its figures go on breathing and dancing.
        if (!HasRunFailed) Show((float)level.BeatAt(level.songTime));
        else if (!hasShownFailure)
        {
            hasShownFailure = true;
            ShowFailure();
        }
    }

    /// <summary>Called in each frame until a fail. Beats are negative before the first tile, and go on after the last.</summary>
    protected abstract void Show(float beat);

    /// <summary>Called once, when the run fails, to show the last change.</summary>
    protected abstract void ShowFailure();

    /// <summary>The eased progress of a movement. Jumps to 1 with reduced effects.</summary>
    protected static float Progress(float beat, float startBeat, float durationBeats, Ease ease)
    {
        if (beat < startBeat) return 0;
        return IsMotionReduced || beat >= startBeat + durationBeats ? 1 : Eases.At(ease, (beat - startBeat) / durationBeats);
    }
}
