/*
 * Times how long the planets stay on a free-roam tile and turns that time into sinking, a miss or
 * a failed run. Update compares the current tile with occupiedTile; SwitchTile lets the old one
 * rise and restarts the clock for the new one. After that, Sink draws the progress until beat 8
 * and Drown deals with the result. In auto play Update instead makes the hit itself once the next
 * planet is over a tile.
 */
namespace Tessaroon;

/// <summary>
/// In the free-roam field of level T3-1, a tile sinks if the planets stay on it, and rises when they have left.
/// </summary>
public sealed class SinkingTiles : StoryPiece
{
    /// <summary>Beats after the landing at which a tile begins to sink and has sunk, and how long it takes to rise.</summary>
    private const float SinkStartBeats = 3, SinkEndBeats = 8, RiseBeats = 2;
    private const float SunkScale = 0.55f, RockDeg = 5;
    private static readonly Color waterColor = Color.Hex("3a7fc4");

    [Part] private SpriteRenderer ripple = null!;

    private scrFloor? occupiedTile;
    /// <summary>
    /// The song beat from which the stay is counted. Drown also resets it, so it isn't purely the
    /// time of landing.
    /// </summary>
    private double landedBeat;
    private Color dryColor;

    /// <summary>The tile under the planets if it belongs to a free-roam field that hasn't closed yet; otherwise null.</summary>
    private scrFloor? CurrentFreeRoamTile =>
        controller.currFloor is { freeroamGenerated: true } tile && tile.freeroamRegion == controller.curFreeRoamSection ? tile : null;

    public override void Update()
    {
        if (HasRunFailed) return;
        if (CurrentFreeRoamTile != occupiedTile) SwitchTile(CurrentFreeRoamTile);
        if (occupiedTile == null) return;
        double beatsOnTile = songBeat - landedBeat;
        // Auto play waits for more than one beat, then hits in the first frame in which the move
        // would land on a tile.
        if (QelC.auto && beatsOnTile > 1 && PointsAtTile()) controller.Hit(isAuto: true);
        else if (beatsOnTile < SinkEndBeats) Sink(Math.Clamp((float)(beatsOnTile - SinkStartBeats) / (SinkEndBeats - SinkStartBeats), 0, 1));
        else Drown();
    }

    private void SwitchTile(scrFloor? next)
    {
        // The old tile may have been destroyed meanwhile, so it is checked for existence and not
        // just for null.
        if (occupiedTile.Exists())
        {
            occupiedTile.Transform.ScaleTo(1, beats(RiseBeats), Ease.OutBack);
            occupiedTile.Transform.TurnLocallyTo(0, beats(RiseBeats), Ease.OutSine);
            if (occupiedTile.isLandable) occupiedTile.TweenColor(dryColor, beats(RiseBeats), Ease.Linear, delay: 0);
        }
        ripple.SetAlpha(0);
        (occupiedTile, landedBeat) = (next, songBeat);
        if (next == null) return;
        // If the planets come back within the two beats of rising, the old tweens would fight
        // against Sink over the scale.
        Tweens.Kill(next.Transform);
        next.Transform.LocalScale = Vector3.One;
        dryColor = next.floorRenderer.color;
    }

    /// <summary>
    /// Progress is 0 up to beat 3 and 1 at beat 8; at beat 5.5 it is 0.5, which gives a scale of
    /// 0.775.
    /// </summary>
    private void Sink(float progress)
    {
        Transform tile = occupiedTile!.Transform;
        tile.LocalScale = new Vector3(float.Lerp(1, SunkScale, progress), float.Lerp(1, SunkScale, progress), 1);
        if (!IsMotionReduced) tile.LocalEulerDeg = new Vector3(0, 0, RockDeg * progress * MathF.Sin(MathF.PI * (float)songBeat));
        occupiedTile.SetTileColor(Color.Mix(dryColor, waterColor, progress));
        ripple.Transform.Position = tile.Position;
        float wave = (float)(songBeat - Math.Floor(songBeat));
        // The ripple grows from 0.8 to 1.5 in each beat while it fades out. Its alpha also follows
        // progress, so it is invisible until the sinking starts.
        ripple.Transform.LocalScale = new Vector3(0.8f + 0.7f * wave);
        ripple.SetAlpha(progress * (1 - wave));
    }

    private void Drown()
    {
        // Restarts the count; without this, a forgiven miss would be counted again in each
        // following frame instead of after another 8 beats.
        landedBeat = songBeat;
        if (QelC.auto) return;
        if (Persistence.freeroamInvulnerability || controller.noFail) ForgivenTouch.CountMiss();
        else
        {
            controller.failsWithoutExplosion = true;
            controller.FailByHitbox(QelString.Get("status.sunkExplainer"));
            foreach (scrPlanet planet in controller.planetarySystem.planetList)
                planet.Transform.ScaleTo(0, beats(RiseBeats), Ease.InSine).OnComplete(() => planet.Object.SetActive(false));
        }
    }

    /// <summary>
    /// Tells whether the planet that would land is within 0.3 units of another usable tile in the
    /// same region.
    /// </summary>
    private bool PointsAtTile()
    {
        const float maxDistance = 0.3f;
        Vector3 nextPosition = controller.chosenPlanet.next.Transform.Position;
        foreach (scrFloor tile in lm.listFreeroam[occupiedTile!.freeroamRegion])
            if (tile != occupiedTile && tile.isLandable && !tile.freeroamRemoved
                && Vector3.Distance(tile.Transform.Position, nextPosition) < maxDistance) return true;
        return false;
    }
}
