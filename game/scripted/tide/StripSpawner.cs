namespace Tessaroon;

/// <summary>Starts a strip for every six beats, six beats in advance. Each strip gets the notes of its own beats.</summary>
/// <param name="lastStart">No strip begins from this beat on.</param>
public sealed class StripSpawner(
    List<NoteFieldLevel_Notefield> notefields, IReadOnlyList<(double Beat, int Tile)> notes, float firstStart, float lastStart,
    bool endsWithGoal = false)
{
    private const float Beats = 6, Size = 1.32f;

    private readonly List<float> midspinsThisSpawn = [];
    private readonly List<int> floorsThisSpawn = [];

    public float cubicle_notefield_spawntime = firstStart;
    public int spawned;

    /// <summary>Creates the strips. Also makes the error meter straight, because a curved one would reach into them.</summary>
    public static List<NoteFieldLevel_Notefield> MakeStrips(SceneObject strips, bool isTutorial)
    {
        scrController.instance.errorMeter.OrNull()?.UpdateLayout(Persistence.hitErrorMeterSize, ErrorMeterShape.Straight);
        strips.Transform.LocalScale = new Vector3(Size, Size, 1);
        return [.. Enumerable.Range(0, 3).Select(_ => NoteFieldLevel_Notefield.Make(strips.Transform, isTutorial))];
    }

    public void Update(float beat)
    {
        // Don't start strips after a fail, or while the player waits before the first press: they would run ahead of the song.
        if (scrController.instance.currentState is States.Start or States.Fail or States.Fail2) return;
        while (beat > cubicle_notefield_spawntime - Beats)
        {
            float start = cubicle_notefield_spawntime;
            if (start < lastStart && beat < start + 1)
                Tweens.RunSince(NoteFieldLevel_Notefield.Seconds(beat - start + Beats), () => Spawn(start));
            cubicle_notefield_spawntime += Beats;
        }
    }

    private void Spawn(float start)
    {
        midspinsThisSpawn.Clear();
        floorsThisSpawn.Clear();
        foreach ((double beat, int tile) in notes)
        {
            if (beat < start || beat >= start + Beats) continue;
            midspinsThisSpawn.Add((float)beat);
            floorsThisSpawn.Add(tile);
        }
        notefields[spawned++ % notefields.Count].Spawn(start, midspinsThisSpawn, floorsThisSpawn, endsWithGoal && spawned == 2);
    }
}
