/*
 * Covers the lake with a shader material and, on each update, hands it the view, the ages of
 * recent rings and the lights of the lanterns. Rings live in a small array whose slots are reused
 * by tile number. The shore's SetUp must run before this one, and the lanterns' Update before this
 * one, so that their values are current; FerryLevel lists the pieces in that order.
 */
namespace Tessaroon;

/// <summary>
/// The water behind the path. A ring spreads from each tile beyond the shore on its beat, and the lanterns shine on the water.
/// </summary>
public sealed class NightWater(Shore shore, Lanterns lanterns) : StoryPiece
{
    /// <summary>The numbers of rings and lights that the shader supports.</summary>
    private const int MaxRings = 6, MaxLights = 12;
    private const float RingBeats = 5;
    private static readonly Vector2 size = new(26, 17);
    private static readonly int viewId = Shader.PropertyId("_View");
    private static readonly int[] ringIds = [.. Enumerable.Range(0, MaxRings).Select(static i => Shader.PropertyId($"_Ring{i}"))],
        lightIds = [.. Enumerable.Range(0, MaxLights).Select(static i => Shader.PropertyId($"_Light{i}"))];

    [Part] private SceneObject lake = null!;

    private Material lakeMaterial = null!;
    /// <summary>Position and beat of the latest rings.</summary>
    private readonly (Vector3 Position, float Beat)[] ringStarts = new (Vector3, float)[MaxRings];
    /// <summary>
    /// Number of the last tile whose beat has come. It only grows, and starts at 0, so the first
    /// tile gets no ring.
    /// </summary>
    private int currentTile;

    public override void SetUp()
    {
        lakeMaterial = WorldParts.Fill(lake, size, "Scenery/Lake").Material;
        lakeMaterial.SetVector("_Size", new Vector4(size, 0, 0));
        lakeMaterial.SetFloat("_Shore", shore.X);
        // Gives unused slots an enormous age, so that their rings stay switched off.
        Array.Fill(ringStarts, (Vector3.Zero, float.MinValue));
    }

    public override void Update()
    {
        float beat = (float)songBeat;
        Vector3 camera = level.camy.Transform.Position;
        lakeMaterial.SetVector(viewId, new Vector4(camera.X, camera.Y, level.scenery.Transform.LocalScale.X, beat));
        while (currentTile + 1 < lm.listFloors.Count && level.BeatOf(lm.listFloors[currentTile + 1]) <= beat) AddRing(lm.listFloors[++currentTile]);
        for (int i = 0; i < MaxRings; i++)
        {
            float age = beat - ringStarts[i].Beat;
            lakeMaterial.SetVector(ringIds[i], new Vector4(ringStarts[i].Position.X, ringStarts[i].Position.Y, age, age < RingBeats ? 1 : 0));
        }
        // Slots without a light are cleared, or lanterns that left the view would go on shining.
        // Lights after the twelfth are dropped.
        for (int i = 0; i < MaxLights; i++) lakeMaterial.SetVector(lightIds[i], i < lanterns.Lights.Count ? lanterns.Lights[i] : default);
    }

    /// <summary>
    /// Tile 7 takes slot 7 % 6 = 1, replacing tile 1. A tile on land leaves its slot unchanged.
    /// </summary>
    private void AddRing(scrFloor tile)
    {
        Vector3 position = tile.Transform.Position;
        if (position.X > shore.X) ringStarts[currentTile % MaxRings] = (position, (float)level.BeatOf(tile));
    }
}
