namespace Tessaroon;

/// <summary>The speed of playtests started with Control. Shown while Control is held; the mouse wheel then changes it.</summary>
public sealed class EditorSpeedIndicator : QuorBase
{
    private const int StepPercent = 10, MaxPercent = 1000;

    public Text percent = null!;

    public static EditorSpeedIndicator Make(Transform parent)
    {
        RectTransform area = Widgets.Area(parent, "Speed", new Vector2(0.5f, 1), new Vector2(0, -76), new Vector2(110, 44));
        KitStyle.PanelBackground(area);
        var indicator = (EditorSpeedIndicator)area.Object.Add(
            new EditorSpeedIndicator { percent = KitStyle.ControlText(area, "Text", TextAlign.Centre, 20) });
        area.Object.SetActive(false);
        return indicator;
    }

    /// <summary>Updates the text, because the speed may have been changed in the settings.</summary>
    public override void OnEnable() => UpdatePercentText(Persistence.shortcutPlaySpeed);

    public void MoreSpeed() => ShiftSpeed(1);
    public void LessSpeed() => ShiftSpeed(-1);

    public void ShiftSpeed(int direction)
    {
        int speed = Persistence.shortcutPlaySpeed + direction * (Input.IsShiftHeld ? 1 : StepPercent);
        Persistence.shortcutPlaySpeed = speed < 2 ? 1 : Math.Min(speed, MaxPercent);
        UpdatePercentText(Persistence.shortcutPlaySpeed);
    }

    public void UpdatePercentText(int speedPercent) => percent.Content = speedPercent + "%";
}
