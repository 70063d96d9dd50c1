/*
 * Pops up one prism per listed beat between beats 124 and 145. SetUp chooses the beats and builds
 * a matching number of hidden prisms, so it must run before RegisterActions reads triangleBeats.
 * Each TriangleAppear call takes the next prism through current_tri and hands it to PopUp, which
 * is static so that GhostStall can use it with its own figures.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>Sharp corners need two quick presses. Prisms pop up, in turn above the red planet and below the blue one.</summary>
public sealed class TriangleStall : FairPiece
{
    private const float Bpm = 155;
    private static readonly float[] cornerBeats = [129, 129.75f, 130.25f, 133, 135, 137, 139, 141, 143, 143.75f, 144.5f];

    [Part] private List<SpriteRenderer> prisms = null!;

    /// <summary>
    /// Next unused prism. It only rises, and there is exactly one prism per registered beat.
    /// </summary>
    public int current_tri;
    private List<Vorivi_Sprite> triangle_bgstuff = [];
    private readonly List<Vorivi_Sprite> triangles = [];
    private float[] triangleBeats = [];

    public override void SetUp()
    {
        triangle_bgstuff = HideScenery(prisms);
        // With slumpo this gives the 13 whole beats from 129 to 141; otherwise the 11 uneven ones
        // above are used.
        triangleBeats = slumpo ? [.. Enumerable.Range(129, 13).Select(static beat => (float)beat)] : cornerBeats;
        for (int i = 0; i < triangleBeats.Length; i++) triangles.Add(MakePrism("prism"));
    }

    public override void RegisterActions()
    {
        mb(124, TrianglesSetup, 145);
        mb(125, TrianglesFadeIn, 145);
        foreach (float beat in triangleBeats) mb(beat, TriangleAppear, -1);
        mb(145, TrianglesFadeOut, -1);
    }

    public void TrianglesSetup()
    {
        level.EnableStuff(triangle_bgstuff);
        level.EnableStuff(triangles);
    }

    /// <summary>
    /// Only the scenery fades in here, since PopUp sets each prism's opacity.
    /// </summary>
    public void TrianglesFadeIn() => level.FadeStuff(triangle_bgstuff, 1, beats(4, Bpm));

    public void TriangleAppear()
    {
        int index = current_tri++;
        // Index 0 appears 2.6 to 4 units above the red planet, index 1 as far below the blue one.
        float side = index % 2 == 0 ? 1 : -1;
        Vector3 offset = new(PemmelBGScript.RandF(-1, 1), side * PemmelBGScript.RandF(2.6f, 4), 0);
        PopUp(level, triangles[index], (index % 2 == 0 ? level.redPlanet : level.bluePlanet).Transform.Position + offset, 0.9f);
    }

    public void TrianglesFadeOut()
    {
        level.FadeStuff(triangle_bgstuff, 0, beats(4, Bpm));
        level.FadeStuff(triangles, 0, beats(4, Bpm));
    }

    private Vorivi_Sprite MakePrism(string frame)
    {
        Vorivi_Sprite prism = MakeSprite(frame, null, 55, "Bg");
        prism.render.Enabled = false;
        return prism;
    }

    /// <summary>Lets a triangle pop up at a random size and angle. Also used by <see cref="GhostStall"/>.</summary>
    internal static void PopUp(StoryLevel level, Vorivi_Sprite triangle, Vector3 position, float alpha)
    {
        triangle.Transform.Position = position;
        // A fade of zero length sets the opacity at once.
        level.FadeStuff(triangle, alpha, 0);
        triangle.Transform.LocalScale = Vector3.Zero;
        triangle.Transform.EulerDeg = new Vector3(0, 0, PemmelBGScript.RandF(0, 360));
        // The final size lies between 0.6 * 1.5 = 0.9 and 0.6 * 2.5 = 1.5. Growth starts from the
        // zero scale set above, so that line must stay before this one.
        triangle.Transform.ScaleTo(0.6f * PemmelBGScript.RandF(1.5f, 2.5f), 0.4f * level.speed, Ease.OutBack).OnPausableRealTime();
    }
}
