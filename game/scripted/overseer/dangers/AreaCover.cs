namespace Tessaroon;

/// <summary>
/// A large shut eye that covers an area for a while. Its dashed outline appears two beats earlier. While a planet is below the
/// eye, it is translucent.
/// </summary>
public sealed class AreaCover : QuorBase
{
    private const float TileSize = 1.5f, TranslucentAlpha = 0.4f, FadeSeconds = 0.15f;
    private static readonly Vector3 compressed = new(0, 0.1f, 1), uncompressed1 = new(1, 0.1f, 1);

    public SpriteRenderer panel = null!, outline = null!;
    /// <summary>From the middle of the eye to its edges.</summary>
    private Vector2 halfSize;
    private bool isCovering, isTranslucent;

    /// <summary>Whether the eye or its outline is shown, and not disappearing yet.</summary>
    public bool IsShown => isCovering || outline.Enabled;

    /// <param name="columns">Width in tiles. The drawing "shut-eyes" must have a frame with this width and height.</param>
    public static AreaCover Make(SceneObject target, int columns, int rows, string layer, int order)
    {
        FrameSheet drawing = Content.LoadDrawing("figures/shut-eyes")!;
        SpriteRenderer Part(string state, int orderOffset) =>
            WorldParts.Picture(target.Transform, state, drawing.Find($"{state}-{columns}x{rows}"), order + orderOffset, layer);
        return (AreaCover)target.Add(new AreaCover
        {
            panel = Part("shut", 1), outline = Part("soon", 0), halfSize = new Vector2(columns, rows) * TileSize / 2,
        });
    }

    public override void OnCreate() => panel.Enabled = outline.Enabled = false;

    public override void Update()
    {
        if (!isCovering || isTranslucent == IsPlanetBelow()) return;
        isTranslucent = !isTranslucent;
        panel.FadeTo(isTranslucent ? TranslucentAlpha : 1, FadeSeconds);
    }

    public void Announce(float seconds)
    {
        outline.Enabled = true;
        outline.SetAlpha(0);
        outline.FadeTo(0.8f, seconds);
    }

    /// <summary>Unfolds the eye: first sideways to a strip, then to its full height.</summary>
    public void Spawn(float dur)
    {
        panel.Transform.LocalScale = compressed;
        panel.SetAlpha(1);
        panel.Enabled = true;
        Tweens.Group().Append(panel.Transform.ScaleTo(uncompressed1, 0.3f * dur, Ease.OutBack))
            .Append(panel.Transform.ScaleTo(Vector3.One, 0.6f * dur, Ease.OutQuart)).WithTarget(panel.Transform)
            .OnComplete(() => outline.Enabled = false);
        isCovering = true;
    }

    /// <summary>The eye shakes, flickers three times and fades.</summary>
    public void Hide()
    {
        if (!isCovering) return;
        isCovering = false;
        outline.Enabled = false;
        Tweens.Shake(() => Transform.LocalPosition, value => Transform.LocalPosition = value, 0.5f, new Vector3(0.6f, 0.6f, 0), shakes: 30)
            .WithTarget(this);
        TweenGroup blink = Tweens.Group();
        for (int i = 0; i < 3; i++) blink.Append(panel.FadeTo(0, 0)).Wait(0.1f).Append(panel.FadeTo(1, 0)).Wait(0.1f);
        blink.Append(panel.FadeTo(0, 0.4f).WithEase(Ease.InQuad)).WithTarget(panel).OnComplete(DisablePanel);
    }

    public void HideGentle()
    {
        isCovering = false;
        outline.Enabled = false;
        panel.FadeTo(0, 0.4f).WithEase(Ease.InQuad).OnComplete(DisablePanel);
    }

    private void DisablePanel() => panel.Enabled = false;

    private bool IsPlanetBelow()
    {
        foreach (scrPlanet planet in controller.planetarySystem.planetList)
        {
            Vector3 localPosition = Transform.ToLocal(planet.Transform.Position);
            if (MathF.Abs(localPosition.X) < halfSize.X && MathF.Abs(localPosition.Y) < halfSize.Y) return true;
        }
        return false;
    }
}
