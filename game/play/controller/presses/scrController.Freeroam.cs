namespace Tessaroon;

/// <summary>Free-roam fields, on which players choose their own way until the path continues.</summary>
public partial class scrController
{
    /// <summary>Angle between two directions that can be taken, and the offset of the first one, in degrees.</summary>
    public float freeroamAngleInterval = 90;
    public float freeroamAngleOffset;
    public bool freeroamInvulnerability;

    private void UpdateFreeroam()
    {
        const float minUptimeSeconds = 0.1f;
        if (lm.OrNull() is not { } maker || curFreeRoamSection >= maker.listFreeroamStartTiles.Count) return;
        freeroamUpTime += Time.Delta;
        if (freeroamUpTime <= minUptimeSeconds) return;
        scrFloor start = maker.listFreeroamStartTiles[curFreeRoamSection];
        // A player who lands late on a short field must still be led out of it, so the field doesn't end before the landing.
        if (!start.nextfloor.Exists() || currentSeqID < start.seqID) return;
        double beatSeconds = conductor.crotchetAtStart / start.speed;
        double beatsLeft = (start.nextfloor.entryTime - conductor.songposition_minusi) / beatSeconds;
        if (beatsLeft >= start.freeroamEndEarlyBeats) return;
        scrFloor? currentTile = currFloor;
        CloseField(maker.listFreeroam[curFreeRoamSection], (float)conductor.crotchetAtStart, currentTile);
        if (currentTile is { freeroamGenerated: true }) ReturnToPath(currentTile, start, beatSeconds, Math.Max(0, beatsLeft));
        curFreeRoamSection++;
    }

    /// <summary>Prevents further landings on a field, and fades out its tiles.</summary>
    /// <param name="tileToKeep">The tile on which the planets still are; it isn't faded out.</param>
    private static void CloseField(FreeroamArea field, float seconds = 0, scrFloor? tileToKeep = null)
    {
        foreach (scrFloor floor in field)
        {
            floor.ToggleCollider(false);
            floor.isLandable = false;
            if (floor != tileToKeep) floor.TweenOpacity(0, seconds, Ease.Linear);
        }
    }

    /// <summary>
    /// Moves the tile under the pivot to the path, and sets the orbit so that it ends at the next tile's entry time.
    /// </summary>
    private void ReturnToPath(scrFloor floor, scrFloor start, double beatSeconds, double beatsLeft)
    {
        scrFloor nextTile = start.nextfloor!;
        float pitch = conductor.song.Pitch;
        float safeSeconds = (float)((beatsLeft - 0.8) * beatSeconds);
        if (beatSeconds * beatsLeft - safeSeconds >= 0.05) LockInput(safeSeconds);
        foreach (scrPlanet planet in planetarySystem.planetList) planet.iFrames = safeSeconds / pitch;

        Vector3 end =
            nextTile.Transform.Position - scrPlanet.ClockwiseAngleToVector(start.exitangle) * (tileSize * nextTile.radiusScale);
        float cameraSeconds = (float)(beatsLeft * conductor.crotchetAtStart / nextTile.speed * 0.5 / pitch);
        // Unless the level has placed the camera, it must keep following the planets, or they would leave the view.
        if (camy.followMode) camy.Refocus(end);
        else MoveCameraToTile(nextTile, floor, cameraSeconds, start.freeroamEndEase, 1);
        float glideSeconds = (float)(beatsLeft * beatSeconds * 0.5 / pitch);
        Glide(floor.Transform, end, glideSeconds, start.freeroamEndEase);
        if (!currFloor!.stickToFloor) Glide(chosenPlanet.Transform, end, glideSeconds, start.freeroamEndEase);
        float fadeSeconds = (float)conductor.crotchetAtStart;
        Tweens.Call((float)(beatsLeft * beatSeconds / pitch), () => floor.TweenOpacity(0, fadeSeconds, Ease.Linear)).WithTarget(floor);

        conductor.lastHit = nextTile.entryTime - beatSeconds * beatsLeft;
        // Before a twirl, a ring of two planets already changes its direction on the way. A larger ring would jump, so it only
        // changes on the twirl's tile.
        floor.isCCW = (floor.numPlanets > 2 ? start : nextTile).isCCW;
        isCW = !floor.isCCW;
        chosenPlanet.RejoinPath(nextTile, beatsLeft);
        gameworld = true;
    }

    private static void Glide(Transform target, Vector3 end, float seconds, Ease ease) =>
        Tweens.To(() => target.Position, value => target.Position = value, end, seconds).WithEase(ease).WithTarget(target);
}
