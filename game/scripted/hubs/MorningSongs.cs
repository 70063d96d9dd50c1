namespace Tessaroon;

/// <summary>Fades to the night's song while the planets walk down behind the paper sky. Both songs run all the time.</summary>
public sealed class MorningSongs : QuorBase
{
    private const float MorningY = -2, NightY = -6;

    public override void OnCreate()
    {
        conductor.song2 = conductor.Add<AudioSource>();
        MapSong.LoadLooping(conductor.song2, "songBehindSky");
        Update();
    }

    public override void Update()
    {
        if (controller.OrNull()?.chosenPlanet.OrNull() is not { } planet) return;
        float night = Numbers.Clamp01((planet.Transform.Position.Y - MorningY) / (NightY - MorningY));
        (conductor.song.Volume, conductor.song2!.Volume) = (1 - night, night);
    }
}
