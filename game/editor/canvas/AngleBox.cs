namespace Tessaroon;

/// <summary>The box below the selected tile that replaces the direction buttons. It adds a tile at a typed angle.</summary>
public sealed class AngleBox : QuorBase
{
    private const float ButtonSize = 30, FieldWidth = 92, Gap = 4, OffsetY = -62;

    private Image modeIcon = null!;

    /// <summary>
    /// Usually the angle between the path before the selected tile and the path after it: 180 is straight on. Can be typed as a
    /// calculation.
    /// </summary>
    public TextField Field { get; private set; } = null!;

    public static AngleBox Make(RectTransform ring)
    {
        RectTransform area =
            Widgets.Area(ring, "Angle", new Vector2(0.5f), new Vector2(0, OffsetY), new Vector2(FieldWidth, ButtonSize));
        var box = area.Add<AngleBox>();
        box.Field = KitFields.Make(area, "editor.unit.°");
        box.Field.ChangeCompleted += _ => editor.ReadTypedAngle();
        // Return also ends the edit. Pressing it again runs the shortcut, which adds another tile at the same angle.
        box.Field.Submitted += editor.CreateArbitraryFloor;
        box.modeIcon = box.AddButton("editor/angle", -1, editor.SwitchArbitraryMode).Object.FindChild("Icon")!.Get<Image>()!;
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
    public override void Update() => modeIcon.Sprite = Icons.Load(editor.useAbsoluteArbitraryAngle ? "arrow-right" : "editor/angle");

    private Button AddButton(string icon, int side, Action action)
    {
        RectTransform area = Widgets.Area(
            Object.RectTransform, icon, new Vector2(0.5f), new Vector2(side * ((FieldWidth + ButtonSize) / 2 + Gap), 0),
                new Vector2(ButtonSize));
        Button button = Widgets.IconButton(area, icon, inset: 6);
        button.TakesFocus = false;
        button.Clicked += action;
        return button;
    }
}
