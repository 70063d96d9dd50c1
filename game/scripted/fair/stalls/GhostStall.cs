using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Sharp corners need two quick presses; between them are tiles with ghosts, which need only one. Each ghost slides off and fades
/// on the beat of its tile.
/// </summary>
public sealed class GhostStall : FairPiece
{
    private const float Bpm = 215;
    private static readonly int[] haunted = [805, 810, 819, 821, 823];
    /// <summary>Position of a ghost relative to its tile.</summary>
    private static readonly Vector3 seat = new(0, 0.2f, 0);
    private static readonly float[] corners =
        [802, 806, 807.5f, 809, 811, 812.5f, 814, 815.5f, 817, 818, 820, 822, 824, 826, 827.5f, 829, 830];

    [Part] private List<SpriteRenderer> icicles = null!;

    public int current_tri2;
    private List<Vorivi_Sprite> triangle2_bgstuff = [];
    private readonly List<Vorivi_Sprite> triangles2 = [], ghosts = [];

    public override void SetUp()
    {
        triangle2_bgstuff = Fold(icicles);
        for (int i = 0; i < corners.Length; i++) triangles2.Add(Put("fair", "icicle", 195, "Bg"));
        foreach (int beat in haunted)
        {
            ghosts.Add(Put("ghost", "drift", 30, "FloorTop"));
            ghosts[^1].Transform.Position = TileAt(beat, level.Score.Tempo).Transform.Position + seat;
        }
    }

    public override void WriteBeats()
    {
        mb(793, Triangles2Setup, 834);
        mb(794, Triangles2FadeIn, 834);
        foreach (float beat in corners) mb(beat, Triangle2Appear, -1);
        for (int i = 0; i < haunted.Length; i++)
        {
            int k = i;
            mb(haunted[i], () => Triangle2GhostAppear(k), -1);
        }
        mb(834, Triangles2FadeOut, -1);
    }

    public void Triangles2Setup()
    {
        level.EnableStuff(triangle2_bgstuff);
        level.EnableStuff(triangles2);
        for (int k = 0; k < ghosts.Count; k++)
            if (!IsBehindStart(k)) level.EnableStuff(ghosts[k], level.whiteClear);
    }

    public void Triangles2FadeIn()
    {
        level.FadeStuff(triangle2_bgstuff, 1, beats(8, Bpm));
        level.FadeStuff(ghosts, 1, beats(8, Bpm));
    }

    public void Triangle2Appear()
    {
        int k = current_tri2++;
        float side = k % 2 == 0 ? 1 : -1;
        Vector3 way = new(side * PemmelBGScript.RandF(3, 5), PemmelBGScript.RandF(2, 4), 0);
        TriangleStall.PopUp(level, triangles2[k], (k % 2 == 0 ? level.redPlanet : level.bluePlanet).Transform.Position + way, 0.8f);
    }

    public void Triangle2GhostAppear(int k)
    {
        if (IsBehindStart(k)) return;
        Vorivi_Sprite g = ghosts[k];
        Transform place = g.Transform;
        float sx = k == 3 ? 1 : -1, sy = k == 1 ? -1 : 1;
        Tweens.Kill(g);
        g.Enabled = g.render.Enabled = true;
        place.LocalScale = new Vector3(-1.3f * sx, 1.3f * sy, 1.3f);
        place.MoveXTo(place.Position.X + 1.5f * sx, 0.5f * speed, Ease.OutCubic).OnUnpausedTime();
        place.MoveYTo(place.Position.Y + 1.5f * sy, 0.6f * speed, Ease.Linear).OnUnpausedTime();
        Tweens.Group().Append(g.FadeMaterial(Color.White.WithAlpha(0.9f), 0.2f * speed)).Append(g.FadeMaterial(level.whiteClear, 0.4f * speed))
            .OnUnpausedTime().OnComplete(() => g.render.Enabled = false);
    }

    public void Triangles2FadeOut()
    {
        level.FadeStuff(triangle2_bgstuff, 0, beats(8, Bpm));
        level.FadeStuff(triangles2, 0, beats(8, Bpm));
    }

    /// <summary>Whether the run started on the ghost's tile or after it, so that the ghost has already gone.</summary>
    private bool IsBehindStart(int k) => TileAt(haunted[k], level.Score.Tempo).seqID <= level.spawnFloor;

    private Vorivi_Sprite Put(string drawing, string row, int order, string layer)
    {
        Vorivi_Sprite sprite = Figure(drawing, row, null, order, layer);
        sprite.render.Enabled = false;
        return sprite;
    }
}
