namespace Tessaroon;

/// <summary>
/// Lightning that strikes far behind the town on every tile that needs two presses, except with reduced effects or low quality.
/// </summary>
public sealed class FarStorm : StoryPiece
{
    [Part] private SceneObject clouds = null!;
    [Part] private List<SpriteRenderer> bolt = null!;

    public override void SetUp()
    {
        if (IsMotionReduced) foreach (SpriteRenderer one in bolt) one.Object.SetActive(false);
        else level.Object.Add(new scrTwinLightningManager { lightningBolts = [.. bolt], characters = clouds });
    }
}
