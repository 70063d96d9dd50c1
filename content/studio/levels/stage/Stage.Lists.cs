using System.Text.Json.Nodes;
using Tessaroon.Engine;

namespace Tessaroon.Studio;

// Things that are written down in a list, and move by their names.
public sealed partial class Stage
{
    private readonly Dictionary<string, Thing> things = [];

    /// <summary>What a list has hung up.</summary>
    public Thing this[string name] =>
        things.TryGetValue(name, out Thing? thing) ? thing : throw new FormatException($"Nothing on this stage is called \"{name}\"");

    /// <summary>Those that the list numbers: "glint-0", "glint-1" and so on.</summary>
    public IEnumerable<Thing> All(string name) => things.Values.Where(thing => thing.Name.StartsWith(name + "-", StringComparison.Ordinal));

    /// <summary>The first beat of each line.</summary>
    public IEnumerable<double> VerseBeats => steps.DistinctBy(static step => step.Line).Select(static step => step.SongBeat);

    /// <summary>Hangs up all that a list in the folder "stills" names, behind everything else that the stage has.</summary>
    /// <param name="list">As "2/sub1".</param>
    public void Hang(string list)
    {
        string file = $"studio/stills/{list}.txt";
        try
        {
            Hang(ThingList.Read(Content.ReadText(file) ?? throw new FormatException("there is no such list")));
        }
        catch (FormatException fault)
        {
            throw new FormatException($"content/{file}: {fault.Message}", fault);
        }
    }

    public void Hang(ThingList list)
    {
        int behind = Behind + list.Entries.Count, before = 0;
        foreach (ThingList.Entry entry in list.Entries)
            things.Add(entry.Name, new Thing(this, entry, list.Beats, entry.IsBefore ? --before : behind--));
    }

    internal JsonObject Decorate(params (string Name, object Value)[] properties) =>
        sheet.Decorate(0, [("relativeTo", "CameraAspect"), ("lockScale", true), ("lockRotation", true), .. properties]);

    internal void Change(string tag, double beat, double beats, string ease, string eventTag, IEnumerable<(string Name, object Value)> change)
    {
        (Step step, double afterBeats) = round is { } first ? (first.Step, (beat - first.Step.SongBeat) * first.Step.Pace) : At(beat + laterBeats);
        sheet.Add(step.Tile, "MoveDecorations", [("tag", tag), ("duration", LastsAt(step, beat + laterBeats, beats)),
            ("angleOffset", 180 * afterBeats), ("ease", ease), ("eventTag", round is { } each ? $"{eventTag} {each.Tag}" : eventTag), .. change]);
    }

    /// <summary>The game counts by the tempo of the step; where the song's own one breathes meanwhile it still ends on its beat.</summary>
    private double LastsAt(Step step, double beat, double beats) => step.Pace
        * (Tempo.Changes.Count == 1 ? beats : Tempo.Seconds(beat, beats) * Tempo.MeanBpm(step.SongBeat, step.Note.Beats) / 60);
}
