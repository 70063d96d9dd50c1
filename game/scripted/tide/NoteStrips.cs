namespace Tessaroon;

/// <summary>In the harder variant strips of paper tell which presses come: one can play the room with closed eyes.</summary>
public sealed class NoteStrips : StoryPiece
{
    private const float Size = 1.32f;

    [Part] private SceneObject strips = null!;

    private StripSpawner? spawner;

    public override void SetUp()
    {
        if (!slumpo) return;
        strips.Transform.LocalScale = new Vector3(Size, Size, 1);
        List<NoteFieldLevel_Notefield> fields =
            [.. Enumerable.Range(0, 3).Select(_ => NoteFieldLevel_Notefield.Make(strips.Transform, isTutorial: false))];
        spawner = new StripSpawner(fields, LowTideScore.Holes, firstStart: 34, lastStart: 79);
    }

    public override void Update()
    {
        if (songBeat is >= 25 and < 84) spawner?.Update((float)songBeat);
    }
}
