namespace Tessaroon;

/// <summary>
/// The circuit board behind the path, which tears where the path does. On the last chord its parts slide on until each wire meets
/// another one.
/// </summary>
public sealed class CircuitBoard(TornPath path) : StoryPiece
{
    /// <summary>The number of tears that the shader can draw. For older tears, it only shifts the board.</summary>
    private const int MaxTears = 10;
    private const float LastChordBeat = 124, HairlineBeats = 4;
    /// <summary>How strongly red and blue separate when the picture tears, and the beats until they rejoin.</summary>
    private const float AberrationAmount = 0.006f, AberrationBeats = 0.5f;
    /// <summary>The beats between which the current is off, and how bright the wires are then.</summary>
    private const float PowerOffBeat = 64, PowerOnBeat = 80, DimPower = 0.35f;
    private static readonly Vector2 size = new(26, 17);
    private static readonly int viewId = Shader.PropertyId("_View"), shiftId = Shader.PropertyId("_Shift"), slideId = Shader.PropertyId("_Slide"),
        powerId = Shader.PropertyId("_Power"), offsetId = Shader.PropertyId("Offset");
    private static readonly int[] tearIds = [.. Enumerable.Range(0, MaxTears).Select(static i => Shader.PropertyId($"_Tear{i}"))];

    [Part] private SceneObject board = null!;

    private Material material = null!;
    private ScreenFilter? aberrationFilter;

    public override void SetUp()
    {
        material = WorldParts.Fill(board, size, "Scenery/Circuit").Material;
        material.SetVector("_Size", new Vector4(size, 0, 0));
    }

    public override void Start()
    {
        if (!IsMotionReduced) aberrationFilter = scrVfxPlus.instance.filterToComp.GetValueOrDefault(Filter.Aberration) as ScreenFilter;
        Update();
    }

    public override void Update()
    {
        float beat = (float)songBeat;
        material.SetFloat(powerId, PowerAt(beat));
        material.SetFloat(slideId, Motion.SmoothStep(beat, LastChordBeat, LastChordBeat + 1));
        // When the camera zooms out after a win, the board stays in place.
        if (controller.currentState != States.Won) Show(beat);
        SeparateColors(beat);
    }

    public override void OnDestroy()
    {
        if (aberrationFilter.Exists()) aberrationFilter.Enabled = false;
    }

    private void Show(float beat)
    {
        Vector3 camera = level.camy.Transform.Position;
        material.SetVector(viewId, new Vector4(camera.X, camera.Y, level.scenery.Transform.LocalScale.X, beat));
        int first = 0;
        while (first + MaxTears < path.tears.Count && path.tears[first + MaxTears].Beat - HairlineBeats <= beat) first++;
        material.SetFloat(shiftId, first);
        for (int i = 0; i < MaxTears; i++)
            material.SetVector(tearIds[i], first + i < path.tears.Count ? TearVector(first + i, beat) : new Vector4(0, 0, -1, 0));
    }

    /// <summary>
    /// Where a tear crosses the path (X, Y), how far it is open (Z), and how much of it shows as a hairline before it opens (W).
    /// </summary>
    private Vector4 TearVector(int index, float beat)
    {
        List<scrFloor> tiles = lm.listFloors;
        Tear tear = path.tears[index];
        Vector3 previousPosition = tiles[tear.Tile - 1].Transform.Position, step = previousPosition - tiles[tear.Tile - 2].Transform.Position;
        Vector3 crossing = previousPosition + step / 2;
        return new Vector4(crossing.X, crossing.Y, path.OpennessOf(index), Math.Clamp((beat - tear.Beat) / HairlineBeats + 1, 0, 1));
    }

    private static float PowerAt(float beat) =>
        beat is >= PowerOffBeat and < PowerOnBeat ? DimPower : 0.8f + 0.2f * Motion.Pulse(beat, everyBeats: 4);

    /// <summary>Red and blue separate when the picture tears, and rejoin.</summary>
    private void SeparateColors(float beat)
    {
        if (!aberrationFilter.Exists()) return;
        float strength = 0;
        foreach (Tear tear in path.tears)
            if (beat >= tear.Beat) strength = 1 - MathF.Min(1, (beat - tear.Beat) / AberrationBeats);
        aberrationFilter.Enabled = strength > 0;
        aberrationFilter.Material.SetFloat(offsetId, AberrationAmount * strength);
    }
}
