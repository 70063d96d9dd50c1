namespace Tessaroon;

/// <summary>
/// Calls a method of the level's script (CallMethod events), written like code:
/// <c>SetDecorationVisibility(str:lamps, false)</c>. Spaces are removed, so texts can't contain any.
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
        // A level without a script can still call the methods that all scripts have.
        Level script = ctrl.level ?? new Level();
        if (script.Methods.Has(name)) script.Methods.Call(name, arguments);
        else Log.Warning($"CallCustomMethod: Method {methodName} doesn't exist");
    }

    /// <summary>In a run that starts with or after this effect, calls the method and completes its tweens immediately.</summary>
    public override void ScrubToTime(float t)
    {
        if (startTime > t) return;
        Tweens.RunAndComplete(StartEffect);
        triggered = true;
    }

    /// <summary>
    /// Returns an empty name if the text isn't a call. Unknown arguments cause a <see cref="FormatException"/>.
    /// </summary>
    public static (string Name, object[] Arguments) Parse(string call)
    {
        int open = call.IndexOf('(');
        if (open < 0 || call.Contains('=')) return ("", []);
        // Use the whole text as the name: no method has it, so a warning is logged when the effect starts.
        if (open == 0) return (call, []);
        string inside = call[open..];
        bool hasArguments = inside.EndsWith(')') && inside.Length > 2;
        return (call[..open], hasArguments ? Array.ConvertAll(inside[1..^1].Split(','), ParseArgument) : []);
    }

    private static object ParseArgument(string text)
    {
        if (text.StartsWith(TextPrefix, StringComparison.Ordinal)) return text[TextPrefix.Length..];
        if (text.Contains("true", StringComparison.Ordinal)) return true;
        if (text.Contains("false", StringComparison.Ordinal)) return false;
        if (text.Contains('.')) return QelEditorUtils.DecodeFloat(text);
        return QelEditorUtils.DecodeInt(text);
    }
}
