namespace Tessaroon;

/// <summary>
/// Windows that drift past without end, squash on each beat, and show a shape on cue. Its children are the windows; the second picture
/// of each is its shape.
/// </summary>
public sealed class scrOptionsWindows : QuorBase
{
    private const float UsualFadeSeconds = 0.5f;

    private static scrOptionsWindows? held;

    /// <summary>In units a second, to the right.</summary>
    public float windowSpeed = 1;
    /// <summary>The least height and width of all of them together, on even and on odd beats.</summary>
    public float bounceHeight = 0.5f, bounceWidth = 0.5f;
    /// <summary>In beats.</summary>
    public float bounceLength = 1;
    public Ease ease = Ease.OutCubic;
    public Sprite? circleSprite, squareSprite, crossSprite, plusSprite;
    public List<Transform> windows = [];
    public List<SpriteRenderer> icons = [];
    /// <summary>Where a window leaves on one side and comes in on the other.</summary>
    public float farthestX;
    public Tween? bounceTween;
    public scrConductor cond = null!;

    public static scrOptionsWindows? opWinRef => held = held.OrNull() ?? World.Find<scrOptionsWindows>();

    public override void OnCreate()
    {
        if (controller.visualQuality == VisualQuality.Low) Object.SetActive(false);
        circleSprite = OptionsShapes.PictureOf(OptionsShape.Circle);
        squareSprite = OptionsShapes.PictureOf(OptionsShape.Square);
        crossSprite = OptionsShapes.PictureOf(OptionsShape.Cross);
        plusSprite = OptionsShapes.PictureOf(OptionsShape.Plus);
        foreach (Transform window in Transform.Children)
        {
            windows.Add(window);
            icons.Add(window.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true)[1]);
            farthestX = MathF.Max(farthestX, window.LocalPosition.X);
        }
    }

    public override void Start()
    {
        cond = conductor;
        if (bounceHeight != 1 || bounceLength != 1) cond.onBeats.Add(this);
    }

    public override void OnBeat()
    {
        Vector3 squashed = cond.beatNumber % 2 != 0 ? new Vector3(bounceWidth, 1, 1) : new Vector3(1, bounceHeight, 1);
        BeatPulse.Start(ref bounceTween, Transform, squashed, bounceLength, ease);
    }

    public override void Update()
    {
        float way = Time.Delta * windowSpeed * conductor.song.Pitch;
        if (way == 0) return;
        foreach (Transform window in windows)
        {
            float x = window.LocalPosition.X + way;
            if (way < 0 && x <= -farthestX) x += 2 * farthestX;
            else if (way > 0 && x >= farthestX) x -= 2 * farthestX;
            window.LocalPosition = window.LocalPosition with { X = x };
        }
    }

    /// <summary>All windows in view show a shape, which fades.</summary>
    /// <param name="staticTime">It takes half a second, and not as long as the coming tile.</param>
    public void SetIcons(OptionsShape shape, bool staticTime)
    {
        float seconds = staticTime ? UsualFadeSeconds : ComingTileSeconds(UsualFadeSeconds);
        Sprite? picture = shape switch
        {
            OptionsShape.Plus => plusSprite,
            OptionsShape.Cross => crossSprite,
            OptionsShape.Square => squareSprite,
            _ => circleSprite,
        };
        foreach (SpriteRenderer icon in icons)
        {
            if (!icon.IsVisible) continue;
            Tweens.Kill(icon);
            (icon.Sprite, icon.Color) = (picture, Color.Black);
            icon.ColorTo(Color.Black.WithAlpha(0), seconds);
        }
    }

    /// <summary>How long the planets will be on the next tile; on the last two tiles there is none to go by.</summary>
    internal static float ComingTileSeconds(float otherwise) =>
        controller.currFloor.OrNull() is { } tile && tile.seqID <= lm.listFloors.Count - 3
            ? (float)(lm.listFloors[tile.seqID + 2].entryTime - lm.listFloors[tile.seqID + 1].entryTime) / conductor.song.Pitch : otherwise;
}
