namespace Tessaroon;

/// <summary>
/// The evening sea. It usually sinks away over 32 beats while paper rays cross the sky, and is back at the end.
/// </summary>
/// <param name="stays">Whether the sea stays instead of sinking.</param>
public sealed class Sea(bool stays = false) : StoryPiece
{
    private const int GliderCount = 3;
    private const float SinkDistance = 6, StarSinkDistance = 3, SunPathSinkDistance = 9;
    private static readonly Vector2 skySize = new(26, 17), seaSize = new(40, 10);

    [Part] private SceneObject dusk = null!, sunThings = null!, duskStars = null!, sea = null!, sunPath = null!, gliders = null!;

    private readonly List<NoteFieldLevel_Glider> pool = [];
    private int gliderptr;
    /// <summary>The things that sink, and how far.</summary>
    private (SceneObject Thing, float Distance)[] parts = [];

    public override void SetUp()
    {
        WorldParts.Fill(dusk, skySize, "Scenery/Dusk");
        WorldParts.Fill(sea, seaSize, "Scenery/Waves").Material.SetVector("_Size", new Vector4(seaSize, 0, 0));
        parts = [(dusk, SinkDistance), (sunThings, SinkDistance), (duskStars, StarSinkDistance), (sea, SinkDistance), (sunPath, SunPathSinkDistance)];
        List<Sprite> wings = Content.LoadDrawing("figures/tide")!.GetFrames("ray");
        for (int i = 0; i < GliderCount; i++) pool.Add(NoteFieldLevel_Glider.Make(gliders.Transform, wings));
    }

    public override void RegisterActions()
    {
        mb(16, Glider1, -1);
        mb(20, Glider2, -1);
        mb(24, Glider3, -1);
        if (stays) return;
        mb(0, SeaDrop, 24);
        mb(24, SeaDropFast, 225);
        mb(33.5f, HideOcean, 225);
    }

    public void SeaDrop() => Drop(beats(32));

    /// <summary>For runs that start after beat 24: the sea is gone at once.</summary>
    public void SeaDropFast()
    {
        if (controller.currentState is not (States.PlayerControl or States.Fail or States.Fail2)) Drop(0);
    }

    public void HideOcean()
    {
        if (!level.HasFullScenery) return;
        foreach ((SceneObject thing, _) in parts) thing.SetActive(false);
    }

    /// <summary>Brings the sea back at the end, as if nothing had happened.</summary>
    public void Return()
    {
        if (!level.HasFullScenery) return;
        foreach ((SceneObject thing, float distance) in parts)
        {
            Tweens.Kill(thing.Transform);
            thing.SetActive(true);
            thing.Transform.LocalPosition += new Vector3(0, distance, 0);
        }
    }

    public void Glider1() => FireGlider(-8, 5, 0);
    public void Glider2() => FireGlider(8, 5, 1);
    public void Glider3() => FireGlider(-7, 5, 0);

    private void FireGlider(float x, float y, int dir)
    {
        if (level.HasFullScenery) pool[gliderptr++ % pool.Count].Fly(new Vector2(x, y), dir);
    }

    private void Drop(float seconds)
    {
        if (!level.HasFullScenery) return;
        foreach ((SceneObject thing, float distance) in parts)
            thing.Transform.MoveLocalYTo(thing.Transform.LocalPosition.Y - distance, seconds, Ease.InOutCubic);
    }
}
