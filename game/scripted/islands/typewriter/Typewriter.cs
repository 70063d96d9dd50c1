/*
 * Builds a keyboard of three rows and animates it, the spools, the bell and the whole machine from
 * the song. SetUp creates the keys and works out the beat of each tile and bell. Update then takes
 * the letter from the current tile, while the bell and the hops follow the beat alone. Tile
 * numbers index both the letters and the beats, so the two must stay aligned: tile 0 types nothing
 * and holds a space.
 */
namespace Tessaroon;

/// <summary>The typewriter under the page: the key of each letter goes down as it is typed, the ribbon moves on, and the bell swings.</summary>
public sealed class Typewriter(ReadingSchedule reading) : StoryPiece
{
    private static readonly string[] rows = ["QWERTYUIOP", "ASDFGHJKL", "ZXCVBNM"];
    private const float KeyStep = 0.76f, RowStep = 0.62f, RowShift = 0.24f, LetterSize = 26;
    private const float KeyDepth = 0.12f, SpoolDeg = 12, SwingDeg = 22;
    private const double KeyBeats = 0.5, SwingBeats = 2, SinkBeats = 2;
    /// <summary>The beats between which the typewriter hops with the band. It keeps still on the word "creak".</summary>
    private static readonly (double From, double To)[] hoppingBeats = [(64, 76), (132, 140), (148, 206)];
    private const float HopHeight = 0.09f;
    /// <summary>How far the typewriter sinks out of view when the letter is read.</summary>
    private const float SinkDepth = 4;

    [Part] private Transform machine = null!, keys = null!, bell = null!;
    [Part] private List<Transform> spool = null!;

    /// <summary>
    /// Keyed by capital letters, as the typed letters are; Position is the key's resting place,
    /// from which each press is measured.
    /// </summary>
    private readonly Dictionary<char, (Transform Key, Vector3 Position)> keysByLetter = [];
    /// <summary>The letter that is typed on each tile.</summary>
    private readonly char[] typedLetters = [' ', .. string.Concat(TypedMessage.Lines).ToUpperInvariant().Where(TypedMessage.IsTyped)];
    private readonly List<double> bellBeats = [];
    private double[] tileBeats = [];
    private char pressedLetter = ' ';

    public override void SetUp()
    {
        // Subtracting 4.5 centres the ten keys of the top row, and lower rows shift right: A lands
        // at x = -4.5 * 0.76 + 0.24 = -3.18, y = -0.62.
        for (int row = 0; row < rows.Length; row++)
            for (int i = 0; i < rows[row].Length; i++) AddKey(rows[row][i], new Vector3((i - 4.5f) * KeyStep + row * RowShift, -row * RowStep, 0));
        tileBeats = [.. lm.listFloors.Select(level.BeatOf)];
        // Since tile 0 types nothing, the running count of letters is also the tile of a line's
        // last letter: lines of 10 and 8 letters give tiles 10 and 18.
        int last = 0;
        foreach (string line in TypedMessage.Lines.SkipLast(1))
            bellBeats.Add(tileBeats[last += line.Count(TypedMessage.IsTyped)] + TypedMessage.BellDelayBeats);
    }

    public override void Update()
    {
        int tile = Math.Clamp(controller.currentSeqID, 0, typedLetters.Length - 1);
        // Release the old key before pressing the new one; in the other order, a doubled letter
        // would cancel its own press.
        Press(pressedLetter, 0);
        Press(pressedLetter = typedLetters[tile], 1 - Motion.SmoothStep(songBeat, tileBeats[tile], tileBeats[tile] + KeyBeats));
        // The angle is set from the tile number rather than added up, so it cannot drift; 30 tiles
        // make one full turn.
        foreach (Transform one in spool) one.LocalEulerDeg = new Vector3(0, 0, -SpoolDeg * tile);
        bell.LocalEulerDeg = new Vector3(0, 0, SwingDeg * BellSwingAt(songBeat));
        machine.LocalPosition = new Vector3(0,
            HopAt(songBeat) - SinkDepth * Motion.SmoothStep(songBeat, reading.StartBeat, reading.StartBeat + SinkBeats), 0);
    }

    private float HopAt(double beat)
    {
        foreach ((double from, double to) in hoppingBeats)
            if (beat >= from && beat < to && !lowVfx) return HopHeight * Motion.Pulse(beat);
        return 0;
    }

    private void AddKey(char letter, Vector3 position)
    {
        Transform key = WorldParts.Picture(keys, letter.ToString(), Content.FindSprite("figures/typewriter/key"), 12, "Bg").Transform;
        key.LocalPosition = position;
        RectTransform board = WorldTexts.Area("Letter", key, Vector2.Zero, new Vector2(40), "Bg");
        // One above the 12 passed for the key's picture, so that the letter shows on top of it.
        board.Object.Get<Canvas>()!.SortingOrder = 13;
        Text label = Widgets.Label(board, LetterSize, TextAlign.Centre);
        (label.Content, label.Color) = (letter.ToString(), Color.Hex("1d1d2b"));
        keysByLetter[letter] = (key, position);
    }

    private void Press(char letter, float depthFraction)
    {
        // The space of tile 0 has no key, so it is skipped here.
        if (!keysByLetter.TryGetValue(letter, out (Transform Key, Vector3 Position) entry)) return;
        entry.Key.LocalPosition = entry.Position - new Vector3(0, KeyDepth * depthFraction, 0);
    }

    private float BellSwingAt(double beat)
    {
        // The swing starts at its full 22 degrees and fades over two beats; half a beat in, it is
        // 0.75 * cos(pi) = -0.75, or -16.5 degrees.
        foreach (double bellBeat in bellBeats)
            if (beat >= bellBeat && beat < bellBeat + SwingBeats)
                return (float)((1 - (beat - bellBeat) / SwingBeats) * Math.Cos(2 * Math.PI * (beat - bellBeat)));
        return 0;
    }
}
