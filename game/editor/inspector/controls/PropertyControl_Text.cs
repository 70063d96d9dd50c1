namespace Tessaroon;

/// <summary>Edits a number or a text in a single line. Numbers can be typed as calculations.</summary>
public sealed class PropertyControl_Text : PropertyControl
{
    public TextField inputField = null!;
    /// <summary>The slider beside this field; null for fields without one.</summary>
    public PropertyControl? parentControl;
    /// <summary>Whether the current typing has already recorded its undo step.</summary>
    private bool hasRecorded;
    /// <summary>The last valid text, which replaces one that can't be read.</summary>
    private string shown = "";

    private int Whole => TypedNumbers.ReadWhole(propertyInfo, inputField.Value);
    private float Number => TypedNumbers.Read(propertyInfo, inputField.Value);
    /// <summary>Whether the text is valid. An empty number field means the default value.</summary>
    private bool IsReadable => propertyInfo.type == PropertyType.String || inputField.Value.Length == 0
        || TypedNumbers.CanRead(inputField.Value);
    private bool IsArtist => propertyInfo.name == EditorConstants.key_artist;

    public event Action<string>? onEndEdit { add => inputField.Ended += value; remove => inputField.Ended -= value; }

    public override string text { get => Validate(); set => inputField.Value = shown = value; }

    public override void Setup()
    {
        RectTransform box = Widgets.Filling(Area, "Input");
        inputField = KitFields.Make(box, UnitKey);
        inputField.Placeholder.Content = Placeholder();
        selectables.Add(inputField);
        if (propertyInfo.isFloor) AddTileButtons(box);
        if (IsArtist) inputField.Changed += FollowArtist;
        inputField.Ended += _ => Commit();
    }

    public override void Show(LevelEvent evnt)
    {
        hasRecorded = false;
        if (propertyInfo.isFloor) text = PropertyTexts.Of(Math.Clamp(evnt.floor, 0, editor.floors.Count - 1));
        else base.Show(evnt);
        if (IsArtist) editor.artistLookup.Look(inputField.Value, this, isFilled: true);
    }

    public override void ValidateInput() => inputField.Value = Validate();

    /// <summary>The field's text in the form in which it would be stored.</summary>
    public string Validate() => propertyInfo.type switch
    {
        PropertyType.Int or PropertyType.Tile => PropertyTexts.Of(Whole),
        PropertyType.Float => PropertyTexts.Of(Number),
        _ => inputField.Value,
    };

    /// <summary>Stores the field's value, as if it had just been typed. Artists are already stored while typing.</summary>
    public void Commit()
    {
        if (IsArtist)
        {
            hasRecorded = false;
            return;
        }
        if (!IsReadable)
        {
            editor.ShowNotification(QelString.Get("editor.notification.noNumber", ("text", inputField.Value)));
            text = shown;
            return;
        }
        // Evaluate the text only once. The result of a calculation may exceed the limits, and would be clamped if it were read
        // again.
        object value = Typed();
        text = PropertyTexts.Of(value is (int offset, TileRelativeTo) ? offset : value);
        Store(value);
        (parentControl as PropertyControl_Slider)?.FollowField();
    }

    protected override void Write(LevelEvent evnt, object? value)
    {
        if (propertyInfo.isFloor) evnt.floor = (int)value!;
        else if (evnt.eventType == LevelEventType.SetSpeed && propertyInfo.name == "angleOffset")
        {
            // Clamp the offset, because the speed can only change while the planet is on the tile.
            float turnDeg = editor.SelectionIsEmpty() ? 360 : EventIndicator.TurnOfTileDeg(editor.selectedFloors[0]);
            evnt["angleOffset"] = Math.Clamp((float)value!, 0, turnDeg);
            text = PropertyTexts.Of(evnt["angleOffset"]);
        }
        else base.Write(evnt, value);
    }

    private object Typed() => propertyInfo.type switch
    {
        PropertyType.Int => Whole,
        PropertyType.Float => Number,
        PropertyType.Tile => (Whole, Edited!.Get<(int, TileRelativeTo)>(propertyInfo.name).Item2),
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

    private void AddTileButtons(RectTransform box)
    {
        inputField.CharacterLimit = 10;
        box.OffsetMax = new Vector2(-TileNumberButtons.Width, 0);
        TileNumberButtons buttons = TileNumberButtons.Make(Area, () => Whole);
        selectables.AddRange([buttons.linkFloorIDButton, buttons.goToFloorButton]);
    }

    /// <summary>Stores the name and looks up artists after each change. All the typing is one undo step.</summary>
    private void FollowArtist(string typed)
    {
        Store(typed, goesOn: hasRecorded);
        hasRecorded = true;
        editor.settingsPanel.ToggleArtistPopup(typed, this);
        // Escape has restored the old name, so there is nothing to look up.
        if (Input.WentDown(KeyCode.Escape)) editor.artistLookup.HideArtistDropdown();
    }
}
