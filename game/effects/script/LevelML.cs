/*
 * Registers its methods by name in the constructor, after the base class has added the shared
 * ones; events then reach them through ScriptMethods, which checks the number and types of the
 * arguments. Most methods look their component up by decoration tag on each call and do nothing if
 * none is found.
 */
namespace Tessaroon;

/// <summary>The script of the cellar level. Its events break windows, start the crowd's chase and darken the scene.</summary>
public sealed class LevelML : Level
{
    private const float DarknessSeconds = 1;

    public LevelML()
    {
        // The name is the key that events use: a method left out here is only reported as
        // nonexistent when called.
        Methods.Add<string>(nameof(Shatter), Shatter);
        Methods.Add(nameof(StartMob), StartMob);
        Methods.Add(nameof(StopMob), StopMob);
        Methods.Add(nameof(HideNightScenery), HideNightScenery);
        Methods.Add(nameof(ShowSkeletons), ShowSkeletons);
        Methods.Add(nameof(HideSkeletons), HideSkeletons);
        Methods.Add<float>(nameof(FadeInDarkness), FadeInDarkness);
        Methods.Add(nameof(DontLightUpFloors), DontLightUpFloors);
    }

    public void Shatter(string decoTag) => FindDecorationComponent<Shatter>(decoTag)?.StartShatter();
    public void StartMob() => FindDecorationComponent<MonsterChase>("monsterChase")?.StartMob();
    public void StopMob() => FindDecorationComponent<MonsterChase>("monsterChase")?.StopMob();
    public void HideNightScenery() => FindDecorationComponent<NightScenery>("nightScenery")?.FadeOut();
    public void ShowSkeletons() => FindDecorationComponent<Skeletons>("skeletons")?.Show();
    public void HideSkeletons() => FindDecorationComponent<Skeletons>("skeletons")?.Hide();

    public void FadeInDarkness(float alpha)
    {
        if (FindDecorationComponent<scrVisualDecoration>("darkness") is not { } darkness) return;
        // Starts from the current opacity. Dividing by the pitch keeps the fade in step with the
        // song: at pitch 2 it takes 0.5 seconds.
        Tweens.To(() => darkness.opacity, darkness.SetOpacity, alpha, DarknessSeconds / conductor.song.Pitch).WithTarget(darkness);
    }

    /// <summary>Draws tiles that the planets have reached above the darkness, instead of making them glow.</summary>
    public void DontLightUpFloors()
    {
        // The style covers tiles reached from now on; the loop moves those already lit.
        scrVfx.instance.tileFlashStyle = TileFlashStyle.MoveToTopLayer;
        foreach (scrFloor tile in lm.listFloors)
            if (tile.hasLit) tile.MoveToTopLayer();
    }
}
