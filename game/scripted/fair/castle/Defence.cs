using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The planets circle around a castle, a quarter turn per beat, and rocks fly at it. Each rock is two units away when its tile
/// must be hit. One that gets through destroys the castle and ends the run, except in practice and no-fail mode.
/// </summary>
public abstract class Defence : FairPiece
{
    private const float ApproachDistance = 13, DefaultDistanceFraction = 0.85f, HitDistance = 2, MinWarningSeconds = 1.6f,
        FadeSeconds = 0.3f, LateSeconds = 0.5f;
    private const float RockScale = 0.95f, RockCentreY = 0.6f;

    /// <summary>Colours of the rocks by <see cref="Vorivi_Rock.quant"/>; the first one is unused.</summary>
    private static readonly Color[] defend_colors =
        [Color.White, Color.Hex("ff5c56"), Color.Hex("4b8cff"), Color.Hex("b06aff"), Color.Hex("ffd84a"), Color.Hex("ff9a3c")];
    /// <summary>Material for the tail of fire behind each rock.</summary>
    private static readonly Material trailMaterial = new("Sprites/Faded");

    public readonly List<Vorivi_Rock> defend_projectiles = [];
    public Vorivi_Castle defend_castle = null!;
    public int curRock, nextRock;
    private Vorivi_Sprite crosshair = null!;
    private Transform crosshairParent = null!;
    private Text targetLabel = null!;

    protected abstract int FirstTile { get; }
    protected abstract double[] RockHitSeconds { get; }
    /// <summary>Seconds from a rock's appearance until its tile must be hit.</summary>
    protected abstract float ApproachSeconds { get; }
    /// <summary>The castle's own clock, in seconds. The rocks' times and the planets' angles refer to it.</summary>
    protected abstract double ClockSeconds { get; }
    protected abstract float GetAngle(double time);
    /// <summary>Distance at which the first rock appears; by default farther away than all others.</summary>
    protected virtual float FirstRockDistance => ApproachDistance;
    protected virtual void OnWon() { }

    public override void SetUp()
    {
        Transform castle = new SceneObject("Castle", level.Transform).Transform;
        castle.Position = PositionOf(FirstTile - 1);
        defend_castle = new Vorivi_Castle(castle, (drawing, row, order, parent) => MakeFigure(drawing, row, parent, order));
        crosshairParent = new SceneObject("Target", castle).Transform;
        crosshair = MakeSprite("aim", crosshairParent, 60);
        crosshair.Transform.LocalScale = new Vector3(0.75f);
        crosshair.render.Enabled = false;
        targetLabel = HudTemplates.MakeWorldText(crosshairParent, "This One");
        targetLabel.Transform.Parent!.LocalPosition = new Vector3(0, -1.15f, 0);
        targetLabel.Transform.Parent!.LocalScale *= 0.7f;
        QelString.SetLocalizedFont(targetLabel);
        for (int i = 0; i < RockHitSeconds.Length; i++) defend_projectiles.Add(MakeRock(castle, i));
    }

    protected void BeginDefence()
    {
        crosshair.render.Enabled = true;
        targetLabel.Content = QelString.Get("vorivi.target");
        defend_castle.SetUp();
    }

    protected void UpdateDefence()
    {
        defend_castle.UpdateWorry(songBeat, speed);
        defend_castle.ring.Transform.LocalEulerDeg += new Vector3(0, 0, -10 * Time.Delta);
        double clockSeconds = ClockSeconds;
        if (defend_castle.exploded) defend_castle.UpdatePrincessFlight();
        else Aim(clockSeconds);
        if (defend_castle.exploded || defend_castle.won)
        {
            crosshair.render.Enabled = false;
            targetLabel.Content = "";
        }
        else if (controller.currentState is States.Checkpoint or States.PlayerControl && curRock < RockHitSeconds.Length
            && clockSeconds > RockHitSeconds[curRock] - ApproachSeconds) Spawn(defend_projectiles[curRock++]);
        foreach (Vorivi_Rock rock in defend_projectiles)
        {
            if (defend_castle.exploded || defend_castle.won) return;
            UpdateRock(rock, clockSeconds);
        }
    }

    private Vorivi_Rock MakeRock(Transform castle, int i)
    {
        FrameSheet sheet = Content.LoadDrawing("figures/rock")!;
        Transform holder = new SceneObject("Rock", castle).Transform;
        Vorivi_Sprite fire = MakeSprite("strip", holder, 40), explo = MakeSprite("burst", holder, 55),
            stone = Vorivi_Sprite.AddTo(new SceneObject("Stone", new SceneObject("Spin", holder).Transform),
                [.. sheet.GetFrames("fly"), .. sheet.GetFrames("break")]);
        stone.render.SortingLayerName = "FloorTop";
        stone.render.SortingOrder = 50;
        stone.animate = false;
        stone.loop = false;
        stone.Transform.LocalScale = new Vector3(RockScale);
        stone.Transform.LocalPosition = new Vector3(0, -RockCentreY * RockScale, 0);
        var rock = new Vorivi_Rock(holder, stone, explo, fire) { floor = floors[FirstTile + 2 * i], targetTime = RockHitSeconds[i] };
        rock.SetBearing(GetAngle(RockHitSeconds[i]));
        float deg = 90 - rock.angle * Rotations.RadToDeg;
        fire.Transform.LocalEulerDeg = new Vector3(0, 0, deg);
        fire.Transform.LocalPosition = 0.9f * ToDirection(rock.angle);
        fire.Transform.LocalScale = new Vector3(0.3f, 0.45f, 1);
        (fire.render.SharedMaterial, fire.render.Color) = (trailMaterial, defend_colors[rock.quant].WithAlpha(0.8f));
        fire.FadeEdge(0, 0, 1, 0);
        explo.render.Color = Color.Hex("ffc857");
        stone.render.Enabled = fire.render.Enabled = explo.render.Enabled = false;
        return rock;
    }

