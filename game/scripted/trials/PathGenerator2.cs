/*
 * Lays a chain of tiles from a list of directions and animates it from one shape to another. Gen
 * makes missing tiles, hides surplus ones and records the current angles, and ArrangeTiles then
 * places the whole chain anew for each step of the tween. Tiles are kept and reused, so floors
 * only grows and may be longer than the shape on show.
 */
namespace Tessaroon;

/// <summary>Tries out a path that changes its shape: key 1 straightens it, key 2 curls it up.</summary>
public sealed class PathGenerator2 : Component
{
    private const int StraightTiles = 128;
    private const float BendSeconds = 1;
    /// <summary>Size of half a tile.</summary>
    private const float HalfLength = 0.5f, HalfWidth = 0.275f;

    /// <summary>Direction in which each tile leads, in degrees.</summary>
    private static readonly float[] angles = new float[StraightTiles], dragon =
    [
        0, 0, 0, 0, 0, 0, 90, -240, 90, 60, 30, 90, -240, -180, -150, -180, -210, -240, 60, 0, 30, 30, 45, 0, 30, 30, 0, -150, -150,
        -120, 30, 0, -120, 0, -120, -150, 0, -120, -60, -90, -90, -120, -90, -60, -30, 0, 0, 0,
    ];

    public readonly List<FloorRenderer> floors = [];
    private Tween? animation;

    public override void OnCreate() => Gen(angles, 0);

    public override void Update()
    {
        if (Input.WentDown(KeyCode.Alpha1)) Gen(angles, BendSeconds);
        if (Input.WentDown(KeyCode.Alpha2)) Gen(dragon, BendSeconds);
    }

    /// <summary>Updates the meshes of tiles that have changed. In levels, the controller does this.</summary>
    public override void LateUpdate() => FloorMesh.UpdateAllRequired();

    /// <summary>
    /// A duration of 0 lays the path at once; otherwise the tiles turn at constant speed for that
    /// many seconds.
    /// </summary>
    public void Gen(float[] anglesToSet, float duration)
    {
        while (floors.Count < anglesToSet.Length) floors.Add(MakeTile(floors.Count));
        // The curled shape has 48 angles, so 80 of the 128 straight tiles are hidden while it is
        // shown.
        for (int i = 0; i < floors.Count; i++) floors[i].Object.SetActive(i < anglesToSet.Length);
        // A snapshot, because ArrangeTiles overwrites _angle1 while it interpolates. If a tween is
        // still running, the new one starts from the angles reached so far.
        float[] oldAngles = [.. floors.Select(static floor => floor._angle1)];
        // Without this, two tweens would move the same tiles to different shapes.
        animation?.Kill();
        if (duration == 0) ArrangeTiles(oldAngles, anglesToSet, 1);
        else animation = Tweens.To(static () => 0f, progress => ArrangeTiles(oldAngles, anglesToSet, progress), 1, duration)
            .WithEase(Ease.Linear).OnPausableRealTime().WithTarget(this);
    }

    /// <summary>
    /// Places the first newAngles.Length tiles, so floors and oldAngles must be at least that long.
    /// Progress runs from 0 for the old angles to 1 for the new ones.
    /// </summary>
    private void ArrangeTiles(float[] oldAngles, float[] newAngles, float progress)
    {
        Vector3 position = default;
        float headingDeg = 0;
        for (int i = 0; i < newAngles.Length; i++)
        {
            FloorRenderer floor = floors[i];
            (float sin, float cos) = MathF.SinCos(headingDeg * Rotations.DegToRad);
            // Each tile lies one tile length from the last, in the direction in which that one
            // leads. Z is replaced, not added up, and puts later tiles slightly farther from the
            // camera.
            position = (position + 2 * HalfLength * new Vector3(cos, sin, 0)) with { Z = 0.01f * i };
            floor.Transform.LocalPosition = position;
            // The rear end points back at the previous tile, opposite to the direction of travel.
            floor._angle0 = headingDeg - 180;
            floor._angle1 = headingDeg = oldAngles[i] + progress * ShorterTurnDeg(newAngles[i] - oldAngles[i]);
        }
    }

    private static float ShorterTurnDeg(float turnDeg)
    {
        // Floor brings negative turns into the range from 0 to 360 too: -240 becomes 120. The
        // result lies above -180 and up to 180, so 270 becomes -90, while a half turn in either
        // direction gives 180.
        float turn = turnDeg - 360 * MathF.Floor(turnDeg / 360);
        return turn > 180 ? turn - 360 : turn;
    }

    private FloorRenderer MakeTile(int number)
    {
        var tile = new SceneObject($"floor{number}", Transform) { Layer = Layers.Floor };
        var renderer = (FloorRenderer)tile.Add(new FloorRenderer { SharedMaterial = QuorBase.gc.floorMeshDefault });
        renderer._length = HalfLength;
        renderer._width = HalfWidth;
        // Earlier tiles are drawn over later ones.
        renderer.SortingOrder = -number;
        return renderer;
    }
}
