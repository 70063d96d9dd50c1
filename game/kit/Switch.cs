/*
 * Keeps a two-state control in step with a public field. Make builds the pill, the knob and the
 * button. A click goes through Toggle, which applies the new state and then raises onToggle, while
 * outside code may just assign value and leave it to Update to notice. Both paths end in SetValue,
 * which moves the knob and recolours the plate, at once or as a slide.
 */
namespace Tessaroon;

/// <summary>An on/off switch with a sliding knob.</summary>
public sealed class Switch : Component
{
    private const float SlideSeconds = 0.2f;
    private static readonly Vector2 size = new(46, 24);

    public Image background = null!;
    public RectTransform handle = null!;
    public Button button = null!;
    public Vector2 offPosition, onPosition;
    public Color offBackground, onBackground;
    /// <summary>Whether the switch is on. The next frame shows a change.</summary>
    public bool value;
    /// <summary>
    /// The state last applied to the graphics. SetValue writes it together with value, so Update
    /// starts a slide once per change and not again in the next frame.
    /// </summary>
    private bool _value;

    /// <summary>Raised when the player toggles the switch, not when code sets the value.</summary>
    public event Action<bool>? onToggle;

    public static Switch Make(RectTransform area)
    {
        RectTransform pill = Widgets.Area(area, "Switch", new Vector2(0, 0.5f), Vector2.Zero, size);
        Image plate = Widgets.Plate(pill, Palette.Line, size.Y / 2);
        var button = pill.Add<Button>();
        (button.Graphic, button.Colors) = (plate, KitStyle.TintColors);
        RectTransform knob = Widgets.Area(pill, "Handle", new Vector2(0.5f), Vector2.Zero, new Vector2(size.Y - 6));
        button.Label = Widgets.Plate(knob, Color.White, size.Y / 2);
        button.Label.TakesPointer = false;
        // (46 - 24) / 2 = 11, so the knob's centre moves between -11 and 11. The knob is 18 wide,
        // which leaves 3 units to the pill's end.
        var position = new Vector2((size.X - size.Y) / 2, 0);
        return (Switch)area.Object.Add(new Switch
        {
            background = plate, handle = knob, button = button, offPosition = -position, onPosition = position,
            offBackground = Palette.Line, onBackground = Palette.Mint,
        });
    }

    public override void OnCreate()
    {
        button.Clicked += Toggle;
        SetValue(value, immediate: true);
    }

    public override void Update()
    {
        if (value != _value) SetValue(value, immediate: false);
    }

    public void SetValue(bool check, bool immediate)
    {
        value = _value = check;
        // Ends slides that are still running, which carry this switch as their target; otherwise
        // old and new ones would move the knob at the same time.
        Tweens.Kill(this);
        Vector2 position = check ? onPosition : offPosition;
        Color color = check ? onBackground : offBackground;
        if (immediate)
        {
            handle.AnchoredPosition = position;
            background.Color = color;
            return;
        }
        Tweens.To(() => handle.AnchoredPosition, to => handle.AnchoredPosition = to, position, SlideSeconds)
            .WithEase(Ease.OutCubic).WithTarget(this).OnRealTime();
        Tweens.To(() => background.Color, to => background.Color = to, color, SlideSeconds)
            .WithEase(Ease.OutCubic).WithTarget(this).OnRealTime();
    }

    private void Toggle()
    {
        // The state changes first, so listeners that read value see the new one.
        SetValue(!value, immediate: false);
        onToggle?.Invoke(value);
    }
}
