namespace Tessaroon;

/// <summary>
/// The base of every story level and of backgrounds that follow a song: when its scene is made, a script writes down what
/// happens on which beat; from then on this class reads the song's clock and lets it happen. It also has the tools that all
/// story levels share.
/// </summary>
public abstract class PemmelBGScript : QuorBase
{
    private const double BeforeTheSong = -100;
    private const float UsualBpm = 100;

    private static PemmelBGScript? found;

    /// <summary>The harder variant of the level is played.</summary>
    public bool slumpo;
    public double songBeat, songTime;
    /// <summary>The beat and time a frame ago, at the speed of this frame.</summary>
    public double lastBeat, lastTime;
    public int lastFloor;
    /// <summary>The song's pitch, and what one second of the song lasts at it.</summary>
    public float rate = 1, speed = 1;
    public float currentBPM = UsualBpm;
    public int lastSeenBPMIndex;
    /// <summary>Where the song changes its tempo, from beat 0 on.</summary>
    public List<(double Beat, double Bpm)> bpms = [];
    /// <summary>The tile on which play began.</summary>
    public int spawnFloor;
    public int updates;
    /// <summary>The clock runs.</summary>
    public bool firstUpdateCompleted;
    /// <summary>The clock stands for good.</summary>
    public bool practiceWon;
    /// <summary>The scene's background camera, found by its name.</summary>
    public Camera? BGMovingCam;
    public Transform thisTransform = null!;

    // Tiles that hop and sway with the song. Scripts put a tile back with FloorResetPosition and then add the sways of the
    // frame.

    /// <summary>In beats: a hop begins so long before its beat, and falls for so long after it.</summary>
    private const double Rise = 0.2, Fall = 0.3;

    /// <summary>What the last sway added.</summary>
    public Vector3 modPosition;
    public float modRotation;

    /// <summary>What most things fade to.</summary>
    public readonly Color whiteClear = new(1, 1, 1, 0);

    // What happens on which beat. The short names are written hundreds of times in each story level.
    public readonly List<ActionEntry> beatActions = [];
    public readonly List<ActionEntryArg> beatActionArgs = [];
    public readonly List<ActionEntry> beatUpdates = [];
    /// <summary>The first entries that have not been passed.</summary>
    public int curActionB, curActionBArgs;
    private readonly List<Tween> held = [];

    /// <summary>Sparkles that tiles borrow, each in its turn; filled by scenes with cold or hot tiles.</summary>
    public List<Vorivi_Sprite> tile_Star = [], tile_Glow = [], tile_Ember = [];
    public int tile_starIndex, tile_glowIndex, tile_emberIndex;
    /// <summary>Shows how a section went.</summary>
    public Text? sectionJudgment;
    /// <summary>Texts whose shadow follows <see cref="FadeUITextColor"/>.</summary>
    public List<Text> textShadows = [];

    public static PemmelBGScript? instance => found = found.OrNull() ?? World.Find<PemmelBGScript>();

    public scrCamera camy => controller.camy;
    public scrPlanet redPlanet => controller.planetRed;
    public scrPlanet bluePlanet => controller.planetBlue;

    /// <summary>Scripts call it first, then write down their beats and call <see cref="SortTables"/>.</summary>
    public override void OnCreate()
    {
        BGMovingCam = World.FindObject("BGMovingCam")?.Get<Camera>();
        thisTransform = Transform;
        bpms.Add((0, UsualBpm));
    }

    public override void Update()
    {
        if (!firstUpdateCompleted) return;
        practiceWon = controller.currentState == States.Won && GCS.practiceMode;
        if (controller.currentState is not (States.Start or States.Fail2) && !practiceWon) Advance();
        FollowTempo();
        ReadTables(songBeat);
        lastTime = songTime - Time.Delta;
        lastBeat = songBeat - controller.speed * conductor.bpm * Time.Delta / 60;
        lastFloor = controller.currentSeqID;
    }

    /// <summary>The level has found its start by the third frame.</summary>
    public override void LateUpdate()
    {
        if (updates > 1 && !firstUpdateCompleted) FirstUpdate();
        updates++;
    }

