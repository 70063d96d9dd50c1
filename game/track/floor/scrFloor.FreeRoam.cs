namespace Tessaroon;

/// <summary>Free-roam fields, on which players choose their own way, and the path tiles on which they open.</summary>
public sealed partial class scrFloor
{
    /// <summary>
    /// Whether a field opens on this path tile. The tiles of the field itself have both this flag and
    /// <see cref="freeroamGenerated"/>.
    /// </summary>
    public bool freeroam;
    public bool freeroamGenerated;

    private LazyFields<TileRoaming> roaming;

    /// <summary>Index of the field in the level.</summary>
    public int freeroamRegion { get => roaming.Value.FieldIndex; set { if (value != freeroamRegion) roaming.Writable.FieldIndex = value; } }
    public bool freeroamRemoved { get => roaming.Value.IsRemoved; set { if (value != freeroamRemoved) roaming.Writable.IsRemoved = value; } }
    public List<scrFloor> freeroamFloors => roaming.Writable.Floors ??= [];
    public FreeroamArea? freeroamArea { get => roaming.Value.Area; set { if (value != freeroamArea) roaming.Writable.Area = value; } }
    /// <summary>Column and row of the tile in its field.</summary>
    public (int x, int y) freeroamPosition
    {
        get => roaming.Value.Position;
        set { if (value != freeroamPosition) roaming.Writable.Position = value; }
    }
    public Vector2 freeroamOffset { get => roaming.Value.Offset; set { if (value != freeroamOffset) roaming.Writable.Offset = value; } }
    public Vector2 freeroamDimensions
    {
        get => roaming.Value.Dimensions;
        set { if (value != freeroamDimensions) roaming.Writable.Dimensions = value; }
    }
    public int freeroamEndEarlyBeats
    {
        get => roaming.Value.EndEarlyBeats;
        set { if (value != freeroamEndEarlyBeats) roaming.Writable.EndEarlyBeats = value; }
    }
    public Ease freeroamEndEase { get => roaming.Value.EndEase; set { if (value != freeroamEndEase) roaming.Writable.EndEase = value; } }
    public HitSound freeroamSoundOnBeat
    {
        get => roaming.Value.SoundOnBeat;
        set { if (value != freeroamSoundOnBeat) roaming.Writable.SoundOnBeat = value; }
    }
    public HitSound freeroamSoundOffBeat
    {
        get => roaming.Value.SoundOffBeat;
        set { if (value != freeroamSoundOffBeat) roaming.Writable.SoundOffBeat = value; }
    }
    public bool isWarning { get => roaming.Value.IsWarning; set { if (value != isWarning) roaming.Writable.IsWarning = value; } }
    /// <summary>Whether the tile crumbles when the planets leave it.</summary>
    public bool unstable { get => roaming.Value.IsUnstable; set { if (value != unstable) roaming.Writable.IsUnstable = value; } }

    public Shape? coll { get => roaming.Value.Collider; set { if (value != coll) roaming.Writable.Collider = value; } }
    public void ToggleCollider(bool collEn)
    {
        if (roaming.Value.IsColliderOff == collEn) roaming.Writable.IsColliderOff = !collEn;
        if (coll.Exists()) coll.Enabled = collEn;
    }

    /// <summary>Adds the shape by which planets find the tile, because players choose their own way here.</summary>
    private void AddCollider()
    {
        float side = 2 * floorRenderer.length;
        var holder = new SceneObject("Collider180", Transform) { Layer = Object.Layer };
        coll = (Shape)holder.Add(new BoxShape { Size = new Vector2(side), Enabled = !roaming.Value.IsColliderOff });
    }

    /// <summary>On maps and in puzzle rooms, planets find tiles by their shapes, and each has a second glow below it.</summary>
    private void AddMenuParts()
    {
        if (!bottomGlow.Exists()) bottomGlow = TileTemplates.AddBottomGlow(this);
        if (Get<BoxShape>() == null) Add<BoxShape>();
    }
}
