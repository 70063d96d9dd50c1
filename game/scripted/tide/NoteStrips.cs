namespace Tessaroon;

/// <summary>In the harder variant, strips of paper show when midspins come in the part with the <see cref="Cubicle"/>.</summary>
public sealed class NoteStrips : StoryPiece
{
    [Part] private SceneObject strips = null!;

    private StripSpawner? spawner;

    public override void SetUp()
    {
        if (!slumpo) return;
        spawner = new StripSpawner(StripSpawner.MakeStrips(strips, isTutorial: false), LowTideScore.Holes, firstStartBeat: 34, endBeat: 79);
    }

    public override void Update()
    {
        if (songBeat is >= 25 and < 84) spawner?.Update((float)songBeat);
    }
}
