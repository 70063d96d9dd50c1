using System.Globalization;

namespace Tessaroon;

/// <summary>A field of one line for numbers, which may be typed as sums, and for texts.</summary>
public sealed class PropertyControl_Text : PropertyControl
{
    private const float ButtonPitch = KitLook.ControlHeight + KitLook.Gap;

    public TextField inputField = null!;
    /// <summary>Both only beside the number of a tile: one goes there, one waits for a click on another.</summary>
    public Button? goToFloorButton, linkFloorIDButton;
    /// <summary>The one of several parts that this field is a part of.</summary>
    public PropertyControl? parentControl;
    /// <summary>The typing that goes on has recorded its step of undo.</summary>
    private bool hasRecorded;

    private bool IsArtist => propertyInfo.name == EditorConstants.key_artist;

    public event Action<string>? onEndEdit { add => inputField.Ended += value; remove => inputField.Ended -= value; }

    public override string text { get => Validate(); set => inputField.Value = value; }

    public override void Setup()
    {
        RectTransform box = SceneObject.Rect("Input", Area).RectTransform;
        box.Stretch();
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
    }

    public override void ValidateInput() => inputField.Value = Validate();

    /// <summary>What would be stored of the text in the field.</summary>
    public string Validate() => propertyInfo.type switch
    {
        PropertyType.Int or PropertyType.Tile => PropertyTexts.Of(ReadWhole(inputField.Value)),
        PropertyType.Float => PropertyTexts.Of(ReadNumber(inputField.Value)),
        _ => inputField.Value,
    };

    /// <summary>Takes over what the field holds, as if it had been typed.</summary>
    public void Commit()
    {
        if (IsArtist)
        {
            hasRecorded = false;
            return;
        }
        // Read once: the result of a sum may lie where a typed number may not.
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
            evnt["angleOffset"] = Math.Clamp((float)value!, 0, TurnOfTileDeg());
            text = PropertyTexts.Of(evnt["angleOffset"]);
        }
        else base.Write(evnt, value);
    }

    private object Typed() => propertyInfo.type switch
    {
        PropertyType.Int => ReadWhole(inputField.Value),
        PropertyType.Float => ReadNumber(inputField.Value),
        PropertyType.Tile => (ReadWhole(inputField.Value), Edited!.Get<(int, TileRelativeTo)>(propertyInfo.name).Item2),
        _ => inputField.Value,
    };

    /// <summary>Typed numbers keep the limits; sums may go beyond them, but never to a tile that is not there.</summary>
    private int ReadWhole(string typed)
    {
        int lastTile = propertyInfo.isFloor ? editor.floors.Count - 1 : int.MaxValue;
        if (PropertyTexts.TryReadPlain(typed, out double number))
            return propertyInfo.Validate((int)Math.Clamp(Math.Round(number), int.MinValue, int.MaxValue), lastTile);
        if (!Arithmetic.TryEvaluate(typed, out float sum) || MathF.Abs(sum) >= int.MaxValue)
            return propertyInfo.value_default is (int offset, TileRelativeTo) ? offset
                : LevelValues.ToInt(propertyInfo.value_default);
        int whole = (int)MathF.Round(sum);
        return propertyInfo.isFloor ? propertyInfo.Validate(whole, lastTile) : whole;
    }

    private float ReadNumber(string typed)
    {
        if (PropertyTexts.TryReadPlain(typed, out double number)) return propertyInfo.Validate((float)number);
        return Arithmetic.TryEvaluate(typed, out float sum)
            ? propertyInfo.Validate(sum) : LevelValues.ToFloat(propertyInfo.value_default);
    }

    /// <summary>The speed can only change while the planet is on the tile.</summary>
    private static float TurnOfTileDeg()
    {
        if (editor.SelectionIsEmpty()) return 360;
        scrFloor tile = editor.selectedFloors[0];
        double turn = scrMisc.GetAngleMoved(tile.entryangle, tile.exitangle, !tile.isCCW);
        float turnDeg = MathF.Round(float.RadiansToDegrees((float)turn));
        return turnDeg <= 1e-6f && !tile.midSpin ? 360 : turnDeg;
    }

    private string Placeholder()
    {
        if (propertyInfo.type != PropertyType.String) return "";
        string key = propertyInfo.placeholder ?? $"editor.{propertyInfo.levelEventInfo?.name}.{propertyInfo.name}.placeholder";
        return QelString.GetWithCheck(key, out _);
    }

    /// <summary>The list of known artists follows each letter; all of it is one step of undo.</summary>
    private void FollowArtist(string typed)
    {
        Store(typed, goesOn: hasRecorded);
        hasRecorded = true;
        editor.settingsPanel.ToggleArtistPopup(typed, this);
    }

    private void AddTileButtons(RectTransform box)
    {
        inputField.CharacterLimit = 10;
        box.OffsetMax = new Vector2(-2 * ButtonPitch, 0);
        linkFloorIDButton = AddButton("Pick tile", "editor/inspector/pick", -ButtonPitch);
        goToFloorButton = AddButton("Go to tile", "editor/inspector/go-to", 0);
        linkFloorIDButton.Clicked += static () => scnEditor.selectingFloorID = !scnEditor.selectingFloorID;
        goToFloorButton.Clicked += () => editor.SelectFloor(editor.floors[ReadWhole(inputField.Value)]);
        selectables.AddRange([linkFloorIDButton, goToFloorButton]);
    }

    private Button AddButton(string name, string icon, float place) => InspectorLook.IconButton(
        Widgets.Area(Area, name, new Vector2(1, 0.5f), new Vector2(place, 0), new Vector2(KitLook.ControlHeight)), icon);

    public override void Update()
    {
        if (linkFloorIDButton == null) return;
        Color color = scnEditor.selectingFloorID ? Palette.Sky : Color.White;
        if (linkFloorIDButton.Graphic!.Color != color) linkFloorIDButton.Graphic.Color = color;
    }
}
