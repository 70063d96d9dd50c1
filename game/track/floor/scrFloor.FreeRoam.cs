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

    private Rare<TileWay> way;

    /// <summary>Index of the field in the level.</summary>
    public int freeroamRegion { get => way.Now.Region; set { if (value != freeroamRegion) way.Own.Region = value; } }
    public bool freeroamRemoved { get => way.Now.IsRemoved; set { if (value != freeroamRemoved) way.Own.IsRemoved = value; } }
    public List<scrFloor> freeroamFloors => way.Own.Floors ??= [];
    public FreeroamArea? freeroamArea { get => way.Now.Area; set { if (value != freeroamArea) way.Own.Area = value; } }
    /// <summary>Column and row of the tile in its field.</summary>
    public (int x, int y) freeroamPosition { get => way.Now.Position; set { if (value != freeroamPosition) way.Own.Position = value; } }
    public Vector2 freeroamOffset { get => way.Now.Offset; set { if (value != freeroamOffset) way.Own.Offset = value; } }
    public Vector2 freeroamDimensions { get => way.Now.Dimensions; set { if (value != freeroamDimensions) way.Own.Dimensions = value; } }
    public int freeroamEndEarlyBeats { get => way.Now.EndEarlyBeats; set { if (value != freeroamEndEarlyBeats) way.Own.EndEarlyBeats = value; } }
    public Ease freeroamEndEase { get => way.Now.EndEase; set { if (value != freeroamEndEase) way.Own.EndEase = value; } }
    public HitSound freeroamSoundOnBeat { get => way.Now.SoundOnBeat; set { if (value != freeroamSoundOnBeat) way.Own.SoundOnBeat = value; } }
    public HitSound freeroamSoundOffBeat
    {
        get => way.Now.SoundOffBeat;
        set { if (value != freeroamSoundOffBeat) way.Own.SoundOffBeat = value; }
    }
    public bool isWarning { get => way.Now.IsWarning; set { if (value != isWarning) way.Own.IsWarning = value; } }
    /// <summary>Whether the tile crumbles when the planets leave it.</summary>
    public bool unstable { get => way.Now.IsUnstable; set { if (value != unstable) way.Own.IsUnstable = value; } }

    public Shape? coll { get => way.Now.Collider; set { if (value != coll) way.Own.Collider = value; } }
    public void ToggleCollider(bool collEn)
    {
        if (way.Now.IsColliderOff == collEn) way.Own.IsColliderOff = !collEn;
        if (coll.Exists()) coll.Enabled = collEn;
    }

    /// <summary>Adds the shape by which planets find the tile, because players choose their own way here.</summary>
    private void AddLandingShape()
    {
        float side = 2 * floorRenderer.length;
        var holder = new SceneObject("Collider180", Transform) { Layer = Object.Layer };
        coll = (Shape)holder.Add(new BoxShape { Size = new Vector2(side), Enabled = !way.Now.IsColliderOff });
    }

    /// <summary>On maps and in puzzle rooms, planets find tiles by their shapes, and each has a second glow below it.</summary>
    private void AddMenuParts()
    {
        if (!bottomGlow.Exists()) bottomGlow = TileTemplates.BottomGlow(this);
        if (Get<BoxShape>() == null) Add<BoxShape>();
    }
}
