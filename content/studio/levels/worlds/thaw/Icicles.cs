namespace Tessaroon.Studio;

/// <summary>
/// The picture of 10-1: seven icicles drip into seven pots, one on each beat of the bar, which shows how long a held note still
/// lasts. While a key is held, a drop grows on the longest icicle, and then falls into the hare's cup.
/// </summary>
internal sealed class Icicles
{
    private const int BarBeats = 7;
    private const double EndBeat = 77, StepsPerUnit = 50;

    /// <summary>Lengths of the icicles, in steps of the drawing.</summary>
    private static readonly double[] lengths = [128, 86, 150, 104, 128, 86, 150];
    /// <summary>Heights of the pots, in steps of the drawing.</summary>
    private static readonly double[] rims = [92, 74, 106, 56, 70, 42, 46];
    /// <summary>Colours of the pots in daylight.</summary>
    private static readonly string[] glazeColors = ["c7cbf1", "dfa98d", "d9d8f1", "dfa98d", "c7cbf1", "f0cfaf", "d7d9ef"];

    private readonly Stage stage;

    private Icicles(Stage stage) => this.stage = stage;

    public static void Play(Stage stage)
    {
        stage.Add("10/sub1");
        var picture = new Icicles(stage);
        double[] verses = [.. stage.VerseStartBeats, EndBeat];
        foreach ((double from, double until) in verses.Zip(verses.Skip(1))) stage.Repeat(from, until, BarBeats, () => picture.DripOnBeats(from));
        foreach ((int i, (Stage.Step held, Stage.Step released)) in stage.Holds.Index())
            picture.GrowDrop(held.SongBeat, released.SongBeat, stage[$"tear-{i % 2}"], verses.Contains(released.SongBeat));
        stage["sun"].Go(verses[^2], EndBeat - verses[^2], y: -0.9, ease: "OutSine", isEssential: true);
        picture.SlideSnow(EndBeat + 4);
    }

    /// <summary>One drop falls on each beat. The pot that it hits is brightest, and stays brighter until the bar ends.</summary>
    private void DripOnBeats(double bar)
    {
        const double hitColorFraction = 0.56, filledColorFraction = 0.26;
        for (int i = 0; i < BarBeats; i++)
        {
            double beat = bar + i;
            Actor pot = stage[$"pot-{i}"];
            ActorState state = pot.At(bar), icicle = stage[$"icicle-{i}"].At(bar);
            double tip = icicle.Y - icicle.Height * lengths[i] / StepsPerUnit, rim = state.Y + state.Height * rims[i] / StepsPerUnit;
            Drip(stage[$"drop-{i}"], stage[$"plop-{i}"], beat, tip, rim);
            pot.Go(beat, color: Actor.MixColors(state.Color, glazeColors[i], hitColorFraction));
            if (i + 1 < BarBeats) pot.Go(beat + 1, 0.5, color: Actor.MixColors(state.Color, glazeColors[i], filledColorFraction));
            pot.Go(bar + BarBeats - 0.1, 0.1, color: state.Color);
        }
    }

    /// <summary>The drop hangs at the tip for a moment, and is in the pot on the beat.</summary>
    private static void Drip(Actor drop, Actor plop, double beat, double tip, double rim)
    {
        const double size = 0.62, fallingBeats = 0.9;
        drop.Go(beat - 1.5, y: tip, size: 0.1, opacity: 100);
        drop.Go(beat - 1.48, 0.5, size: size);
        drop.Go(beat - fallingBeats, fallingBeats, y: rim, ease: "InQuad");
        drop.Go(beat, opacity: 0);
        Splash(plop, beat, rim + 0.25, 0.8);
    }

    private static void Splash(Actor plop, double beat, double y, double size)
    {
        plop.Go(beat, y: y, size: 0.5 * size, opacity: 100);
        plop.Go(beat + 0.02, 0.4, size: size, ease: "OutQuad");
        plop.Go(beat + 0.3, 0.3, opacity: 0);
    }

    /// <summary>The longer the key is held, the larger the drop. The hare reaches out until it has caught it.</summary>
    private void GrowDrop(double from, double until, Actor tear, bool drinks)
    {
        const double small = 0.4, growth = 0.35, cup = -6.4, sipBeats = 1.9;
        Actor hare = stage["hare"];
        double size = small + growth * (until - from);
        tear.Go(from, y: Hanging(small), size: small, opacity: 100);
        tear.Go(from + 0.02, until - from - 0.04, y: Hanging(size), size: size, ease: "Linear");
        tear.Go(until, 0.9, y: cup, ease: "InQuad");
        tear.Go(until + 0.9, opacity: 0);
        Splash(stage["plop-cup"], until + 0.9, cup + 0.3, 0.5 + 0.3 * size);

        hare.Go(from, picture: "icicles/hare-holds");
        if (stage.Holds.Any(next => Math.Abs(next.Held.SongBeat - until) < 0.1)) return;
        hare.Go(until + 1, picture: drinks ? "icicles/hare-drinks" : "icicles/hare-waits");
        if (drinks && until < EndBeat) hare.Go(until + 1 + sipBeats, picture: "icicles/hare-waits");

        // The tip of the icicle is a little inside the drop.
        double Hanging(double dropSize)
        {
            ActorState icicle = stage["long"].At(from);
            return icicle.Y - icicle.Height * 220 / StepsPerUnit - 0.25 * dropSize;
        }
    }

    /// <summary>The snow slides off the roof and buries the hare. Only two ears and a cup look out.</summary>
    private void SlideSnow(double beat)
    {
        const double fallingBeats = 0.6;
        Actor snow = stage["slide"], heap = stage["heap"];
        stage["snow"].Go(beat - fallingBeats, picture: "icicles/snow-0", isEssential: true);
        snow.Go(beat - fallingBeats, opacity: 100);
        snow.Go(beat - fallingBeats, fallingBeats, y: -7.4, ease: "InQuad");
        snow.Go(beat, opacity: 0);
        stage["hare"].Go(beat, opacity: 0, isEssential: true);
        heap.Go(beat, width: 1.5, height: 0.8, opacity: 100);
        heap.Go(beat + 0.02, 0.8, size: heap.At(0).Width, ease: "OutBack");
        heap.Go(beat + 0.9, opacity: 100, isEssential: true);
    }
}
