namespace Tessaroon;

/// <summary>
/// Draws a tile as a mesh. Each distinct shape is built once and shared by all tiles that have it. Changed tiles are updated
/// together, late in the frame (<see cref="UpdateAllRequired"/>).
/// </summary>
public partial class FloorMesh : MeshRenderer
{
    private const int MaxKeptCapacity = 1000;

    private static readonly List<FloorMesh> floorMeshesThatNeedUpdate = [];

    /// <summary>Directions of the two arms in degrees, counter-clockwise from the right.</summary>
    public float angle0;
    public float angle1;
    /// <summary>Distance from an arm's centre line to its edge.</summary>
    public float width;
    /// <summary>Distance from the tile's centre to an arm's end.</summary>
    public float length;
    public int curvaturePoints = defaultCurvaturePoints;
    public bool isSprite;
    private bool isHexagon;
    private bool useFInset2;
    /// <summary>Null until <see cref="GenerateCollider"/> has added it.</summary>
    public PolygonShape? polygonCollider => Get<PolygonShape>();

    public float _angle0 { get => angle0; set => SetField(ref angle0, value); }
    public float _angle1 { get => angle1; set => SetField(ref angle1, value); }
    public float _width { get => width; set => SetField(ref width, value); }
    public float _length { get => length; set => SetField(ref length, value); }
    public int _curvaturePoints { get => curvaturePoints; set => SetField(ref curvaturePoints, value); }
    public bool _isSprite { get => isSprite; set => SetField(ref isSprite, value); }
    public bool _isHexagon { get => isHexagon; set => SetField(ref isHexagon, value); }
    public bool _useFInset2 { get => useFInset2; set => SetField(ref useFInset2, value); }

    [NotCopied] private bool waitsForUpdate;

    /// <summary>
    /// Rebuilds the changed tiles; the controller and the editor call it when everything that changes tiles has run.
    /// </summary>
    public static void UpdateAllRequired()
    {
        foreach (FloorMesh tile in floorMeshesThatNeedUpdate)
        {
            tile.waitsForUpdate = false;
            if (!tile.Exists()) continue;
            try
            {
                tile.UpdateMesh();
            }
            catch (Exception error)
            {
                // The tile keeps its old mesh. The error must not prevent the others from being updated, now and in every later
                // frame.
                Log.Exception(error, tile.Get<scrFloor>());
            }
        }
        floorMeshesThatNeedUpdate.Clear();
        // Free the memory after a whole path was built, because so many tiles rarely change at once.
        if (floorMeshesThatNeedUpdate.Capacity > MaxKeptCapacity) floorMeshesThatNeedUpdate.Capacity = MaxKeptCapacity;
        RemoveUnusedShapes();
    }

    public void MarkChanged()
    {
        if (waitsForUpdate) return;
        waitsForUpdate = true;
        floorMeshesThatNeedUpdate.Add(this);
    }

    public void UpdateMesh()
    {
        if (!cache.TryGetValue(Shape.Of(this), out MeshCache? shape))
        {
            if (!isHexagon && !isSprite)
                GetPositions(angle0 * Rotations.DegToRad, angle1 * Rotations.DegToRad, width, length, curvaturePoints);
            shape = GenerateMesh();
        }
        Mesh = shape.mesh;
        ApplyArms();
    }

    /// <summary>
    /// Copies the tile's outline to its collider, which is added if necessary. Does nothing if the tile's current shape hasn't
    /// been built yet.
    /// </summary>
    public void GenerateCollider()
    {
        if (!cache.TryGetValue(Shape.Of(this), out MeshCache? shape)) return;
        (polygonCollider ?? Add<PolygonShape>()).Points = shape.polygon;
    }

    public override void OnCreate() => MarkChanged();

    private void SetField(ref float field, float value)
    {
        if (Numbers.IsNear(field, value)) return;
        field = value;
        MarkChanged();
    }

    private void SetField<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        MarkChanged();
    }
}
