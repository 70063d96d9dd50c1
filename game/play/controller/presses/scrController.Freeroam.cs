namespace Tessaroon;

/// <summary>Fields of tiles on which the planet walks where the player likes, until the song goes on.</summary>
public partial class scrController
{
    /// <summary>Degrees between the directions that can be taken, and where they begin.</summary>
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
        // Whoever lands late on a short field still has to be led out of it.
        if (!start.nextfloor.Exists() || currentSeqID < start.seqID) return;
        double beat = conductor.crotchetAtStart / start.speed;
        double beatsLeft = (start.nextfloor.entryTime - conductor.songposition_minusi) / beat;
        if (beatsLeft >= start.freeroamEndEarlyBeats) return;
        scrFloor? stoodOn = currFloor;
        CloseField(maker.listFreeroam[curFreeRoamSection], (float)conductor.crotchetAtStart, stoodOn);
        if (stoodOn is { freeroamGenerated: true }) ReturnToPath(stoodOn, start, beat, Math.Max(0, beatsLeft));
        curFreeRoamSection++;
    }

    /// <summary>Nobody can land there any more, and nothing of it stays in sight.</summary>
    /// <param name="but">Where the planets still stand.</param>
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
    /// The tile under the pivot glides to the path, and the orbit is set so that it ends on the next tile's time.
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
        // Where the level has not placed the camera it goes on following the planets, or they would leave the picture.
        if (camy.followMode) camy.Refocus(end);
        else MoveCameraToTile(following, floor, cameraSeconds, start.freeroamEndEase, 1);
        float glideSeconds = (float)(early * beat * 0.5 / pitch);
        Glide(floor.Transform, end, glideSeconds, start.freeroamEndEase);
        if (!currFloor!.stickToFloor) Glide(chosenPlanet.Transform, end, glideSeconds, start.freeroamEndEase);
        float fadeSeconds = (float)conductor.crotchetAtStart;
        Tweens.Call((float)(early * beat / pitch), () => floor.TweenOpacity(0, fadeSeconds, Ease.Linear)).WithTarget(floor);

        conductor.lastHit = following.entryTime - beat * early;
        // Where the next tile has a twirl, two planets turn round on their way there. A larger ring would jump, and waits for the tile.
        floor.isCCW = (floor.numPlanets > 2 ? start : following).isCCW;
        isCW = !floor.isCCW;
        chosenPlanet.RejoinPath(following, early);
        gameworld = true;
    }

    private static void Glide(Transform thing, Vector3 end, float seconds, Ease ease) =>
        Tweens.To(() => thing.Position, value => thing.Position = value, end, seconds).WithEase(ease).WithTarget(thing);
}
