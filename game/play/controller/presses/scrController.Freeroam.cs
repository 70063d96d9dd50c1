namespace Tessaroon;

/// <summary>Free-roam fields, on which players choose their own way until the path continues.</summary>
public partial class scrController
{
    /// <summary>Angle between two directions that can be taken, and the offset of the first one, in degrees.</summary>
    public float freeroamAngleInterval = 90;
    public float freeroamAngleOffset;
    public bool freeroamInvulnerability;

    public void UpdateFreeroam()
    {
        const float settlingSeconds = 0.1f;
        if (lm.OrNull() is not { } maker || curFreeRoamSection >= maker.listFreeroamStartTiles.Count) return;
        freeroamUpTime += Time.Delta;
        if (freeroamUpTime <= settlingSeconds) return;
        scrFloor start = maker.listFreeroamStartTiles[curFreeRoamSection];
        // A player who lands late on a short field must still be led out of it, so the field doesn't end before the landing.
        if (!start.nextfloor.Exists() || currentSeqID < start.seqID) return;
        double beat = conductor.crotchetAtStart / start.speed;
        double beatsLeft = (start.nextfloor.entryTime - conductor.songposition_minusi) / beat;
        if (beatsLeft >= start.freeroamEndEarlyBeats) return;
        scrFloor? stoodOn = currFloor;
        CloseField(maker.listFreeroam[curFreeRoamSection], (float)conductor.crotchetAtStart, stoodOn);
        if (stoodOn is { freeroamGenerated: true }) ReturnToPath(stoodOn, start, beat, Math.Max(0, beatsLeft));
        curFreeRoamSection++;
    }

    /// <summary>Prevents further landings on a field, and fades out its tiles.</summary>
    /// <param name="but">The tile on which the planets still are; it isn't faded out.</param>
    private static void CloseField(FreeroamArea field, float seconds = 0, scrFloor? but = null)
    {
        foreach (scrFloor floor in field)
        {
            floor.ToggleCollider(false);
            floor.isLandable = false;
            if (floor != but) floor.TweenOpacity(0, seconds, Ease.Linear);
        }
    }

    /// <summary>
    /// Moves the tile under the pivot to the path, and sets the orbit so that it ends at the next tile's entry time.
    /// </summary>
    private void ReturnToPath(scrFloor floor, scrFloor start, double beat, double early)
    {
        scrFloor following = start.nextfloor!;
        float pitch = conductor.song.Pitch;
        float safe = (float)((early - 0.8) * beat);
        if (beat * early - safe >= 0.05) LockInput(safe);
        foreach (scrPlanet planet in planetarySystem.planetList) planet.iFrames = safe;

        Vector3 end =
            following.Transform.Position - scrPlanet.ClockwiseAngleToVector(start.exitangle) * (tileSize * following.radiusScale);
        float cameraSeconds = (float)(early * conductor.crotchetAtStart / following.speed * 0.5 / pitch);
        // Unless the level has placed the camera, it must keep following the planets, or they would leave the view.
        if (camy.followMode) camy.Refocus(end);
        else MoveCameraToTile(following, floor, cameraSeconds, start.freeroamEndEase, 1);
        float glideSeconds = (float)(early * beat * 0.5 / pitch);
        Glide(floor.Transform, end, glideSeconds, start.freeroamEndEase);
        if (!currFloor!.stickToFloor) Glide(chosenPlanet.Transform, end, glideSeconds, start.freeroamEndEase);
        float fadeSeconds = (float)conductor.crotchetAtStart;
        Tweens.Call((float)(early * beat / pitch), () => floor.TweenOpacity(0, fadeSeconds, Ease.Linear)).WithTarget(floor);

        conductor.lastHit = following.entryTime - beat * early;
        // Before a twirl, a ring of two planets already changes its direction on the way. A larger ring would jump, so it only
        // changes on the twirl's tile.
        floor.isCCW = (floor.numPlanets > 2 ? start : following).isCCW;
        isCW = !floor.isCCW;
        chosenPlanet.RejoinPath(following, early);
        gameworld = true;
    }

    private static void Glide(Transform thing, Vector3 end, float seconds, Ease ease) =>
        Tweens.To(() => thing.Position, value => thing.Position = value, end, seconds).WithEase(ease).WithTarget(thing);
}
