namespace Tessaroon;

/// <summary>The sound for hitting a tile; its clip is called "snd" and the name. Level files use these names.</summary>
public enum HitSound
{
    Hat, Kick, Shaker, Sizzle, Chuck, ShakerLoud, None, Hammer, KickChroma, SnareAcoustic2, Sidestick, Stick, ReverbClack,
    Squareshot, PowerDown, PowerUp, KickHouse, KickRupture, HatHouse, SnareHouse, SnareVapor, ClapHit, ClapHitEcho,
    ReverbClap, FireTile, IceTile, VehiclePositive, VehicleNegative,
}
