namespace Tessaroon;

/// <summary>To whom the letter is written. He comes when it is done, his eye goes down its first letters, and then it falls shut.</summary>
public sealed class Reader(Reading reading) : StoryPiece
{
    private const float FromBelow = 5, LooksLeft = 0.17f, LooksUp = 0.14f, Breath = 0.03f;
    private const double ComesBeats = 2, ReadsBeats = 6, SleepsAfter = 1, BreathBeats = 4;

    [Part] private Transform reader = null!, pupil = null!;
    [Part] private SceneObject lid = null!;

    private Vector3 place, straight;

    public override void SetUp() => (place, straight) = (reader.LocalPosition, pupil.LocalPosition);

    public override void Update()
    {
        double last = reading.LastBeat, begins = reading.Begins, reads = begins + ComesBeats;
        float away = 1 - Motion.Share(songBeat, begins, reads), read = Motion.Share(songBeat, reads, reads + ReadsBeats);
        bool isAsleep = songBeat >= last + SleepsAfter;
        float breath = isAsleep ? Breath * MathF.Sin((float)((songBeat - last) * 2 * Math.PI / BreathBeats)) : 0;
        reader.LocalPosition = place - new Vector3(0, FromBelow * away, 0);
        reader.LocalScale = new Vector3(1 - breath, 1 + breath, 1);
        pupil.LocalPosition = straight + new Vector3(-LooksLeft, LooksUp * (1 - 2 * read), 0);
        lid.SetActive(isAsleep);
    }
}
