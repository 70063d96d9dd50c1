namespace Tessaroon;

/// <summary>
/// Edits two numbers, such as a position. Either may be empty if the definition allows it or several events are edited.
/// </summary>
public sealed class PropertyControl_Vector2 : PropertyControl
{
    private const string EmptyPlaceholder = "—";

    public TextField inputX = null!, inputY = null!;
    /// <summary>The value that was shown last, which replaces parts that can't be read.</summary>
    private Vector2 lastValue;

    public override float Height => propertyInfo.randValueKey == null ? base.Height : 2 * base.Height + KitStyle.Gap;

    public override string text
    {
        get => PropertyTexts.Of(Validate());
        set => Show(QelUtils.StringToVector2(value));
    }

    public override void Setup()
    {
        (inputX, inputY) = PairOfFields.Make(Area, UnitKey);
        foreach (TextField input in (ReadOnlySpan<TextField>)[inputX, inputY])
        {
            input.Placeholder.Content = propertyInfo.vector2_allowEmpty ? EmptyPlaceholder : "";
            input.ChangeCompleted += _ => SetVectorVals();
            selectables.Add(input);
        }
    }

    public override void Show(LevelEvent evnt) => Show(evnt.GetVector2(propertyInfo.name));

    public override void ValidateInput() => Show(Validate());

    /// <summary>Stores the values of the fields, as if they had just been typed.</summary>
    public void SetVectorVals()
    {
        ValidateInput();
        Store(lastValue);
    }

    /// <summary>Puts the second value of a random property below the first, not beside it.</summary>
    protected override void SplitRow(bool isSplit)
    {
        Area.AnchorMin = new Vector2(0, isSplit ? 0.55f : 0);
        randomControl!.Area.AnchorMax = new Vector2(1, 0.45f);
    }

    protected override void ApplyToLevel(LevelEvent evnt)
    {
        base.ApplyToLevel(evnt);
        TileMoves.UpdateMovedTiles(evnt);
    }

    private void Show(Vector2 value)
    {
        lastValue = value;
        (inputX.Value, inputY.Value) = (PropertyTexts.OfVectorPart(value.X), PropertyTexts.OfVectorPart(value.Y));
    }

    /// <summary>
    /// Reads the fields. Typed numbers are clamped to the limits, unless one of the fields contains a calculation or an invalid
    /// text.
    /// </summary>
    private Vector2 Validate()
    {
        bool areNumbersOrEmpty = TryReadPart(inputX.Value, out float x) & TryReadPart(inputY.Value, out float y);
        Vector2 value = areNumbersOrEmpty
            ? propertyInfo.Validate(new Vector2(x, y), forceAllowEmpty: EditedEvent?.isFake == true)
            : new Vector2(Evaluate(inputX.Value, lastValue.X), Evaluate(inputY.Value, lastValue.Y));
        // Pictures can only be repeated a whole number of times.
        bool isRepeat = propertyInfo.name == "tile" && EditedEvent?.eventType == LevelEventType.AddDecoration;
        return isRepeat ? new Vector2(MathF.Round(value.X), MathF.Round(value.Y)) : value;
    }

    private static bool TryReadPart(string typed, out float part)
    {
        bool isNumber = PropertyTexts.TryParseNumber(typed, out double number);
        part = isNumber ? (float)number : float.NaN;
        return isNumber || typed.Length == 0;
    }

    private static float Evaluate(string typed, float fallback) => Arithmetic.TryEvaluate(typed, out float result) ? result : fallback;
}
