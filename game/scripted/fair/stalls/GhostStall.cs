/*
 * Builds and animates the figures for song beats 793 to 834. SetUp makes one hidden icicle per
 * corner beat and one hidden ghost per ghost beat, and RegisterActions ties the other methods to
 * their beats. Corner beats draw icicles in turn through the shared counter current_tri2, while
 * ghosts are picked by index, so ghosts and ghostBeats must keep the same order.
 * TriangleStall.PopUp does the icicles' pop-up.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Sharp corners need two quick presses; between them are tiles with ghosts, which need only one. Each ghost slides off and fades
/// on the beat of its tile.
/// </summary>
public sealed class GhostStall : FairPiece
{
    private const float Bpm = 215;
    /// <summary>
    /// Order matters beyond timing: Triangle2GhostAppear gives indexes 1 and 3, here beats 810 and
    /// 821, their own directions.
    /// </summary>
    private static readonly int[] ghostBeats = [805, 810, 819, 821, 823];
    private static readonly Vector3 ghostOffset = new(0, 0.2f, 0);
    private static readonly float[] cornerBeats =
        [802, 806, 807.5f, 809, 811, 812.5f, 814, 815.5f, 817, 818, 820, 822, 824, 826, 827.5f, 829, 830];

    [Part] private List<SpriteRenderer> icicles = null!;

    /// <summary>
    /// Next unused icicle. It only rises, once per corner beat, so triangles2 needs at least as
    /// many entries as there are calls.
    /// </summary>
    public int current_tri2;
    private List<Vorivi_Sprite> triangle2_bgstuff = [];
    private readonly List<Vorivi_Sprite> triangles2 = [], ghosts = [];

    public override void SetUp()
    {
        triangle2_bgstuff = HideScenery(icicles);
        for (int i = 0; i < cornerBeats.Length; i++) triangles2.Add(MakeHiddenFigure("fair", "icicle", 195, "Bg"));
        foreach (int beat in ghostBeats)
        {
            ghosts.Add(MakeHiddenFigure("ghost", "drift", 30, "FloorTop"));
            ghosts[^1].Transform.Position = TileAt(beat, level.Score.Tempo).Transform.Position + ghostOffset;
        }
    }

    public override void RegisterActions()
    {
        mb(793, Triangles2Setup, 834);
        mb(794, Triangles2FadeIn, 834);
        foreach (float beat in cornerBeats) mb(beat, Triangle2Appear, -1);
        for (int i = 0; i < ghostBeats.Length; i++)
        {
            // The lambda captures the variable, not its value. Without this copy all callbacks
            // would share i, which is 5 once the loop ends, and would index past the list.
            int index = i;
            mb(ghostBeats[i], () => Triangle2GhostAppear(index), -1);
        }
        mb(834, Triangles2FadeOut, -1);
    }

    public void Triangles2Setup()
    {
        level.EnableStuff(triangle2_bgstuff);
        level.EnableStuff(triangles2);
        for (int index = 0; index < ghosts.Count; index++)
            if (!IsSkipped(index)) level.EnableStuff(ghosts[index], level.whiteClear);
    }

    public void Triangles2FadeIn()
    {
        // Icicles are left out because PopUp sets their opacity when their beat comes.
        level.FadeStuff(triangle2_bgstuff, 1, beats(8, Bpm));
        level.FadeStuff(ghosts, 1, beats(8, Bpm));
    }

    public void Triangle2Appear()
    {
        int index = current_tri2++;
        // Even calls go right of the red planet, odd ones left of the blue one. Index 2, for
        // example, lands 3 to 5 units right and 2 to 4 up.
        float side = index % 2 == 0 ? 1 : -1;
        Vector3 offset = new(side * PemmelBGScript.RandF(3, 5), PemmelBGScript.RandF(2, 4), 0);
        TriangleStall.PopUp(level, triangles2[index], (index % 2 == 0 ? level.redPlanet : level.bluePlanet).Transform.Position + offset, 0.8f);
    }

    public void Triangle2GhostAppear(int index)
    {
        if (IsSkipped(index)) return;
        Vorivi_Sprite ghost = ghosts[index];
        Transform ghostTransform = ghost.Transform;
        // Index 3 drifts right and the others left; index 1 drifts down and the others up. Index 1
        // thus gets scale (1.3, -1.3) and moves by (-1.5, -1.5).
        float sx = index == 3 ? 1 : -1, sy = index == 1 ? -1 : 1;
        Tweens.Kill(ghost);
        ghost.Enabled = ghost.render.Enabled = true;
        ghostTransform.LocalScale = new Vector3(-1.3f * sx, 1.3f * sy, 1.3f);
        ghostTransform.MoveXTo(ghostTransform.Position.X + 1.5f * sx, 0.5f * speed, Ease.OutCubic).OnPausableRealTime();
        ghostTransform.MoveYTo(ghostTransform.Position.Y + 1.5f * sy, 0.6f * speed, Ease.Linear).OnPausableRealTime();
        // The two fades last 0.2 + 0.4 = 0.6 times speed, just as long as the vertical move, and
        // only then is the renderer switched off.
        Tweens.Group().Append(ghost.FadeMaterial(Color.White.WithAlpha(0.9f), 0.2f * speed))
            .Append(ghost.FadeMaterial(level.whiteClear, 0.4f * speed))
            .OnPausableRealTime().OnComplete(() => ghost.render.Enabled = false);
    }

    public void Triangles2FadeOut()
    {
        level.FadeStuff(triangle2_bgstuff, 0, beats(8, Bpm));
        level.FadeStuff(triangles2, 0, beats(8, Bpm));
    }

    /// <summary>Whether the run started on the ghost's tile or after it, so that the ghost has already gone.</summary>
    private bool IsSkipped(int index) => TileAt(ghostBeats[index], level.Score.Tempo).seqID <= level.spawnFloor;

    private Vorivi_Sprite MakeHiddenFigure(string drawing, string row, int order, string layer)
    {
        Vorivi_Sprite sprite = MakeFigure(drawing, row, null, order, layer);
        sprite.render.Enabled = false;
        return sprite;
    }
}
