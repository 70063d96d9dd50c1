namespace Tessaroon;

/// <summary>The script of a level: told of the player's progress, and called by the level's own events.</summary>
public class Level : QuorClass
{
    public virtual void Init() { }

    /// <summary>The player reached a tile for the first time.</summary>
    public virtual void Hit(int tileIndex) { }
}
