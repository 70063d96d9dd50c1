using System.Runtime.CompilerServices;

namespace Tessaroon;

/// <summary>The log helpers of plain classes; <see cref="QelBaseDll"/> offers them to scripts.</summary>
public abstract class QelClassDll
{
    public static void printe(object? o) => Log.Message($"{o}");
    public static void printew(object? o) => Log.Warning($"{o}");
    public static void printe_frame(object? o) => Log.Message($"{Time.Frame} -> {o}");
    public static void printef(string format, params object?[] args) => Log.Message(string.Format(format, args));

    /// <summary>Logs a message with the calling type and method. The type is the first part of the file's name.</summary>
    public static void printem(object? o, [CallerFilePath] string file = "", [CallerMemberName] string method = "") =>
        Log.Message($"{Path.GetFileName(file).Split('.')[0]}.{method}() -> {o}");
}
