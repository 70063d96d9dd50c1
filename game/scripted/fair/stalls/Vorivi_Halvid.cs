/*
 * Builds and animates a small figure that comes out of a hole, moves with the song and goes down
 * again. Make assembles the layers and Start hides them; a caller then triggers Rise and later
 * Fall. Update swings the hands, bobs the whole figure and calls Sad when the game state turns to
 * a failure. Tweens that complete hand over to Play, which runs a range of body frames. The flag
 * hidden lets Update and Fall start only one of the two endings.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Halvid the mole rises from his hole, waves on the beat and sinks again. If the player fails while he is up, he is sad.
/// </summary>
public sealed class Vorivi_Halvid : Component
{
    /// <summary>
    /// Indexes into the body's list, where Make puts the frames of rise, sink and sad one after the
    /// other. They hold only while rise and sink have eight frames each.
    /// </summary>
    private const int RisenFrame = 7, SunkFrame = 15, SadFrame = 16;
    private static readonly Vector3 hiddenArmsPosition = new(0.08f, -1, 0), raisedArmsPosition = new(0.08f, -0.35f, 0),
        sadArmsPosition = new(0.12f, -0.5f, 0);

    public Transform handContainer = null!, hands = null!;
    public Vorivi_Sprite portal = null!, body = null!;
    /// <summary>
    /// Set as soon as Fall or Sad begins, not when the figure is out of sight. Nothing in this
    /// class clears it.
    /// </summary>
    public bool hidden;
    public Vector3 startPos;

    public static float beat => (float)PemmelBGScript.instance!.songBeat;
    public static float speed => PemmelBGScript.instance!.speed;

    public static Vorivi_Halvid Make(Transform parent, Vector3 position)
    {
        FrameSheet sheet = Content.LoadDrawing("figures/halvid")!;
        var root = new SceneObject("Halvid", parent);
        root.Transform.Position = position;
        root.Transform.LocalScale = new Vector3(1.5f);
        // This extra level keeps two motions apart: tweens move, scale and turn the holder, while
        // Update swings the hands inside it.
        Transform arms = new SceneObject("Arms", root.Transform).Transform;
        return (Vorivi_Halvid)root.Add(new Vorivi_Halvid
        {
            portal = Part("hole", 20, [sheet.Find("hole")!], root.Transform),
            body = Part("body", 21, [.. sheet.GetFrames("rise"), .. sheet.GetFrames("sink"), .. sheet.GetFrames("sad")], root.Transform),
            handContainer = arms, hands = Part("hands", 22, [sheet.Find("hands")!], arms).Transform,
        });
    }

    public override void Start()
    {
        body.SetState(SunkFrame);
        body.render.Enabled = false;
        handContainer.LocalScale = Vector3.Zero;
        handContainer.LocalPosition = hiddenArmsPosition;
        portal.Transform.LocalScale = Vector3.Zero;
        // Update rewrites the position from this value, so a later move has to change startPos,
        // not the transform.
        startPos = Transform.Position;
    }

    public override void Update()
    {
        States state = scrController.instance.currentState;
        // A failure during the rise takes effect only at its last frame. Sad sets hidden, which
        // prevents a second call.
        if (body.curFrame == RisenFrame && !hidden && state is States.Fail or States.Fail2) Sad();
        float b = beat, beatFraction = b - MathF.Floor(b);
        // Goes from 0 to 10 within a beat, and the direction alternates, so the beats join without
        // a jump. At beat 2.5, oc gives 0.875 and the angle is 5 - 8.75 = -3.75 degrees.
        float swing = 10 * oc(beatFraction, 0, 1, 1);
        if (state == States.PlayerControl) hands.LocalEulerDeg = new Vector3(0, 0, b % 2 < 1 ? 5 - swing : swing - 5);
        Transform.Position = startPos + new Vector3(0, 0.05f * MathF.Sin(MathF.PI * b / 2), 0);
    }

    public void Rise()
    {
        Transform hole = portal.Transform;
        hole.LocalScale = new Vector3(0.15f);
        // The body starts only when the hole is fully open, after 0.5 * speed seconds.
        Tweens.Group().Append(hole.ScaleTo(new Vector3(1.2f, 0.15f, 1), 0.2f * speed, Ease.OutExpo))
            .Append(hole.ScaleTo(1.2f, 0.3f * speed, Ease.InOutCubic)).OnPausableRealTime().OnComplete(() => Play(0, RisenFrame));
        Tweens.Group().Wait(0.9f * speed).Append(handContainer.MoveLocallyTo(raisedArmsPosition, 0.5f * speed, Ease.InOutCubic))
            .Join(handContainer.ScaleTo(1, 0.5f * speed, Ease.InOutCubic)).OnPausableRealTime();
    }

    public void Fall()
    {
        if (hidden) return;
        hidden = true;
        // Both groups start together: the arms are down at 0.5 * speed, the hole is closed at 0.8
        // * speed, and the renderers go off at 1.8 * speed.
        Tweens.Group().Append(handContainer.MoveLocallyTo(hiddenArmsPosition, 0.5f * speed, Ease.InOutCubic))
            .Join(handContainer.ScaleTo(0, 0.5f * speed, Ease.InOutCubic)).OnPausableRealTime().OnComplete(() => Play(RisenFrame + 1, SunkFrame));
        Tweens.Group().Wait(0.6f * speed).Append(portal.Transform.ScaleTo(new Vector3(1.2f, 0, 1), 0.2f * speed, Ease.InBack)).Wait(speed)
            .OnPausableRealTime().OnComplete(() => portal.render.Enabled = body.render.Enabled = false);
    }

    public void Sad()
    {
        hidden = true;
        body.SetState(SadFrame);
        body.animate = false;
        body.Transform.LocalScale = new Vector3(1.2f);
        body.Transform.ScaleTo(1, 0.3f * speed).OnPausableRealTime();
        handContainer.MoveLocallyTo(sadArmsPosition, 0.5f * speed, Ease.OutCubic).OnPausableRealTime();
        handContainer.TurnLocallyTo(20, 0.5f * speed, Ease.OutCubic).OnPausableRealTime();
    }

    /// <summary>
    /// Cubic ease-out from b at t = 0 to b + c at t = d, so d must not be zero.
    /// </summary>
    public static float oc(float t, float b, float c, float d) => c * (MathF.Pow(t / d - 1, 3) + 1) + b;

    private void Play(int first, int last)
    {
        body.render.Enabled = true;
        body.loop = false;
        body.lastFrame = last;
        body.GotoAndPlay(first);
    }

    private static Vorivi_Sprite Part(string name, int order, List<Sprite> frames, Transform parent)
    {
        Vorivi_Sprite part = Vorivi_Sprite.AddTo(new SceneObject(name, parent), frames, 0.05f);
        part.render.SortingLayerName = "FloorTop";
        part.render.SortingOrder = order;
        part.animate = false;
        return part;
    }
}
