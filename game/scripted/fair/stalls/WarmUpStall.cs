using System.Numerics;

namespace Tessaroon;

/// <summary>Walk as it is said: three words arrive, long then short, and the road repeats them.</summary>
public sealed class WarmUpStall : FairPiece
{
    private const float Bpm = 140;
    private static readonly Color dusk = Color.Hex("c2603c");

    [Part] private List<SpriteRenderer> warm = null!, warmCloud = null!, slip = null!;

    private List<Vorivi_Sprite> innervoice_sky = [], innervoice_clouds = [], innervoice_text = [];
    private readonly List<Text> words = [];

    public override void SetUp()
    {
        (innervoice_sky, innervoice_clouds, innervoice_text) = (Fold(warm), Fold(warmCloud), Fold(slip));
        foreach (Vorivi_Sprite paper in innervoice_text)
        {
            Text word = HudTemplates.WorldText(paper.Transform, "Word");
            word.Transform.Parent!.LocalScale *= 0.62f;
            (word.Content, word.OutlineWidth, word.Color) = (QelString.Get($"vorivi.word{words.Count + 1}"), 0, Color.Hex("7a3550").WithAlpha(0));
            QelString.SetLocalizedFont(word);
            words.Add(word);
        }
    }

    public override void WriteBeats()
    {
        mb(41, InnervoiceSetup, 64);
        mb(45, InnervoiceFadeIn, -1);
        mb(48.5f, InnervoiceText, -1);
        mb(65, InnervoiceFadeOut, -1);
        mb(72, InnervoiceHide, -1);
    }

    public void InnervoiceSetup()
    {
        level.EnableStuff(innervoice_sky);
        level.EnableStuff(innervoice_clouds, dusk.WithAlpha(0));
        level.EnableStuff(innervoice_text, level.whiteClear);
    }

    public void InnervoiceFadeIn()
    {
        level.FadeStuff(innervoice_sky, 1, beats(4, Bpm));
        level.FadeStuff(innervoice_clouds, dusk, beats(4, Bpm));
    }

    /// <summary>On 48.5, 50 and 51.</summary>
    public void InnervoiceText()
    {
        for (int i = 0; i < innervoice_text.Count; i++)
        {
            Vorivi_Sprite paper = innervoice_text[i];
            Text word = words[i];
            float wait = beats(i switch { 0 => 0, 1 => 1.5f, _ => 2.5f }, Bpm), stay = beats(4, Bpm);
            Tweens.Group().Wait(wait).Append(paper.Transform.MoveLocalXTo(paper.Transform.LocalPosition.X + 1, 0.3f, Ease.OutCubic))
                .OnUnpausedTime();
            Tweens.Group().Wait(wait).Append(paper.FadeMaterial(Color.White, 0.3f * speed)).Join(word.FadeTo(1, 0.3f * speed)).Wait(stay)
                .Append(paper.FadeMaterial(level.whiteClear, 1.5f * speed)).Join(word.FadeTo(0, 1.5f * speed)).OnUnpausedTime();
        }
    }

    public void InnervoiceFadeOut()
    {
        level.FadeStuff(innervoice_sky, 0, beats(4, Bpm));
        level.FadeStuff(innervoice_clouds, dusk.WithAlpha(0), beats(4, Bpm));
    }

    public void InnervoiceHide()
    {
        foreach (Vorivi_Sprite paper in innervoice_text) paper.Object.SetActive(false);
    }
}
