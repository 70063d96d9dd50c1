namespace Tessaroon;

/// <summary>
/// The ring of buttons around the selected tile, which add tiles. Shift shows the directions in between; together with the
/// back-quote key, it shows the finest ones.
/// </summary>
public sealed class TileButtons : QuorBase
{
    /// <summary>In front of all decorations. Event indicators use it too, because players must see what to click.</summary>
    public const string SortingLayer = "FgFlash";

    private const float RingUnitsPerTile = 58;
    private const float TurnArcRadius = 38;

    private static readonly (FloorDirectionButtonType, float)[] horizontalDirections =
        [(FloorDirectionButtonType.D, 0), (FloorDirectionButtonType.A, 180)];
    private static readonly (FloorDirectionButtonType, float)[] basicDirections =
    [
        (FloorDirectionButtonType.W, 90), (FloorDirectionButtonType.S, 270), (FloorDirectionButtonType.E, 45),
        (FloorDirectionButtonType.Q, 135), (FloorDirectionButtonType.Z, 225), (FloorDirectionButtonType.C, 315),
    ];
    private static readonly (FloorDirectionButtonType, float)[] fineDirections =
    [
        (FloorDirectionButtonType.Y, 60), (FloorDirectionButtonType.V, 240), (FloorDirectionButtonType.T, 120),
        (FloorDirectionButtonType.B, 300), (FloorDirectionButtonType.H, 150), (FloorDirectionButtonType.J, 30),
        (FloorDirectionButtonType.N, 210), (FloorDirectionButtonType.M, 330),
    ];
    private static readonly (FloorDirectionButtonType, float)[] finestDirections =
    [
        (FloorDirectionButtonType.BackQuoteY, 75), (FloorDirectionButtonType.BackQuoteV, 255),
        (FloorDirectionButtonType.BackQuoteT, 105), (FloorDirectionButtonType.BackQuoteB, 285),
        (FloorDirectionButtonType.BackQuoteH, 165), (FloorDirectionButtonType.BackQuoteJ, 15),
        (FloorDirectionButtonType.BackQuoteN, 195), (FloorDirectionButtonType.BackQuoteM, 345),
    ];

    private readonly List<FloorDirectionButton> buttons = [];
    private RectTransform ring = null!, horizontalRing = null!, basicRing = null!, fineRing = null!, finestRing = null!;
    private Image turnArc = null!;
    private Button midspinButton = null!, angleInputButton = null!;
    private AngleBox angleBox = null!;
    private KeyIndicator midspinKey = null!;

    public string TypedAngle { get => angleBox.Field.Value; set => angleBox.Field.Value = value; }
    /// <summary>Whether the box for typing an angle is shown, in place of the directions.</summary>
    public bool IsTypingAngle => angleBox.Object.ActiveSelf;

    public override void OnCreate()
    {
        Object.Add(new Canvas { IsInWorld = true, SortingLayerName = SortingLayer });
        ring = Widgets.Area(Transform, "Ring", new Vector2(0.5f), default, default);
        turnArc = Widgets.Icon(Widgets.Area(ring, "Turn", new Vector2(0.5f), default, new Vector2(2 * TurnArcRadius)), "editor/turn",
            Color.White.WithAlpha(0.5f));
        turnArc.Object.Add(new EventCircle { image = turnArc });
        horizontalRing = AddRing("Sides", horizontalDirections, isNarrow: false);
        basicRing = AddRing("Plain", basicDirections, isNarrow: false);
        fineRing = AddRing("Between", fineDirections, isNarrow: true);
        finestRing = AddRing("Finest", finestDirections, isNarrow: true);
        AddButtonsBelowRing();
        angleBox = AngleBox.Make(ring);
        HideTurnArc();
        Object.SetActive(false);
    }

    /// <summary>
    /// Shows the ring around a tile, or hides it for null. Except on midspins and full turns, the button that points back deletes
    /// the tile, or is hidden on the start tile.
    /// </summary>
    public void Show(scrFloor? floor)
    {
        Object.SetActive(floor.Exists());
        if (!floor.Exists()) return;
        MoveTo(floor);
        bool canAddBackwards = editor.FloorIsMidspinOr360(floor);
        foreach (FloorDirectionButton button in buttons)
        {
            button.delete = !canAddBackwards && scnEditor.FloorPointsBackwards(floor, button.angleDeg);
            button.Object.SetActive(!button.delete || floor.seqID > 0);
            button.Init();
        }
    }

