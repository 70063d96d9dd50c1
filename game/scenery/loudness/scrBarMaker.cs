namespace Tessaroon;

/// <summary>Fills the width of the view with bars, each for a frequency band of the song.</summary>
public sealed class scrBarMaker : QuorBase
{
    /// <summary>The lowest bands are skipped, because they hum the same in every song.</summary>
    private const int SkippedBands = 20;

    /// <summary>The template for all bars.</summary>
    public SceneObject objBar = null!;
    /// <summary>Distance from bar to bar, and how much of it is a gap.</summary>
    public float barwidth = 1, barborder;
    public int minfreq = 50, maxfreq = 1000;
    public List<scrBgbarnew> listBgbars = [];

    public float[] spectrum => conductor.spectrum;

    public override void Start()
    {
        float width = 2 * scrCamera.instance.Bgcamstatic.HalfView.X;
        int count = (int)(width / barwidth) + 1;
        for (int i = 0; i < count; i++)
        {
            SceneObject bar = objBar.Copy(Transform);
            bar.Transform.Position = new Vector3(barwidth * (i + 0.5f) - width / 2, Transform.Position.Y, 0);
            bar.Transform.ScaleX(barwidth - barborder);
            if (bar.Get<scrParallax>() is { } parallax)
            {
                parallax.SetNewStartPosition(bar.Transform.Position);
                parallax.Enabled = true;
            }
            var barScript = bar.Get<scrBgbarnew>()!;
            barScript.barmaker = this;
            int band = (int)MathF.Round((float)i / count * (maxfreq - minfreq)) + minfreq + SkippedBands;
            barScript.freq = Math.Min(band, spectrum.Length - 1);
            listBgbars.Add(barScript);
        }
        objBar.SetActive(false);
    }

    /// <summary>Has no visible effect, because these bars keep their colour.</summary>
    public void Flash(scrBackgroundBars.BarStatus status)
    {
        (Color start, Color end) = BarFlashes.FlashColorsFor(status);
        foreach (scrBgbarnew bar in listBgbars) bar.Flash(start, end);
    }

    public void Damage() => Flash(scrBackgroundBars.BarStatus.miss);
    public float GetFailMultiplier() => BarFlashes.OverloadHeightBoost;
}
