namespace Tessaroon;

/// <summary>
/// Base class of story levels and of backgrounds that follow a song. When its scene is created, a script registers what happens
/// on which beat; this class then follows the song's clock and runs these actions. It also has helpers that all story levels
/// share.
/// </summary>
public abstract class PemmelBGScript : QuorBase
{
    private const double InitialBeat = -100;
    private const float DefaultBpm = 100;
    /// <summary>
    /// How far this clock is ahead of the conductor's. Constant, because scenery would jerk if the lead depended on the length of
    /// the frame, which each press and release shortens.
    /// </summary>
    private const double LeadSeconds = 1 / 60.0;

    private static PemmelBGScript? cachedInstance;

    /// <summary>Whether the harder variant of the level is played.</summary>
    public bool slumpo;
    /// <summary>The position of the song. The beat stops at <see cref="FinalBeat"/>; the time goes on.</summary>
    public double songBeat, songTime;
    /// <summary>Beat and time of the previous frame, estimated from the speed in this one.</summary>
    public double lastBeat, lastTime;
    public int lastFloor;
    /// <summary>Pitch of the song, and the real duration of one second of the song.</summary>
    public float rate = 1, speed = 1;
    public float currentBPM = DefaultBpm;
    public int lastSeenBPMIndex;
    /// <summary>Tempo changes of the song. The first one is at beat 0.</summary>
    public List<(double Beat, double Bpm)> bpms = [];
    /// <summary>The tile on which the run started.</summary>
    public int spawnFloor;
    public int updates;
    /// <summary>Whether the clock has started.</summary>
    public bool firstUpdateCompleted;
    /// <summary>Whether practice is completed, which stops the clock.</summary>
    public bool practiceWon;
    /// <summary>The scene's background camera, found by its name.</summary>
    public Camera? BGMovingCam;
    public Transform thisTransform = null!;

    // Tiles can hop on the beat, and sway. Each frame, scripts reset a tile with FloorResetPosition, then move it.

    /// <summary>For how many beats a tile rises before its beat, and falls after it.</summary>
    private const double Rise = 0.2, Fall = 0.3;

    /// <summary>Position and rotation that the last movement has added.</summary>
    public Vector3 modPosition;
    public float modRotation;

    /// <summary>Transparent white, for fading white things in and out.</summary>
    public readonly Color whiteClear = new(1, 1, 1, 0);

    // Actions on beats. The methods that register them have short names, because the story levels together call them hundreds of
    // times.
    public readonly List<ActionEntry> beatActions = [];
    public readonly List<ActionEntryArg> beatActionArgs = [];
    public readonly List<ActionEntry> beatUpdates = [];
    /// <summary>Indices of the first entries whose beat is still to come.</summary>
    public int curActionB, curActionBArgs;
    private readonly List<Tween> pausedTweens = [];

    /// <summary>Sparkles that cold and hot tiles use in turn. Empty in scenes without such tiles.</summary>
    public List<Vorivi_Sprite> tile_Star = [], tile_Glow = [], tile_Ember = [];
    public int tile_starIndex, tile_glowIndex, tile_emberIndex;
    /// <summary>Shows the result of a section.</summary>
    public Text? sectionJudgment;
    /// <summary>Texts whose shadow follows <see cref="FadeUITextColor"/>.</summary>
    public List<Text> textShadows = [];

    public static PemmelBGScript? instance => cachedInstance = cachedInstance.OrNull() ?? World.Find<PemmelBGScript>();

    /// <summary>
    /// The beat at which <see cref="songBeat"/> stops. Some lessons share their scenery with a large level. Without this limit,
    /// the later beats of that level would follow while a completed lesson waits for a key.
    /// </summary>
    protected virtual double FinalBeat => double.PositiveInfinity;

    public scrCamera camy => controller.camy;
    public scrPlanet redPlanet => controller.planetRed;
    public scrPlanet bluePlanet => controller.planetBlue;

