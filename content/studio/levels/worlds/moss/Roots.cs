/*
 * Plans the whole picture of a digging mole before the song runs, by giving the actors moves at
 * fixed song beats. The mole hardly sinks on the screen: mostly the ground rises past him, by the
 * amounts in depths, while the tunnel stretches between him and the surface. Play collects the
 * ground actors once and raises them verse by verse. Dig then adds a paw stroke for each press,
 * LowerGlowworms hangs up the lights, and BreakThrough brings in the cave at beat 50, together
 * with the last and fastest rise.
 */
namespace Tessaroon.Studio;

/// <summary>The picture of 5-3: the mole Halvid digs down beside the path, and finds another night sky.</summary>
internal static class Roots
{
    /// <summary>
    /// Six verses of ten beats make 60, and depths has one entry for each of them. The breakthrough
    /// at 50 is the start of the sixth.
    /// </summary>
    private const double VerseBeats = 10, QuietVerseBeat = 40, BreakthroughBeat = 50, EndBeat = 60;
    /// <summary>How far the ground has gone up in each verse, and the height of the mole.</summary>
    private static readonly (double Ground, double Halvid)[] depths = [(0, 2.3), (3, 1), (6, -0.8), (9, -2.6), (14, -3.2), (21, -4.9)];

    public static void Play(Stage stage)
    {
        stage.Add("5/sub3");
        // Whatever is to move with the earth must be in this list. The mole, the tunnel, the
        // glow-worms and the cave are left out because they get their heights elsewhere.
        Actor[] ground = [.. new[] { "fern", "layer", "stone", "den", "root" }.SelectMany(stage.All),
            .. new[] { "forest", "loam", "ammonite", "cog", "turf", "heap" }.Select(name => stage[name])];
        for (int verse = 1; verse < depths.Length; verse++) RaiseGround(stage, ground, verse);
        // The angle is worked out from the beat and not added up: -74 degrees at beat 10, -104 at
        // beat 15, so 30 more with each bar.
        for (double beat = VerseBeats; beat < BreakthroughBeat; beat += Undergrowth.BarBeats)
            stage["cog"].Go(beat, 0.5, turn: -14 - 6 * beat, ease: "OutBack");
        Dig(stage);
        LowerGlowworms(stage);
        BreakThrough(stage);
    }

    /// <summary>The ground rises half a verse's way with each bar, but all at once when the mole breaks through.</summary>
    private static void RaiseGround(Stage stage, Actor[] ground, int verse)
    {
        // For verse 1, the ground goes to 1.5 and the mole to 1.65 at beat 5, halfway between the
        // two entries. At beat 10 they go on to 3 and 1.
        double begin = verse * VerseBeats, halfway = begin - Undergrowth.BarBeats;
        ((double before, double halvidBefore), (double now, double halvidNow)) = (depths[verse - 1], depths[verse]);
        // Both sides are whole numbers, so the exact comparison of doubles holds. It is true for
        // verse 5 alone, which skips the halfway stop and so leaves the ground at rest from beat
        // 44 to 50.
        bool falls = begin == BreakthroughBeat;
        if (!falls) SinkTo(halfway, (before + now) / 2, (halvidBefore + halvidNow) / 2, isEssential: false);
        SinkTo(begin, now, halvidNow, isEssential: true);

        void SinkTo(double beat, double up, double halvidY, bool isEssential)
        {
            const double steps = 4, fall = 1.2, mouth = 5.6, tunnelUnits = 6;
            double beats = falls ? fall : steps;
            // The rise counts from the height at beat 0, so up is the total since the start, and
            // repeated calls don't add up.
            foreach (Actor actor in ground) actor.Go(beat, beats, y: actor.At(0).Y + up, isEssential: isEssential);
            stage["halvid"].Go(beat, beats, y: halvidY, isEssential: isEssential);
            // The lower end of the tunnel keeps 0.6 above the mole's centre. In the fall it goes
            // up to 7 instead, and he drops out of it.
            double shaft = falls ? 7 : halvidY + 0.6;
            // The height is a scale, where 1 stands for 6 units. In verse 1, the shaft reaches
            // from 1.6 to 5.6 + 3 = 8.6, which gives 7 / 6.
            stage["tunnel"].Go(beat, beats, y: shaft, height: (mouth + up - shaft) / tunnelUnits, isEssential: isEssential);
        }
    }

