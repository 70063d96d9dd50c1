/*
 * Stages a passage of the song with a sky, clouds, three papers with words and a grid of squares.
 * SetUp prepares the lists, and RegisterActions ties the other steps to beats: enable, fade in,
 * show the words, sweep the squares twice, fade out, hide. The order matters, because the fades
 * work on what InnervoiceSetup has enabled. When lowVfx is set, the squares are not built and the
 * steps that use them leave them out.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>Three words appear, with a long and a short pause between them, and the path repeats their rhythm.</summary>
public sealed class WarmUpStall : FairPiece
{
    private const float Bpm = 140;
    private static readonly Color cloudColor = Color.Hex("c2603c"), paperColor = new(1, 0.7f, 0);

    [Part] private List<SpriteRenderer> warm = null!, warmCloud = null!, slip = null!;

    private List<Vorivi_Sprite> innervoice_sky = [], innervoice_clouds = [], innervoice_text = [];
    private readonly List<Text> wordTexts = [];
    private Transform innervoice_quads_rot = null!;
    private readonly List<Vorivi_Mesh> innervoice_quads = [];

    public override void SetUp()
    {
        innervoice_sky = HideScenery(warm);
        innervoice_clouds = HideScenery(warmCloud);
        innervoice_text = HideScenery(slip);
        foreach (Vorivi_Sprite paper in innervoice_text)
        {
            // The key is numbered from the count before the addition, so the first is
            // vorivi.word1. One text for each paper keeps the indexes of both lists equal, which
            // InnervoiceText relies on.
            wordTexts.Add(AddText(paper, $"vorivi.word{wordTexts.Count + 1}"));
        }
        // Without this call innervoice_quads_rot stays null, so QuadSwipe and InnervoiceHide test
        // the same flag before they touch it.
        if (!lowVfx) QuadSetup();
    }

    public override void RegisterActions()
    {
        mb(41, InnervoiceSetup, 72);
        mb(45, InnervoiceFadeIn, 72);
        mb(48.5f, InnervoiceText, 57);
        mb(57, QuadSwipeRight, 61);
        mb(61, QuadSwipeLeft, 65);
        // The fade takes 4 beats and ends at 69. Keep it ahead of InnervoiceHide at 72.
        mb(65, InnervoiceFadeOut, 72);
        mb(72, InnervoiceHide, -1);
    }

    public void InnervoiceSetup()
    {
        level.EnableStuff(innervoice_sky);
        level.EnableStuff(innervoice_clouds, cloudColor.WithAlpha(0));
        level.EnableStuff(innervoice_text, level.whiteClear);
    }

    public void InnervoiceFadeIn()
    {
        level.FadeStuff(innervoice_sky, 1, beats(4, Bpm));
        level.FadeStuff(innervoice_clouds, cloudColor, beats(4, Bpm));
    }

    /// <summary>Shows the three words, on beats 48.5, 50 and 51.</summary>
    public void InnervoiceText()
    {
        for (int i = 0; i < innervoice_text.Count; i++)
        {
            Vorivi_Sprite paper = innervoice_text[i];
            Text word = wordTexts[i];
            // Counted from beat 48.5, an offset of 1.5 gives beat 50 and 2.5 gives 51. At 140
            // beats per minute these are about 0.64 and 1.07 seconds.
            float waitSeconds = beats(i switch { 0 => 0, 1 => 1.5f, _ => 2.5f }, Bpm), staySeconds = beats(4, Bpm);
            // The target is worked out before the wait, from the paper's position at the call. The
            // slide takes 0.3 seconds whatever speed is, unlike the fades below.
            Tweens.Group().Wait(waitSeconds).Append(paper.Transform.MoveLocalXTo(paper.Transform.LocalPosition.X + 1, 0.3f, Ease.OutCubic))
                .OnPausableRealTime();
            Tweens.Group().Wait(waitSeconds).Append(paper.FadeMaterial(Color.White, 0.3f * speed)).Join(word.FadeTo(1, 0.3f * speed))
                .Wait(staySeconds)
                .Append(paper.FadeMaterial(level.whiteClear, 1.5f * speed)).Join(word.FadeTo(0, 1.5f * speed)).OnPausableRealTime();
        }
    }

    /// <summary>After the words, paper squares sweep over the sky and back, unless effects are reduced.</summary>
    public void QuadSwipeRight() => QuadSwipe(1);
    public void QuadSwipeLeft() => QuadSwipe(-1);

    public void QuadSwipe(float dir)
    {
        if (lowVfx) return;
        innervoice_quads_rot.LocalEulerDeg = new Vector3(0, 0, 5 * dir);
        foreach (Vorivi_Mesh quad in innervoice_quads)
        {
            // Columns run from 0 to 5.5. To the right, the waits grow from 0 to 0.11 seconds; to
            // the left, they shrink from 0.15 to 0.04, so the rightmost column starts first. A
            // column above 7.5 would make that wait negative.
            float waitSeconds = dir > 0 ? 0.02f * quad.miscf : 0.15f - 0.02f * quad.miscf;
            Transform quadTransform = quad.Transform;
            float height = quadTransform.LocalPosition.Y;
            quadTransform.LocalEulerDeg = Vector3.Zero;
            Tweens.Group().Wait(waitSeconds).Append(quad.render.FadeTo(0.4f, 0.4f * speed)).Wait(0.6f * speed).Append(quad.render.FadeTo(0, speed))
                .OnPausableRealTime();
            Tweens.Group().Wait(waitSeconds).Append(quadTransform.MoveLocalYTo(height + 1, speed, Ease.OutBack))
                .Append(quadTransform.MoveLocalYTo(height, speed, Ease.InOutCubic))
                .OnPausableRealTime();
            // The turn begins when the fade-in above is complete.
            Tweens.Group().Wait(waitSeconds + 0.4f * speed).Append(quadTransform.TurnBy(210 * dir, speed, Ease.InOutCubic)).OnPausableRealTime();
            // The step of zero seconds sets the starting size only after the wait. Shrinking ends
            // at 2.1 * speed, just after the fade to clear ends at 2 * speed.
            Tweens.Group().Wait(waitSeconds).Append(quadTransform.ScaleTo(0.4f, 0)).Append(quadTransform.ScaleTo(0.8f, 0.5f * speed, Ease.OutCubic))
                .Wait(0.6f * speed)
                .Append(quadTransform.ScaleTo(0, speed, Ease.InCubic)).OnPausableRealTime();
        }
    }

    public void InnervoiceFadeOut()
    {
        level.FadeStuff(innervoice_sky, 0, beats(4, Bpm));
        level.FadeStuff(innervoice_clouds, cloudColor.WithAlpha(0), beats(4, Bpm));
    }

    public void InnervoiceHide()
    {
        foreach (Vorivi_Sprite paper in innervoice_text) paper.Object.SetActive(false);
        if (!lowVfx) innervoice_quads_rot.Object.SetActive(false);
    }

    /// <summary>Lays out the paper squares in rows of six, every other row shifted by half a column.</summary>
    private void QuadSetup()
    {
        const int quadsPerRow = 6, rowCount = 7;
        // Shares the parent of the scenery, so warm needs at least one entry, and that entry a
        // parent.
        innervoice_quads_rot = WorldParts.Holder(warm[0].Transform.Parent!, "Quads", Vector2.Zero).Transform;
        for (int i = 0; i < quadsPerRow * rowCount; i++)
        {
            int row = i / quadsPerRow;
            // For i = 8, the row is 1, the column 2.5, x is 0 and the height 6. Even rows span x
            // from -10 to 10, odd ones from -8 to 12.
            float column = i % quadsPerRow + (row % 2 == 0 ? 0 : 0.5f), x = 4 * column - 10;
            SpriteRenderer paper = WorldParts.Picture(innervoice_quads_rot, "Quad", Content.FindSprite("figures/fair/quad"), 23, "Bg");
            paper.Color = paperColor.WithAlpha(0);
            paper.Transform.LocalPosition = new Vector3(x, 8 - 2 * row - 0.06f * x, 0);
            paper.Transform.LocalScale = Vector3.Zero;
            innervoice_quads.Add((Vorivi_Mesh)paper.Object.Add(new Vorivi_Mesh { miscf = column }));
        }
    }
}
