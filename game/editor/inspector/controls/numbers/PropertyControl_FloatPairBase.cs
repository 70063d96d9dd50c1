namespace Tessaroon;

/// <summary>Base class for pairs of draggable numbers. A whole drag is one undo step, recorded before its first change.</summary>
public abstract class PropertyControl_FloatPairBase : PropertyControl
{
    private bool hasSavedUndoStep;

    /// <summary>The value of the fields, as the event stores it.</summary>
    protected abstract object Value { get; }

    protected MinMaxControl MakePair(RectTransform area)
    {
        MinMaxControl pair = MinMaxControl.Make(area, UnitKey);
        pair.isRange = propertyInfo.floatPairIsRange;
        pair.onChange += _ => OnPairChanged(pair);
        foreach (DraggableNumberInputField input in (ReadOnlySpan<DraggableNumberInputField>)[pair.startInput, pair.endInput])
        {
            input.stepPerPixel = propertyInfo.floatPairStep;
            input.onDragEnd += () => hasSavedUndoStep = false;
            // Replace a text that can't be read with the current value.
            input.onEndEdit += _ => pair.RefreshInput();
            selectables.Add(input.field);
        }
        return pair;
    }

    protected static void Show(MinMaxControl pair, (float Start, float End) value)
    {
        (pair.start, pair.end) = value;
        pair.RefreshInput();
    }

    private void OnPairChanged(MinMaxControl pair)
    {
        Store(Value, skipsUndoStep: hasSavedUndoStep);
        hasSavedUndoStep = pair.startInput.isDragging || pair.endInput.isDragging;
    }
}
