namespace Tessaroon;

/// <summary>The marker of a press: white and large at first, then small among the others.</summary>
public sealed class scrCalibrax : Component
{
    public const string Tag = "X";
    private const float AnimationSeconds = 0.5f, FirstScale = 1.5f, LastScale = 0.3f;

    public override void OnCreate()
    {
        Time.Scale = 1;
        Audio.IsPaused = false;
    }

    public override void Start()
    {
        var renderer = Get<SpriteRenderer>()!;
        Color color = renderer.Color;
        renderer.Color = Color.White.WithAlpha(0.5f);
        Transform.ScaleXY(FirstScale);
        Transform.ScaleTo(LastScale, AnimationSeconds);
        renderer.ColorTo(color, AnimationSeconds, Ease.InOutQuad);
    }
}
