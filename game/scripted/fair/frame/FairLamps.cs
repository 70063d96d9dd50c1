namespace Tessaroon;

/// <summary>The fair opens: on every second beat, a gondola of the big wheel or a tent lights up.</summary>
public sealed class FairLamps : FairPiece
{
    private const float FirstBeat = 2, IntervalBeats = 2, FadeBeats = 0.5f;

    [Part("fairLamp")] private List<SpriteRenderer> lamps = null!;

    public override void SetUp()
    {
        foreach (SpriteRenderer lamp in lamps) lamp.SetAlpha(0);
    }

    public override void RegisterActions()
    {
        // Sorting by the last digit of the names mixes tents and gondolas from all sides.
        foreach ((int i, SpriteRenderer lamp) in lamps.OrderBy(static lamp => lamp.Object.Name[^1]).Index())
            mb(FirstBeat + IntervalBeats * i, () => lamp.FadeTo(1, beats(FadeBeats)), 99999);
    }
}
