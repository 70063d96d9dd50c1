namespace Tessaroon;

// Chooses the hit sound of each tile.
public sealed partial class scrConductor
{
    private const float PlanetChangeVolume = 0.6f;
    private const double FreeRoamStepBeats = 0.5;
    private const float FreeRoamOnBeatVolume = 0.8f, FreeRoamOffBeatVolume = 0.7f;

    private static readonly string[] clipNames = Enum.GetNames<HitSound>().Select(static name => "snd" + name).ToArray();

    private HitSound hitSound = HitSound.Kick;
    public float hitSoundVolume = 1;
    /// <summary>Whether a level event has set a separate sound for tiles after a midspin.</summary>
    private bool useMidspinHitSound;
    private HitSound midspinHitSound = DefaultMidspinHitSound;
    /// <summary>
    /// Whether a hit sound event for ordinary tiles was applied. Only the first such event also sets the midspin sound.
    /// </summary>
    private bool hasSetMidspinHitsound;

    private static string ClipName(HitSound sound) => clipNames[(int)sound];

    private void CollectHitSounds(List<scrFloor> tiles, RunRange run)
    {
        hitSoundsData = [];
        nextHitSoundToSchedule = 0;
        useMidspinHitSound = false;
        midspinHitSound = hitSound;
        HitSound running = hitSound;
        float volume = hitSoundVolume;
        for (int n = 1; n < tiles.Count; n++)
        {
            scrFloor tile = tiles[n];
            if (tile.setHitsound.Exists()) Apply(tile.setHitsound, ref running, ref volume);
            if (IsPartOfHold(tiles, n)) continue;
            HitSound sound = tiles[n - 1].midSpin && useMidspinHitSound ? midspinHitSound : running;
            double time = dspTimeSongPosZero + tile.entryTimePitchAdj;
            bool isHeard = n >= run.FirstHitTile && n <= run.LastTile && !tile.midSpin;
            if (isHeard && running != HitSound.None) AddHitSound(tile.tapsNeeded > 1 ? midspinHitSound : sound, time, volume);
            if (isHeard && tile.freeroam) CollectFreeRoamSounds(tile, time, volume);
            if (n >= run.FirstHitTile && n <= run.LastTile) AddPlanetChangeSound(tile, volume);
        }
        hasSetMidspinHitsound = false;
        // The beats of a free-roam field may be later than the sounds of the tiles after it.
        hitSoundsData = [.. hitSoundsData.OrderBy(static sound => sound.time)];
    }

    private void Apply(ffxSetHitsound change, ref HitSound running, ref float volume)
    {
        if (change.gameSound == GameSound.Midspin)
        {
            useMidspinHitSound = true;
            midspinHitSound = change.hitSound;
        }
        else
        {
            running = change.hitSound;
            if (!hasSetMidspinHitsound) midspinHitSound = running;
            hasSetMidspinHitsound = true;
        }
        volume = change.volume;
    }

    /// <summary>Whether the tile starts or ends a hold, which has its own sounds.</summary>
    private static bool IsPartOfHold(List<scrFloor> tiles, int n) =>
        tiles[n].holdLength >= 0 || tiles[n - 1].holdLength >= 0
            || (n >= 2 && tiles[n - 1].midSpin && tiles[n - 2].holdLength >= 0);

    private void CollectFreeRoamSounds(scrFloor tile, double time, float volume)
    {
        double beatSeconds = 60 / bpm / tile.speed / song.Pitch;
        double beats = tile.extraBeats - tile.countdownTicks / countdownSpeedMultiplier + 1;
        int step = 0;
        for (double beatOffset = 0; beatOffset < beats; beatOffset += FreeRoamStepBeats, step++)
        {
            bool isOnBeat = step % 2 == 0;
            HitSound sound = isOnBeat ? tile.freeroamSoundOnBeat : tile.freeroamSoundOffBeat;
            AddHitSound(sound, time + beatSeconds * beatOffset, volume * (isOnBeat ? FreeRoamOnBeatVolume : FreeRoamOffBeatVolume));
        }
    }

    private void AddPlanetChangeSound(scrFloor tile, float volume)
    {
        if (!tile.prevfloor.Exists() || tile.numPlanets == tile.prevfloor.numPlanets) return;
        HitSound sound = tile.numPlanets > tile.prevfloor.numPlanets ? HitSound.VehiclePositive : HitSound.VehicleNegative;
        AddHitSound(sound, dspTimeSongPosZero + tile.entryTimePitchAdj, volume * PlanetChangeVolume);
    }

    /// <param name="time">Clock time at which the sound should be heard.</param>
    private void AddHitSound(HitSound sound, double time, float volume)
    {
        time -= gc.hitSoundOffsets.GetValueOrDefault(sound);
        if (sound != HitSound.None && time > dspTime) hitSoundsData.Add(new HitSoundsData(sound, time, volume));
    }
}
