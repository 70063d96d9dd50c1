/*
 * Links the selected marker with the fields that show and change it. UpdateInspector copies the
 * marker's values into the fields, while the change handlers parse the input, record an undo step,
 * set the marker and call ShowEdit to pass the result to the gradient. The step has to come before
 * the change, because a snapshot reads the gradient's present keys.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>What the selected marker holds, to be typed.</summary>
public sealed partial class GradientEditor
{
    public ColorField colorField = null!;
    public TextField timeField = null!;
    public DraggableNumberInputField alphaField = null!;
    public TweakableDropdown modeField = null!;
    public SceneObject colorFieldContainer = null!, alphaFieldContainer = null!;
    public SceneObject inspectorPanel = null!, inspectorPlaceholder = null!;
    /// <summary>
    /// True from the first change of an opacity edit until the edit or drag ends.
    /// </summary>
    private bool hasRecordedAlpha;

    public override void OnCreate()
    {
        colorMarkerLine.onClick += _ => AddAtPointer(isColor: true);
        alphaMarkerLine.onClick += _ => AddAtPointer(isColor: false);
        colorField.onChange += OnColorChange;
        timeField.Ended += OnTimeChange;
        alphaField.onValueChanged += OnAlphaChange;
        alphaField.onDrag += () => OnAlphaChange(alphaField.field.Value);
        alphaField.onEndEdit += _ => OnAlphaEndEdit();
        alphaField.onDragEnd += OnAlphaEndEdit;
        // SelectValue keeps this callback silent, so Refresh can show the mode without recording a
        // step.
        modeField.onValueChanged = item =>
        {
            RecordFirstStep();
            value.Mode = item!.value.ToEnum(GradientMode.Blend);
            preview.UpdateGradient();
        };
    }

    private void UpdateInspector()
    {
        // A marker dragged off its row is inactive but still selected; the placeholder is shown
        // for that time.
        GradientMarker? shown = _selectedMarker is { Object.ActiveSelf: true } marker ? marker : null;
        inspectorPanel.SetActive(shown != null);
        inspectorPlaceholder.SetActive(shown == null);
        if (shown == null) return;
        colorFieldContainer.SetActive(shown.isColor);
        alphaFieldContainer.SetActive(!shown.isColor);
        timeField.Value = Percent(shown.time);
        if (shown.isColor) colorField.value = QelUtils.ToHex(shown.color);
        else alphaField.field.Value = Percent(shown.alpha);
    }

    private void OnColorChange(string hex)
    {
        // The picker tells its colour when it closes, changed or not.
        if (_selectedMarker is not { isColor: true } marker) return;
        Color color = QelUtils.HexToColor(hex);
        // Compared as hex text, so a colour finer than hex can express does not count as changed.
        if (QelUtils.ToHex(color) == QelUtils.ToHex(marker.color)) return;
        RecordStep();
        marker.color = color;
        ShowEdit(marker);
    }

    /// <summary>With each letter and each step of a drag; all of it is one step of undo.</summary>
    private void OnAlphaChange(string typed)
    {
        // Text that cannot be evaluated, such as a half-typed sum, leaves the marker as it is.
        if (_selectedMarker is not { isColor: false } marker || !Arithmetic.TryEvaluate(typed, out float percent)) return;
        if (!hasRecordedAlpha) RecordStep();
        hasRecordedAlpha = true;
        // Typing 150 gives 1, and -5 gives 0.
        marker.alpha = Math.Clamp(percent, 0, 100) / 100;
        ShowEdit(marker);
    }

    private void OnAlphaEndEdit()
    {
        hasRecordedAlpha = false;
        // Replaces what was typed by what was applied: 150 becomes 100.
        UpdateInspector();
    }

    /// <summary>Only opacities may go on beyond the ends.</summary>
    private void OnTimeChange(string typed)
    {
        // At 120, an opacity moves to 1.2 while a colour keeps its time.
        if (_selectedMarker is { } marker && Arithmetic.TryEvaluate(typed, out float percent)
            && (percent is >= 0 and <= 100 || !marker.isColor))
        {
            RecordStep();
            marker.time = percent / 100;
            ShowEdit(marker);
        }
        // Runs for refused input too, which puts the marker's real position back into the field.
        UpdateInspector();
    }

    private void ShowEdit(GradientMarker marker)
    {
        marker.UpdateColor();
        ApplyMarkers();
    }

    /// <summary>
    /// Gives "50" for 0.5 and "33.33" for a third, with a point as decimal mark in any language.
    /// </summary>
    private static string Percent(float share) => (share * 100).ToString("0.##", CultureInfo.InvariantCulture);
}
