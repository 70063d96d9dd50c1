namespace Tessaroon;

/// <summary>One of the embers that an <see cref="EmberPool"/> lets rise.</summary>
public sealed class Ember(Vorivi_Sprite sprite)
{
    public readonly Vorivi_Sprite emb = sprite;
    public float spawnTime;
    /// <summary>Seconds that are left, and that it began with.</summary>
    public float lifeTime, maxLife;
    public float randScale = 1;
    /// <summary>In units a second.</summary>
    public float yspeed = 1, xspeed = 1;
    /// <summary>Of the sway: units a second, turns a second, and a share of a turn.</summary>
    public float xwaveSize = 1, xwavePeriod = 1, xwaveOffset = 1;
    public bool alive;
}
