/*
 * Edits a start and an end vector in two stacked rows, where each row holds the start and end of
 * one axis. Setup builds the rows, Show splits the stored pair by axis, and Value joins the
 * numbers again.
 */
namespace Tessaroon;

/// <summary>Edits a range between two vectors, with a pair of numbers for each axis.</summary>
public sealed class PropertyControl_Vector2Range : PropertyControl_FloatPairBase
{
    public MinMaxControl controlX = null!, controlY = null!;

    public override float Height => 2 * KitStyle.ControlHeight + KitStyle.Gap;

    public override void Setup()
    {
        controlX = MakePair(MakeRow("X", 1));
        controlY = MakePair(MakeRow("Y", 0));
    }

    public override void Show(LevelEvent evnt)
    {
        var (start, end) = evnt.Get<(Vector2, Vector2)>(propertyInfo.name);
        Show(controlX, (start.X, end.X));
        Show(controlY, (start.Y, end.Y));
    }

    /// <summary>
    /// Regroups the numbers from axes to vectors: X from 1 to 3 and Y from 2 to 4 become (1, 2) and
    /// (3, 4).
    /// </summary>
    protected override object Value => (new Vector2(controlX.start, controlY.start), new Vector2(controlX.end, controlY.end));

    protected override void ApplyToLevel(LevelEvent evnt)
    {
        base.ApplyToLevel(evnt);
        TileMoves.UpdateMovedTiles(evnt);
    }

    /// <summary>
    /// The anchor is also the pivot, so the row at 1 hangs from the top edge and the row at 0
    /// stands on the bottom edge, with the gap from Height between them.
    /// </summary>
    private RectTransform MakeRow(string name, float anchorY)
    {
        RectTransform row = SceneObject.MakeRect(name, Area).RectTransform;
        row.AnchorMin = new Vector2(0, anchorY);
        row.AnchorMax = new Vector2(1, anchorY);
        row.Pivot = new Vector2(0.5f, anchorY);
        row.SizeDelta = new Vector2(0, KitStyle.ControlHeight);
        return row;
    }
}
