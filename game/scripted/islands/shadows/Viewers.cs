namespace Tessaroon;

/// <summary>
/// The animals in the front row nod to the beat, neighbours in turn, and jump up and down at the end. While there is a large dog
/// on the wall, the cats duck until only their ears show. With reduced effects they all sit still.
/// </summary>
public sealed class Viewers : StoryPiece
{
    private const float NodDeg = 3, NodHeight = 0.08f, CheerHeight = 0.5f;
    private const double CheerBeats = 8, DuckBeats = 0.5;
    private const float DuckDepth = 0.5f;

    [Part] private List<Transform> viewer = null!, cat = null!;

    private Vector3[] seatPositions = [];

    public override void SetUp() => seatPositions = [.. viewer.Select(static one => one.LocalPosition)];

    public override void Update()
    {
        bool isCheering = songBeat >= HandPlay.LastChordBeat && songBeat < HandPlay.LastChordBeat + CheerBeats;
        for (int i = 0; i < viewer.Count; i++)
        {
            float moved = songBeat < 0 || lowVfx ? 0 : Motion.Pulse(songBeat + i % 2, everyBeats: isCheering ? 1 : 2);
            viewer[i].LocalPosition = seatPositions[i] + new Vector3(0, (isCheering ? CheerHeight : NodHeight) * moved, 0);
            viewer[i].LocalEulerDeg = new Vector3(0, 0, (i % 2 == 0 ? NodDeg : -NodDeg) * moved);
        }
        if (IsMotionReduced) return;
        foreach ((float from, float to) in HandPlay.DogBeats)
        {
            float ducked = Motion.SmoothStep(songBeat, from, from + DuckBeats) - Motion.SmoothStep(songBeat, to, to + DuckBeats);
            foreach (Transform one in cat) one.LocalPosition -= new Vector3(0, DuckDepth * ducked, 0);
        }
    }
}
