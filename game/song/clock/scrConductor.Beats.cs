namespace Tessaroon;

// Beats and bars, and who moves to them.
public sealed partial class scrConductor
{
    private List<QuorBase> _onBeats = [];
    private readonly float[] _spectrum = new float[1024];
    /// <summary>Many scenes have nobody who listens; they are not searched again on every beat.</summary>
    private bool hasSoughtListeners;

    public int beatNumber, barNumber;
    public int crotchetsPerBar = 8;
    public double nextBeatTime, nextBarTime;
    /// <summary>The frame of the latest beat.</summary>
    public int onBeatFrame = -1;
    public bool getSpectrum;

    public bool onBeatHappened => Time.Frame == onBeatFrame;

    /// <summary>Who is told of every beat; filled on first use with the objects tagged "Beat".</summary>
    public List<QuorBase> onBeats
    {
        get
        {
            if (_onBeats.Count == 0) LoadOnBeats();
            return _onBeats;
        }
        set => _onBeats = value;
    }

    /// <summary>1024 bands of the song's first channel, filled from the next frame on.</summary>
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
        hasSoughtListeners = true;
        foreach (SceneObject tagged in World.FindObjectsWithTag("Beat"))
            if (tagged.Get<QuorBase>() is { } script) _onBeats.Add(script);
    }

    public override void OnBeat()
    {
        if (!hasSoughtListeners) LoadOnBeats();
        // Who hears the beat may add others or leave.
        for (int i = 0; i < _onBeats.Count; i++)
            if (_onBeats[i].Exists()) _onBeats[i].OnBeat();
        if (controller.OrNull()?.gameworld == true)
            foreach (scrFloor tile in lm.listFloors) tile.OnBeat();
        onBeatFrame = Time.Frame;
    }

    /// <summary>One beat and one bar a frame at most: after a long frame they catch up one by one.</summary>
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
        AudioSource heard = preview is { playing: true, audioSource: { } previewSource } ? previewSource : song;
        heard.ReadSpectrum(_spectrum);
    }
}