    /// <summary>Derived scripts call this first, then register their actions and call <see cref="SortTables"/>.</summary>
    public override void OnCreate()
    {
        BGMovingCam = World.FindObject("BGMovingCam")?.Get<Camera>();
        thisTransform = Transform;
        bpms.Add((0, DefaultBpm));
    }

    public override void Update()
    {
        if (!firstUpdateCompleted) return;
        practiceWon = controller.currentState == States.Won && GCS.practiceMode;
        if (controller.currentState is not (States.Start or States.Fail2) && !practiceWon) UpdateSongPosition();
        UpdateTempo();
        ReadTables(songBeat);
        lastTime = songTime - Time.Delta;
        lastBeat = songBeat - controller.speed * conductor.bpm * Time.Delta / 60;
        lastFloor = controller.currentSeqID;
    }

    /// <summary>Starts the clock in the third frame, when the level has moved to its starting tile.</summary>
    public override void LateUpdate()
    {
        if (updates > 1 && !firstUpdateCompleted) FirstUpdate();
        updates++;
    }

    /// <summary>
    /// Starts the clock where the song will start: usually a count-in before the run's first tile, so that actions on these beats
    /// still run. In runs from the beginning, it starts at beat -100.
    /// </summary>
    public void FirstUpdate()
    {
        int start = controller.currentSeqID;
        if (start <= 0) songTime = songBeat = InitialBeat;
        else
        {
            double countIn = conductor.crotchetAtStart * conductor.adjustedCountdownTicks;
            songTime = Math.Max(0, controller.SongStartFor(lm.listFloors[start], controller.startsWithoutLeadIn) - countIn);
            songBeat = BeatAt(songTime);
        }
        currentBPM = (float)bpms[0].Bpm;
        UpdateTempo();
        lastFloor = start;
        lastTime = songTime;
        lastBeat = songBeat;
        rate = conductor.song.Pitch;
        speed = 1 / rate;
        CacheFloorPosition();
        firstUpdateCompleted = true;
        spawnFloor = start;
    }

    /// <summary>Real duration of some beats in seconds, at the song's pitch.</summary>
    /// <param name="bpm">-1 for the current tempo.</param>
    public float beats(float numBeats, float bpm = -1) => 60 / (bpm == -1 ? currentBPM : bpm) * numBeats / rate;

    /// <summary>Reads the song position. Actions run up to <see cref="LeadSeconds"/> early.</summary>
    private void UpdateSongPosition()
    {
        if (pausedTweens.Count > 0) ResumeTweens();
        songTime = conductor.songposition_minusi - conductor.crotchetAtStart * conductor.adjustedCountdownTicks + LeadSeconds;
        songBeat = Math.Min(BeatAt(songTime), FinalBeat);
    }

    public double BeatAt(double seconds) => scrMisc.GetBeatFromSongTimeAndBPMs(seconds, bpms, 0);

    private void UpdateTempo()
    {
        for (int i = lastSeenBPMIndex; i < bpms.Count && bpms[i].Beat <= songBeat; i++)
        {
            lastSeenBPMIndex = i;
            currentBPM = (float)bpms[i].Bpm;
        }
    }

    /// <summary>Stores where the tiles are, for <see cref="FloorResetPosition"/>.</summary>
    public void CacheFloorPosition() => CacheFloorPosition(0, int.MaxValue);

    public void CacheFloorPosition(int min, int max)
    {
        List<scrFloor> floors = lm.listFloors;
        for (int i = Math.Max(min, 0); i <= Math.Min(max, floors.Count - 1); i++)
        {
            scrFloor floor = floors[i];
            floor.storedPos = floor.thisTransform.Position;
            floor.storedRot = floor.thisTransform.EulerDeg;
            double turnAngle = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
            floor.perpendicularAngleVector = Towards((float)(floor.entryangle - turnAngle / 2));
        }
    }

    public void FloorResetPosition(scrFloor floor)
    {
        floor.thisTransform.Position = floor.storedPos;
        floor.thisTransform.EulerDeg = floor.storedRot;
    }

