namespace Tessaroon;

/// <summary>The Overseer hangs over a road that sways, embers rise, and then he looks up.</summary>
public sealed class TrailerScene1 : TrailerScene
{
    private const int Embers = 28, SwayingTiles = 35;

    [Part] private Transform bossBody = null!, bossHand1 = null!, bossHand2 = null!;
    [Part] private SpriteRenderer glare = null!;
    private EmberPool embers = null!;
    private Vector3 bodyPlace, hand1Place, hand2Place;

    private protected override string Plan => "trailer-overseer";

    private protected override void WriteBeats()
    {
        embers = EmberPool.Make(Embers, plan.Transform);
        embers.squish = new Vector3(0.6f, 1, 1);
        (bodyPlace, hand1Place, hand2Place) = (bossBody.LocalPosition, bossHand1.LocalPosition, bossHand2.LocalPosition);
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
        bossBody.LocalPosition = bodyPlace + new Vector3(0, 0.2f * MathF.Sin(0.9f * time), 0);
        bossHand1.LocalPosition = hand1Place + new Vector3(0, 0.25f * MathF.Sin(time), 0);
        bossHand2.LocalPosition = hand2Place - new Vector3(0, 0.25f * MathF.Sin(time), 0);
        bluePlanet.Destroy(keepRing: false);
        embers.Update();
    }

    private void Camera()
    {
        camy.zoomSize = 1;
        Tweens.To(() => camy.zoomSize, size => camy.zoomSize = size, 1.2f, 8).WithEase(Ease.OutCubic).WithTarget(this);
        Tweens.Group()
            .Wait(0.8f)
            .Append(glare.ColorTo(Color.White, 0.06f).WithEase(Ease.InQuad))
            .Append(glare.ColorTo(Color.White.WithAlpha(0), 4).WithEase(Ease.OutQuad))
            .OnUnpausedTime().WithTarget(this);
    }
}
