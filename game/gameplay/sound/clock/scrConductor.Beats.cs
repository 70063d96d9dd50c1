namespace Tessaroon;

public sealed partial class scrConductor
{
    private List<QuorBase> _onBeats = [];
    private readonly float[] _spectrum = new float[1024];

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

    public void LoadOnBeats() { } // declared only
    public override void OnBeat() { } // declared only
}
