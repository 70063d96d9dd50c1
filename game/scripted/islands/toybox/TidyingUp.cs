namespace Tessaroon;

/// <summary>At the end a toy of each kind except the hammer drops back into the box, in the order in which they came.</summary>
public sealed class TidyingUp : StoryPiece
{
    private const double BeatsBetween = 2, FallBeats = 1.8;
    private const float Height = 7, Inside = 0.9f, TurnDeg = 200;

    [Part("back")] private List<SceneObject> toys = null!;

    public override void Update()
    {
        for (int i = 0; i < toys.Count; i++)
        {
            float fallen = (float)((songBeat - ToyBoxScore.TidyingBeat - BeatsBetween * i) / FallBeats + 1);
            Transform place = toys[i].Transform;
            toys[i].SetActive(fallen is > 0 and < 1);
            place.LocalPosition = place.LocalPosition with { Y = Inside + Height * (1 - fallen * fallen) };
            place.LocalEulerDeg = new Vector3(0, 0, TurnDeg * (1 - fallen));
        }
    }
}
