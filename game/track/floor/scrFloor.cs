namespace Tessaroon;

/// <summary>
/// A tile of the path, on which planets land and turn. The level maker sets its position, angles and times, and the game scene
/// applies the level's events. The tile updates its own look while it is in view.
/// </summary>
[LateOrder(FrameOrders.LateTiles)]
public sealed partial class scrFloor : QuorBase
{
    /// <summary>The length and half width of the two usual tile shapes, in world units.</summary>
    public static readonly Vector2 LongDimensions = new(0.75f, 0.4125f);
    public static readonly Vector2 ShortDimensions = new(0.5f, 0.413f);

    /// <summary>Index on the path.</summary>
    public int seqID;
    public scrFloor? prevfloor;
    /// <summary>Null for the last tile.</summary>
    public scrFloor? nextfloor;

    /// <summary>The direction from which the planet arrives. Bearings are in radians: 0 is up, and they grow clockwise.</summary>
    public double entryangle;
    public double exitangle;
    /// <summary>The angle that the planet travels here, holds included.</summary>
    public double angleLength;
    /// <summary>The path letter of the tile in levels of the oldest kind.</summary>
    public char stringDirection = 'S';
    /// <summary>The tile's angle as in the level file, in degrees.</summary>
    public float floatDirection = scrLevelMaker.sAngle;

    public bool isLandable = true;
    public bool isCCW;
    /// <summary>Whether the tile is a midspin: the planet immediately turns back the way it came.</summary>
    public bool midSpin;
    public bool isSwirl;
    /// <summary>Whether the tile belongs to a decoration, not to the path.</summary>
    public bool isFake;

    public bool isportal;
    public Portal levelnumber { get => roaming.Value.Portal; set { if (value != levelnumber) roaming.Writable.Portal = value; } }
    /// <summary>The world or level that the portal leads to.</summary>
    public string? arguments { get => roaming.Value.Arguments; set { if (value != arguments) roaming.Writable.Arguments = value; } }

    public LevelEventType eventIcon;
    public bool isBookmarked;
    public scrLetterPress? editorNumText { get => appearance.Value.Number; set { if (value != editorNumText) appearance.Writable.Number = value; } }

    private bool isCustomPortal => usedCustomFloorIcon && floorIcon == FloorIcon.Portal;
    public bool checkIsPortal => isportal || isCustomPortal;

    /// <summary>Includes the tile's number, because most tiles of a path have the same name.</summary>
    public override string ToString() => $"{base.ToString()}, tile {seqID}";
}
