namespace Tessaroon;

/// <summary>After the alarm it isn't over: the sea of the beginning is back, and the planets are on the first tile.</summary>
public sealed class EndingTwist : StoryPiece
{
    private const int RestoredTileCount = 31;

    public override void Start() => controller.canShowCompletedPath = false;

    /// <summary>With reduced effects, the sea doesn't come back: the morning and the end of the path stay.</summary>
    public override void RegisterActions()
    {
        if (lowVfx) mb(224, level.KeepLastTilesVisible, 999);
        else mb(228, Reset, -1);
    }

    public void Reset()
    {
        if (GCS.practiceMode || HasRunFailed) return;
        var tide = (NoteFieldLevel)level;
        tide.eyelids.Hide();
        tide.night.Hide();
        tide.clock.Hide();
        controller.isCW = true;
        scrFloor currentTile = controller.currFloor!;
        controller.MoveCameraToTile(lm.listFloors[0], currentTile, 0, Ease.Linear, 1);
        currentTile.Transform.Position = Vector3.Zero;
        currentTile.SetOpacity(0);
        controller.speed = 1;
        for (int i = 0; i < RestoredTileCount; i++)
        {
            lm.listFloors[i].SetOpacity(1);
            lm.listFloors[i].topGlow.Object.SetActive(false);
        }
        ReplacePunctuation(controller.txtCongrats);
        tide.sea.Return();
    }

    /// <summary>
    /// Replaces the punctuation at the end of the congratulation, and in French the space before it, with "...?".
    /// </summary>
    private static void ReplacePunctuation(Text? text)
    {
        if (text.Exists()) text.Content = text.Content.TrimEnd('!', '！', '.').TrimEnd() + "...?";
    }
}
