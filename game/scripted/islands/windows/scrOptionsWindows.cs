namespace Tessaroon;

/// <summary>
/// Windows that can scroll past endlessly, be squashed on each beat, and show a shape on cue. Each child is a window, and the
/// second picture in it is its shape.
/// </summary>
public sealed class scrOptionsWindows : QuorBase
{
    private const float DefaultFadeSeconds = 0.5f;

    private static scrOptionsWindows? cachedInstance;

    /// <summary>In units a second, to the right.</summary>
    public float windowSpeed = 1;
    /// <summary>The scale to which all windows together are squashed: in height on even beats, in width on odd ones.</summary>
    public float bounceHeight = 0.5f, bounceWidth = 0.5f;
    /// <summary>In beats.</summary>
    public float bounceLength = 1;
    public Ease ease = Ease.OutCubic;
    public Sprite? circleSprite, squareSprite, crossSprite, plusSprite;
    public List<Transform> windows = [];
    public List<SpriteRenderer> icons = [];
    /// <summary>The X position at which windows leave on one side and come in on the other.</summary>
    public float farthestX;
    public Tween? bounceTween;
    public scrConductor cond = null!;

    public static scrOptionsWindows? opWinRef => cachedInstance = cachedInstance.OrNull() ?? World.Find<scrOptionsWindows>();

    public override void OnCreate()
    {
        if (controller.visualQuality == VisualQuality.Low) Object.SetActive(false);
        circleSprite = OptionsShapes.SpriteOf(OptionsShape.Circle);
        squareSprite = OptionsShapes.SpriteOf(OptionsShape.Square);
        crossSprite = OptionsShapes.SpriteOf(OptionsShape.Cross);
        plusSprite = OptionsShapes.SpriteOf(OptionsShape.Plus);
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
        Vector3 bounceScale = cond.beatNumber % 2 != 0 ? new Vector3(bounceWidth, 1, 1) : new Vector3(1, bounceHeight, 1);
        BeatPulse.Start(ref bounceTween, Transform, bounceScale, bounceLength, ease);
    }

    public override void Update()
    {
        float distance = Time.Delta * windowSpeed * conductor.song.Pitch;
        if (distance == 0) return;
        foreach (Transform window in windows)
        {
            float x = window.LocalPosition.X + distance;
            if (distance < 0 && x <= -farthestX) x += 2 * farthestX;
            else if (distance > 0 && x >= farthestX) x -= 2 * farthestX;
            window.LocalPosition = window.LocalPosition with { X = x };
        }
    }

    /// <summary>Shows a shape on all windows in view, and fades it.</summary>
    /// <param name="staticTime">
    /// Whether the shape fades within half a second, rather than in the time that the planets will spend on the next tile.
    /// </param>
    public void SetIcons(OptionsShape shape, bool staticTime)
    {
        float seconds = staticTime ? DefaultFadeSeconds : NextTileSeconds(DefaultFadeSeconds);
        Sprite? sprite = shape switch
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
            (icon.Sprite, icon.Color) = (sprite, Color.Black);
            icon.ColorTo(Color.Black.WithAlpha(0), seconds);
        }
    }

    /// <summary>How many seconds the planets will be on the next tile, or the given number on the last two tiles.</summary>
    internal static float NextTileSeconds(float fallback) =>
        controller.currFloor.OrNull() is { } tile && tile.seqID <= lm.listFloors.Count - 3
            ? (float)(lm.listFloors[tile.seqID + 2].entryTime - lm.listFloors[tile.seqID + 1].entryTime) / conductor.song.Pitch : fallback;
}
