namespace Tessaroon;

/// <summary>The wheels, and the sway and zoom of all that stands below "wobble": the clockwork is never quite still.</summary>
public sealed class Clockwork : StoryPiece
{
    [Part("wobble")] public Transform wobbleStuff = null!;
    [Part] private List<SceneObject> wheel = null!;

    /// <summary>Its x and y are the size of <see cref="wobbleStuff"/>.</summary>
    public Transform bgzoom = null!;

    public override void SetUp()
    {
        bgzoom = new SceneObject("Background Zoom", level.Transform).Transform;
        bgzoom.Position = new Vector3(1.1f, 1.1f, 1);
        // They turn against each other, on the first and third beat.
        for (int i = 0; i < wheel.Count; i++)
            wheel[i].Add(i % 2 == 0 ? new scrACGear { beatInBar = 1 } : new scrACGear { beatInBar = 3, targetRot = -45 });
    }

    public override void WriteBeats()
    {
        if (!lowVfx) mb(191.5f, slumpo ? ZoomS : ZoomN, 192);
        if (slumpo) mb(368, ZoomEnd, 999);
    }

    public override void Update()
    {
        float phase = (float)songBeat * MathF.PI / 16, drift = MathF.Sin(0.225f * phase);
        wobbleStuff.EulerDeg = new Vector3(0, 0, MathF.Sin(phase / 8));
        wobbleStuff.LocalScale = bgzoom.Position with { Z = 1 };
        wobbleStuff.LocalPosition = new Vector3(0.1f * drift + 0.05f * MathF.Sin(phase), 0.1f + 0.1f * drift, 0);
    }

    public void ZoomN() => Zoom(group => group.Append(ZoomTo(1.6f, 1, Ease.OutCubic)).Append(ZoomTo(1.1f, 2, Ease.OutCubic)));
    public void ZoomS() =>
        Zoom(group => group.Append(ZoomTo(1.6f, 0, Ease.OutCubic)).Wait(beats(1.5f)).Append(ZoomTo(1.1f, 2, Ease.OutCubic)));
    public void ZoomEnd() => Zoom(group => group.Append(ZoomTo(1.4f, 0, Ease.OutCubic)).Append(ZoomTo(1.6f, 12, Ease.Linear))
        .Append(ZoomTo(1.1f, 4, Ease.OutCubic)));

    private void Zoom(Action<TweenGroup> add)
    {
        if (lowQual) return;
        TweenGroup zooms = Tweens.Group();
        add(zooms);
        zooms.WithTarget(bgzoom);
    }

    private Tween ZoomTo(float size, float inBeats, Ease ease) => bgzoom.MoveTo(new Vector3(size, size, 0), beats(inBeats), ease);
}
