namespace Tessaroon;

/// <summary>Three moths on a bedside table sunbathe in the Overseer's beams, and go to bed with a tan.</summary>
public sealed class BeamBathers(LessonBeam[] beams) : BeatScene("beam-bathers")
{
    private const float End = 64, LightOn = End + 1, InBed = End + 2;
    /// <summary>The beam that turns the moths golden, and the one that turns them brown, counted from 1.</summary>
    private const int UntilGolden = 2, UntilBrown = 6;
    private const int BeatsOfBar = 4;
    private const float WiggleDeg = 4, AsideDeg = 6, Pull = 0.1f, CordLength = 0.19f, BlanketSize = 1.4f, Breath = 0.03f;
    private static readonly Vector3 besideLamp = new(2.7f, 0.53f, 0), asideChair = new(-3.3f, 0.99f, 0);

    [Part] private List<SpriteRenderer> moth = null!;
    /// <summary>Things that are cleared away at bedtime.</summary>
    [Part] private List<SceneObject> packed = null!;
    [Part] private SpriteRenderer mushroom = null!;
    [Part] private Transform light = null!, cord = null!, chair1 = null!, blanket = null!;

    private List<Sprite> waiting = null!, sunbathing = null!;
    private Sprite standing = null!, dark = null!, lit = null!;
    private Vector3 seatOfSmallOne, placeOfChair;
    private int tan;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/beam-bathers")!;
        (waiting, sunbathing) = (drawing.Row("wait"), drawing.Row("sun"));
        (standing, dark, lit) = (drawing.Find("stand")!, drawing.Find("mushroom-off")!, drawing.Find("mushroom-lit")!);
        (seatOfSmallOne, placeOfChair) = (moth[^1].Transform.LocalPosition, chair1.LocalPosition);
    }

    protected override void Show(float beat)
    {
        List<Sprite> pose = IsSunny(beat) ? sunbathing : waiting;
        tan = TanAt(beat);
        for (int i = 0; i < moth.Count; i++) moth[i].Sprite = beat >= End && i == moth.Count - 1 ? standing : pose[tan];
        Wiggle(beat);
        SwitchOnLight(beat);
        GoToBed(beat);
    }

    /// <summary>The moths stop sunbathing, as if somebody had switched off the sun.</summary>
    protected override void ShowMiss()
    {
        foreach (SpriteRenderer one in moth) one.Sprite = waiting[tan];
    }

    /// <summary>Whether the moths lie in the sun: from one beat before a beam fires until it ends.</summary>
    private bool IsSunny(float beat)
    {
        foreach (LessonBeam beam in beams)
            if (beat >= beam.Fires - 1 && beat < beam.Ends) return true;
        return false;
    }

    /// <summary>The tan of all moths: 0 is pale, 1 golden, 2 brown. It changes while a beam flares up.</summary>
    private int TanAt(float beat)
    {
        if (beat < beams[UntilGolden - 1].Fires) return 0;
        return beat < beams[UntilBrown - 1].Fires ? 1 : 2;
    }

    /// <summary>One moth wiggles on the first beat of each bar. They take turns.</summary>
    private void Wiggle(float beat)
    {
        int bar = (int)MathF.Floor(beat / BeatsOfBar);
        float since = beat - bar * BeatsOfBar;
        bool isWiggling = beat is >= 0 and < End && since < 1 && !IsCalm;
        float turnDeg = isWiggling ? WiggleDeg * MathF.Sin(2 * since * MathF.PI) : 0;
        for (int i = 0; i < moth.Count; i++) moth[i].Transform.LocalEulerDeg = new Vector3(0, 0, i == bar % moth.Count ? turnDeg : 0);
    }

    /// <summary>At the end, the small moth gets up once more and pulls the cord of the lamp.</summary>
    private void SwitchOnLight(float beat)
    {
        float pulled = Done(beat, LightOn - 0.25f, 0.25f, Ease.OutQuad) - Done(beat, LightOn, 0.25f, Ease.OutQuad);
        cord.LocalScale = new Vector3(1, 1 + Pull / CordLength * pulled, 1);
        Vector3 place = Vector3.Lerp(seatOfSmallOne, besideLamp, Done(beat, End, 0.5f, Ease.OutQuad));
        moth[^1].Transform.LocalPosition = place - new Vector3(0, Pull * pulled, 0);
        mushroom.Sprite = beat < LightOn ? dark : lit;
        light.LocalScale = new Vector3(Done(beat, LightOn, 0.5f, Ease.OutBack));
    }

    private void GoToBed(float beat)
    {
        bool isInBed = beat >= InBed;
        foreach (SceneObject thing in packed) thing.SetActive(!isInBed);
        float aside = Done(beat, InBed, 0.5f, Ease.OutQuad);
        chair1.LocalPosition = Vector3.Lerp(placeOfChair, asideChair, aside);
        chair1.LocalEulerDeg = new Vector3(0, 0, AsideDeg * aside);
        float breath = IsCalm || !isInBed ? 0 : Breath * (1 - MathF.Cos((beat - InBed) * 2 * MathF.PI / BeatsOfBar)) / 2;
        blanket.LocalScale = BlanketSize * new Vector3(1, Done(beat, InBed, 0.5f, Ease.OutBack) + breath, 1);
    }
}
