namespace Tessaroon;

/// <summary>
/// The base of every story level and of backgrounds that follow a song: when its scene is made, a script writes down what
/// happens on which beat; from then on this class reads the song's clock and lets it happen. It also has the tools that all
/// story levels share.
/// </summary>
public abstract partial class PemmelBGScript : QuorBase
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
}
