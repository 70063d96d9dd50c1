namespace Tessaroon;

/// <summary>A button beside the selected tile that adds one in a direction; the one that points back deletes the tile.</summary>
public sealed class FloorDirectionButton : QuorBase
{
    private const float Radius = 72, PictureSize = 64, PulseSize = 1.25f, PulseSeconds = 0.25f;
    private static readonly Vector2 middle = new(0.5f);
    /// <summary>The marks of events end where it begins, 58 from the middle of the ring.</summary>
    private static readonly Vector2 reach = new(33, 54), reachMiddle = new(2.5f, 0);
    private static readonly string[] pictures = ["editor/direction", "editor/direction-narrow"];

    public FloorDirectionButtonType btnType;
    public float angleDeg;
    /// <summary>The button deletes instead of adding.</summary>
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
        var made = new FloorDirectionButton { btnType = type, angleDeg = angleDeg };
        Image picture = Widgets.Icon(plate, pictures[isNarrow ? 1 : 0], Color.White);
        // The picture reaches over the marks of events.
        Widgets.Plate(Widgets.Area(plate, "Reach", middle, reachMiddle, reach), Color.Clear);
        RectTransform inner = Widgets.Area(area, "Key", middle, default, new Vector2(30));
        made.text = Widgets.Label(inner, isNarrow ? 13 : 16, TextAlign.Centre);
        RectTransform cross = Widgets.Area(area, "Delete", middle, default, new Vector2(24));
        made.deleteIcon = Widgets.Icon(cross, "editor/cross", Color.White);
        made.button = area.Add<Button>();
        // The keys go on working on the path.
        made.button.TakesFocus = false;
        made.button.Graphic = picture;
        area.Object.Add(made);
        made.Init();
        return made;
    }

    /// <summary>Shows what the button does now, and what its key writes: players change between keyboards.</summary>
    public void Init()
    {
        KeyCode place = Enum.Parse<KeyCode>(btnType.ToString().Replace("BackQuote", ""));
        text.Content = char.ToUpperInvariant((char)Input.KeyAtPlace(place)).ToString();
        button.Colors = delete ? Widgets.AccentColors : Widgets.ButtonColors;
        text.Object.SetActive(!delete);
        deleteIcon.Object.SetActive(delete);
    }

    public void Pulse()
    {
        Tweens.Kill(this);
        Transform.LocalScale = new Vector3(PulseSize, PulseSize, 1);
        Tweens.To(() => Transform.LocalScale, value => Transform.LocalScale = value, Vector3.One, PulseSeconds)
            .WithEase(Ease.OutQuad).OnRealTime().WithTarget(this);
    }
}
