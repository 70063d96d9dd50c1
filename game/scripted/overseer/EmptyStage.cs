namespace Tessaroon;

/// <summary>In the lessons nobody of the story is there yet: only the sky, and what the Overseer sends ahead.</summary>
public sealed class EmptyStage(bool hasWorlds) : StoryPiece
{
    [Part] private SceneObject boss = null!, rail = null!, cord = null!, hill = null!, bed = null!, dedezod = null!, sef = null!, bossHand1 = null!,
        bossHand2 = null!, menuBGcontainer = null!;

    public override void SetUp()
    {
        foreach (SceneObject thing in (ReadOnlySpan<SceneObject>)[boss, rail, cord, hill, bed, dedezod, sef, bossHand1, bossHand2])
            thing.SetActive(false);
        if (!hasWorlds) menuBGcontainer.SetActive(false);
    }
}
