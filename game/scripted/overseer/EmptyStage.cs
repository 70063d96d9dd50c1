namespace Tessaroon;

/// <summary>Hides what the scene plan has for <see cref="BossLevelScript"/> but the lessons don't show.</summary>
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
