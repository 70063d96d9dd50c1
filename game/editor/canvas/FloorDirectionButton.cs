namespace Tessaroon;

/// <summary>A button that adds a tile in its direction. The one that points back usually deletes the selected tile.</summary>
public sealed class FloorDirectionButton : QuorBase
{
    private const float Radius = 72, PictureSize = 64, PulseScale = 1.25f, PulseSeconds = 0.25f;
    private static readonly Vector2 middle = new(0.5f);
    /// <summary>The clickable area. It begins 58 units from the middle of the ring, where event indicators end.</summary>
    private static readonly Vector2 clickAreaSize = new(33, 54), clickAreaCentre = new(2.5f, 0);
    private static readonly string[] iconNames = ["editor/direction", "editor/direction-narrow"];

    public FloorDirectionButtonType btnType;
    public float angleDeg;
    /// <summary>Whether the button deletes the selected tile instead of adding one.</summary>
    public bool delete;
    public Button button = null!;
    public Text text = null!;
    public Image deleteIcon = null!;

    public static FloorDirectionButton Make(Transform ring, FloorDirectionButtonType type, float angleDeg, bool isNarrow)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angleDeg));
        RectTransform area =
            Widgets.Area(ring, type.ToString(), middle, Radius * new Vector2(cos, sin), new Vector2(PictureSize));
        RectTransform plate = Widgets.Area(area, "Plate", middle, default, new Vector2(PictureSize));
        plate.EulerDeg = new Vector3(0, 0, angleDeg);
        var directionButton = new FloorDirectionButton { btnType = type, angleDeg = angleDeg };
        Image picture = Widgets.Icon(plate, iconNames[isNarrow ? 1 : 0], Color.White);
        // The clickable area is smaller than the picture, which overlaps the event indicators.
        Widgets.Plate(Widgets.Area(plate, "Reach", middle, clickAreaCentre, clickAreaSize), Color.Clear);
        RectTransform textArea = Widgets.Area(area, "Key", middle, default, new Vector2(30));
        directionButton.text = Widgets.Label(textArea, isNarrow ? 13 : 16, TextAlign.Centre);
        RectTransform crossArea = Widgets.Area(area, "Delete", middle, default, new Vector2(24));
        directionButton.deleteIcon = Widgets.Icon(crossArea, "editor/cross", Color.White);
        directionButton.button = area.Add<Button>();
        // Don't take the focus, so that keys still edit the path.
        directionButton.button.TakesFocus = false;
        directionButton.button.Graphic = picture;
        area.Object.Add(directionButton);
        directionButton.Init();
        return directionButton;
    }

    /// <summary>Updates the look, and the character that the key types: players may switch keyboard layouts.</summary>
    public void Init()
    {
        KeyCode usKey = Enum.Parse<KeyCode>(btnType.ToString().Replace("BackQuote", ""));
        text.Content = char.ToUpperInvariant((char)Input.FromPhysicalKey(usKey)).ToString();
        button.Colors = delete ? Widgets.AccentColors : Widgets.ButtonColors;
        text.Object.SetActive(!delete);
        deleteIcon.Object.SetActive(delete);
    }

    public void Pulse()
    {
        Tweens.Kill(this);
        Transform.LocalScale = new Vector3(PulseScale, PulseScale, 1);
        Tweens.To(() => Transform.LocalScale, value => Transform.LocalScale = value, Vector3.One, PulseSeconds)
            .WithEase(Ease.OutQuad).OnRealTime().WithTarget(this);
    }
}
