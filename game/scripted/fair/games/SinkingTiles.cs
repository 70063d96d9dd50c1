namespace Tessaroon;

/// <summary>
/// In the free-roam field of level T3-1, a tile sinks if the planets stay on it, and rises when they have left.
/// </summary>
public sealed class SinkingTiles : StoryPiece
{
    /// <summary>Beats after the landing at which a tile begins to sink and has sunk, and how long it takes to rise.</summary>
    private const float DryBeats = 3, SunkBeats = 8, RiseBeats = 2;
    private const float SunkSize = 0.55f, RockDeg = 5;
    private static readonly Color water = Color.Hex("3a7fc4");

    [Part] private SpriteRenderer ripple = null!;

    private scrFloor? sinking;
    private double landed;
    private Color dry;

    /// <summary>The tile under the planets if it belongs to a free-roam field that hasn't closed yet; otherwise null.</summary>
    private scrFloor? Below =>
        controller.currFloor is { freeroamGenerated: true } tile && tile.freeroamRegion == controller.curFreeRoamSection ? tile : null;

    public override void Update()
    {
        if (HasFailed) return;
        if (Below != sinking) Leave(Below);
        if (sinking == null) return;
        double stood = songBeat - landed;
        if (QelC.auto && stood > 1 && PointsAtTile()) controller.Hit(isAuto: true);
        else if (stood < SunkBeats) Sink(Math.Clamp((float)(stood - DryBeats) / (SunkBeats - DryBeats), 0, 1));
        else Drown();
    }

    private void Leave(scrFloor? next)
    {
        if (sinking.Exists())
        {
            sinking.Transform.ScaleTo(1, beats(RiseBeats), Ease.OutBack);
            sinking.Transform.TurnTo(0, beats(RiseBeats), Ease.OutSine);
            if (sinking.isLandable) sinking.TweenColor(dry, beats(RiseBeats), Ease.Linear, delay: 0);
        }
        ripple.SetAlpha(0);
        (sinking, landed) = (next, songBeat);
        if (next == null) return;
        Tweens.Kill(next.Transform);
        next.Transform.LocalScale = Vector3.One;
        dry = next.floorRenderer.color;
    }

    private void Sink(float share)
    {
        Transform tile = sinking!.Transform;
        tile.LocalScale = new Vector3(float.Lerp(1, SunkSize, share), float.Lerp(1, SunkSize, share), 1);
        if (!IsCalm) tile.LocalEulerDeg = new Vector3(0, 0, RockDeg * share * MathF.Sin(MathF.PI * (float)songBeat));
        sinking.SetTileColor(Color.Mix(dry, water, share));
        ripple.Transform.Position = tile.Position;
        float wave = (float)(songBeat - Math.Floor(songBeat));
        ripple.Transform.LocalScale = new Vector3(0.8f + 0.7f * wave);
        ripple.SetAlpha(share * (1 - wave));
    }

    private void Drown()
    {
        landed = songBeat;
        if (QelC.auto) return;
        if (Persistence.freeroamInvulnerability || controller.noFail) ForgivenTouch.Mark();
        else
        {
            controller.endsQuietly = true;
            controller.FailByHitbox(QelString.Get("status.sunkExplainer"));
            foreach (scrPlanet planet in controller.planetarySystem.planetList)
                planet.Transform.ScaleTo(0, beats(RiseBeats), Ease.InSine).OnComplete(() => planet.Object.SetActive(false));
        }
    }

    private bool PointsAtTile()
    {
        const float near = 0.3f;
        Vector3 hand = controller.chosenPlanet.next.Transform.Position;
        foreach (scrFloor tile in lm.listFreeroam[sinking!.freeroamRegion])
            if (tile != sinking && tile.isLandable && !tile.freeroamRemoved && Vector3.Distance(tile.Transform.Position, hand) < near) return true;
        return false;
    }
}
