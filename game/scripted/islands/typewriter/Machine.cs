namespace Tessaroon;

/// <summary>The typewriter under the page: the key of each letter goes down as it is typed, the ribbon moves on, and the bell swings.</summary>
public sealed class Machine(Reading reading) : StoryPiece
{
    private static readonly string[] rows = ["QWERTYUIOP", "ASDFGHJKL", "ZXCVBNM"];
    private const float KeyStep = 0.76f, RowStep = 0.62f, RowShift = 0.24f, LetterSize = 26;
    private const float KeyDepth = 0.12f, SpoolDeg = 12, SwingDeg = 22;
    private const double KeyBeats = 0.5, SwingBeats = 2, LeavingBeats = 2;
    /// <summary>The beats between which the typewriter hops with the band. It keeps still on the word "creak".</summary>
    private static readonly (double From, double To)[] loud = [(64, 76), (132, 140), (148, 206)];
    private const float Hop = 0.09f;
    /// <summary>How far the typewriter sinks out of view when the letter is read.</summary>
    private const float Below = 4;

    [Part] private Transform machine = null!, keys = null!, bell = null!;
    [Part] private List<Transform> spool = null!;

    private readonly Dictionary<char, (Transform Key, Vector3 Place)> byLetter = [];
    /// <summary>The letter that is typed on each tile.</summary>
    private readonly char[] typed = [' ', .. string.Concat(TypedLetter.Lines).ToUpperInvariant().Where(TypedLetter.IsTyped)];
    private readonly List<double> rings = [];
    /// <summary>The beat on which each tile is reached.</summary>
    private double[] typedAt = [];
    private char down = ' ';

    public override void SetUp()
    {
        for (int row = 0; row < rows.Length; row++)
            for (int i = 0; i < rows[row].Length; i++) AddKey(rows[row][i], new Vector3((i - 4.5f) * KeyStep + row * RowShift, -row * RowStep, 0));
        typedAt = [.. lm.listFloors.Select(level.BeatOf)];
        int last = 0;
        foreach (string line in TypedLetter.Lines.SkipLast(1))
            rings.Add(typedAt[last += line.Count(TypedLetter.IsTyped)] + TypedLetter.BellBeats);
    }

    public override void Update()
    {
        int tile = Math.Clamp(controller.currentSeqID, 0, typed.Length - 1);
        Press(down, 0);
        Press(down = typed[tile], 1 - Motion.Share(songBeat, typedAt[tile], typedAt[tile] + KeyBeats));
        foreach (Transform one in spool) one.LocalEulerDeg = new Vector3(0, 0, -SpoolDeg * tile);
        bell.LocalEulerDeg = new Vector3(0, 0, SwingDeg * SwingAt(songBeat));
        machine.LocalPosition = new Vector3(0, HopAt(songBeat) - Below * Motion.Share(songBeat, reading.Begins, reading.Begins + LeavingBeats), 0);
    }

    private float HopAt(double beat)
    {
        foreach ((double from, double to) in loud)
            if (beat >= from && beat < to && !lowVfx) return Hop * Motion.Settling(beat);
        return 0;
    }

    private void AddKey(char letter, Vector3 place)
    {
        Transform key = WorldParts.Picture(keys, letter.ToString(), Content.FindSprite("figures/typewriter/key"), 12, "Bg").Transform;
        key.LocalPosition = place;
        RectTransform board = MapWriting.Board("Letter", key, Vector2.Zero, new Vector2(40), "Bg");
        board.Object.Get<Canvas>()!.SortingOrder = 13;
        Text sign = Widgets.Label(board, LetterSize, TextAlign.Centre);
        (sign.Content, sign.Color) = (letter.ToString(), Color.Hex("1d1d2b"));
        byLetter[letter] = (key, place);
    }

    private void Press(char letter, float share)
    {
        if (!byLetter.TryGetValue(letter, out (Transform Key, Vector3 Place) one)) return;
        one.Key.LocalPosition = one.Place - new Vector3(0, KeyDepth * share, 0);
    }

    private float SwingAt(double beat)
    {
        foreach (double ring in rings)
            if (beat >= ring && beat < ring + SwingBeats) return (float)((1 - (beat - ring) / SwingBeats) * Math.Cos(2 * Math.PI * (beat - ring)));
        return 0;
    }
}