    /// <summary>Makes a tile hop on the beat. The side alternates from tile to tile and from beat to beat.</summary>
    /// <param name="ang">Direction in radians: 0 is up, clockwise is positive; -1 is perpendicular to the path.</param>
    /// <param name="rotAmt">In degrees.</param>
    public void FloorBeatVibe(scrFloor floor, float amt, float ang, float fBeatOffset, float fBeatMult, float rotAmt)
    {
        double passed = ((float)songBeat + Rise + fBeatOffset) * fBeatMult;
        double beat = Math.Floor(passed), beatFraction = passed - beat;
        float height = 0;
        if (passed >= 0 && beatFraction < Rise + Fall)
        {
            double progress = beatFraction < Rise ? beatFraction / Rise : (beatFraction - Rise) / Fall;
            height = (float)(beatFraction < Rise ? progress * progress : 1 - progress * progress) / 2;
            if ((long)beat % 2 != 0 != (floor.seqID % 2 != 0)) height = -height;
        }
        modRotation = height * rotAmt;
        Shift(floor, ang, amt * height);
        floor.thisTransform.EulerDeg += new Vector3(0, 0, modRotation);
    }

    /// <summary>Makes a tile sway, in a wave that runs along the path.</summary>
    public void FloorDrunkVibe(scrFloor floor, float amt, float ang, float period, float offset, float drunkspeed) =>
        Sway(floor, FirstTileAtSamePosition(floor).seqID, amt, ang, period, offset, drunkspeed);

    /// <summary>Makes a tile sway, in a wave that runs horizontally through the world.</summary>
    public void FloorDrunkVibeXPos(scrFloor floor, float amt, float ang, float period, float offset, float drunkspeed) =>
        Sway(floor, floor.thisTransform.Position.X, amt, ang, period, offset, drunkspeed);

    private void Sway(scrFloor floor, float wavePosition, float amt, float ang, float period, float offset, float drunkspeed) =>
        Shift(floor, ang, amt * 0.5f * MathF.Sin((wavePosition + (float)Time.Now * drunkspeed) / period * 2 * MathF.PI + offset));

    /// <summary>
    /// Returns the first of the tiles at this place. Midspins lead back to the same place, and tiles on top of each other must
    /// move together.
    /// </summary>
    private static scrFloor FirstTileAtSamePosition(scrFloor floor)
    {
        while (floor.prevfloor is { midSpin: true, prevfloor: { } previous }) floor = previous;
        return floor;
    }

    private void Shift(scrFloor floor, float ang, float distance)
    {
        modPosition = (ang == -1 ? floor.perpendicularAngleVector : Towards(ang)) * distance;
        floor.thisTransform.Position += modPosition;
    }

    private static Vector3 Towards(float bearing) => new(MathF.Sin(bearing), MathF.Cos(bearing), 0);

    /// <summary>Enables sprites, but fully transparent, so that they can be faded in.</summary>
    public void EnableStuff(List<Vorivi_Sprite> list)
    {
        foreach (Vorivi_Sprite sprite in list) EnableStuff(sprite);
    }

    public void EnableStuff(List<Vorivi_Sprite> list, Color col)
    {
        foreach (Vorivi_Sprite sprite in list) EnableStuff(sprite, col);
    }

    public void EnableStuff(Vorivi_Sprite s) => EnableStuff(s, s.materialColor.WithAlpha(0));

    public void EnableStuff(Vorivi_Sprite s, Color col)
    {
        s.Enabled = s.render.Enabled = true;
        s.materialColor = col;
    }

    public void FadeStuff(List<Vorivi_Sprite> list, float opacity, float time)
    {
        foreach (Vorivi_Sprite sprite in list) FadeStuff(sprite, opacity, time);
    }

    public void FadeStuff(List<Vorivi_Sprite> list, Color col, float time)
    {
        foreach (Vorivi_Sprite sprite in list) FadeStuff(sprite, col, time);
    }

    public void FadeStuff(Vorivi_Sprite s, float opacity, float time) => FadeStuff(s, s.materialColor.WithAlpha(opacity), time);

