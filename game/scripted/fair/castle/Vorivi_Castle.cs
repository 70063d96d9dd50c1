/*
 * Builds the castle's figures, fire and speech text under one root and leaves the sprites hidden
 * until a caller enables them. SetUp starts the princess's worried loop, and UpdateWorry adds
 * drops of sweat to the beat. Explode switches to the ruin and sets starting speeds, which
 * UpdatePrincessFlight then uses up frame by frame. Cheer shows the happy ending instead.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>The paper castle with its princess: she sweats every second beat, flies off when a rock gets through, and cheers at the end.</summary>
public sealed class Vorivi_Castle
{
    /// <summary>
    /// Indices into princess.frames, which hold only as long as the constructor joins worry (0 to
    /// 3), joy (4) and fly (5) in that order.
    /// </summary>
    private const int JoyFrame = 4, FlyingFrame = 5, LastWorryFrame = 3;
    private const float Gravity = 18, LastTearBeat = 567;

    public readonly Transform root;
    public readonly Vorivi_Sprite princess, worry, heart, princess_hat, castle, ring;
    public readonly Text speech;
    /// <summary>Flames on the ruin.</summary>
    public readonly ParticleSystem fire;
    /// <summary>
    /// The two grav fields hold the current upward speed in units per second, not an acceleration;
    /// Toss lowers them. nextTear is the beat after which the next drop may fall.
    /// </summary>
    public float princessGrav, hatGrav, nextTear = 505;
    public bool exploded, won;
    private readonly Color halfOpac = new(1, 1, 1, 0.5f), whiteClear = new(1, 1, 1, 0);

    /// <summary>
    /// Leaves out hat, drop and heart, which Explode, UpdateWorry and Cheer enable themselves.
    /// </summary>
    public IEnumerable<Vorivi_Sprite> Parts => [castle, princess, ring];

    /// <param name="makeFigure">
    /// Creates a sprite as a child of the castle: name and row of the drawing, sorting order, parent.
    /// </param>
    public Vorivi_Castle(Transform root, Func<string, string, int, Transform, Vorivi_Sprite> makeFigure)
    {
        this.root = root;
        FrameSheet castleSheet = Content.LoadDrawing("figures/castle")!, princessSheet = Content.LoadDrawing("figures/princess")!;
        ring = makeFigure("fair", "ring", 24, root);
        castle = makeFigure("castle", "whole", 25, root);
        // The whole castle comes before the ruin, because Explode picks the ruin as state 1.
        castle.frames = [.. castleSheet.GetFrames("whole"), .. castleSheet.GetFrames("ruin")];
        princess = makeFigure("princess", "worry", 26, root);
        princess.frames = [.. princessSheet.GetFrames("worry"), .. princessSheet.GetFrames("joy"), .. princessSheet.GetFrames("fly")];
        princess_hat = makeFigure("princess", "hat", 27, root);
        worry = makeFigure("fair", "drop", 28, root);
        heart = makeFigure("fair", "heart", 28, root);
        // Without this the castle could play on from whole to ruin by itself.
        castle.animate = false;
        castle.Transform.LocalPosition = new Vector3(0, -0.75f, 0);
        castle.Transform.LocalScale = new Vector3(1.1f);
        // Hat and princess share place and size, so the hat sits right when Explode reveals it.
        princess.Transform.LocalPosition = princess_hat.Transform.LocalPosition = new Vector3(0, 0.1f, 0);
        princess.Transform.LocalScale = princess_hat.Transform.LocalScale = new Vector3(0.7f);
        (ring.render.Color, ring.Transform.LocalScale) = (Color.Hex("ff8fab").WithAlpha(0.4f), new Vector3(2));
        heart.Transform.LocalPosition = new Vector3(0, 1, 0);
        fire = MakeFire(root);
        speech = HudTemplates.MakeWorldText(root, "Speech");
        speech.Transform.Parent!.LocalPosition = new Vector3(0, 2.6f, 0);
        // Clear from the start, so that the text stays unseen until something fades it in.
        speech.Color = whiteClear;
        QelString.SetLocalizedFont(speech);
        foreach (Vorivi_Sprite part in (ReadOnlySpan<Vorivi_Sprite>)[castle, princess, ring, princess_hat, worry, heart])
            part.render.Enabled = false;
    }

    public void SetUp()
    {
        won = false;
        princess.firstFrame = 0;
        princess.lastFrame = LastWorryFrame;
        princess.animate = true;
        princess.SetState(0);
    }

    public void Explode()
    {
        // A second hit must not restart the fire or throw the princess up again with fresh speed.
        if (exploded) return;
        exploded = true;
        castle.SetState(1);
        fire.Play();
        princess.animate = false;
        princess.SetState(FlyingFrame);
        princess_hat.render.Enabled = true;
        (princessGrav, hatGrav) = (6, 8);
    }

    /// <summary>
    /// Needs a call every frame after Explode. The princess starts at speed 6 and peaks after 6 /
    /// 18 = 0.33 seconds, the hat at 8 after 0.44, so they part in the air while spinning opposite
    /// ways.
    /// </summary>
    public void UpdatePrincessFlight()
    {
        Toss(princess.Transform, ref princessGrav, -600);
        Toss(princess_hat.Transform, ref hatGrav, 300);
    }

    public void Cheer(float speed)
    {
        won = true;
        princess.animate = false;
        princess.SetState(JoyFrame);
        // Jumps to a larger size first, so that shrinking to 0.75 reads as a pop.
        princess.Transform.LocalScale = new Vector3(0.95f);
        princess.Transform.ScaleTo(0.75f, 0.4f, Ease.OutCubic).OnPausableRealTime();
        heart.render.Enabled = true;
        heart.Transform.MoveLocalYTo(heart.Transform.LocalPosition.Y + 0.8f, 0.5f, Ease.OutCubic).OnPausableRealTime();
        heart.FadeMaterial(whiteClear, 0.8f * speed).OnPausableRealTime();
    }

    /// <summary>Lets the princess sweat a drop every two beats while the first castle is attacked.</summary>
    public void UpdateWorry(double beat, float speed)
    {
        if (beat <= nextTear || beat >= LastTearBeat || scrController.instance.currentState != States.PlayerControl) return;
        // Adds to the old threshold instead of the current beat, so late frames don't shift the
        // rhythm: 505, 507 and so on. The last drop falls just after 565, since 567 is already
        // excluded.
        nextTear += 2;
        Transform drop = worry.Transform;
        worry.render.Enabled = true;
        worry.materialColor = whiteClear;
        // The fades take 0.7 * speed together, a little less than the 0.75 * speed of the
        // movement, so the drop is gone before it stops.
        Tweens.Group().Append(worry.FadeMaterial(halfOpac, 0.1f * speed)).Append(worry.FadeMaterial(whiteClear, 0.6f * speed)).OnPausableRealTime();
        (drop.LocalPosition, drop.LocalEulerDeg) = (new Vector3(0.3f, 0.8f, 0), new Vector3(0, 0, -30));
        drop.TurnLocallyTo(-120, 0.75f * speed, Ease.Linear).OnPausableRealTime();
        drop.MoveLocalXTo(0.7f, 0.75f * speed, Ease.Linear).OnPausableRealTime();
        // Slows down on the way up and speeds up on the way down; with the even sideways motion
        // this makes an arc. 0.35 + 0.4 matches the 0.75 of the other two moves.
        Tweens.Group().Append(drop.MoveLocalYTo(1, 0.35f * speed, Ease.OutCubic)).Append(drop.MoveLocalYTo(0.75f, 0.4f * speed, Ease.InCubic))
            .OnPausableRealTime();
    }

    private static ParticleSystem MakeFire(Transform root)
    {
        var fire = new SceneObject("Fire", root).Add<ParticleSystem>();
        fire.Transform.LocalPosition = new Vector3(0, -0.4f, 0);
        fire.Sprite = Content.FindSprite("figures/castle/flame");
        fire.SortingLayerName = "FloorTop";
        fire.SortingOrder = 26;
        fire.Shape = EmitterShape.Rectangle;
        fire.ShapeScale = new Vector2(1.6f, 0.5f);
        // Explode starts the flames.
        fire.PlaysOnStart = false;
        fire.StartColor = new MinMaxGradient(Color.Hex("ff5c56"), Color.Hex("ffc857"));
        fire.StartSize = MinMaxCurve.Between(0.4f, 0.8f);
        fire.StartLifetimeSeconds = MinMaxCurve.Between(0.4f, 0.8f);
        fire.VelocityY = MinMaxCurve.Between(0.6f, 1.4f);
        fire.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        fire.ParticlesPerSecond = 30;
        return fire;
    }

    /// <summary>
    /// The speed is passed by reference because it must carry over to the next frame. Time.Delta
    /// scales every change, which keeps the flight much the same at any frame rate.
    /// </summary>
    private static void Toss(Transform target, ref float velocityY, float turnDegPerSecond)
    {
        target.Position += new Vector3(4, velocityY, 0) * Time.Delta;
        target.EulerDeg += new Vector3(0, 0, turnDegPerSecond * Time.Delta);
        velocityY -= Gravity * Time.Delta;
    }
}
