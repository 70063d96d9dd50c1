namespace Tessaroon;

/// <summary>
/// One tile of the path: where a planet lands and turns. The level maker places it and fills its angles and times, the
/// game scene writes the level's events into it, the planets read it. It keeps its own look alive while it is seen.
/// </summary>
[LateOrder(FrameOrders.LateTiles)]
public sealed partial class scrFloor : QuorBase
{
    /// <summary>The length and half width of the two usual tile shapes, in world units.</summary>
    public static readonly Vector2 LongDimensions = new(0.75f, 0.4125f);
    public static readonly Vector2 ShortDimensions = new(0.5f, 0.413f);

    /// <summary>The place in the path, from 0.</summary>
    public int seqID;
    public scrFloor? prevfloor;
    /// <summary>The last tile has none.</summary>
    public scrFloor? nextfloor;

    /// <summary>The direction from which the planet arrives: bearings in radians, 0 up and growing clockwise.</summary>
    public double entryangle;
    public double exitangle;
    /// <summary>The angle that the planet travels here, holds included.</summary>
    public double angleLength;
    /// <summary>The path letter of the tile in levels of the oldest kind.</summary>
    public char stringDirection = 'S';
    /// <summary>The level angle of the tile in degrees.</summary>
    public float floatDirection = scrLevelMaker.sAngle;

    public bool isLandable = true;
    public bool isCCW;
    /// <summary>Passed in no time: the planet turns back the way it came.</summary>
    public bool midSpin;
    public bool isSwirl;
    /// <summary>Shown by a decoration and no part of the path.</summary>
    public bool isFake;

    public bool isportal;
    public Portal levelnumber { get => way.Now.Portal; set { if (value != levelnumber) way.Own.Portal = value; } }
    /// <summary>The world or level that the portal leads to.</summary>
    public string? arguments { get => way.Now.Arguments; set { if (value != arguments) way.Own.Arguments = value; } }

    public LevelEventType eventIcon;
    public bool isBookmarked;
    public scrLetterPress? editorNumText { get => look.Now.Number; set { if (value != editorNumText) look.Own.Number = value; } }

    public bool isCustomPortal => usedCustomFloorIcon && floorIcon == FloorIcon.Portal;
    public bool checkIsPortal => isportal || isCustomPortal;

    /// <summary>For messages; all tiles of a path have one name.</summary>
    public override string ToString() => $"{base.ToString()}, tile {seqID}";
}
