/*
 * Goes through the level's floors once, at creation, and gives each one with two taps an effect
 * that is registered with its tile. The effects share one array of bolts, which start out
 * transparent.
 */
namespace Tessaroon;

/// <summary>Makes lightning strike on every tile that needs two presses, except at low visual quality.</summary>
public sealed class scrTwinLightningManager : QuorBase
{
    public SpriteRenderer[] lightningBolts = [];
    public SceneObject? characters;

    public override void OnCreate()
    {
        // Leaves before the bolts are made transparent and before `characters` is activated.
        if (controller.visualQuality == VisualQuality.Low) return;
        foreach (scrFloor floor in lm.listFloors)
            if (floor.tapsNeeded == 2) AddLightning(floor);
        foreach (SpriteRenderer bolt in lightningBolts) bolt.Color = bolt.Color.WithAlpha(0);
        characters.OrNull()?.SetActive(true);
    }
    private void AddLightning(scrFloor floor)
    {
        var lightning = floor.Add<ffxTwinLightning>();
        lightning.lightningBolts = lightningBolts;
        scnGame.RegisterEffectWithTile(lightning);
    }
}