    /// <summary>Starts the clock where the song will: what is due in the beats before the first tile is still to come.</summary>
    public void FirstUpdate()
    {
        int start = controller.currentSeqID;
        if (start <= 0) songTime = songBeat = BeforeTheSong;
        else
        {
            double countIn = conductor.crotchetAtStart * conductor.adjustedCountdownTicks;
            songTime = Math.Max(0, controller.SongStartFor(lm.listFloors[start], controller.beginsOnTile) - countIn);
            songBeat = BeatAt(songTime);
        }
        currentBPM = (float)bpms[0].Bpm;
        FollowTempo();
        (lastFloor, lastTime, lastBeat) = (start, songTime, songBeat);
        rate = conductor.song.Pitch;
        speed = 1 / rate;
        CacheFloorPosition();
        firstUpdateCompleted = true;
        spawnFloor = start;
    }

    /// <summary>How many seconds some beats last.</summary>
    /// <param name="bpm">-1 takes the tempo of this moment.</param>
    public float beats(float numBeats, float bpm = -1) => 60 / (bpm == -1 ? currentBPM : bpm) * numBeats / rate;

    /// <summary>A frame ahead of the conductor, whose time is that of the frame before.</summary>
    private void Advance()
    {
        if (held.Count > 0) LetGo();
        songTime = conductor.songposition_minusi - conductor.crotchetAtStart * conductor.adjustedCountdownTicks + Time.Delta;
        songBeat = BeatAt(songTime);
    }

    private double BeatAt(double seconds) => scrMisc.GetBeatFromSongTimeAndBPMs(seconds, bpms, 0);

    private void FollowTempo()
    {
        for (int i = lastSeenBPMIndex; i < bpms.Count && bpms[i].Beat <= songBeat; i++)
        {
            lastSeenBPMIndex = i;
            currentBPM = (float)bpms[i].Bpm;
        }
    }

    /// <summary>Remembers where the tiles stand.</summary>
    public void CacheFloorPosition() => CacheFloorPosition(0, int.MaxValue);

    public void CacheFloorPosition(int min, int max)
    {
        List<scrFloor> floors = lm.listFloors;
        for (int i = Math.Max(min, 0); i <= Math.Min(max, floors.Count - 1); i++)
        {
            scrFloor floor = floors[i];
            floor.storedPos = floor.thisTransform.Position;
            floor.storedRot = floor.thisTransform.EulerDeg;
            double turn = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
            floor.perpendicularAngleVector = Towards((float)(floor.entryangle - turn / 2));
        }
    }

    public void FloorResetPosition(scrFloor floor)
    {
        floor.thisTransform.Position = floor.storedPos;
        floor.thisTransform.EulerDeg = floor.storedRot;
    }

    /// <summary>Hops on the beat, each tile and each beat to the other side.</summary>
    /// <param name="ang">The direction as a bearing in radians; -1 is across the path.</param>
    /// <param name="rotAmt">In degrees.</param>
    public void FloorBeatVibe(scrFloor floor, float amt, float ang, float fBeatOffset, float fBeatMult, float rotAmt)
    {
        double passed = ((float)songBeat + Rise + fBeatOffset) * fBeatMult;
        double beat = Math.Floor(passed), part = passed - beat;
        float height = 0;
        if (passed >= 0 && part < Rise + Fall)
        {
            double share = part < Rise ? part / Rise : (part - Rise) / Fall;
            height = (float)(part < Rise ? share * share : 1 - share * share) / 2;
            if ((long)beat % 2 != 0 != (floor.seqID % 2 != 0)) height = -height;
        }
        modRotation = height * rotAmt;
        Shift(floor, ang, amt * height);
        floor.thisTransform.EulerDeg += new Vector3(0, 0, modRotation);
    }

    /// <summary>Sways as if drunk, in a wave that runs along the path.</summary>
    public void FloorDrunkVibe(scrFloor floor, float amt, float ang, float period, float offset, float drunkspeed) =>
        Sway(floor, FirstHere(floor).seqID, amt, ang, period, offset, drunkspeed);

    /// <summary>The same, in a wave that runs across the world.</summary>
    public void FloorDrunkVibeXPos(scrFloor floor, float amt, float ang, float period, float offset, float drunkspeed) =>
        Sway(floor, floor.thisTransform.Position.X, amt, ang, period, offset, drunkspeed);

    private void Sway(scrFloor floor, float place, float amt, float ang, float period, float offset, float drunkspeed) =>
        Shift(floor, ang, amt * 0.5f * MathF.Sin((place + (float)Time.Now * drunkspeed) / period * 2 * MathF.PI + offset));

    /// <summary>Tiles to which midspins lead back lie on each other, and stay together.</summary>
    private static scrFloor FirstHere(scrFloor floor)
    {
        while (floor.prevfloor is { midSpin: true, prevfloor: { } before }) floor = before;
        return floor;
    }

