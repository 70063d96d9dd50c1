namespace Tessaroon;

/// <summary>Starts a strip for every six beats, six beats in advance. Each strip gets the notes of its own beats.</summary>
/// <param name="endBeat">No strip begins from this beat on.</param>
public sealed class StripSpawner(
    List<NoteFieldLevel_Notefield> notefields, IReadOnlyList<(double Beat, int Tile)> notes, float firstStartBeat, float endBeat,
    bool endsWithGoal = false)
{
    private const float StripBeats = 6, Scale = 1.32f;

    private readonly List<float> midspinsThisSpawn = [];
    private readonly List<int> floorsThisSpawn = [];

    public float cubicle_notefield_spawntime = firstStartBeat;
    public int spawned;

    /// <summary>Creates the strips. Also makes the error meter straight, because a curved one would reach into them.</summary>
    public static List<NoteFieldLevel_Notefield> MakeStrips(SceneObject strips, bool isTutorial)
    {
        scrController.instance.errorMeter.OrNull()?.UpdateLayout(Persistence.hitErrorMeterSize, ErrorMeterShape.Straight);
        strips.Transform.LocalScale = new Vector3(Scale, Scale, 1);
        return [.. Enumerable.Range(0, 3).Select(_ => NoteFieldLevel_Notefield.Make(strips.Transform, isTutorial))];
    }

    public void Update(float beat)
    {
        // Don't start strips after a fail, or while the player waits before the first press: they would run ahead of the song.
        if (scrController.instance.currentState is States.Start or States.Fail or States.Fail2) return;
        while (beat > cubicle_notefield_spawntime - StripBeats)
        {
            float startBeat = cubicle_notefield_spawntime;
            if (startBeat < endBeat && beat < startBeat + 1)
                Tweens.RunWithHeadStart(NoteFieldLevel_Notefield.BeatsToSeconds(beat - startBeat + StripBeats), () => Spawn(startBeat));
            cubicle_notefield_spawntime += StripBeats;
        }
    }

    private void Spawn(float startBeat)
    {
        midspinsThisSpawn.Clear();
        floorsThisSpawn.Clear();
        foreach ((double beat, int tile) in notes)
        {
            if (beat < startBeat || beat >= startBeat + StripBeats) continue;
            midspinsThisSpawn.Add((float)beat);
            floorsThisSpawn.Add(tile);
        }
        notefields[spawned++ % notefields.Count].Spawn(startBeat, midspinsThisSpawn, floorsThisSpawn, endsWithGoal && spawned == 2);
    }
}
