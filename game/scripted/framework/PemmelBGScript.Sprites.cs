namespace Tessaroon;

/// <summary>Sprites that are shown and faded in groups, by the colour of their material: their own colour stays free.</summary>
public abstract partial class PemmelBGScript
{
    /// <summary>What most things fade to.</summary>
    public readonly Color whiteClear = new(1, 1, 1, 0);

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
}
