/*
 * Forwards log calls to QelClassDll, so that scripts, whose base class is Component, can make them
 * without a prefix.
 */
using System.Runtime.CompilerServices;

namespace Tessaroon;

/// <summary>A script with the log helpers of <see cref="QelClassDll"/>.</summary>
public abstract class QelBaseDll : Component
{
    public static void printe(object? o) => QelClassDll.printe(o);
    public static void printew(object? o) => QelClassDll.printew(o);
    public static void printe_frame(object? o) => QelClassDll.printe_frame(o);
    public static void printef(string format, params object?[] args) => QelClassDll.printef(format, args);

    /// <summary>
    /// Passes file and method on explicitly, because the compiler would otherwise fill in this
    /// forwarder as the caller.
    /// </summary>
    public static void printem(object? o, [CallerFilePath] string file = "", [CallerMemberName] string method = "") =>
        QelClassDll.printem(o, file, method);
}
