namespace Tessaroon;

/// <summary>At the end a toy of each kind except the hammer drops back into the box, in the order in which they came.</summary>
public sealed class TidyingUp : StoryPiece
{
    private const double GapBeats = 2, FallBeats = 1.8;
    private const float FallHeight = 7, InsideY = 0.9f, TurnDeg = 200;

    [Part("back")] private List<SceneObject> toys = null!;

    public override void Update()
    {
        for (int i = 0; i < toys.Count; i++)
        {
            float progress = (float)((songBeat - ToyBoxScore.TidyingBeat - GapBeats * i) / FallBeats + 1);
            Transform transform = toys[i].Transform;
            toys[i].SetActive(progress is > 0 and < 1);
            transform.LocalPosition = transform.LocalPosition with { Y = InsideY + FallHeight * (1 - progress * progress) };
            transform.LocalEulerDeg = new Vector3(0, 0, TurnDeg * (1 - progress));
        }
    }
}
