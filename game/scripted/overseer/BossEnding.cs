namespace Tessaroon;

/// <summary>It was he who had to go to bed: light bursts once from the planets, clouds slide aside, and the last hill breathes.</summary>
public sealed class BossEnding : StoryPiece
{
    private const int Rays = 10;

    [Part] private SceneObject bed = null!, sparkle = null!;

    public bool finalEnded;
    private readonly List<SpriteRenderer> tris = [];
    private Vector3 bedPlace;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        Sprite ray = Content.LoadDrawing("figures/nightwatch")!.Find("ray")!;
        for (int i = 0; i < Rays; i++)
        {
            SpriteRenderer one = WorldParts.Picture(sparkle.Transform, "Ray", ray, 35, "Bg");
            one.SetAlpha(0);
            one.Transform.LocalEulerDeg = new Vector3(0, 0, 360f / Rays * i);
            tris.Add(one);
        }
        bedPlace = bed.Transform.LocalPosition;
        bed.SetActive(false);
    }

    public override void WriteBeats() => mu(L + 658.5f, FinalEnd, 999);

    public override void Update()
    {
        // A sleeper's breath takes four seconds.
        if (bed.IsActive) bed.Transform.LocalScale = new Vector3(2.2f, 2.2f + 0.05f * MathF.Sin((float)Time.Now * MathF.PI / 2), 1);
        if (finalEnded) sparkle.Transform.LocalEulerDeg += new Vector3(0, 0, 40 * Time.Delta);
    }

    public void FinalEnd()
    {
        if (finalEnded || controller.currentState != States.Won) return;
        finalEnded = true;
        ((BossLevelScript)level).skies.Wake();
        bed.SetActive(true);
        bed.Transform.LocalPosition = bedPlace - new Vector3(0, 5, 0);
        bed.Transform.MoveLocallyTo(bedPlace, 2, Ease.OutCubic);
        if (lowVfx) return;
        controller.ScreenShake(1, 0.2f);
        foreach (SpriteRenderer ray in tris)
        {
            ray.Transform.LocalScale = new Vector3(1, 1, 1);
            ray.Transform.ScaleTo(new Vector3(2.2f, 5, 1), 2, Ease.OutCubic);
            Tweens.Group().Append(ray.FadeTo(0.7f, 0.6f)).Wait(0.8f).Append(ray.FadeTo(0, 1.2f)).WithTarget(ray);
        }
    }
}
