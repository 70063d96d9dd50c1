/*
 * Prepares embers and boss in RegisterActions, which hands over two actions: Drunk, which moves
 * everything in each frame, and Camera, which starts the closing move at beat 21.
 */
namespace Tessaroon;

/// <summary>The Overseer hangs over a swaying path while embers rise. Then the camera draws back and his eye flashes.</summary>
public sealed class TrailerScene1 : TrailerScene
{
    private const int EmberCount = 28, SwayingTiles = 35;

    [Part] private SceneObject bossBody = null!;
    private OverseerIdle boss = null!;
    private EmberPool embers = null!;
    private Vector3 bodyPosition;

    private protected override string PlanName => "trailer-overseer";

    private protected override void RegisterActions()
    {
        embers = EmberPool.Make(EmberCount, plan.Transform);
        embers.squish = new Vector3(0.6f, 1, 1);
        bodyPosition = bossBody.Transform.LocalPosition;
        boss = OverseerIdle.Make(bossBody);
        boss.ChangePose(OverseerPose.Judging);
        mb(21, Camera, -1);
        mpf(-1, Drunk, 999);
    }

    private void Drunk()
    {
        foreach (scrFloor floor in lm.listFloors.Take(SwayingTiles))
        {
            FloorResetPosition(floor);
            FloorDrunkVibe(floor, 0.3f, 0, 6, 0, 1);
        }
        float time = (float)Time.Now;
        // Adds the offset to the stored position, not the current one, so the body swings by 0.2
        // either way without drifting off.
        bossBody.Transform.LocalPosition = bodyPosition + new Vector3(0, 0.2f * MathF.Sin(0.9f * time), 0);
        // Opposite signs: one hand rises while the other sinks.
        boss.handHeights = (0.25f * MathF.Sin(time), -0.25f * MathF.Sin(time));
        bluePlanet.Destroy(keepRing: false);
        embers.Update();
    }

    private void Camera()
    {
        // Fixes the starting value, since the tween below reads zoomSize and takes it to 1.2.
        camy.zoomSize = 1;
        Tweens.To(() => camy.zoomSize, size => camy.zoomSize = size, 1.2f, 8).WithEase(Ease.OutCubic).WithTarget(this);
        boss.Glare(waitSeconds: 0.8f, riseSeconds: 0.06f, fallSeconds: 4);
    }
}