    public void MoveTo(scrFloor floor)
    {
        Transform.Position = floor.Transform.Position.xy().WithZ(0);
        float scale = controller.tileSize / RingUnitsPerTile;
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    /// <summary>
    /// Shows only the directions for the held keys, and none while the player aims a tile with the mouse, an angle is typed or
    /// the path is locked.
    /// </summary>
    public void UpdateVisibleButtons(bool isAiming)
    {
        if (!Object.IsActive) return;
        // Levels with a path of letters support no typed angles, and hide the button that closes the box.
        if (editor.isOldLevel && IsTypingAngle) ToggleAngleBox();
        bool shift = QelInput.holdingShift, backQuote = Input.IsPhysicalKeyHeld(KeyCode.BackQuote);
        bool canAddTiles = !isAiming && !editor.lockPathEditing, isShown = canAddTiles && !IsTypingAngle;
        horizontalRing.Object.SetActive(isShown && !(backQuote && shift));
        basicRing.Object.SetActive(isShown && !shift);
        fineRing.Object.SetActive(isShown && shift && !backQuote);
        finestRing.Object.SetActive(isShown && shift && backQuote);
        midspinButton.Object.SetActive(canAddTiles);
        angleInputButton.Object.SetActive(canAddTiles && !editor.isOldLevel);
        midspinKey.SetKeyCode(shift ? KeyCode.Space : KeyCode.Tab);
    }

    /// <summary>Animates the button of the direction in which a tile was added.</summary>
    public void Pulse(float angleDeg) => buttons.Find(button => button.angleDeg == angleDeg)?.Pulse();

    public void ToggleAngleBox()
    {
        if (IsTypingAngle) angleBox.Object.SetActive(false);
        else angleBox.Open();
        angleInputButton.Object.FindChild("Icon")!.Get<Image>()!.Sprite = Icons.Load(IsTypingAngle ? "editor/turn" : "editor/angle");
    }

    /// <summary>Shows the arc that the planet travels on the tile; on a midspin, a full circle.</summary>
    public void ShowTurnArc(scrFloor floor)
    {
        float fraction = (float)(scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW) / scrMisc.TwoPi);
        turnArc.FillAmount = fraction <= 1e-6f ? 1 : fraction;
        turnArc.Transform.EulerDeg = new Vector3(0, 0, -float.RadiansToDegrees((float)floor.entryangle));
        turnArc.Transform.LocalScale = new Vector3(floor.isCCW ? -1 : 1, 1, 1);
        turnArc.Object.SetActive(true);
    }

    public void HideTurnArc() => turnArc.Object.SetActive(false);

    private RectTransform AddRing(string name, (FloorDirectionButtonType, float)[] directions, bool isNarrow)
    {
        RectTransform holder = Widgets.Area(ring, name, new Vector2(0.5f), default, default);
        foreach ((FloorDirectionButtonType type, float angleDeg) in directions)
        {
            FloorDirectionButton directionButton = FloorDirectionButton.Make(holder, type, angleDeg, isNarrow);
            char letter = PathLetters.Absolute[(int)angleDeg / PathLetters.DegPerLetter];
            directionButton.button.Clicked += () => editor.CreateFloorWithCharOrAngle(angleDeg, letter);
            buttons.Add(directionButton);
        }
        return holder;
    }

    private void AddButtonsBelowRing()
    {
        RectTransform area = Widgets.Area(ring, "Midspin", new Vector2(0.5f), new Vector2(0, -120), new Vector2(84, 30));
        midspinButton = Widgets.TextButton(area, "");
        midspinKey = (KeyIndicator)area.Object.Add(
            new KeyIndicator { text = midspinButton.Object.GetInChildren<Text>(includeInactive: true)! });
        var add = new ConditionalEditorAction(static () => QelInput.holdingShift, new Create360FloorEditorAction(),
            new SimpleEditorAction(() => editor.CreateFloorWithCharOrAngle(scrLevelMaker.midSpinAngle, '!', fullSpin: true)));
        midspinButton.Clicked += () => add.Execute(editor);
        area = Widgets.Area(ring, "Angle switch", new Vector2(0.5f), new Vector2(61, -120), new Vector2(30));
        angleInputButton = Widgets.IconButton(area, "editor/angle", inset: 6);
        angleInputButton.TakesFocus = false;
        angleInputButton.WithTooltip("editor.shortcuts.CreateArbitraryFloorAction");
        angleInputButton.Clicked += editor.ToggleAngleInputMode;
    }
}
