namespace Tessaroon;

/// <summary>The end of a story level: a medal for each section, in a row at the object "medals" of the scene plan.</summary>
/// <param name="medalDelaySeconds">Delay from one medal to the next.</param>
public sealed class SectionResults(float medalDistance, float medalSize = 1, float medalDelaySeconds = 0.1f) : StoryPiece
{
    private const float GrowSeconds = 0.3f;
    /// <summary>Space beside the row of medals in narrow windows, in units.</summary>
    private const float Margin = 0.35f;

    [Part] private SceneObject medals = null!;

    public List<Vorivi_Medal> endingMedals = [];
    /// <summary>Objects that are hidden until the end: the medals, and others that a level adds.</summary>
    public readonly List<SceneObject> endingStuff = [];
    public readonly List<float> endingStuff_originalSizes = [];

    public override void SetUp()
    {
        endingMedals = Vorivi_Medal.MakeRow(medals.Transform, GCNS.worldData[level.WorldId].medalCount, medalDistance);
        foreach (Vorivi_Medal medal in endingMedals)
        {
            medal.Transform.LocalScale = new Vector3(medalSize);
            Add(medal.Object);
        }
        float rowWidth = endingMedals.Count * medalDistance + 2 * Margin;
        medals.Transform.LocalScale = new Vector3(MathF.Min(1, 2 * scrCamera.DefaultCameraOrthoSize * Window.Aspect / rowWidth));
    }

    /// <summary>Hides an object until the end. Then it grows to its current size, together with the medals.</summary>
    public void Add(SceneObject piece)
    {
        endingStuff.Add(piece);
        endingStuff_originalSizes.Add(piece.Transform.LocalScale.X);
        piece.Transform.LocalScale = Vector3.Zero;
    }

    /// <summary>Shows and saves the medals. Returns false if the run has failed or isn't graded.</summary>
    public bool Show()
    {
        if (!Sections.AreRecorded || HasRunFailed) return false;
        controller.ShowErrorMeter(false);
        for (int i = 0; i < endingMedals.Count; i++) endingMedals[i].Show(level.Stats!.sectionStats[i]);
        for (int i = 0; i < endingStuff.Count; i++)
            endingStuff[i].Transform.ScaleTo(endingStuff_originalSizes[i], GrowSeconds, Ease.OutBack)
                .WithDelay(medalDelaySeconds * i).OnPausableRealTime();
        PemmelBGScript.SaveMedals(level.WorldId, [.. level.Stats!.sectionStats]);
        controller.canExitLevel = true;
        return true;
    }

    public void ShowFinalResults() => Show();
}
