namespace Tessaroon;

/// <summary>
/// The water behind the path. A ring spreads from each tile beyond the shore on its beat, and the lanterns shine on the water.
/// </summary>
public sealed class NightWater(Shore shore, Lanterns lanterns) : StoryPiece
{
    /// <summary>The numbers of rings and lights that the shader supports.</summary>
    private const int RingsShown = 6, LightsShown = 12;
    private const float RingBeats = 5;
    private static readonly Vector2 size = new(26, 17);
    private static readonly int view = Shader.PropertyId("_View");
    private static readonly int[] rings = [.. Enumerable.Range(0, RingsShown).Select(static i => Shader.PropertyId($"_Ring{i}"))],
        lights = [.. Enumerable.Range(0, LightsShown).Select(static i => Shader.PropertyId($"_Light{i}"))];

    [Part] private SceneObject lake = null!;

    private Material picture = null!;
    /// <summary>Position and beat of the latest rings.</summary>
    private readonly (Vector3 Place, float Beat)[] steps = new (Vector3, float)[RingsShown];
    private int stepped;

    public override void SetUp()
    {
        picture = WorldParts.Fill(lake, size, "Scenery/Lake").Material;
        picture.SetVector("_Size", new Vector4(size, 0, 0));
        picture.SetFloat("_Shore", shore.X);
        Array.Fill(steps, (Vector3.Zero, float.MinValue));
    }

    public override void Update()
    {
        float beat = (float)songBeat;
        Vector3 camera = level.camy.Transform.Position;
        picture.SetVector(view, new Vector4(camera.X, camera.Y, level.scenery.Transform.LocalScale.X, beat));
        while (stepped + 1 < lm.listFloors.Count && level.BeatOf(lm.listFloors[stepped + 1]) <= beat) Touch(lm.listFloors[++stepped]);
        for (int i = 0; i < RingsShown; i++)
        {
            float age = beat - steps[i].Beat;
            picture.SetVector(rings[i], new Vector4(steps[i].Place.X, steps[i].Place.Y, age, age < RingBeats ? 1 : 0));
        }
        for (int i = 0; i < LightsShown; i++) picture.SetVector(lights[i], i < lanterns.Lights.Count ? lanterns.Lights[i] : default);
    }

    private void Touch(scrFloor tile)
    {
        Vector3 place = tile.Transform.Position;
        if (place.X > shore.X) steps[stepped % RingsShown] = (place, (float)level.BeatOf(tile));
    }
}
