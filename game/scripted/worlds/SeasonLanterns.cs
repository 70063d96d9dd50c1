namespace Tessaroon;

/// <summary>
/// Lanterns that swing with the song, but not in step with each other. With reduced effects or low quality they hang still.
/// </summary>
public sealed class SeasonLanterns : StoryPiece
{
    [Part] private List<SceneObject> lantern = null!;

    public override void SetUp()
    {
        foreach (SceneObject one in lantern) one.Add(new scrLanternShake { isStill = IsMotionReduced });
    }
}
