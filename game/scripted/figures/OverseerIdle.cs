namespace Tessaroon;

/// <summary>
/// The Overseer, a clockwork figure made of layers that turn on several pins. He breathes, looks around, threatens and flinches.
/// The caller chooses his position, size and <see cref="OverseerPose"/>.
/// </summary>
public sealed class OverseerIdle : Component
{
    private const string Drawing = "figures/overseer-layers";
    /// <summary>Maximum distance of his parts from his neck.</summary>
    public const float Reach = 2;
    private const float PupilReach = 0.1f, HandSway = 0.1f, SecondsBetweenBlinks = 3.7f, BlinkSeconds = 0.1f;
    /// <summary>Seconds per beat at his own tempo, 200 beats per minute.</summary>
    private const float Beat = 0.3f;
    private const float HitSeconds = 0.8f;
    private static readonly Vector3 eyeMiddle = new(0, 0.4f, 0), restingIris = new(0, 0.36f, 0);
    private static readonly Color darkBrass = Color.Hex("6a4a52");

    [Part] private Transform keyPin = null!, leftHorn = null!, rightHorn = null!, leftWrist = null!, rightWrist = null!;
    [Part] private SpriteRenderer key = null!, cloak = null!, keyhole = null!, light = null!, hornLeft = null!, hornRight = null!,
        ball = null!, iris = null!, lid = null!, cradle = null!, handLeft = null!, handRight = null!;
    [Part] public Transform torso = null!, head = null!;
    [Part] public SpriteRenderer glare = null!;

    public SpriteRenderer[] allSRs = [];
    /// <summary>All layers except the glare.</summary>
    public readonly List<SpriteRenderer> stuff = [];
    public float bobHeight = 0.05f, bobDelay = 0.8f;
    public Color hitColor = new(1, 0.6f, 0.6f);
    /// <summary>Beats per turn of the key in his back.</summary>
    public float keyBeats = 4;
    /// <summary>He doesn't blink while he threatens somebody.</summary>
    public bool isThreatening;
    /// <summary>Whether he stops moving, apart from changes of his pose.</summary>
    public bool isHeld;
    /// <summary>World position that he looks at; null to look ahead.</summary>
    public Vector3? gaze;
    /// <summary>Heights of his hands above their places, in world units; null to let them sway.</summary>
    public (float Left, float Right)? handHeights;

    private readonly List<WagBob> wags = [];
    private LayersAsOne picture = null!;
    private OverseerPose pose = OverseerPose.Awake;
    private Tween? glareTween;
    private float uptime, keyTurns, keyHeldSeconds;
    private bool isBlinking;

    /// <summary>Creates him as a child of an object that the caller moves and scales.</summary>
    public static OverseerIdle Make(SceneObject place)
    {
        ScenePlan plan = ScenePlan.Load("overseer-figure");
        plan.Transform.SetParent(place.Transform, keepWorldPosition: false);
        var figure = new OverseerIdle();
        plan.Give(figure);
        plan.Object.Add(figure);
        return figure;
    }

    public float Opacity => picture.Opacity;

    /// <summary>Draws his layers as one picture, which <see cref="OverseerSpeaker"/> shows in cutscenes.</summary>
    public LayersAsOne Picture => picture;

    public override void OnCreate()
    {
        allSRs = [.. Object.GetAllInChildren<SpriteRenderer>(includeInactive: true)];
        WorldParts.Fill(light.Object, new Vector2(2.4f), "Shapes/Glow");
        stuff.AddRange(allSRs.Where(layer => layer != glare));
        picture = LayersAsOne.AddTo(Object, stuff, Reach);
        // The right horn follows a beat late.
        Wag(hornLeft, 4, 4 * Beat, 0);
        Wag(hornRight, 4, 4 * Beat, -Beat);
        Wag(handLeft, 6, 6 * Beat, 0);
        Wag(handRight, 6, 5 * Beat, 0);
    }

