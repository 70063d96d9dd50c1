using System.Numerics;

namespace Tessaroon;

/// <summary>Sharp corners need two quick presses. Prisms pop up, in turn above the red planet and below the blue one.</summary>
public sealed class TriangleStall : FairPiece
{
    private const float Bpm = 155;
    private static readonly float[] corners = [129, 129.75f, 130.25f, 133, 135, 137, 139, 141, 143, 143.75f, 144.5f];

    [Part] private List<SpriteRenderer> prisms = null!;

    public int current_tri;
    private List<Vorivi_Sprite> triangle_bgstuff = [];
    private readonly List<Vorivi_Sprite> triangles = [];
    private float[] times = [];

    public override void SetUp()
    {
        triangle_bgstuff = Fold(prisms);
        times = slumpo ? [.. Enumerable.Range(129, 13).Select(static beat => (float)beat)] : corners;
        for (int i = 0; i < times.Length; i++) triangles.Add(Prism("prism"));
    }

    public override void WriteBeats()
    {
        mb(124, TrianglesSetup, 145);
        mb(125, TrianglesFadeIn, 145);
        foreach (float beat in times) mb(beat, TriangleAppear, -1);
        mb(145, TrianglesFadeOut, -1);
    }

    public void TrianglesSetup()
    {
        level.EnableStuff(triangle_bgstuff);
        level.EnableStuff(triangles);
    }

    public void TrianglesFadeIn() => level.FadeStuff(triangle_bgstuff, 1, beats(4, Bpm));

    public void TriangleAppear()
    {
        int k = current_tri++;
        float side = k % 2 == 0 ? 1 : -1;
        Vector3 way = new(PemmelBGScript.RandF(-1, 1), side * PemmelBGScript.RandF(2.6f, 4), 0);
        PopUp(level, triangles[k], (k % 2 == 0 ? level.redPlanet : level.bluePlanet).Transform.Position + way, 0.9f);
    }

    public void TrianglesFadeOut()
    {
        level.FadeStuff(triangle_bgstuff, 0, beats(4, Bpm));
        level.FadeStuff(triangles, 0, beats(4, Bpm));
    }

    private Vorivi_Sprite Prism(string frame)
    {
        Vorivi_Sprite prism = Make(frame, null, 55, "Bg");
        prism.render.Enabled = false;
        return prism;
    }

    /// <summary>Lets a triangle pop up at a random size and angle. Also used by <see cref="GhostStall"/>.</summary>
    internal static void PopUp(StoryLevel level, Vorivi_Sprite s, Vector3 place, float alpha)
    {
        s.Transform.Position = place;
        level.FadeStuff(s, alpha, 0);
        s.Transform.LocalScale = Vector3.Zero;
        s.Transform.EulerDeg = new Vector3(0, 0, PemmelBGScript.RandF(0, 360));
        s.Transform.ScaleTo(0.6f * PemmelBGScript.RandF(1.5f, 2.5f), 0.4f * level.speed, Ease.OutBack).OnUnpausedTime();
    }
}
