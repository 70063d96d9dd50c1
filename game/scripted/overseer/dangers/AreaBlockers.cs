namespace Tessaroon;

/// <summary>Shut eyes that unfold on a beat, stay, and flicker away or fade.</summary>
/// <param name="lesson">Other ones than in the large level: which, and from which beat until which.</param>
public sealed class AreaBlockers(params (int Cover, float Beat, float Until)[] lesson) : StoryPiece
{
    /// <summary>Their outlines tell of them so long before.</summary>
    private const float AnnouncedBeats = 2;

    /// <summary>Those that hide a world; all others are as wide as one tile.</summary>
    private static readonly int[] overWorlds = [13, 14, 15];

    [Part("cover")] private List<SceneObject> covers = null!;

    private readonly Dictionary<int, AreaCover> areaCovers = [];

    private IEnumerable<scrFloor> FirstField =>
        lm.listFreeroam[0].listFloors.Where(static tile => tile.startPos != tile.prevfloor!.startPos);
    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/shut-eyes")!;
        foreach (SceneObject cover in covers)
        {
            SpriteRenderer Part(string frame, int order)
            {
                SpriteRenderer part = WorldParts.Picture(cover.Transform, frame, drawing.Find(frame), order, "Bg");
                part.Enabled = false;
                return part;
            }
            int number = int.Parse(cover.Name["cover".Length..]);
            string size = overWorlds.Contains(number) ? "2x2" : "1x2";
            areaCovers[number] = (AreaCover)cover.Add(new AreaCover { panel = Part($"shut-{size}", 41), outline = Part($"soon-{size}", 40) });
        }
    }

    public override void WriteBeats()
    {
        foreach ((int cover, float beat, float until) in lesson)
        {
            AreaBlocker(cover, beat, 1);
            HideBlocker(cover, until);
        }
        if (lesson.Length > 0) return;
        mb(-1, HideFR0, 91);
        mb(91, ShowFR0, -1);
        foreach ((int cover, float beat) in (ReadOnlySpan<(int, float)>)[(13, 16), (14, 20), (15, 22)]) AreaBlocker(cover, beat, 0.5f);
        foreach ((int cover, float beat) in (ReadOnlySpan<(int, float)>)[(17, 24), (18, 25), (19, 26), (16, 27)])
            AreaBlocker(cover, beat, 0.25f);
        for (int cover = 13; cover <= 19; cover++) HideBlocker(cover, 31);
        AreaBlocker(1, 67, 1);
        AreaBlocker(2, 67, 1);
        HideBlockerGentle(1, 84);
        HideBlocker(2, 91);
        AreaBlocker(21, 252.5f, 1);
        HideBlocker(21, 264.5f);
        AreaBlocker(4, 297, 1);
        AreaBlocker(5, 297, 1);
        AreaBlocker(6, 310, 1);
        for (int cover = 4; cover <= 6; cover++) HideBlocker(cover, 323.5f);
        AreaBlocker(20, 405, 1);
        HideBlocker(20, 416);
        AreaBlocker(7, 422, 1);
        HideBlocker(7, 427);
        AreaBlocker(8, L + 653, 1);
        AreaBlocker(9, L + 653, 1);
        AreaBlocker(10, L + 657, 1);
        AreaBlocker(11, L + 657.75f, 1);
        // Behind them he lies in bed: nothing flickers there.
        for (int cover = 8; cover <= 11; cover++) HideBlockerGentle(cover, L + 658.5f);
    }

    public void SpawnAreaBlocker(List<float> t) => areaCovers[(int)t[0]].Spawn(t[1]);
    public void HideAreaBlocker(List<float> t) => areaCovers[(int)t[0]].Hide();
    public void HideAreaBlockerGentle(List<float> t) => areaCovers[(int)t[0]].HideGentle();

    /// <summary>While the view turns nobody could read a field. Only where the planets come in it shows.</summary>
    public void HideFR0()
    {
        foreach (scrFloor tile in FirstField) tile.TweenOpacity(0, 0, Ease.Linear);
    }

    public void ShowFR0()
    {
        foreach (scrFloor tile in FirstField) tile.TweenOpacity(1, beats(2), Ease.Linear);
    }

    private void AreaBlocker(int w, float beat, float d)
    {
        mb(beat - AnnouncedBeats, () => areaCovers[w].Announce(beats(1)), -1);
        mba(beat, SpawnAreaBlocker, [w, d], -1);
    }

    /// <summary>With few effects they do not flicker.</summary>
    private void HideBlocker(int w, float beat) => mba(beat, lowVfx ? HideAreaBlockerGentle : HideAreaBlocker, [w], -1);
    private void HideBlockerGentle(int w, float beat) => mba(beat, HideAreaBlockerGentle, [w], -1);
}
