using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Halvid the mole rises from his hole, waves on the beat and sinks again. If the player fails while he is up, he is sad.
/// </summary>
public sealed class Vorivi_Halvid : Component
{
    private const int Risen = 7, Sunk = 15, SadPose = 16;
    private static readonly Vector3 low = new(0.08f, -1, 0), high = new(0.08f, -0.35f, 0), tired = new(0.12f, -0.5f, 0);

    public Transform handContainer = null!, hands = null!;
    public Vorivi_Sprite portal = null!, body = null!;
    public bool hidden;
    public Vector3 startPos;

    public static float beat => (float)PemmelBGScript.instance!.songBeat;
    public static float speed => PemmelBGScript.instance!.speed;

    public static Vorivi_Halvid Make(Transform parent, Vector3 place)
    {
        FrameSheet sheet = Content.LoadDrawing("figures/halvid")!;
        var thing = new SceneObject("Halvid", parent);
        thing.Transform.Position = place;
        thing.Transform.LocalScale = new Vector3(1.5f);
        Transform arms = new SceneObject("Arms", thing.Transform).Transform;
        return (Vorivi_Halvid)thing.Add(new Vorivi_Halvid
        {
            portal = Part("hole", 20, [sheet.Find("hole")!], thing.Transform),
            body = Part("body", 21, [.. sheet.Row("rise"), .. sheet.Row("sink"), .. sheet.Row("sad")], thing.Transform),
            handContainer = arms, hands = Part("hands", 22, [sheet.Find("hands")!], arms).Transform,
        });
    }

    public override void Start()
    {
        body.SetState(Sunk);
        body.render.Enabled = false;
        (handContainer.LocalScale, handContainer.LocalPosition, portal.Transform.LocalScale) = (Vector3.Zero, low, Vector3.Zero);
        startPos = Transform.Position;
    }

    public override void Update()
    {
        States state = scrController.instance.currentState;
        if (body.curFrame == Risen && !hidden && state is States.Fail or States.Fail2) Sad();
        float b = beat, past = b - MathF.Floor(b);
        float swing = 10 * oc(past, 0, 1, 1);
        if (state == States.PlayerControl) hands.LocalEulerDeg = new Vector3(0, 0, b % 2 < 1 ? 5 - swing : swing - 5);
        Transform.Position = startPos + new Vector3(0, 0.05f * MathF.Sin(MathF.PI * b / 2), 0);
    }

    public void Rise()
    {
        Transform hole = portal.Transform;
        hole.LocalScale = new Vector3(0.15f);
        Tweens.Group().Append(hole.ScaleTo(new Vector3(1.2f, 0.15f, 1), 0.2f * speed, Ease.OutExpo))
            .Append(hole.ScaleTo(1.2f, 0.3f * speed, Ease.InOutCubic)).OnUnpausedTime().OnComplete(() => Play(0, Risen));
        Tweens.Group().Wait(0.9f * speed).Append(handContainer.MoveLocallyTo(high, 0.5f * speed, Ease.InOutCubic))
            .Join(handContainer.ScaleTo(1, 0.5f * speed, Ease.InOutCubic)).OnUnpausedTime();
    }

    public void Fall()
    {
        if (hidden) return;
        hidden = true;
        Tweens.Group().Append(handContainer.MoveLocallyTo(low, 0.5f * speed, Ease.InOutCubic))
            .Join(handContainer.ScaleTo(0, 0.5f * speed, Ease.InOutCubic)).OnUnpausedTime().OnComplete(() => Play(Risen + 1, Sunk));
        Tweens.Group().Wait(0.6f * speed).Append(portal.Transform.ScaleTo(new Vector3(1.2f, 0, 1), 0.2f * speed, Ease.InBack)).Wait(speed)
            .OnUnpausedTime().OnComplete(() => portal.render.Enabled = body.render.Enabled = false);
    }

    public void Sad()
    {
        hidden = true;
        body.SetState(SadPose);
        body.animate = false;
        body.Transform.LocalScale = new Vector3(1.2f);
        body.Transform.ScaleTo(1, 0.3f * speed).OnUnpausedTime();
        handContainer.MoveLocallyTo(tired, 0.5f * speed, Ease.OutCubic).OnUnpausedTime();
        handContainer.TurnTo(20, 0.5f * speed, Ease.OutCubic).OnUnpausedTime();
    }

    public static float oc(float t, float b, float c, float d) => c * (MathF.Pow(t / d - 1, 3) + 1) + b;

    private void Play(int first, int last)
    {
        (body.render.Enabled, body.loop, body.lastFrame) = (true, false, last);
        body.GotoAndPlay(first);
    }

    private static Vorivi_Sprite Part(string name, int order, List<Sprite> frames, Transform parent)
    {
        Vorivi_Sprite part = Vorivi_Sprite.AddTo(new SceneObject(name, parent), frames, 0.05f);
        (part.render.SortingLayerName, part.render.SortingOrder, part.animate) = ("FloorTop", order, false);
        return part;
    }
}
