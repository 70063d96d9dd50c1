namespace Tessaroon;

/// <summary>The box below the selected tile that replaces the direction buttons. It adds a tile at a typed angle.</summary>
public sealed class AngleBox : QuorBase
{
    private const float Side = 30, FieldWidth = 92, Between = 4, BelowTile = -62;

    private Image mode = null!;

    /// <summary>
    /// Usually the angle between the path before the selected tile and the path after it: 180 is straight on. Can be typed as a
    /// calculation.
    /// </summary>
    public TextField Field { get; private set; } = null!;

    public static AngleBox Make(RectTransform ring)
    {
        RectTransform area =
            Widgets.Area(ring, "Angle", new Vector2(0.5f), new Vector2(0, BelowTile), new Vector2(FieldWidth, Side));
        var box = area.Add<AngleBox>();
        box.Field = KitFields.Make(area, "editor.unit.°");
        box.Field.Ended += _ => editor.ReadTypedAngle();
        // Return also ends the edit. Pressing it again runs the shortcut, which adds another tile at the same angle.
        box.Field.Confirmed += editor.CreateArbitraryFloor;
        box.mode = box.AddButton("editor/angle", -1, editor.SwitchArbitraryMode).Object.Child("Icon")!.Get<Image>()!;
        box.AddButton("editor/midspin", 1, editor.CreateArbitraryMidspin);
        area.Object.SetActive(false);
        return box;
    }

    public void Open()
    {
        Object.SetActive(true);
        Field.Focus();
    }

    /// <summary>
    /// Shows how angles are measured. An arrow means: as if the path came from the left, not from its real direction.
    /// </summary>
    public override void Update() => mode.Sprite = Icons.Load(editor.useAbsoluteArbitraryAngle ? "arrow-right" : "editor/angle");

    private Button AddButton(string icon, int side, Action action)
    {
        RectTransform area = Widgets.Area(
            Object.RectTransform, icon, new Vector2(0.5f), new Vector2(side * ((FieldWidth + Side) / 2 + Between), 0),
                new Vector2(Side));
        Button button = Widgets.IconButton(area, icon, inset: 6);
        button.TakesFocus = false;
        button.Clicked += action;
        return button;
    }
}
