using System.Globalization;
using System.Text.RegularExpressions;

namespace Tessaroon.Studio;

/// <summary>
/// The actors in a level's picture, from back to front, with the beats on which their looks change. A stage adds them all at
/// once. The README of the studio explains the format.
/// </summary>
public sealed partial class ActorList
{
    /// <summary>An actor of the list. It is hidden where its state is null.</summary>
    /// <param name="Name">The name by which the level moves it.</param>
    /// <param name="States">One state for each of <see cref="StateBeats"/>.</param>
    public sealed record Entry(string Name, ActorState?[] States)
    {
        /// <summary>
        /// How many beats position, size, rotation and opacity take to change. The change ends on the new state's beat. An actor
        /// without a new state disappears at once.
        /// </summary>
        public double GlideBeats { get; set; }
        /// <summary>Whether the actor is in front of the path.</summary>
        public bool IsInFront { get; init; }
        public bool IsVisibleOnlyInLight { get; set; }
        /// <summary>
        /// Whether the actor is a light: itself invisible, it reveals actors with <see cref="IsVisibleOnlyInLight"/>.
        /// </summary>
        public bool IsLight { get; set; }
        /// <summary>Behaviours that the game adds to the actor, in the format of level files.</summary>
        public string Components { get; set; } = "";
    }

    private readonly List<Entry> entries = [];

    /// <summary>The beats of the song on which the states begin.</summary>
    public double[] StateBeats { get; private set; } = [0];
    public IReadOnlyList<Entry> Entries => entries;

    /// <summary>Throws a <see cref="FormatException"/> that names the line.</summary>
    public static ActorList Parse(string text)
    {
        var list = new ActorList();
        bool isInFront = false;
        foreach ((int i, string line) in text.Split('\n').Index())
        {
            string[] words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            try
            {
                if (words is [] or ["#", ..]) continue;
                if (words is ["from", .. var beats]) list.StateBeats = Array.ConvertAll(beats, ParseNumber);
                else if (words is ["road"]) isInFront = true;
                else list.Add(words, isInFront);
            }
            catch (FormatException exception)
            {
                throw new FormatException($"line {i + 1}, \"{line.Trim()}\": {exception.Message}", exception);
            }
        }
        return list;
    }

    /// <summary>
    /// Adds the actor of one line. The first word names the actor, and also its picture unless another word does.
    /// </summary>
    private void Add(string[] words, bool isInFront)
    {
        string name = words[0][(words[0].IndexOf('/') + 1)..];
        if (entries.Exists(entry => entry.Name == name)) throw new FormatException($"there is a \"{name}\" already; give it a name of its own before its picture");
        var entry = new Entry(name, new ActorState?[StateBeats.Length]) { IsInFront = isInFront };
        ActorState commonState = new(words[0]);
        int bracket = Array.FindIndex(words, static word => word[0] == '[');
        if (bracket < 0) bracket = words.Length;
        commonState = ApplyWords(commonState, words[1..bracket], entry);
        if (bracket == words.Length) Array.Fill(entry.States, commonState);
        while (bracket < words.Length)
        {
            int next = Array.FindIndex(words, bracket + 1, static word => word[0] == '[');
            if (next < 0) next = words.Length;
            ActorState ownState = ApplyWords(commonState, words[(bracket + 1)..next], entry);
            foreach (int stateIndex in ParseStateIndices(words[bracket])) entry.States[stateIndex] = ownState;
            bracket = next;
        }
        entries.Add(entry);
    }

    /// <summary>Converts state numbers in brackets, such as "[2]", "[2-4]" or "[1,3]", to indices from 0.</summary>
    private IEnumerable<int> ParseStateIndices(string bracket)
    {
        foreach (string part in bracket.Trim('[', ']').Split(','))
        {
            int[] ends = Array.ConvertAll(part.Split('-'), static end => (int)ParseNumber(end));
            if (ends[0] < 1 || ends[^1] > StateBeats.Length) throw new FormatException($"{bracket} is none of {StateBeats.Length} beats");
            for (int i = ends[0]; i <= ends[^1]; i++) yield return i - 1;
        }
    }

    private static ActorState ApplyWords(ActorState state, string[] words, Entry entry)
    {
        List<string> numbers = [];
        foreach (string word in words)
        {
            if (word[0] == '#') state = state with { Color = word[1..] };
            else if (word[^1] == '%') state = state with { Opacity = ParseNumber(word[..^1]) };
            else if (word[^1] == '°') state = state with { TurnDeg = ParseNumber(word[..^1]) };
            else if (word.StartsWith("over:", StringComparison.Ordinal)) entry.GlideBeats = ParseNumber(word[5..]);
            else if (word == "cut") entry.IsVisibleOnlyInLight = true;
            else if (word == "light") entry.IsLight = true;
            else if (word[0] == '+') entry.Components += $"{(entry.Components == "" ? "" : ", ")}\"{word[1..]}\": {{}}";
            else if (SizeOrNumber.IsMatch(word)) numbers.Add(word);
            else state = state with { Picture = word };
        }
        if (numbers.Count > 3) throw new FormatException("a thing has a place and a size, no more numbers");
        if (numbers.Count > 1) state = state with { X = ParseNumber(numbers[0]), Y = ParseNumber(numbers[1]) };
        if (numbers.Count is 0 or 2) return state;
        string[] size = numbers[^1].Split('x');
        return state with { Width = ParseNumber(size[0]), Height = size.Length > 1 ? ParseNumber(size[1]) : Math.Abs(ParseNumber(size[0])) };
    }

    private static double ParseNumber(string word) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : throw new FormatException($"\"{word}\" is no number");

    /// <summary>Matches "-1.2" or, with a separate height, "-1.2x0.8".</summary>
    [GeneratedRegex(@"^-?[\d.]+(x-?[\d.]+)?$")]
    private static partial Regex SizeOrNumber { get; }
}
