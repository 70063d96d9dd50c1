namespace Tessaroon;

/// <summary>A shut eye that closes an area for a while. Its dashed outline comes two beats before it unfolds.</summary>
public sealed class AreaCover : Component
{
    private static readonly Vector3 compressed = new(0, 0.1f, 1), uncompressed1 = new(1, 0.1f, 1);

    public SpriteRenderer panel = null!, outline = null!;

    public override void OnCreate() => panel.Enabled = outline.Enabled = false;

    public void Announce(float seconds)
    {
        outline.Enabled = true;
        outline.SetAlpha(0);
        outline.FadeTo(0.8f, seconds);
    }

    /// <summary>As a strip sideways, then to its full height.</summary>
    public void Spawn(float dur)
    {
        panel.Transform.LocalScale = compressed;
        panel.SetAlpha(1);
        panel.Enabled = true;
        Tweens.Group().Append(panel.Transform.ScaleTo(uncompressed1, 0.3f * dur, Ease.OutBack))
            .Append(panel.Transform.ScaleTo(Vector3.One, 0.6f * dur, Ease.OutQuart)).WithTarget(panel.Transform)
            .OnComplete(() => outline.Enabled = false);
    }

    /// <summary>It breaks up.</summary>
    public void Hide()
    {
        outline.Enabled = false;
        Tweens.Shake(() => Transform.LocalPosition, value => Transform.LocalPosition = value, 0.5f, new Vector3(0.6f, 0.6f, 0), shakes: 30)
            .WithTarget(this);
        TweenGroup blink = Tweens.Group();
        for (int i = 0; i < 3; i++) blink.Append(panel.FadeTo(0, 0)).Wait(0.1f).Append(panel.FadeTo(1, 0)).Wait(0.1f);
        blink.Append(panel.FadeTo(0, 0.4f).WithEase(Ease.InQuad)).WithTarget(panel).OnComplete(Leave);
    }

    public void HideGentle()
    {
        outline.Enabled = false;
        panel.FadeTo(0, 0.4f).WithEase(Ease.InQuad).OnComplete(Leave);
    }

    private void Leave() => panel.Enabled = false;
}
