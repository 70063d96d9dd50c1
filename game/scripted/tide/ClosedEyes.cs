namespace Tessaroon;

/// <summary>
/// What one sees with closed eyes: cold and hot rings, which flare up for a beat or two, and in the dream a quilt as wide as the
/// sky. Left out with reduced effects and in practice mode.
/// </summary>
public sealed class ClosedEyes : StoryPiece
{
    private static readonly Vector2 size = new(26, 17);

    [Part("psytrance")] private SceneObject rings = null!;

    private Vorivi_Sprite psytrance = null!;

    public override void SetUp()
    {
        WorldParts.Fill(rings, size, "Scenery/Rings").Material.SetVector("_Size", new Vector4(size, 0, 0));
        psytrance = Vorivi_Sprite.AddTo(rings, []);
    }

    public override void RegisterActions()
    {
        if (lowVfx) return;
        foreach (int beat in (ReadOnlySpan<int>)[84, 92, 100, 108]) mb(beat, PsyCold, beat + 1);
        foreach (int beat in (ReadOnlySpan<int>)[88, 96, 104, 112]) mb(beat, PsyHot, beat + 1);
        foreach (int beat in (ReadOnlySpan<int>)[86, 90, 94, 97, 102, 106, 110, 113]) mb(beat, PsyOff, -1);
        mb(148, PsyRainbow, 176);
        mb(176, PsyFade, -1);
    }

    public override void Update()
    {
        if (rings.IsActive) psytrance.render.Material.SetFloat("_Beat", (float)songBeat);
    }

    public void PsyCold() => Show(0);
    public void PsyHot() => Show(1);
    public void PsyOff() => rings.SetActive(false);

    public void PsyRainbow()
    {
        if (!level.HasFullScenery) return;
        ((NoteFieldLevel)level).night.HideNightScenery();
        Show(5);
        psytrance.render.Material.SetVector("_Scale", new Vector4(2, 1, 0, 0));
    }

    public void PsyFade()
    {
        if (level.HasFullScenery) psytrance.render.FadeTo(0, beats(2)).OnComplete(PsyOff);
    }

    private void Show(int mood)
    {
        if (!level.HasFullScenery) return;
        rings.SetActive(true);
        psytrance.render.Material.SetFloat("_Mood", mood);
        psytrance.render.Color = level.whiteClear;
        psytrance.render.FadeTo(1, 0.2f);
    }
}
