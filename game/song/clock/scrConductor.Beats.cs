namespace Tessaroon;

// Beats and bars, and the objects that react to them.
public sealed partial class scrConductor
{
    private List<QuorBase> _onBeats = [];
    private readonly float[] _spectrum = new float[1024];
    /// <summary>
    /// Whether the scene was searched for listeners. Many scenes have none, and aren't searched again on every beat.
    /// </summary>
    private bool hasSearchedForListeners;

    public int beatNumber, barNumber;
    private int crotchetsPerBar = 8;
    private double nextBeatTime, nextBarTime;
    /// <summary>The frame of the latest beat.</summary>
    private int onBeatFrame = -1;
    private bool getSpectrum;

    public bool onBeatHappened => Time.Frame == onBeatFrame;

    /// <summary>
    /// Scripts that are notified of every beat. Filled on first use with the first script of each object tagged "Beat".
    /// </summary>
    public List<QuorBase> onBeats
    {
        get
        {
            if (_onBeats.Count == 0) LoadOnBeats();
            return _onBeats;
        }
        set => _onBeats = value;
    }

    /// <summary>
    /// Strength of 1024 frequency bands in the first channel of the song that is playing. Reading it starts the measurement, with
    /// first values in the next frame.
    /// </summary>
    public float[] spectrum
    {
        get
        {
            getSpectrum = true;
            return _spectrum;
        }
    }

    public void LoadOnBeats()
    {
        if (_onBeats.Count > 0) return;
        hasSearchedForListeners = true;
        foreach (SceneObject tagged in World.FindObjectsWithTag("Beat"))
            if (tagged.Get<QuorBase>() is { } script) _onBeats.Add(script);
    }

    public override void OnBeat()
    {
        if (!hasSearchedForListeners) LoadOnBeats();
        // Listeners may add or remove others, so don't use foreach.
        for (int i = 0; i < _onBeats.Count; i++)
            if (_onBeats[i].Exists()) _onBeats[i].OnBeat();
        if (controller.OrNull()?.gameworld == true)
            foreach (scrFloor tile in lm.listFloors) tile.OnBeat();
        onBeatFrame = Time.Frame;
    }

    /// <summary>Counts at most one beat and one bar per frame. After a long frame, the following ones catch up.</summary>
    private void CountBeats()
    {
        if (songposition_minusi > nextBeatTime)
        {
            OnBeat();
            nextBeatTime += crotchetAtStart;
            beatNumber++;
        }
        if (songposition_minusi > nextBarTime)
        {
            nextBarTime += crotchetAtStart * crotchetsPerBar;
            barNumber++;
        }
    }

    private void ReadSpectrum()
    {
        if (!getSpectrum || GCS.lofiVersion) return;
        PreviewSongPlayer? preview = CLSComponent.OrNull()?.previewSongPlayer;
        AudioSource audibleSource = preview is { playing: true, audioSource: { } previewSource } ? previewSource : song;
        audibleSource.ReadSpectrum(_spectrum);
    }
}
