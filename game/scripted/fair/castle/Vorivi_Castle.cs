using System.Numerics;

namespace Tessaroon;

/// <summary>The paper castle with its princess: she sweats every second beat, flies off when a rock gets through, and cheers at the end.</summary>
public sealed class Vorivi_Castle
{
    private const int JoyFrame = 4, FlyingFrame = 5, LastWorry = 3;
    private const float Gravity = 18, LastTearBeat = 567;

    public readonly Transform place;
    public readonly Vorivi_Sprite princess, worry, heart, princess_hat, castle, ring;
    public readonly Text speech;
    /// <summary>Flames on the ruin.</summary>
    public readonly ParticleSystem fire;
    public float princessGrav, hatGrav, nextTear = 505;
    public bool exploded, won;
    private readonly Color halfOpac = new(1, 1, 1, 0.5f), whiteClear = new(1, 1, 1, 0);

    public IEnumerable<Vorivi_Sprite> Parts => [castle, princess, ring];

    /// <param name="figure">
    /// Creates a sprite as a child of the castle: name and row of the drawing, sorting order, parent.
    /// </param>
    public Vorivi_Castle(Transform place, Func<string, string, int, Transform, Vorivi_Sprite> figure)
    {
        this.place = place;
        FrameSheet walls = Content.LoadDrawing("figures/castle")!, dress = Content.LoadDrawing("figures/princess")!;
        ring = figure("fair", "ring", 24, place);
        castle = figure("castle", "whole", 25, place);
        castle.frames = [.. walls.Row("whole"), .. walls.Row("ruin")];
        princess = figure("princess", "worry", 26, place);
        princess.frames = [.. dress.Row("worry"), .. dress.Row("joy"), .. dress.Row("fly")];
        princess_hat = figure("princess", "hat", 27, place);
        worry = figure("fair", "drop", 28, place);
        heart = figure("fair", "heart", 28, place);
        castle.animate = false;
        castle.Transform.LocalPosition = new Vector3(0, -0.75f, 0);
        castle.Transform.LocalScale = new Vector3(1.1f);
        princess.Transform.LocalPosition = princess_hat.Transform.LocalPosition = new Vector3(0, 0.1f, 0);
        princess.Transform.LocalScale = princess_hat.Transform.LocalScale = new Vector3(0.7f);
        (ring.render.Color, ring.Transform.LocalScale) = (Color.Hex("ff8fab").WithAlpha(0.4f), new Vector3(2));
        heart.Transform.LocalPosition = new Vector3(0, 1, 0);
        fire = MakeFire(place);
        speech = HudTemplates.WorldText(place, "Speech");
        speech.Transform.Parent!.LocalPosition = new Vector3(0, 2.6f, 0);
        speech.Color = whiteClear;
        QelString.SetLocalizedFont(speech);
        foreach (Vorivi_Sprite part in (ReadOnlySpan<Vorivi_Sprite>)[castle, princess, ring, princess_hat, worry, heart])
            part.render.Enabled = false;
    }

    public void SetUp()
    {
        won = false;
        (princess.firstFrame, princess.lastFrame, princess.animate) = (0, LastWorry, true);
        princess.SetState(0);
    }

    public void Explode()
    {
        if (exploded) return;
        exploded = true;
        castle.SetState(1);
        fire.Play();
        princess.animate = false;
        princess.SetState(FlyingFrame);
        princess_hat.render.Enabled = true;
        (princessGrav, hatGrav) = (6, 8);
    }

    public void FlyOff()
    {
        Toss(princess.Transform, ref princessGrav, -600);
        Toss(princess_hat.Transform, ref hatGrav, 300);
    }

    public void Cheer(float speed)
    {
        won = true;
        princess.animate = false;
        princess.SetState(JoyFrame);
        princess.Transform.LocalScale = new Vector3(0.95f);
        princess.Transform.ScaleTo(0.75f, 0.4f, Ease.OutCubic).OnUnpausedTime();
        heart.render.Enabled = true;
        heart.Transform.MoveLocalYTo(heart.Transform.LocalPosition.Y + 0.8f, 0.5f, Ease.OutCubic).OnUnpausedTime();
        heart.FadeMaterial(whiteClear, 0.8f * speed).OnUnpausedTime();
    }

    /// <summary>Lets the princess sweat a drop every two beats while the first castle is attacked.</summary>
    public void UpdateWorry(double beat, float speed)
    {
        if (beat <= nextTear || beat >= LastTearBeat || scrController.instance.currentState != States.PlayerControl) return;
        nextTear += 2;
        Transform drop = worry.Transform;
        worry.render.Enabled = true;
        worry.materialColor = whiteClear;
        Tweens.Group().Append(worry.FadeMaterial(halfOpac, 0.1f * speed)).Append(worry.FadeMaterial(whiteClear, 0.6f * speed)).OnUnpausedTime();
        (drop.LocalPosition, drop.LocalEulerDeg) = (new Vector3(0.3f, 0.8f, 0), new Vector3(0, 0, -30));
        drop.TurnTo(-120, 0.75f * speed, Ease.Linear).OnUnpausedTime();
        drop.MoveLocalXTo(0.7f, 0.75f * speed, Ease.Linear).OnUnpausedTime();
        Tweens.Group().Append(drop.MoveLocalYTo(1, 0.35f * speed, Ease.OutCubic)).Append(drop.MoveLocalYTo(0.75f, 0.4f * speed, Ease.InCubic))
            .OnUnpausedTime();
    }

    private static ParticleSystem MakeFire(Transform place)
    {
        var fire = new SceneObject("Fire", place).Add<ParticleSystem>();
        fire.Transform.LocalPosition = new Vector3(0, -0.4f, 0);
        (fire.Sprite, fire.SortingLayerName, fire.SortingOrder) = (Content.FindSprite("figures/castle/flame"), "FloorTop", 26);
        (fire.Shape, fire.ShapeScale, fire.PlaysOnStart) = (EmitterShape.Rectangle, new Vector2(1.6f, 0.5f), false);
        fire.StartColor = new MinMaxGradient(Color.Hex("ff5c56"), Color.Hex("ffc857"));
        fire.StartSize = MinMaxCurve.Between(0.4f, 0.8f);
        fire.StartSeconds = MinMaxCurve.Between(0.4f, 0.8f);
        fire.VelocityY = MinMaxCurve.Between(0.6f, 1.4f);
        fire.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        fire.PerSecond = 30;
        return fire;
    }

    private static void Toss(Transform thing, ref float up, float turnDegPerSecond)
    {
        thing.Position += new Vector3(4, up, 0) * Time.Delta;
        thing.EulerDeg += new Vector3(0, 0, turnDegPerSecond * Time.Delta);
        up -= Gravity * Time.Delta;
    }
}
