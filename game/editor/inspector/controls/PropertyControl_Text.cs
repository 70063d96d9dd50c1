namespace Tessaroon;

/// <summary>Edits a number or a text in a single line. Numbers can be typed as calculations.</summary>
public sealed class PropertyControl_Text : PropertyControl
{
    public TextField inputField = null!;
    /// <summary>The slider beside this field; null for fields without one.</summary>
    public PropertyControl? parentControl;
    /// <summary>Whether the current typing has already recorded its undo step.</summary>
    private bool hasSavedUndoStep;
    /// <summary>The last valid text, which replaces one that can't be read.</summary>
    private string shown = "";

    private int IntValue => TypedNumbers.ReadInt(propertyInfo, inputField.Value);
    private float FloatValue => TypedNumbers.ReadFloat(propertyInfo, inputField.Value);
    /// <summary>Whether the text is valid. An empty number field means the default value.</summary>
    private bool IsReadable => propertyInfo.type == PropertyType.String || inputField.Value.Length == 0
        || TypedNumbers.CanRead(inputField.Value);
    private bool IsArtist => propertyInfo.name == EditorConstants.key_artist;

    public event Action<string>? onEndEdit { add => inputField.ChangeCompleted += value; remove => inputField.ChangeCompleted -= value; }

    public override string text { get => Validate(); set => inputField.Value = shown = value; }

    public override void Setup()
    {
        RectTransform box = Widgets.StretchedArea(Area, "Input");
        inputField = KitFields.Make(box, UnitKey);
        inputField.Placeholder.Content = Placeholder();
        selectables.Add(inputField);
        if (propertyInfo.isFloor) AddTileNumberButtons(box);
        if (IsArtist) inputField.Changed += OnArtistTyped;
        inputField.ChangeCompleted += _ => Commit();
    }

    public override void Show(LevelEvent evnt)
    {
        hasSavedUndoStep = false;
        if (propertyInfo.isFloor) text = PropertyTexts.Of(Math.Clamp(evnt.floor, 0, editor.floors.Count - 1));
        else base.Show(evnt);
        if (IsArtist) editor.artistLookup.LookUp(inputField.Value, this, isSetByEditor: true);
    }

    public override void ValidateInput() => inputField.Value = Validate();

    /// <summary>The field's text in the form in which it would be stored.</summary>
    public string Validate() => propertyInfo.type switch
    {
        PropertyType.Int or PropertyType.Tile => PropertyTexts.Of(IntValue),
        PropertyType.Float => PropertyTexts.Of(FloatValue),
        _ => inputField.Value,
    };

    /// <summary>Stores the field's value, as if it had just been typed. Artists are already stored while typing.</summary>
    public void Commit()
    {
        if (IsArtist)
        {
            hasSavedUndoStep = false;
            return;
        }
        if (!IsReadable)
        {
            editor.ShowNotification(QelString.Get("editor.notification.noNumber", ("text", inputField.Value)));
            text = shown;
            return;
        }
        if (propertyInfo.name.EndsWith("tag", StringComparison.OrdinalIgnoreCase)) RemoveExtraSpaces();
        // Evaluate the text only once. The result of a calculation may exceed the limits, and would be clamped if it were read
        // again.
        object value = ReadTypedValue();
        text = PropertyTexts.Of(value is (int offset, TileRelativeTo) ? offset : value);
        Store(value);
        (parentControl as PropertyControl_Slider)?.UpdateSliderFromField();
    }

    /// <summary>An extra space would add an empty tag, which matches all events without a tag.</summary>
    private void RemoveExtraSpaces() => inputField.Value =
        string.Join(' ', inputField.Value.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries));

    protected override void Write(LevelEvent evnt, object? value)
    {
        if (propertyInfo.isFloor) evnt.floor = (int)value!;
        else if (evnt.eventType == LevelEventType.SetSpeed && propertyInfo.name == "angleOffset")
        {
            // Clamp the offset, because the speed can only change while the planet is on the tile.
            float turnDeg = editor.SelectionIsEmpty() ? 360 : EventIndicator.PlanetTurnDeg(editor.selectedFloors[0]);
            evnt["angleOffset"] = Math.Clamp((float)value!, 0, turnDeg);
            text = PropertyTexts.Of(evnt["angleOffset"]);
        }
        else base.Write(evnt, value);
    }

    private object ReadTypedValue() => propertyInfo.type switch
    {
        PropertyType.Int => IntValue,
        PropertyType.Float => FloatValue,
        PropertyType.Tile => (IntValue, EditedEvent!.Get<(int, TileRelativeTo)>(propertyInfo.name).Item2),
        // An empty conditional tag becomes the default, such as "NONE". An empty text would match all events without a tag.
        _ => inputField.Value.Length == 0 && propertyInfo.value_default is string none && QelUtils.IsNoneConditionalTag(none)
            ? none : inputField.Value,
    };

    private string Placeholder()
    {
        if (propertyInfo.type != PropertyType.String) return "";
        string key = propertyInfo.placeholder ?? $"editor.{propertyInfo.levelEventInfo?.name}.{propertyInfo.name}.placeholder";
        return QelString.GetWithCheck(key, out _);
    }

    private void AddTileNumberButtons(RectTransform box)
    {
        inputField.CharacterLimit = 10;
        box.OffsetMax = new Vector2(-TileNumberButtons.Width, 0);
        TileNumberButtons buttons = TileNumberButtons.Make(Area, () => IntValue);
        selectables.AddRange([buttons.linkFloorIDButton, buttons.goToFloorButton]);
    }

    /// <summary>
    /// Stores the name and looks up artists after each change. All the typing is one undo step, unless the level is saved in
    /// between.
    /// </summary>
    private void OnArtistTyped(string typed)
    {
        Store(typed, skipsUndoStep: hasSavedUndoStep && editor.unsavedChanges);
        hasSavedUndoStep = true;
        editor.settingsPanel.ToggleArtistPopup(typed, this);
        // Escape has restored the old name, so there is nothing to look up.
        if (Input.WentDown(KeyCode.Escape)) editor.artistLookup.HideArtistDropdown();
    }
}
