namespace Tessaroon;

/// <summary>The speed of playtests started with Control. Shown while Control is held; the mouse wheel then changes it.</summary>
public sealed class EditorSpeedIndicator : QuorBase
{
    private const int Step = 10, MostPercent = 1000;

    public Text percent = null!;

    public static EditorSpeedIndicator Make(Transform parent)
    {
        RectTransform area = Widgets.Area(parent, "Speed", new Vector2(0.5f, 1), new Vector2(0, -76), new Vector2(110, 44));
        KitLook.PanelPlate(area);
        var made = (EditorSpeedIndicator)area.Object.Add(
            new EditorSpeedIndicator { percent = KitLook.Writing(area, "Text", TextAlign.Centre, 20) });
        area.Object.SetActive(false);
        return made;
    }

    /// <summary>Updates the text, because the speed may have been changed in the settings.</summary>
    public override void OnEnable() => UpdatePercentText(Persistence.shortcutPlaySpeed);

    public void MoreSpeed() => ShiftSpeed(1);
    public void LessSpeed() => ShiftSpeed(-1);

    public void ShiftSpeed(int direction)
    {
        int speed = Persistence.shortcutPlaySpeed + direction * (Input.IsShiftHeld ? 1 : Step);
        Persistence.shortcutPlaySpeed = speed < 2 ? 1 : Math.Min(speed, MostPercent);
        UpdatePercentText(Persistence.shortcutPlaySpeed);
    }

    public void UpdatePercentText(int speedPercent) => percent.Content = speedPercent + "%";
}