    public override void Update()
    {
        foreach (WagBob wag in wags) wag.Enabled = !isHeld;
        if (isHeld || picture.Opacity <= 0) return;
        float seconds = Time.Delta * wags[0].rate;
        uptime += seconds;
        torso.LocalPosition = new Vector3(0, bobHeight * MathF.Sin(uptime * bobDelay * MathF.PI), 0);
        SwayHands();
        TurnKey(seconds);
        Look();
        Blink();
    }

    /// <summary>Changes his pose. The drawings of his parts change immediately; the parts move within the given time.</summary>
    public void Take(OverseerPose next, float seconds = 0, Ease ease = Ease.InOutSine)
    {
        pose = next;
        isBlinking = false;
        Dress(next);
        Bend(next, seconds, ease);
        Place(head, Vector3.Zero, next.HeadDeg, Vector3.One, seconds, ease);
        Place(torso, torso.LocalPosition, 0, Vector3.One, seconds, ease);
    }

    public void FadeIn(float dur)
    {
        picture.Opacity = 0;
        Fade(1, dur);
    }

    public void FadeOut(float dur) => Fade(0, dur);

    /// <summary>Something hits him: his eye opens wide, horns and hands fly up, and he needs a moment to recover.</summary>
    public void Hit()
    {
        OverseerPose before = pose;
        Take(OverseerPose.Struck);
        head.LocalPosition = new Vector3(0, 0.14f, 0);
        torso.LocalScale = new Vector3(1.08f, 0.86f, 1);
        keyHeldSeconds = Beat;
        foreach (SpriteRenderer layer in stuff)
        {
            if (layer == light) continue;
            layer.Color = hitColor;
            layer.ColorTo(Color.White, 0.4f, Ease.Linear);
        }
        pose = before;
        Bend(before, HitSeconds, Ease.OutBack);
        Place(head, Vector3.Zero, before.HeadDeg, Vector3.One, HitSeconds, Ease.OutBack);
        torso.ScaleTo(Vector3.One, HitSeconds, Ease.OutBack);
        Tweens.Call(HitSeconds, () => Dress(pose)).WithTarget(lid);
    }

    /// <summary>Shakes him in all directions. Not part of <see cref="Hit"/>, because reduced effects leave it out.</summary>
    public void Shake() =>
        Tweens.Shake(() => Transform.LocalPosition, value => Transform.LocalPosition = value, 0.3f,
            new Vector3(0.5f, 0.5f, 0) / Transform.WorldScale.X, shakes: 15).WithTarget(Transform);

    /// <summary>
    /// His eye flashes, in real time even while the game is slowed. Does nothing without a <see cref="PemmelBGScript"/>, or
    /// before beat 10 of its song.
    /// </summary>
    public void Glare(float waitSeconds = 0, float riseSeconds = 0.05f, float fallSeconds = 2)
    {
        if (PemmelBGScript.instance is not { songBeat: > 10 }) return;
        glareTween?.Complete();
        Transform place = glare.Transform;
        place.LocalEulerDeg = new Vector3(0, 0, 8);
        glareTween = Tweens.Group().Wait(waitSeconds).Append(glare.FadeTo(1, riseSeconds, Ease.InQuad))
            .Append(glare.FadeTo(0, fallSeconds, Ease.OutQuad)).Join(place.TurnBy(20, fallSeconds, Ease.OutQuad)).OnUnpausedTime().WithTarget(glare);
    }

    private void Wag(SpriteRenderer part, float amountDeg, float period, float offset) =>
        wags.Add((WagBob)part.Object.Add(new WagBob { wagAmount = amountDeg, wagPeriod = period, wagOffset = offset }));

    private void Fade(float end, float seconds)
    {
        Tweens.Kill(picture);
        if (seconds <= 0) picture.Opacity = end;
        else Tweens.To(() => picture.Opacity, value => picture.Opacity = value, end, seconds).WithEase(Ease.Linear).WithTarget(picture);
    }