    /// <summary>The mole's paws take turns with each press. During long notes, he stops digging and sways.</summary>
    private static void Dig(Stage stage)
    {
        Actor halvid = stage["halvid"], clods = stage["clods"];
        // The index counts the presses left by the filter, so the paws alternate across verses
        // too.
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.SongBeat < BreakthroughBeat).Index())
        {
            double beat = step.SongBeat, y = depths[step.Line].Halvid - 0.6;
            int side = i % 2 == 0 ? 1 : -1;
            halvid.Go(beat, 0.2, turn: 5 * side, picture: $"under-roots/halvid-{i % 2}", ease: "OutQuad");
            clods.Go(beat, y: y, opacity: 90);
            // The clods first jump to the paws, and start to fly 0.02 beats later, so that they
            // don't glide there from the last throw.
            clods.Go(beat + 0.02, 0.45, y: y + 1.1, opacity: 0, ease: "OutQuad");
            if (step.Note.Beats < 2) continue;
            // A note of four beats gets three nods, on its second, third and fourth beat. The
            // count starts at 1 because the press itself has already turned the mole.
            for (int nod = 1; nod < step.Note.Beats; nod++) halvid.Go(beat + nod, 0.4, turn: nod % 2 == 0 ? 3 : -3);
        }
    }

    /// <summary>
    /// From the second to the fifth verse, another glow-worm comes down on a thread with each bar. Each low note makes the next
    /// one shine.
    /// </summary>
    private static void LowerGlowworms(Stage stage)
    {
        const int maxLowKey = 72;
        const double lightBelow = 3.3;
        Actor[] worms = [.. stage.All("worm")];
        foreach ((int i, Actor worm) in worms.Index())
        {
            double y = worm.At(0).Y;
            worm.Go(0, y: y + 4);
            // Worm 0 starts down at beat 10 and hangs at 12.5, worm 1 follows five beats later,
            // and so on.
            worm.Go((i + 2) * Undergrowth.BarBeats, 2.5, y: y, opacity: 100, ease: "OutBack", isEssential: true);
        }
        int low = 0;
        // The limit of 12.5 beats keeps awake at 1 or more. With an earlier note it would be 0,
        // and the remainder below would divide by zero.
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat > 2.5 * Undergrowth.BarBeats && step.Note.Key <= maxLowKey))
        {
            // Counts the worms that have finished coming down: at beat 20 it is 4 - 1.5, cut to 2.
            // Math.Min stops the count at the number of worms.
            int awake = (int)(step.SongBeat / Undergrowth.BarBeats - 1.5);
            ActorState worm = worms[low++ % Math.Min(worms.Length, awake)].At(0);
            // One light serves all worms. It jumps to the next one with each low note, and its
            // distance grows with the size of the worm.
            stage["shine"].Go(step.SongBeat, x: worm.X, y: worm.Y - lightBelow * worm.Height, opacity: 80);
            stage["shine"].Go(step.SongBeat + 0.02, 1.4, opacity: 0);
        }
    }

    private static void BreakThrough(Stage stage)
    {
        Actor halvid = stage["halvid"];
        // The 1.2 beats match the fall in RaiseGround, so the cave arrives together with the mole.
        foreach (string part in new[] { "cave", "cave-edge" }) stage[part].Go(BreakthroughBeat, 1.2, y: 0, ease: "OutQuad", isEssential: true);
        stage["ledge"].Go(BreakthroughBeat, 1.2, y: -6.2, ease: "OutQuad", isEssential: true);
        // Straightens the tilt of 5 degrees that a paw stroke leaves. Dig handles no press from
        // beat 50 on, so no new stroke replaces this picture.
        halvid.Go(BreakthroughBeat + 1, turn: 0, picture: "under-roots/halvid-looks", isEssential: true);
        stage["floor-light"].Go(BreakthroughBeat + 1, 3, opacity: 16, isEssential: true);
        foreach ((int i, Actor stars) in stage.All("stars").Index())
        {
            stars.Go(BreakthroughBeat + 1 + i, 0.6, opacity: 100, isEssential: true);
            // Each group of stars dims half a beat after its turn begins, and brightens at 0.9,
            // just when the dimming is done.
            stars.Go(EndBeat + 0.5 + i, 0.4, opacity: 25);
            stars.Go(EndBeat + 0.9 + i, 0.8, opacity: 100);
        }
        halvid.Sway(EndBeat, EndBeat + 6, 0.5, turn: 9);
    }
}
