namespace Tessaroon;

/// <summary>One of the embers of an <see cref="EmberPool"/>.</summary>
public sealed class Ember(Vorivi_Sprite sprite)
{
    public readonly Vorivi_Sprite emb = sprite;
    public float spawnTime;
    /// <summary>Remaining and initial lifetime, in seconds.</summary>
    public float lifeTime, maxLife;
    public float randScale = 1;
    /// <summary>In units a second.</summary>
    public float yspeed = 1, xspeed = 1;
    /// <summary>Sideways sway: speed in units a second, frequency in swings a second, and start as a share of a swing.</summary>
    public float xwaveSize = 1, xwavePeriod = 1, xwaveOffset = 1;
    public bool alive;
}