    private void Dress(OverseerPose look)
    {
        Tweens.Kill(lid);
        string shade = look.IsDark ? "dark-" : "";
        Show(cloak, shade + "cloak");
        Show(cradle, shade + "cradle");
        Show(hornLeft, shade + "horn-left");
        Show(hornRight, shade + "horn-right");
        Show(lid, $"{shade}lid-{look.Lid}");
        Show(ball, look.IsDark ? "ball-lit" : "ball");
        Show(iris, look.IsDark ? "iris-dark" : look.Lid == "wide" ? "iris-small" : "iris");
        foreach ((SpriteRenderer hand, OverseerHand? held) in (ReadOnlySpan<(SpriteRenderer, OverseerHand?)>)[(handLeft, look.Left), (handRight, look.Right)])
        {
            hand.Object.SetActive(held != null);
            if (held != null) Show(hand, $"{shade}hand-{held.Frame}");
        }
        keyhole.Color = look.IsDark ? darkBrass : Color.White;
        key.Object.SetActive(!look.IsDark);
        light.Object.SetActive(look.IsDark);
    }

    private static void Show(SpriteRenderer layer, string frame) => layer.Sprite = Content.LoadDrawing(Drawing)!.Find(frame);

    private void Bend(OverseerPose look, float seconds, Ease ease)
    {
        Place(leftHorn, leftHorn.LocalPosition, look.LeftHornDeg, Vector3.One, seconds, ease);
        Place(rightHorn, rightHorn.LocalPosition, -look.RightHornDeg, Vector3.One, seconds, ease);
        if (look.Left is { } left) Place(leftWrist, new Vector3(left.X, left.Y, 0), left.TurnDeg, new Vector3(left.Size), seconds, ease);
        if (look.Right is { } right) Place(rightWrist, new Vector3(right.X, right.Y, 0), right.TurnDeg, new Vector3(right.Size), seconds, ease);
    }

    private static void Place(Transform pin, Vector3 at, float turnDeg, Vector3 size, float seconds, Ease ease)
    {
        Tweens.Kill(pin);
        if (seconds <= 0)
        {
            (pin.LocalPosition, pin.LocalEulerDeg, pin.LocalScale) = (at, new Vector3(0, 0, turnDeg), size);
            return;
        }
        pin.MoveLocallyTo(at, seconds, ease);
        pin.TurnTo(turnDeg, seconds, ease);
        pin.ScaleTo(size, seconds, ease);
    }

    /// <summary>Moves his hands. When they sway by themselves, their periods differ, so that they aren't in step.</summary>
    private void SwayHands()
    {
        float size = Transform.WorldScale.Y;
        (float left, float right) = handHeights is { } heights ? (heights.Left / size, heights.Right / size)
            : (HandSway * MathF.Sin(2 * MathF.PI * uptime / (6 * Beat)), HandSway * MathF.Sin(2 * MathF.PI * uptime / (5 * Beat)));
        handLeft.Transform.LocalPosition = new Vector3(0, left, 0);
        handRight.Transform.LocalPosition = new Vector3(0, right, 0);
    }

    /// <summary>Seen from the side, the turning key gets narrow and wide again.</summary>
    private void TurnKey(float seconds)
    {
        keyHeldSeconds -= seconds;
        if (keyHeldSeconds > 0) return;
        keyTurns += seconds / (keyBeats * Beat);
        keyPin.LocalScale = new Vector3(1, MathF.Cos(2 * MathF.PI * keyTurns), 1);
    }

    private void Look()
    {
        Vector3 end = restingIris;
        if (gaze is { } place && (head.ToLocal(place) - eyeMiddle) with { Z = 0 } is var way && way != Vector3.Zero)
            end = eyeMiddle + PupilReach * Vector3.Normalize(way);
        iris.Transform.LocalPosition = Vector3.Lerp(iris.Transform.LocalPosition, end, MathF.Min(1, 10 * Time.Delta));
    }

    private void Blink()
    {
        bool shallBlink = !isThreatening && uptime % SecondsBetweenBlinks < BlinkSeconds && !Tweens.IsTweening(lid);
        if (shallBlink == isBlinking) return;
        isBlinking = shallBlink;
        Show(lid, $"{(pose.IsDark ? "dark-" : "")}lid-{(shallBlink ? "shut" : pose.Lid)}");
    }
}
