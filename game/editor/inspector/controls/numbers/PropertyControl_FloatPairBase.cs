namespace Tessaroon;

/// <summary>What controls of draggable pairs share: all of a drag is one step of undo, taken before its first change.</summary>
public abstract class PropertyControl_FloatPairBase : PropertyControl
{
    private bool hasRecorded;

    /// <summary>What the fields stand for, as the event holds it.</summary>
    protected abstract object Value { get; }

    protected MinMaxControl MakePair(RectTransform area)
    {
        MinMaxControl pair = MinMaxControl.Make(area, UnitKey);
        pair.isRange = propertyInfo.floatPairIsRange;
        pair.onChange += _ => TakeOver(pair);
        foreach (DraggableNumberInputField input in (ReadOnlySpan<DraggableNumberInputField>)[pair.startInput, pair.endInput])
        {
            input.stepPerPixel = propertyInfo.floatPairStep;
            input.onDragEnd += () => hasRecorded = false;
            // What could not be read gives way to the value that still counts.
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

    private void TakeOver(MinMaxControl pair)
    {
        Store(Value, goesOn: hasRecorded);
        hasRecorded = pair.startInput.isDragging || pair.endInput.isDragging;
    }
}
