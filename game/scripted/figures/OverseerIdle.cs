namespace Tessaroon;

/// <summary>
/// The Overseer, a clockwork figure made of layers that turn on several pins. He breathes, looks around, threatens and flinches.
/// The caller chooses his position, size and <see cref="OverseerPose"/>.
/// </summary>
public sealed class OverseerIdle : Component
{
    private const string Drawing = "figures/overseer-layers";
    /// <summary>Maximum distance of his parts from his neck.</summary>
    public const float Radius = 2;
    private const float PupilRange = 0.1f, HandSwayDistance = 0.1f, SecondsBetweenBlinks = 3.7f, BlinkSeconds = 0.1f;
    /// <summary>Seconds per beat at his own tempo, 200 beats per minute.</summary>
    private const float BeatSeconds = 0.3f;
    private const float HitRecoverySeconds = 0.8f;
    private static readonly Vector3 eyeCentre = new(0, 0.4f, 0), irisRestPosition = new(0, 0.36f, 0);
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
    public float beatsPerKeyTurn = 4;
    /// <summary>He doesn't blink while he threatens somebody.</summary>
    public bool isThreatening;
    /// <summary>Whether he stops moving, apart from changes of his pose.</summary>
    public bool isFrozen;
    /// <summary>World position that he looks at; null to look ahead.</summary>
    public Vector3? gazeTarget;
    /// <summary>Heights of his hands above their places, in world units; null to let them sway.</summary>
    public (float Left, float Right)? handHeights;

    private readonly List<WagBob> wags = [];
    private FlattenedLayers flattenedLayers = null!;
    private OverseerPose pose = OverseerPose.Awake;
    private Tween? glareTween;
    private float uptime, keyTurns, keyPauseSeconds;
    private bool isBlinking;

    /// <summary>Creates him as a child of an object that the caller moves and scales.</summary>
    public static OverseerIdle Make(SceneObject parent)
    {
        ScenePlan plan = ScenePlan.Load("overseer-figure");
        plan.Transform.SetParent(parent.Transform, keepWorldPosition: false);
        var figure = new OverseerIdle();
        plan.AssignParts(figure);
        plan.Object.Add(figure);
        return figure;
    }

    public float Opacity => flattenedLayers.Opacity;

    /// <summary>Draws his layers as one picture, which <see cref="OverseerSpeaker"/> shows in cutscenes.</summary>
    public FlattenedLayers FlattenedLayers => flattenedLayers;

    public override void OnCreate()
    {
        allSRs = [.. Object.GetAllInChildren<SpriteRenderer>(includeInactive: true)];
        WorldParts.Fill(light.Object, new Vector2(2.4f), "Shapes/Glow");
        stuff.AddRange(allSRs.Where(layer => layer != glare));
        flattenedLayers = FlattenedLayers.AddTo(Object, stuff, Radius);
        // The right horn follows a beat late.
        Wag(hornLeft, 4, 4 * BeatSeconds, 0);
        Wag(hornRight, 4, 4 * BeatSeconds, -BeatSeconds);
        Wag(handLeft, 6, 6 * BeatSeconds, 0);
        Wag(handRight, 6, 5 * BeatSeconds, 0);
    }

    public override void Update()
    {
        foreach (WagBob wag in wags) wag.Enabled = !isFrozen;
        if (isFrozen || flattenedLayers.Opacity <= 0) return;
        float seconds = Time.Delta * wags[0].rate;
        uptime += seconds;
        torso.LocalPosition = new Vector3(0, bobHeight * MathF.Sin(uptime * bobDelay * MathF.PI), 0);
        SwayHands();
        TurnKey(seconds);
        MoveIris();
        Blink();
    }

    /// <summary>Changes his pose. The drawings of his parts change immediately; the parts move within the given time.</summary>
    public void ChangePose(OverseerPose newPose, float seconds = 0, Ease ease = Ease.InOutSine)
    {
        pose = newPose;
        isBlinking = false;
        UpdateSprites(newPose);
        MoveParts(newPose, seconds, ease);
        MovePin(head, Vector3.Zero, newPose.HeadDeg, Vector3.One, seconds, ease);
        MovePin(torso, torso.LocalPosition, 0, Vector3.One, seconds, ease);
    }

    public void FadeIn(float dur)
    {
        flattenedLayers.Opacity = 0;
        Fade(1, dur);
    }

    public void FadeOut(float dur) => Fade(0, dur);

    /// <summary>Something hits him: his eye opens wide, horns and hands fly up, and he needs a moment to recover.</summary>
    public void Hit()
    {
        OverseerPose previousPose = pose;
        ChangePose(OverseerPose.Struck);
        head.LocalPosition = new Vector3(0, 0.14f, 0);
        torso.LocalScale = new Vector3(1.08f, 0.86f, 1);
        keyPauseSeconds = BeatSeconds;
        foreach (SpriteRenderer layer in stuff)
        {
            if (layer == light) continue;
            layer.Color = hitColor;
            layer.ColorTo(Color.White, 0.4f, Ease.Linear);
        }
        pose = previousPose;
        MoveParts(previousPose, HitRecoverySeconds, Ease.OutBack);
        MovePin(head, Vector3.Zero, previousPose.HeadDeg, Vector3.One, HitRecoverySeconds, Ease.OutBack);
        torso.ScaleTo(Vector3.One, HitRecoverySeconds, Ease.OutBack);
        Tweens.Call(HitRecoverySeconds, () => UpdateSprites(pose)).WithTarget(lid);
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
        Transform glareTransform = glare.Transform;
        glareTransform.LocalEulerDeg = new Vector3(0, 0, 8);
        glareTween = Tweens.Group().Wait(waitSeconds).Append(glare.FadeTo(1, riseSeconds, Ease.InQuad))
            .Append(glare.FadeTo(0, fallSeconds, Ease.OutQuad)).Join(glareTransform.TurnBy(20, fallSeconds, Ease.OutQuad)).OnPausableRealTime()
            .WithTarget(glare);
    }

