namespace Tessaroon;

/// <summary>
/// The large drum by the path swells with the song's bass, and the garland's bulbs change colour on the beat, except with reduced
/// effects or low quality.
/// </summary>
public sealed class BandStand : StoryPiece
{
    private const int BulbCount = 16;
    private static readonly Color[] colors = [Color.Hex("ffffff"), Color.Hex("ff6f61"), Color.Hex("4f86f0"), Color.Hex("ffd23f")];

    [Part] private SceneObject skin = null!, bunting = null!;

    public override void SetUp()
    {
        if (!IsMotionReduced) skin.Add(new scrVolumeTrackerScale { freq = 3, minmultiplier = 1.1f, maxmultiplier = 1.35f });
        for (int i = 0; i < BulbCount; i++)
        {
            SpriteRenderer bulb = WorldParts.Picture(bunting.Transform, "Bulb", Content.FindSprite("figures/parade/bulb"), 6, "Bg");
            bulb.Transform.LocalPosition = new Vector3(1.1f * (i - BulbCount / 2 + 0.5f), 0, 0);
            bulb.Transform.LocalScale = new Vector3(0.55f);
            bulb.Color = colors[i % colors.Length];
            if (!IsMotionReduced)
                conductor.onBeats.Add((QuorBase)bulb.Object.Add(new scrColorChangeOnBeat { arrcolors = colors, currcolor = i % colors.Length }));
        }
    }
}
