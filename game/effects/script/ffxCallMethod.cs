namespace Tessaroon;

/// <summary>
/// Calls a method of the level's script (CallMethod events), written as in a program: <c>SetDecorationVisibility(str:lamps,
/// false)</c>. Blanks do not count, so texts cannot hold any.
/// </summary>
public sealed class ffxCallMethod : ffxPlusBase
{
    private const string TextPrefix = "str:";

    public string methodName = "";
    private string name = "";
    private object[] arguments = [];

    public override void Decode(LevelEvent evnt)
    {
        methodName = QelUtils.TrimAllSpaces(evnt.GetString("method") ?? "");
        try
        {
            (name, arguments) = Parse(methodName);
        }
        catch (FormatException error)
        {
            Log.Warning($"Tile {floorID} calls {methodName}, which has no effect: {error.Message}");
        }
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        if (name.Length == 0) return;
        // Without a script of its own a level can still call what all scripts have.
        Level script = ctrl.level ?? new Level();
        if (script.Methods.Has(name)) script.Methods.Call(name, arguments);
        else Log.Warning($"CallCustomMethod: Method {methodName} doesn't exist");
    }

    /// <summary>What the method has set in motion came to rest long ago.</summary>
    public override void ScrubToTime(float t)
    {
        if (startTime > t) return;
        Tweens.RunAtOnce(StartEffect);
        triggered = true;
    }

    /// <summary>An empty name for a text that is no call. An argument of no kind ends in a <see cref="FormatException"/>.</summary>
    public static (string Name, object[] Arguments) Parse(string call)
    {
        int open = call.IndexOf('(');
        if (open < 0 || call.Contains('=')) return ("", []);
        // Its own name, which no method has: so the log tells of it.
        if (open == 0) return (call, []);
        string inside = call[open..];
        bool hasArguments = inside.EndsWith(')') && inside.Length > 2;
        return (call[..open], hasArguments ? Array.ConvertAll(inside[1..^1].Split(','), ArgumentOf) : []);
    }

    private static object ArgumentOf(string text)
    {
        if (text.StartsWith(TextPrefix, StringComparison.Ordinal)) return text[TextPrefix.Length..];
        if (text.Contains("true", StringComparison.Ordinal)) return true;
        if (text.Contains("false", StringComparison.Ordinal)) return false;
        if (text.Contains('.')) return QelEditorUtils.DecodeFloat(text);
        return QelEditorUtils.DecodeInt(text);
    }
}