    /// <summary>
    /// Fades a sprite, and disables it once it is invisible. Stops a running fade first, which could otherwise disable a sprite
    /// that is fading in again.
    /// </summary>
    public void FadeStuff(Vorivi_Sprite s, Color col, float time)
    {
        Tweens.Kill(s);
        Tween fade = s.FadeMaterial(col, time);
        if (col.A <= 0) fade.OnComplete(() => s.Enabled = s.render.Enabled = false);
    }

    /// <summary>Registers an action for a beat. <see cref="ActionEntry"/> explains runs that start after it.</summary>
    public void mb(float b, Action a, float persist) => beatActions.Add(new ActionEntry(b, a, persist));

    /// <summary>
    /// Registers an action for a beat. Runs that start after it, but before <paramref name="persist"/>, call
    /// <paramref name="lateAction"/> instead.
    /// </summary>
    public void mbq(float b, Action a, Action lateAction, float persist) => beatActions.Add(new ActionEntry(b, a, persist, lateAction));

    /// <summary>Registers an action for a beat, with numbers as arguments.</summary>
    public void mba(float b, Action<List<float>> a, List<float> args, float persist) =>
        beatActionArgs.Add(new ActionEntryArg(b, a, args, persist));

    /// <summary>Registers an action that runs in every frame from one beat until another.</summary>
    public void mu(float t, Action a, float persist) => beatUpdates.Add(new ActionEntry(t, a, persist));
    public void mpf(float t, Action a, float persist) => mu(t, a, persist);

    /// <summary>Sorts the one-time actions by beat. Those on the same beat keep their order.</summary>
    public void SortTables()
    {
        Sort(beatActions, static entry => entry.fTime);
        Sort(beatActionArgs, static entry => entry.fTime);
    }

    private void ReadTables(double beat)
    {
        for (; curActionB < beatActions.Count && beat >= beatActions[curActionB].fTime; curActionB++)
        {
            ActionEntry entry = beatActions[curActionB];
            if (!IsDue(entry.fTime, entry.fPersist, beat)) continue;
            if (lastBeat < entry.fTime) Run(entry.aFunc, entry.aFunc, entry.fTime);
            else RunLate(entry.lateAction ?? entry.aFunc, entry.aFunc, entry.fTime);
        }
        for (; curActionBArgs < beatActionArgs.Count && beat >= beatActionArgs[curActionBArgs].fTime; curActionBArgs++)
        {
            ActionEntryArg entry = beatActionArgs[curActionBArgs];
            if (!IsDue(entry.fTime, entry.fPersist, beat)) continue;
            if (lastBeat < entry.fTime) Run(() => entry.aFunc(entry.args), entry.aFunc, entry.fTime);
            else RunLate(() => entry.aFunc(entry.args), entry.aFunc, entry.fTime);
        }
        for (int i = 0; i < beatUpdates.Count; i++)
        {
            ActionEntry entry = beatUpdates[i];
            if (entry.fTime <= beat && beat < entry.fPersist) Run(entry.aFunc, entry.aFunc, entry.fTime);
        }
    }

    /// <summary>
    /// Runs an action whose beat is before the start of the run. Its tweens continue from where they would be by now, at that
    /// beat's tempo.
    /// </summary>
    private void RunLate(Action action, Delegate registered, double beat)
    {
        var tempos = new TempoMap([.. bpms]);
        double seconds = tempos.DurationSeconds(beat, songBeat - beat) / rate;
        float previousBpm = currentBPM;
        currentBPM = (float)tempos.BpmAt(beat);
        Run(() => PauseUntilPlay(Tweens.RunWithHeadStart(seconds, action)), registered, beat);
        currentBPM = previousBpm;
    }

    /// <summary>After a start in the middle, pauses tweens until the song starts, to keep them in step with it.</summary>
    private void PauseUntilPlay(List<Tween> tweens)
    {
        if (spawnFloor <= 0 || controller.currentState != States.Start) return;
        tweens.ForEach(static tween => tween.Pause());
        pausedTweens.AddRange(tweens);
    }

