namespace Tessaroon;

/// <summary>A script for levels whose background is painted in the colours of a palette, which their events can change.</summary>
public sealed class LevelPalette : Level
{
    public LevelPalette()
    {
        Methods.Add<int, float>(nameof(TransitionPalette), TransitionPalette);
        Methods.Add<float, string>(nameof(ShrinkPlanetRadius), ShrinkPlanetRadius);
    }

    public void TransitionPalette(int palette, float durBeats) =>
        FindDecorationComponent<PaletteBG_controller>("bgController")?.TransitionPalette(palette, durBeats);

    /// <summary>Moves the planets towards each other until they meet.</summary>
    public void ShrinkPlanetRadius(float durBeats, string easeStr)
    {
        if (LevelEnumerations.ValuesOf(typeof(Ease)).GetValueOrDefault(easeStr) is not Ease ease)
        {
            Log.Warning($"The level asks for an ease \"{easeStr}\", which does not exist; its planets stay apart");
            return;
        }
        scrPlanet planet = controller.chosenPlanet;
        float beatSeconds = (float)(60 / (conductor.bpm * conductor.song.Pitch * controller.currFloor!.speed));
        planet.planetRenderer.ring.Object.SetActive(false);
        Tweens.To(() => planet.cosmeticRadius, value => planet.cosmeticRadius = value, 0, beatSeconds * durBeats)
            .WithEase(ease).WithTarget(planet);
    }
}
