namespace Tessaroon;

/// <summary>Makes a row of tiles further along flicker into view, or go out, when a planet lands on this tile.</summary>
public sealed class ffxLightBridge : ffxPlusBase
{
    private const int FlickerSwings = 5;

    /// <summary>Number of tiles from this one to the first of the bridge.</summary>
    public int tilesAhead;
    public int tileRange;
    public float brightness = 0.5f;
    public Color color = Color.White;
    public bool turnOff;
    public List<scrFloor> brigeFloors = [];

    public override bool runOnHit => true;

    public override void PrepVfx()
    {
        brigeFloors.Clear();
        List<scrFloor> path = lm.listFloors;
        int end = Math.Min(floor.seqID + tilesAhead + tileRange + 1, path.Count);
        for (int i = Math.Max(0, floor.seqID + tilesAhead); i < end; i++)
        {
            brigeFloors.Add(path[i]);
            path[i].floorRenderer.Material.SetFloat("_Flash", brightness);
            if (!turnOff) path[i].SetOpacity(0);
        }
    }

    public override void StartEffect()
    {
        float songBeatSeconds = (float)(60 / (cond.bpm * floor.speed));
        int flickerSwings = ctrl.visualEffects == VisualEffects.Minimum ? 1 : FlickerSwings;
        foreach (scrFloor tile in brigeFloors)
        {
            tile.floorRenderer.color = color;
            tile.TweenOpacity(turnOff ? 0 : 1, songBeatSeconds, Ease.Flash)?.WithEase(Ease.Flash, flickerSwings);
            if (!turnOff) continue;
            tile.topGlow.FadeTo(0, songBeatSeconds).WithEase(Ease.Flash, flickerSwings);
            tile.dontChangeMySprite = true;
        }
    }
}