    private void Wag(SpriteRenderer part, float amountDeg, float periodSeconds, float offsetSeconds) =>
        wags.Add((WagBob)part.Object.Add(new WagBob { wagAmount = amountDeg, wagPeriod = periodSeconds, wagOffset = offsetSeconds }));

    private void Fade(float targetOpacity, float seconds)
    {
        Tweens.Kill(flattenedLayers);
        if (seconds <= 0) flattenedLayers.Opacity = targetOpacity;
        else Tweens.To(() => flattenedLayers.Opacity, value => flattenedLayers.Opacity = value, targetOpacity, seconds).WithEase(Ease.Linear)
            .WithTarget(flattenedLayers);
    }

    private void UpdateSprites(OverseerPose newPose)
    {
        Tweens.Kill(lid);
        string framePrefix = newPose.IsDark ? "dark-" : "";
        SetFrame(cloak, framePrefix + "cloak");
        SetFrame(cradle, framePrefix + "cradle");
        SetFrame(hornLeft, framePrefix + "horn-left");
        SetFrame(hornRight, framePrefix + "horn-right");
        SetFrame(lid, $"{framePrefix}lid-{newPose.Lid}");
        SetFrame(ball, newPose.IsDark ? "ball-lit" : "ball");
        SetFrame(iris, newPose.IsDark ? "iris-dark" : newPose.Lid == "wide" ? "iris-small" : "iris");
        foreach ((SpriteRenderer hand, OverseerHand? handPose) in (ReadOnlySpan<(SpriteRenderer, OverseerHand?)>)
            [(handLeft, newPose.LeftHand), (handRight, newPose.RightHand)])
        {
            hand.Object.SetActive(handPose != null);
            if (handPose != null) SetFrame(hand, $"{framePrefix}hand-{handPose.Frame}");
        }
        keyhole.Color = newPose.IsDark ? darkBrass : Color.White;
        key.Object.SetActive(!newPose.IsDark);
        light.Object.SetActive(newPose.IsDark);
    }

    private static void SetFrame(SpriteRenderer layer, string frame) => layer.Sprite = Content.LoadDrawing(Drawing)!.Find(frame);

    private void MoveParts(OverseerPose newPose, float seconds, Ease ease)
    {
        MovePin(leftHorn, leftHorn.LocalPosition, newPose.LeftHornDeg, Vector3.One, seconds, ease);
        MovePin(rightHorn, rightHorn.LocalPosition, -newPose.RightHornDeg, Vector3.One, seconds, ease);
        if (newPose.LeftHand is { } left) MovePin(leftWrist, new Vector3(left.X, left.Y, 0), left.TurnDeg, new Vector3(left.Scale), seconds, ease);
        if (newPose.RightHand is { } right)
            MovePin(rightWrist, new Vector3(right.X, right.Y, 0), right.TurnDeg, new Vector3(right.Scale), seconds, ease);
    }

    private static void MovePin(Transform pin, Vector3 position, float turnDeg, Vector3 scale, float seconds, Ease ease)
    {
        Tweens.Kill(pin);
        if (seconds <= 0)
        {
            pin.LocalPosition = position;
            pin.LocalEulerDeg = new Vector3(0, 0, turnDeg);
            pin.LocalScale = scale;
            return;
        }
        pin.MoveLocallyTo(position, seconds, ease);
        pin.TurnLocallyTo(turnDeg, seconds, ease);
        pin.ScaleTo(scale, seconds, ease);
    }

    /// <summary>Moves his hands. When they sway by themselves, their periods differ, so that they aren't in step.</summary>
    private void SwayHands()
    {
        float size = Transform.WorldScale.Y;
        (float left, float right) = handHeights is { } heights ? (heights.Left / size, heights.Right / size)
            : (HandSwayDistance * MathF.Sin(2 * MathF.PI * uptime / (6 * BeatSeconds)),
                HandSwayDistance * MathF.Sin(2 * MathF.PI * uptime / (5 * BeatSeconds)));
        handLeft.Transform.LocalPosition = new Vector3(0, left, 0);
        handRight.Transform.LocalPosition = new Vector3(0, right, 0);
    }

    /// <summary>Seen from the side, the turning key gets narrow and wide again.</summary>
    private void TurnKey(float seconds)
    {
        keyPauseSeconds -= seconds;
        if (keyPauseSeconds > 0) return;
        keyTurns += seconds / (beatsPerKeyTurn * BeatSeconds);
        keyPin.LocalScale = new Vector3(1, MathF.Cos(2 * MathF.PI * keyTurns), 1);
    }

    private void MoveIris()
    {
        Vector3 targetPosition = irisRestPosition;
        if (gazeTarget is { } target && (head.ToLocal(target) - eyeCentre) with { Z = 0 } is var offset && offset != Vector3.Zero)
            targetPosition = eyeCentre + PupilRange * Vector3.Normalize(offset);
        iris.Transform.LocalPosition = Vector3.Lerp(iris.Transform.LocalPosition, targetPosition, MathF.Min(1, 10 * Time.Delta));
    }

    private void Blink()
    {
        bool isBlinkDue = !isThreatening && uptime % SecondsBetweenBlinks < BlinkSeconds && !Tweens.IsTweening(lid);
        if (isBlinkDue == isBlinking) return;
        isBlinking = isBlinkDue;
        SetFrame(lid, $"{(pose.IsDark ? "dark-" : "")}lid-{(isBlinkDue ? "shut" : pose.Lid)}");
    }
}
