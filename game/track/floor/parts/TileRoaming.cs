namespace Tessaroon;

/// <summary>
/// Values of portals, and of tiles on which players choose their own way: free-roam fields, maps, puzzle rooms.
/// </summary>
internal sealed class TileRoaming
{
    public int FieldIndex;
    public bool IsRemoved, IsWarning, IsUnstable;
    public List<scrFloor>? Floors;
    public FreeroamArea? Area;
    public (int X, int Y) Position;
    public Vector2 Offset, Dimensions;
    public int EndEarlyBeats;
    public Ease EndEase = Ease.InOutSine;
    public HitSound SoundOnBeat = HitSound.None, SoundOffBeat = HitSound.None;
    public Shape? Collider;
    public bool IsColliderOff;
    public Portal Portal;
    public string? Arguments;
}