    /// <summary>Marks the next rock with a crosshair, as soon as that rock is flying.</summary>
    private void Aim(double clockSeconds)
    {
        for (int i = RockHitSeconds.Length - 1; i >= 0 && RockHitSeconds[i] > clockSeconds; i--)
            if (!defend_projectiles[i].hit) nextRock = i;
        crosshairParent.Position = defend_projectiles[nextRock].holder.Position;
        crosshairParent.Object.SetActive(defend_projectiles[nextRock].spawned);
    }

    private void Spawn(Vorivi_Rock rock)
    {
        float distance = rock == defend_projectiles[0] ? FirstRockDistance : DefaultDistanceFraction * ApproachDistance;
        rock.spawnPos = distance * ToDirection(rock.angle);
        rock.spawnTime = rock.targetTime - ApproachSeconds;
        rock.tweenTime = ApproachSeconds * distance / (distance - HitDistance);
        rock.holder.LocalPosition = rock.spawnPos;
        if (rock.floor.entryTime - floors[level.spawnFloor].entryTime <= MinWarningSeconds)
        {
            rock.hit = true;
            return;
        }
        rock.spawned = rock.rock.render.Enabled = rock.fire.render.Enabled = true;
        rock.spin.EulerDeg = new Vector3(0, 0, PemmelBGScript.RandF(0, 360));
        rock.rock.materialColor = level.whiteClear;
        rock.rock.FadeMaterial(Color.White, FadeSeconds * speed).OnPausableRealTime();
    }

    private void UpdateRock(Vorivi_Rock rock, double clockSeconds)
    {
        if (!rock.spawned || rock.hit) return;
        bool isPlaying = controller.currentState is States.Checkpoint or States.PlayerControl;
        if (isPlaying && !rock.fadingOut)
        {
            rock.spin.EulerDeg += new Vector3(0, 0, 180 * Time.Delta);
            float progress = Math.Clamp((float)((clockSeconds - rock.spawnTime) / rock.tweenTime), 0, 1);
            rock.holder.LocalPosition = (1 - progress) * rock.spawnPos;
            rock.rock.render.Color = Color.Mix(Color.White, defend_colors[rock.quant], 0.3f * progress);
        }
        if (rock.floor.grade is not (HitMargin.TooEarly or HitMargin.VeryEarly or HitMargin.VeryLate or HitMargin.TooLate))
        {
            Smash(rock);
            return;
        }
        rock.fadingIn = clockSeconds < rock.spawnTime + FadeSeconds;
        bool hasArrived = clockSeconds >= rock.spawnTime + rock.tweenTime && clockSeconds < rock.spawnTime + rock.tweenTime + LateSeconds;
        if (hasArrived && !rock.fadingOut) Arrive(rock);
        rock.fadingOut = clockSeconds >= rock.spawnTime + rock.tweenTime;
    }

    private void Smash(Vorivi_Rock rock)
    {
        rock.hit = true;
        rock.Break();
        if (rock != defend_projectiles[^1] || defend_castle.won) return;
        defend_castle.Cheer(speed);
        OnWon();
    }

    /// <summary>
    /// Called when a rock has got through. In practice and no-fail mode the rock fades and the castle stays: without it no more
    /// rocks would come, and the player can't see the path.
    /// </summary>
    private void Arrive(Vorivi_Rock rock)
    {
        if (GCS.practiceMode || controller.noFail)
        {
            if (!GCS.practiceMode) fair.wrong.Fail(anim: false);
            rock.rock.FadeMaterial(level.whiteClear, FadeSeconds * speed).OnPausableRealTime();
            rock.fire.render.Enabled = false;
            return;
        }
        rock.rock.render.Enabled = false;
        if (defend_castle.exploded) return;
        defend_castle.Explode();
        // Hide the tile under the castle, which would be visible through the ruin.
        AllCover.Hide(floors, FirstTile - 1, 1);
        fair.wrong.Fail(anim: false);
        foreach (Vorivi_Rock other in defend_projectiles)
            if (other.spawned && !other.hit) other.Break(bursts: false);
    }

    private static Vector3 ToDirection(float bearingRad) => new(MathF.Sin(bearingRad), MathF.Cos(bearingRad), 0);
}