    private void Shift(scrFloor floor, float ang, float distance)
    {
        modPosition = (ang == -1 ? floor.perpendicularAngleVector : Towards(ang)) * distance;
        floor.thisTransform.Position += modPosition;
    }

    private static Vector3 Towards(float bearing) => new(MathF.Sin(bearing), MathF.Cos(bearing), 0);

    /// <summary>Ready to be faded in.</summary>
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
    /// What nobody sees any more is switched off. A new fade ends the one before, which must not switch off what comes back.
    /// </summary>
    public void FadeStuff(Vorivi_Sprite s, Color col, float time)
    {
        Tweens.Kill(s);
        Tween fade = s.FadeMaterial(col, time);
        if (col.A <= 0) fade.OnComplete(() => s.Enabled = s.render.Enabled = false);
    }

    /// <summary>Once, on a beat; see <see cref="ActionEntry"/> for what a late start does with it.</summary>
    public void mb(float b, Action a, float persist) => beatActions.Add(new ActionEntry(b, a, persist));

    /// <summary>
    /// Once, on a beat; a start behind it, but before <paramref name="persist"/>, finds it done by <paramref name="atOnce"/>.
    /// </summary>
    public void mbq(float b, Action a, Action atOnce, float persist) => beatActions.Add(new ActionEntry(b, a, persist, atOnce));

    /// <summary>Once, on a beat, with numbers.</summary>
    public void mba(float b, Action<List<float>> a, List<float> args, float persist) =>
        beatActionArgs.Add(new ActionEntryArg(b, a, args, persist));

    /// <summary>In every frame from one beat until another.</summary>
    public void mu(float t, Action a, float persist) => beatUpdates.Add(new ActionEntry(t, a, persist));
    public void mpf(float t, Action a, float persist) => mu(t, a, persist);

    /// <summary>Entries of one beat keep the order in which they were written down.</summary>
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
            else RunLate(entry.atOnce ?? entry.aFunc, entry.aFunc, entry.fTime);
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

    /// <summary>Who begins in the middle sees each movement as far as it would have come, at the tempo in which it began.</summary>
    private void RunLate(Action action, Delegate written, double beat)
    {
        var tempos = new TempoMap([.. bpms]);
        double seconds = tempos.Seconds(beat, songBeat - beat) / rate;
        float bpmNow = currentBPM;
        currentBPM = (float)tempos.BpmAt(beat);
        Run(() => HoldUntilPlay(Tweens.RunSince(seconds, action)), written, beat);
        currentBPM = bpmNow;
    }

    /// <summary>However long the player waits before a first press in the middle, nothing runs ahead of the song.</summary>
    private void HoldUntilPlay(List<Tween> movements)
    {
        if (spawnFloor <= 0 || controller.currentState != States.Start) return;
        movements.ForEach(static tween => tween.Pause());
        held.AddRange(movements);
    }

    private void LetGo()
    {
        held.ForEach(static tween => tween.Play());
        held.Clear();
    }

    /// <summary>What fails on one beat must not stop the rest of the level.</summary>
    /// <param name="written">What the script wrote down, for its name.</param>
    private void Run(Action action, Delegate written, double beat)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"{GetType().Name}, {written.Method.Name} of beat {beat}");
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

    /// <summary>From one range to another, and on beyond its ends.</summary>
    public static float SCALE(float x, float l1, float h1, float l2, float h2) => (x - l1) * (h2 - l2) / (h1 - l1) + l2;

    /// <summary>
    /// What stands on <see cref="Layers.Background"/> gets smaller with its distance; in the plane of the road it stays as it is.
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

    private const float ResultsLine = -270, ResultsLineAboveMedals = -190, ScreenHeight = 720;

    /// <summary>
    /// Makes room for the medals; the results can be left once those have been shown. Runs without grades have none to wait for.
    /// </summary>
    public void SetResultTextPos() => PlaceResults(ResultsLine);
    public void SetResultTextPos2() => PlaceResults(ResultsLineAboveMedals);

    /// <summary>Keeps the better grade of each section, and gives them.</summary>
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

    private void PlaceResults(float height)
    {
        if (!Sections.AreRecorded) return;
        // The heights count from the middle of the screen, the text hangs on its lower edge.
        uiController.txtResults.RectTransform.SetAnchorPosY(height + ScreenHeight / 2);
        controller.canExitLevel = false;
    }
}
