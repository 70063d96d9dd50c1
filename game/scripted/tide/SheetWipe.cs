/*
 * Builds a grid of hidden sheets in SetUp and plays them once as a transition. Update waits until
 * the song is between beats 32 and 45 and the run is under way, then sets cubTran and calls
 * BGTransition. A run that starts within that span gets the transition at once; one that starts
 * later never does.
 */
namespace Tessaroon;

/// <summary>
/// Sixty sheets of paper unfold over the background and shrink away. Behind them, the <see cref="Cubicle"/> replaces the sea.
/// </summary>
public sealed class SheetWipe : StoryPiece
{
    private const int ColumnCount = 12, RowCount = 5;
    private static readonly Color bottomColor = Color.Hex("9c4318"), topColor = Color.Hex("17647a");

    [Part] private SceneObject sheets = null!;

    private readonly List<SpriteRenderer> transitionQuads = [];
    public bool cubTran;

    public override void SetUp()
    {
        Sprite sheet = Content.LoadDrawing("figures/tide")!.Find("sheet")!;
        for (int i = 0; i < ColumnCount * RowCount; i++)
        {
            SpriteRenderer one = WorldParts.Picture(sheets.Transform, $"Sheet {i}", sheet, 30 + i, "Bg");
            // The integer division gives the row, so a whole row shares one colour: row 0 is
            // bottomColor, row 2 an even mix, row 4 topColor.
            one.Color = Color.Mix(bottomColor, topColor, i / ColumnCount / (RowCount - 1f));
            one.Enabled = false;
            transitionQuads.Add(one);
        }
    }

    public override void Update()
    {
        if (cubTran || songBeat is not (> 32 and < 45)) return;
        if (controller.currentState is not (States.Checkpoint or States.PlayerControl)) return;
        // Set before the call, so the wipe counts as done even if BGTransition returns early for
        // lack of full scenery.
        cubTran = true;
        BGTransition();
    }

    /// <summary>Unfolds the sheets, the lowest row first, and lets them shrink again.</summary>
    public void BGTransition()
    {
        if (!level.HasFullScenery) return;
        for (int i = 0; i < transitionQuads.Count; i++)
        {
            int column = i % ColumnCount, row = i / ColumnCount;
            SpriteRenderer sheet = transitionQuads[i];
            Transform sheetTransform = sheet.Transform;
            sheetTransform.LocalPosition = new Vector3(column * 2.5f - 14.5f, row * 2.5f - 5, 0);
            sheetTransform.LocalScale = Vector3.Zero;
            sheetTransform.LocalEulerDeg = Vector3.Zero;
            sheet.Enabled = true;
            // Rows follow each other by 0.05 beats. A sheet takes 1.2 + 0.35 + 1 = 2.55 beats, so
            // the top row is finished after 2.75.
            float delayBeats = 0.05f * row;
            Tweens.Group().Wait(beats(delayBeats)).Append(sheetTransform.ScaleTo(2.75f, beats(1.2f), Ease.OutQuad)).Wait(beats(0.35f))
                .Append(sheetTransform.ScaleTo(0, beats(1), Ease.InQuad)).OnPausableRealTime().WithTarget(sheetTransform)
                .OnComplete(() => sheet.Enabled = false);
            sheetTransform.TurnLocallyTo(90, beats(1.2f), Ease.Linear).WithDelay(beats(delayBeats)).OnPausableRealTime();
        }
    }
}
