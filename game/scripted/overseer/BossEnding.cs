namespace Tessaroon;

/// <summary>It was he who had to go to bed: light bursts once from the planets, clouds slide aside, and on the last hill he sleeps.</summary>
public sealed class BossEnding : StoryPiece
{
    private const float HillDepth = 5, BreathSeconds = 4;

    [Part] private SceneObject hill = null!, bed = null!, blanket = null!, zzz = null!, sparkle = null!;

    public bool finalEnded;
    private EndingSparkle endingSparkle = null!;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        endingSparkle = (EndingSparkle)sparkle.Add(new EndingSparkle());
        hill.SetActive(false);
        bed.SetActive(false);
    }

    public override void WriteBeats() => mu(L + 658.5f, FinalEnd, 999);

    public override void Update()
    {
        if (!finalEnded) return;
        sparkle.Transform.Position = controller.chosenPlanet.Transform.Position;
        float breath = MathF.Sin((float)Time.Now / BreathSeconds * 2 * MathF.PI);
        blanket.Transform.LocalScale = new Vector3(1, 1 + 0.04f * breath, 1);
        zzz.Transform.LocalPosition = new Vector3(1 + 0.06f * breath, 1.5f + 0.1f * breath, 0);
    }

    public void FinalEnd()
    {
        if (finalEnded || controller.currentState != States.Won) return;
        finalEnded = true;
        ((BossLevelScript)level).skies.Wake();
        Rise(hill);
        Rise(bed);
        if (lowVfx) return;
        controller.ScreenShake(1, 0.2f);
        ProcEnd();
    }

    public void ProcEnd() => endingSparkle.Proc();

    private static void Rise(SceneObject thing)
    {
        thing.SetActive(true);
        Vector3 place = thing.Transform.LocalPosition;
        thing.Transform.LocalPosition = place - new Vector3(0, HillDepth, 0);
        thing.Transform.MoveLocallyTo(place, 2, Ease.OutCubic);
    }
}
