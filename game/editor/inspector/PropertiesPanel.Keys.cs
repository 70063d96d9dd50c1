namespace Tessaroon;

/// <summary>The Tab key goes through the controls of the panel, with Shift or Control backwards.</summary>
public sealed partial class PropertiesPanel
{
    /// <summary>The control that the Tab key has led to; a click anywhere gives the keys back to the editor.</summary>
    private static Control? reached;

    /// <summary>Keys work on a control of an inspector and are no commands; a field takes them only while it is written in.</summary>
    public static bool HasKeyboard => reached is { IsFocused: true } and not TextField;

    public override void Update()
    {
        if (Input.WentDown(KeyCode.Mouse0)) reached = null;
        if (Input.WentDown(KeyCode.Tab)) Step(QelInput.holdingShift || QelInput.holdingControl ? -1 : 1);
        else if (Input.WentDown(KeyCode.Return) || Input.WentDown(KeyCode.Space)) PressReached();
    }

    private void PressReached()
    {
        if (HasKeyboard && reached is Button button && button.Object.GetInParents<PropertiesPanel>() == this) button.Click();
    }

    private void Step(int direction)
    {
        List<(Control, Property)> stops =
            [.. properties.Values.OrderBy(static row => row.Transform.SiblingIndex).SelectMany(StopsOf)];
        int from = stops.FindIndex(static stop => stop.Item1.IsFocused);
        if (from < 0 || IsCompletingWord) return;
        (reached, Property row) = stops[(from + direction + stops.Count) % stops.Count];
        Reveal(row);
        reached.Focus();
    }

    /// <summary>The tick of a row and what its control has, as far as they can be used now.</summary>
    private static IEnumerable<(Control, Property)> StopsOf(Property row)
    {
        IEnumerable<Control> controls = row.enabledButton == null ? row.control.selectables
            : row.control.selectables.Prepend(row.enabledButton);
        return controls.Where(static control => control is { IsAwake: true, IsInteractable: true }).Select(control =>
            (control, row));
    }

    /// <summary>In an open list the key first completes the word that is searched for.</summary>
    private static bool IsCompletingWord =>
        TweakableDropdown.currentSelectedDropdown is { isShowingList: true } list && list.inputField.Value.Length > 0
        && !list.items.Exists(item => item.localizedValue == list.inputField.Value);

    /// <summary>Scrolls no farther than it must.</summary>
    internal void Reveal(Property row)
    {
        RectTransform area = row.Object.RectTransform;
        scrollRect.Show(-area.LocalPosition.Y - area.Max.Y, area.Size.Y);
    }
}
