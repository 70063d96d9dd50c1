namespace Tessaroon;

/// <summary>The Tab key goes through the controls of the panel, with Shift or Control backwards.</summary>
public sealed partial class PropertiesPanel
{
    /// <summary>A control that takes the keyboard, and its row.</summary>
    public readonly record struct PropertySelectable(Control selectable, Property propertyRef);

    public readonly List<PropertySelectable> propertySelectables = [];
    /// <summary>The control that the Tab key has led to; a click anywhere gives the keys back to the editor.</summary>
    private static Control? reached;

    /// <summary>Keys work on a control of an inspector and are no commands.</summary>
    public static bool HasKeyboard => reached is { IsFocused: true };

    public override void Update()
    {
        if (Input.WentDown(KeyCode.Mouse0)) reached = null;
        if (Input.WentDown(KeyCode.Tab)) Step(QelInput.holdingShift || QelInput.holdingControl ? -1 : 1);
        else if (HasKeyboard && reached is not TextField && (Input.WentDown(KeyCode.Return) || Input.WentDown(KeyCode.Space)))
            Interface.Submit();
    }

    private void Step(int direction)
    {
        int from = propertySelectables.FindIndex(static each => each.selectable.IsFocused), count = propertySelectables.Count;
        if (from < 0 || IsCompletingWord) return;
        for (int steps = 1; steps <= count; steps++)
        {
            PropertySelectable next = propertySelectables[((from + direction * steps) % count + count) % count];
            if (!next.selectable.IsAwake || !next.selectable.IsInteractable) continue;
            Reveal(next.propertyRef);
            reached = next.selectable;
            reached.Focus();
            return;
        }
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
