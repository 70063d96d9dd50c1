namespace Tessaroon.Studio;

/// <summary>A figure that hangs on a dandelion seed. Lists call the two, for example, "mouse" and "mouse-seed".</summary>
internal sealed class SeedRider(Stage stage, string name)
{
    private readonly Thing[] both = [stage[name], stage[$"{name}-seed"]];

    /// <summary>Moves figure and seed to an offset from their places in the list of things.</summary>
    public void Go(double beat, double beats, double x, double y, string ease = "InOutSine", bool stays = false)
    {
        foreach (Thing thing in both) thing.Go(beat, beats, thing.At(beat).X + x, thing.At(beat).Y + y, ease: ease, stays: stays);
    }

    /// <summary>Makes both visible from this beat on, but outside the picture.</summary>
    public void WaitAt(double beat, double y)
    {
        Go(beat, 0, 0, y, stays: true);
        foreach (Thing thing in both) thing.Go(beat, opacity: 100, stays: true);
    }

    /// <summary>The figure appears on its beat in the list of things; with reduced effects, only on a later one.</summary>
    public void Show(double listBeat, double beat)
    {
        foreach (Thing thing in both)
        {
            thing.Go(listBeat, opacity: 0, stays: true);
            thing.Go(listBeat, opacity: 100);
            thing.Go(beat, opacity: 100, stays: true);
        }
    }

    /// <summary>The figure comes down and stays there. Here, x and y are the seed's position, not an offset.</summary>
    public void Land(double beat, double x, double y)
    {
        foreach (Thing thing in both) thing.Go(beat, 1, x, y + thing.At(beat).Y - both[1].At(beat).Y, turn: 0, ease: "OutSine", stays: true);
    }

    /// <summary>The figure kicks once, and stays a little higher until the next step, for a beat at most.</summary>
    public void Kick(Stage.Step step)
    {
        const double kickBeats = 0.25, height = 0.2;
        double beat = step.SongBeat;
        both[0].Go(beat, picture: $"updraft/{name}-1");
        both[0].Go(beat + kickBeats, picture: $"updraft/{name}-0");
        Go(beat, 0.2, 0, height, "OutQuad");
        Go(beat + Math.Min(1, step.Note.Beats), 0.4, 0, 0);
    }
}
