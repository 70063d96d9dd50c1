namespace Tessaroon;

/// <summary>Fields of tiles on which the player chooses his own way, and the tile such a field belongs to.</summary>
public sealed partial class scrFloor
{
    /// <summary>On a path tile: a field opens here. The tiles of the field carry both flags.</summary>
    public bool freeroam;
    public bool freeroamGenerated;

    private Rare<TileWay> way;

    /// <summary>The field's number in the level.</summary>
    public int freeroamRegion { get => way.Now.Region; set { if (value != freeroamRegion) way.Own.Region = value; } }
    public bool freeroamRemoved { get => way.Now.IsRemoved; set { if (value != freeroamRemoved) way.Own.IsRemoved = value; } }
    public List<scrFloor> freeroamFloors => way.Own.Floors ??= [];
    public FreeroamArea? freeroamArea { get => way.Now.Area; set { if (value != freeroamArea) way.Own.Area = value; } }
    /// <summary>Column and row of a tile of the field.</summary>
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
    /// <summary>Crumbles when left.</summary>
    public bool unstable { get => way.Now.IsUnstable; set { if (value != unstable) way.Own.IsUnstable = value; } }

    public Shape? coll { get => way.Now.Collider; set { if (value != coll) way.Own.Collider = value; } }
    public void ToggleCollider(bool collEn)
    {
        if (way.Now.IsColliderOff == collEn) way.Own.IsColliderOff = !collEn;
        if (coll.Exists()) coll.Enabled = collEn;
    }

    /// <summary>Where the player chooses his way, planets find the tiles by their shapes.</summary>
    private void AddLandingShape()
    {
        float side = 2 * floorRenderer.length;
        var holder = new SceneObject("Collider180", Transform) { Layer = Object.Layer };
        coll = (Shape)holder.Add(new BoxShape { Size = new Vector2(side), Enabled = !way.Now.IsColliderOff });
    }

    /// <summary>In menus the planets look for tiles around them, and a second glow lies below each.</summary>
    private void AddMenuParts()
    {
        if (!bottomGlow.Exists()) bottomGlow = TileTemplates.BottomGlow(this);
        if (Get<BoxShape>() == null) Add<BoxShape>();
    }
}
