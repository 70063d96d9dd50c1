namespace Tessaroon;

/// <summary>Three moths on a bedside table sunbathe in the Overseer's beams, and go to bed with a tan.</summary>
public sealed class BeamBathers(LessonBeam[] beams) : BeatScene("beam-bathers")
{
    private const float EndBeat = 64, LightOnBeat = EndBeat + 1, BedtimeBeat = EndBeat + 2;
    /// <summary>The beam that turns the moths golden, and the one that turns them brown, counted from 1.</summary>
    private const int GoldenTanBeam = 2, BrownTanBeam = 6;
    private const int BeatsPerBar = 4;
    private const float WiggleDeg = 4, AsideDeg = 6, CordPullDistance = 0.1f, CordLength = 0.19f, BlanketScale = 1.4f, BreathScale = 0.03f;
    private static readonly Vector3 besideLampPosition = new(2.7f, 0.53f, 0), movedChairPosition = new(-3.3f, 0.99f, 0);

    [Part] private List<SpriteRenderer> moth = null!;
    /// <summary>Things that are cleared away at bedtime.</summary>
    [Part] private List<SceneObject> packed = null!;
    [Part] private SpriteRenderer mushroom = null!;
    [Part] private Transform light = null!, cord = null!, chair1 = null!, blanket = null!;

    private List<Sprite> waitingMothFrames = null!, sunbathingMothFrames = null!;
    private Sprite standing = null!, dark = null!, lit = null!;
    private Vector3 smallMothPosition, chairPosition;
    private int mothTanLevel;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/beam-bathers")!;
        (waitingMothFrames, sunbathingMothFrames) = (drawing.GetFrames("wait"), drawing.GetFrames("sun"));
        standing = drawing.Find("stand")!;
        dark = drawing.Find("mushroom-off")!;
        lit = drawing.Find("mushroom-lit")!;
        (smallMothPosition, chairPosition) = (moth[^1].Transform.LocalPosition, chair1.LocalPosition);
    }

    protected override void Show(float beat)
    {
        List<Sprite> frames = AreMothsSunbathing(beat) ? sunbathingMothFrames : waitingMothFrames;
        mothTanLevel = MothTanLevelAt(beat);
        for (int i = 0; i < moth.Count; i++) moth[i].Sprite = beat >= EndBeat && i == moth.Count - 1 ? standing : frames[mothTanLevel];
        Wiggle(beat);
        SwitchOnLight(beat);
        GoToBed(beat);
    }

    /// <summary>The moths stop sunbathing, as if somebody had switched off the sun.</summary>
    protected override void ShowFailure()
    {
        foreach (SpriteRenderer one in moth) one.Sprite = waitingMothFrames[mothTanLevel];
    }

    /// <summary>Whether the moths lie in the sun: from one beat before a beam fires until it ends.</summary>
    private bool AreMothsSunbathing(float beat)
    {
        foreach (LessonBeam beam in beams)
            if (beat >= beam.FireBeat - 1 && beat < beam.EndBeat) return true;
        return false;
    }

    /// <summary>The tan of all moths: 0 is pale, 1 golden, 2 brown. It changes while a beam flares up.</summary>
    private int MothTanLevelAt(float beat)
    {
        if (beat < beams[GoldenTanBeam - 1].FireBeat) return 0;
        return beat < beams[BrownTanBeam - 1].FireBeat ? 1 : 2;
    }

    /// <summary>One moth wiggles on the first beat of each bar. They take turns.</summary>
    private void Wiggle(float beat)
    {
        int bar = (int)MathF.Floor(beat / BeatsPerBar);
        float beatInBar = beat - bar * BeatsPerBar;
        bool isWiggling = beat is >= 0 and < EndBeat && beatInBar < 1 && !IsMotionReduced;
        float turnDeg = isWiggling ? WiggleDeg * MathF.Sin(2 * beatInBar * MathF.PI) : 0;
        for (int i = 0; i < moth.Count; i++) moth[i].Transform.LocalEulerDeg = new Vector3(0, 0, i == bar % moth.Count ? turnDeg : 0);
    }

    /// <summary>At the end, the small moth gets up once more and pulls the cord of the lamp.</summary>
    private void SwitchOnLight(float beat)
    {
        float pulled = Progress(beat, LightOnBeat - 0.25f, 0.25f, Ease.OutQuad) - Progress(beat, LightOnBeat, 0.25f, Ease.OutQuad);
        cord.LocalScale = new Vector3(1, 1 + CordPullDistance / CordLength * pulled, 1);
        Vector3 position = Vector3.Lerp(smallMothPosition, besideLampPosition, Progress(beat, EndBeat, 0.5f, Ease.OutQuad));
        moth[^1].Transform.LocalPosition = position - new Vector3(0, CordPullDistance * pulled, 0);
        mushroom.Sprite = beat < LightOnBeat ? dark : lit;
        light.LocalScale = new Vector3(Progress(beat, LightOnBeat, 0.5f, Ease.OutBack));
    }

    private void GoToBed(float beat)
    {
        bool isInBed = beat >= BedtimeBeat;
        foreach (SceneObject thing in packed) thing.SetActive(!isInBed);
        float aside = Progress(beat, BedtimeBeat, 0.5f, Ease.OutQuad);
        chair1.LocalPosition = Vector3.Lerp(chairPosition, movedChairPosition, aside);
        chair1.LocalEulerDeg = new Vector3(0, 0, AsideDeg * aside);
        float breath = IsMotionReduced || !isInBed ? 0 : BreathScale * (1 - MathF.Cos((beat - BedtimeBeat) * 2 * MathF.PI / BeatsPerBar)) / 2;
        blanket.LocalScale = BlanketScale * new Vector3(1, Progress(beat, BedtimeBeat, 0.5f, Ease.OutBack) + breath, 1);
    }
}
