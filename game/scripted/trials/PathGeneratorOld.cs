namespace Tessaroon;

/// <summary>Lays a path of <see cref="FloorMeshOld"/> tiles once, from angles or from the letters of old level files.</summary>
public sealed class PathGeneratorOld : Component
{
    private const int CircleSides = 32;

    public string levelString = "";
    public bool useString;
    public float length = 1.5f, width = 0.7f, height = 1, border = 0.05f;
    public Material material = null!;
    /// <summary>Direction in which each tile leads, in degrees.</summary>
    public List<float> angles = [0, 45, 90, 180, 90, 180, 90, 0, 10, 0, 120, 240, 0, 0, 0];
    public readonly List<FloorMeshOld> floors = [];

    private readonly Mesh box = new("Arm"), disc = new("Middle");

    public override void OnCreate()
    {
        BuildMesh(box, [new(0, -0.5f, 0), new(1, -0.5f, 0), new(1, 0.5f, 0), new(0, 0.5f, 0)]);
        BuildMesh(disc, [.. Enumerable.Range(0, CircleSides).Select(static side =>
        {
            (float sin, float cos) = MathF.SinCos(2 * MathF.PI * side / CircleSides);
            return new Vector3(0.5f * cos, 0, 0.5f * sin);
        })]);
        if (useString) angles = ParseDirections();
        Generate();
    }

    /// <summary>Lays one tile more than there are angles: the last one leads straight on.</summary>
    private void Generate()
    {
        float headingDeg = angles.FirstOrDefault();
        Vector3 position = default;
        for (int i = 0; i <= angles.Count; i++)
        {
            (float sin, float cos) = MathF.SinCos(headingDeg * Rotations.DegToRad);
            position += length * new Vector3(cos, sin, 0);
            FloorMeshOld floor = MakeTile();
            floor.Transform.LocalPosition = position;
            (floor.startAngle, floor.endAngle) = (headingDeg - 180, i < angles.Count ? angles[i] : headingDeg);
            floor.border = border;
            floor.width = width;
            floor.length = length;
            floor.height = height;
            (floor.index, floor.material) = (i, material);
            floor.UpdateMesh();
            floors.Add(floor);
            headingDeg = floor.endAngle;
        }
    }

    /// <summary>Converts the letters that stand for a direction to angles. Other characters are skipped.</summary>
    private List<float> ParseDirections()
    {
        List<float> read = [];
        foreach (char letter in levelString)
            if (scrLevelMaker.GetAngleFromFloorCharDirectionWithCheck(letter, out bool isLetter) is var angle && isLetter) read.Add(angle);
        return read;
    }

    private FloorMeshOld MakeTile()
    {
        var tile = new SceneObject("floor", Transform);
        MeshRenderer Part(string name, Mesh mesh)
        {
            var part = new SceneObject(name, tile.Transform).Add<MeshRenderer>();
            part.Mesh = mesh;
            return part;
        }
        MeshRenderer circle = Part("Circle", disc), start = Part("Start", box), end = Part("End", box);
        circle.Transform.LocalEulerDeg = new Vector3(90, 0, 0);
        foreach (MeshRenderer arm in (ReadOnlySpan<MeshRenderer>)[start, end]) arm.Object.Add<MeshBox>();
        return (FloorMeshOld)tile.Add(new FloorMeshOld
        {
            circle = circle.Transform, start = start.Transform, end = end.Transform, renderers = [circle, start, end],
        });
    }

    /// <summary>Creates a mesh from an outline, with triangles that all share its first point.</summary>
    private static void BuildMesh(Mesh mesh, Vector3[] outline)
    {
        mesh.Positions = outline;
        mesh.Triangles = [.. Enumerable.Range(1, outline.Length - 2).SelectMany(static i => new[] { 0, i, i + 1 })];
        mesh.RecalculateBounds();
        mesh.Upload();
    }
}
