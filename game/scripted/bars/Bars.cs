namespace Tessaroon;

/// <summary>The bars in front of the clockwork. Each turns differently when the camera rolls; all share one opacity.</summary>
public sealed class Bars : StoryPiece
{
    [Part] private List<SceneObject> bar = null!;

    /// <summary>The x position is the opacity of all bars.</summary>
    public SceneObject barAlpha = null!;

    public override void SetUp()
    {
        barAlpha = new SceneObject("Bar Opacity", level.Transform);
        barAlpha.Transform.Position = Vector3.Zero;
        for (int i = 0; i < bar.Count; i++)
        {
            bar[i].Add(new BarFade { ap = barAlpha.Transform });
            bar[i].Add(new BarRotate { mult = 0.5f + i * 7 % bar.Count / (bar.Count - 1f) });
        }
    }

    public override void RegisterActions()
    {
        mb(-4, BarsOn, 999);
        mb(76, BarsOff, 203);
        mb(204, BarsOn, 205);
        mb(224, BarsOff, slumpo ? 251 : 225);
        if (!slumpo) return;
        mb(252, BarsOn, 253);
        mb(368, BarsOff, 999);
    }

    public void BarsOn() => Fade(lowVfx ? 0 : 1, lowVfx ? 0 : 4);
    public void BarsOff() => Fade(0, 4);
    public void BarsOnQ() => Fade(lowVfx ? 0 : 1, 0);
    public void BarsOffQ() => Fade(0, 0);

    private void Fade(float opacity, float durationBeats)
    {
        if (lowQual) return;
        Tweens.Kill(barAlpha.Transform);
        barAlpha.Transform.MoveXTo(opacity, beats(durationBeats));
    }
}
