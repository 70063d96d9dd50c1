namespace Tessaroon;

/// <summary>They swing with the song, each in its own time.</summary>
public sealed class SeasonLanterns : StoryPiece
{
    [Part] private List<SceneObject> lantern = null!;

    public override void SetUp()
    {
        foreach (SceneObject one in lantern) one.Add(new scrLanternShake { isStill = IsCalm });
    }
}
