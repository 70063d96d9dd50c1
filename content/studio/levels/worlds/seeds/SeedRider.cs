namespace Tessaroon.Studio;

/// <summary>A figure that hangs on a dandelion seed. Lists call the two, for example, "mouse" and "mouse-seed".</summary>
internal sealed class SeedRider(Stage stage, string name)
{
    private readonly Actor[] both = [stage[name], stage[$"{name}-seed"]];

    /// <summary>Moves figure and seed to an offset from their positions in the list of actors.</summary>
    public void Go(double beat, double beats, double x, double y, string ease = "InOutSine", bool isEssential = false)
    {
        foreach (Actor actor in both) actor.Go(beat, beats, actor.At(beat).X + x, actor.At(beat).Y + y, ease: ease, isEssential: isEssential);
    }

    /// <summary>Makes both visible from this beat on, but outside the picture.</summary>
    public void WaitAt(double beat, double y)
    {
        Go(beat, 0, 0, y, isEssential: true);
        foreach (Actor actor in both) actor.Go(beat, opacity: 100, isEssential: true);
    }

    /// <summary>The figure appears on its beat in the list of actors; with reduced effects, only on a later one.</summary>
    public void Show(double listBeat, double beat)
    {
        foreach (Actor actor in both)
        {
            actor.Go(listBeat, opacity: 0, isEssential: true);
            actor.Go(listBeat, opacity: 100);
            actor.Go(beat, opacity: 100, isEssential: true);
        }
    }

    /// <summary>The figure comes down and stays there. Here, x and y are the seed's position, not an offset.</summary>
    public void Land(double beat, double x, double y)
    {
        foreach (Actor actor in both) actor.Go(beat, 1, x, y + actor.At(beat).Y - both[1].At(beat).Y, turn: 0, ease: "OutSine", isEssential: true);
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
