namespace Tessaroon;

/// <summary>Far behind the town lightning strikes where the player taps twice.</summary>
public sealed class FarStorm : StoryPiece
{
    [Part] private SceneObject clouds = null!;
    [Part] private List<SpriteRenderer> bolt = null!;

    public override void SetUp()
    {
        if (IsCalm) foreach (SpriteRenderer one in bolt) one.Object.SetActive(false);
        else level.Object.Add(new scrTwinLightningManager { lightningBolts = [.. bolt], characters = clouds });
    }
}
