namespace Tessaroon;

/// <summary>Edits a range between two vectors, with a pair of numbers for each axis.</summary>
public sealed class PropertyControl_Vector2Range : PropertyControl_FloatPairBase
{
    public MinMaxControl controlX = null!, controlY = null!;

    public override float Height => 2 * KitLook.ControlHeight + KitLook.Gap;

    public override void Setup()
    {
        controlX = MakePair(MakeLine("X", 1));
        controlY = MakePair(MakeLine("Y", 0));
    }

    public override void Show(LevelEvent evnt)
    {
        var (start, end) = evnt.Get<(Vector2, Vector2)>(propertyInfo.name);
        Show(controlX, (start.X, end.X));
        Show(controlY, (start.Y, end.Y));
    }

    protected override object Value => (new Vector2(controlX.start, controlY.start), new Vector2(controlX.end, controlY.end));

    protected override void ShowInLevel(LevelEvent evnt)
    {
        base.ShowInLevel(evnt);
        TileMoves.Show(evnt);
    }

    private RectTransform MakeLine(string name, float pin)
    {
        RectTransform line = SceneObject.Rect(name, Area).RectTransform;
        (line.AnchorMin, line.AnchorMax, line.Pivot) = (new Vector2(0, pin), new Vector2(1, pin), new Vector2(0.5f, pin));
        line.SizeDelta = new Vector2(0, KitLook.ControlHeight);
        return line;
    }
}
