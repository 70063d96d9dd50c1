namespace Tessaroon;

/// <summary>
/// The circuit board behind the path, which tears where the path does. On the last chord its parts slide on until each wire meets
/// another one.
/// </summary>
public sealed class CircuitBoard(TornRoad road) : StoryPiece
{
    /// <summary>The number of tears that the shader can draw. For older tears, it only shifts the board.</summary>
    private const int Shown = 10;
    private const float LastChord = 124, HairBeats = 4;
    /// <summary>How strongly red and blue separate when the picture tears, and the beats until they rejoin.</summary>
    private const float PartedBy = 0.006f, PartBeats = 0.5f;
    /// <summary>The beats between which the current is off, and how bright the wires are then.</summary>
    private const float OffFrom = 64, OffTo = 80, DimPower = 0.35f;
    private static readonly Vector2 size = new(26, 17);
    private static readonly int view = Shader.PropertyId("_View"), shift = Shader.PropertyId("_Shift"), slide = Shader.PropertyId("_Slide"),
        power = Shader.PropertyId("_Power"), offset = Shader.PropertyId("Offset");
    private static readonly int[] shown = [.. Enumerable.Range(0, Shown).Select(static i => Shader.PropertyId($"_Tear{i}"))];

    [Part] private SceneObject board = null!;

    private Material picture = null!;
    private ScreenFilter? lens;

    public override void SetUp()
    {
        picture = WorldParts.Fill(board, size, "Scenery/Circuit").Material;
        picture.SetVector("_Size", new Vector4(size, 0, 0));
    }

    public override void Start()
    {
        if (!IsCalm) lens = scrVfxPlus.instance.filterToComp.GetValueOrDefault(Filter.Aberration) as ScreenFilter;
        Update();
    }

    public override void Update()
    {
        float beat = (float)songBeat;
        picture.SetFloat(power, PowerAt(beat));
        picture.SetFloat(slide, Motion.Share(beat, LastChord, LastChord + 1));
        // When the camera zooms out after a win, the board stays in place.
        if (controller.currentState != States.Won) Show(beat);
        PartColors(beat);
    }

    public override void OnDestroy()
    {
        if (lens.Exists()) lens.Enabled = false;
    }

    private void Show(float beat)
    {
        Vector3 camera = level.camy.Transform.Position;
        picture.SetVector(view, new Vector4(camera.X, camera.Y, level.scenery.Transform.LocalScale.X, beat));
        int first = 0;
        while (first + Shown < road.tears.Count && road.tears[first + Shown].Beat - HairBeats <= beat) first++;
        picture.SetFloat(shift, first);
        for (int i = 0; i < Shown; i++) picture.SetVector(shown[i], first + i < road.tears.Count ? Look(first + i, beat) : new Vector4(0, 0, -1, 0));
    }

    /// <summary>
    /// Where a tear crosses the path (X, Y), how far it is open (Z), and how much of it shows as a hairline before it opens (W).
    /// </summary>
    private Vector4 Look(int number, float beat)
    {
        List<scrFloor> tiles = lm.listFloors;
        Tear tear = road.tears[number];
        Vector3 before = tiles[tear.Tile - 1].Transform.Position, way = before - tiles[tear.Tile - 2].Transform.Position;
        Vector3 edge = before + way / 2;
        return new Vector4(edge.X, edge.Y, road.Share(number), Math.Clamp((beat - tear.Beat) / HairBeats + 1, 0, 1));
    }

    private static float PowerAt(float beat) =>
        beat is >= OffFrom and < OffTo ? DimPower : 0.8f + 0.2f * Motion.Settling(beat, everyBeats: 4);

    /// <summary>Red and blue separate when the picture tears, and rejoin.</summary>
    private void PartColors(float beat)
    {
        if (!lens.Exists()) return;
        float open = 0;
        foreach (Tear tear in road.tears)
            if (beat >= tear.Beat) open = 1 - MathF.Min(1, (beat - tear.Beat) / PartBeats);
        lens.Enabled = open > 0;
        lens.Material.SetFloat(offset, PartedBy * open);
    }
}
