namespace Tessaroon;

/// <summary>
/// The timing meter at the bottom of the screen: a tick for each press, and a needle on their running average. The
/// edge of the widest window that still counts lies at 60 degrees of the meter.
/// </summary>
public sealed class scrHitErrorMeter : Component
{
    public string TWEEN_ID = "korvex.hit_error_meter";
    public int tickCacheSize = 60;
    public SceneObject curvedMeter = null!;
    public SceneObject straightMeter = null!;
    public SceneObject tickTemplate = null!;
    public Canvas scaler = null!;
    public RectTransform wrapperRectTransform = null!;
    public Image? handImage;
    public Vector2 pos = new(0.5f, 0.03f);
    public float meterScale = 1;
    /// <summary>The share by which each hit pulls the needle towards itself.</summary>
    public float sensitivity = 0.2f;
    /// <summary>Seconds until a tick has faded.</summary>
    public float tickLife = 3;
    public ErrorMeterShape meterShape = ErrorMeterShape.Curved;
    public float averageAngle;
    public List<Image> cachedTickImages = [];
    public List<string> cachedTweenIds = [];
    public int tickIndex;

    public void UpdateLayout(ErrorMeterSize size, ErrorMeterShape shape) { } // declared only
    public void Reset() { } // declared only
    public void AddHit(float angleDiff, float marginScale = 1) { } // declared only
    public void DrawCurvedTick(float angle) { } // declared only
    public void DrawStraightTick(float angle) { } // declared only
    public Color CalculateTickColor(float angle, float marginScale) => default; // declared only
}