    private void ResumeTweens()
    {
        pausedTweens.ForEach(static tween => tween.Play());
        pausedTweens.Clear();
    }

    /// <summary>Runs an action and logs exceptions, so that one of them doesn't stop the rest of the level.</summary>
    /// <param name="registered">The method that the script has registered, for the log.</param>
    private void Run(Action action, Delegate registered, double beat)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"{GetType().Name}, {registered.Method.Name} of beat {beat}");
        }
    }

    private bool IsDue(double time, double persist, double beat) => beat < persist || persist < 0 && lastBeat < time;

    private static void Sort<T>(List<T> table, Func<T, double> time)
    {
        List<T> sorted = [.. table.OrderBy(time)];
        table.Clear();
        table.AddRange(sorted);
    }

    public Vorivi_Sprite GetTileStar() => Next(tile_Star, ref tile_starIndex);
    public Vorivi_Sprite GetTileGlow() => Next(tile_Glow, ref tile_glowIndex);
    public Vorivi_Sprite GetTileEmber() => Next(tile_Ember, ref tile_emberIndex);

    public static float RandF(float mi, float ma) => Chance.Range(mi, ma);
    public static float RandSpread(float spread) => Chance.Range(-spread, spread);

    /// <summary>Maps a value from one range to another, without clamping it.</summary>
    public static float SCALE(float x, float l1, float h1, float l2, float h2) => (x - l1) * (h2 - l2) / (h1 - l1) + l2;

    /// <summary>
    /// Gives the background camera perspective: things on <see cref="Layers.Background"/> get smaller with their distance, except
    /// in the plane of the path.
    /// </summary>
    public void BGPersp() => BGMovingCam!.FocusDistance = -scrCamera.CameraZ;
    public void BGOrtho() => BGMovingCam!.FocusDistance = 0;

    public void FadeUITextColor(Color fore, Color back, float time)
    {
        ColourScheme scheme = scrVfx.instance.currentColourScheme;
        Tweens.To(() => scheme.colourText, color => scheme.colourText = color, fore, time).WithEase(Ease.Linear).WithTarget(this);
        Tweens.To(() => scheme.colourTextShadow, color => scheme.colourTextShadow = color, back, time).WithEase(Ease.Linear).WithTarget(this);
        foreach (Text text in textShadows)
            Tweens.To(() => text.ShadowColor, color => text.ShadowColor = color, back, time).WithEase(Ease.Linear)
                .WithTarget(text);
    }

    private const float ResultsY = -270, ResultsYAboveMedals = -190, ScreenHeight = 720;

    /// <summary>
    /// Makes room for the medals. After a win, a press only leaves the level once they have been shown. Does nothing in runs
    /// without grades.
    /// </summary>
    public void SetResultTextPos() => PositionResults(ResultsY);
    public void SetResultTextPos2() => PositionResults(ResultsYAboveMedals);

    /// <summary>Saves the better of the old and the new grade for each section, and returns them.</summary>
    public static int[] SaveMedals(string worldString, int[] newMedals)
    {
        int[] medals = Persistence.GetMedalsForDLCLevel(worldString);
        for (int i = 0; i < Math.Min(medals.Length, newMedals.Length); i++) medals[i] = Math.Max(medals[i], newMedals[i]);
        Persistence.SetMedalsForDLCLevel(worldString, medals);
        Persistence.Save(false);
        return medals;
    }

    public static void SaveT5Time(float newTime) => Persistence.t5BestTime = MathF.Min(newTime, Persistence.t5BestTime);

    private static Vorivi_Sprite Next(List<Vorivi_Sprite> pool, ref int index)
    {
        Vorivi_Sprite sprite = pool[index];
        index = index.IncrementWrap(pool.Count);
        return sprite;
    }

    private void PositionResults(float height)
    {
        if (!Sections.AreRecorded) return;
        // The heights are relative to the middle of the screen, but the text is anchored to its lower edge.
        uiController.txtResults.RectTransform.SetAnchorPosY(height + ScreenHeight / 2);
        controller.canExitLevel = false;
    }
}
