namespace Tessaroon;

/// <summary>Fields of tiles on which the player chooses his own way, and the tile such a field belongs to.</summary>
public sealed partial class scrFloor
{
    /// <summary>On a path tile: a field opens here. The tiles of the field carry both flags.</summary>
    public bool freeroam;
    public bool freeroamGenerated;
    /// <summary>The field's number in the level.</summary>
    public int freeroamRegion;
    public bool freeroamRemoved;
    public List<scrFloor> freeroamFloors => field ??= [];
    public FreeroamArea? freeroamArea;
    /// <summary>Column and row of a tile of the field.</summary>
    public (int x, int y) freeroamPosition;
    public Vector2 freeroamOffset;
    public Vector2 freeroamDimensions;
    public int freeroamEndEarlyBeats;
    public Ease freeroamEndEase = Ease.InOutSine;
    public HitSound freeroamSoundOnBeat = HitSound.None;
    public HitSound freeroamSoundOffBeat = HitSound.None;
    public bool isWarning;
    /// <summary>Crumbles when left.</summary>
    public bool unstable;

    public Shape? coll;
    public bool collShouldBeEnabled = true;

    public void ToggleCollider(bool collEn)
    {
        collShouldBeEnabled = collEn;
        if (coll.Exists()) coll.Enabled = collEn;
    }

    /// <summary>Where the player chooses his way, planets find the tiles by their shapes.</summary>
    private void AddLandingShape()
    {
        float side = 2 * floorRenderer.length;
        var holder = new SceneObject("Collider180", Transform) { Layer = Object.Layer };
        coll = (Shape)holder.Add(new BoxShape { Size = new Vector2(side), Enabled = collShouldBeEnabled });
    }

    /// <summary>In menus the planets look for tiles around them, and a second glow lies below each.</summary>
    private void AddMenuParts()
    {
        if (!bottomGlow.Exists()) bottomGlow = TileTemplates.BottomGlow(this);
        if (Get<BoxShape>() == null) Add<BoxShape>();
    }
}
