using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>How programs of a Linux session write letters. The system's file dialogs name files so.</summary>
internal static partial class SessionEncoding
{
    // As the system's headers have them.
    private const int LettersOnly = 1, NameOfEncoding = 14;

    /// <summary>Also false if the session's locale is not installed.</summary>
    public static bool IsUtf8()
    {
        // Asked beside the program's own locale, which stays as it is.
        nint session = OpenLocale(LettersOnly, "", 0);
        if (session == 0) return false;
        bool isUtf8 = Marshal.PtrToStringUTF8(TellOf(NameOfEncoding, session)) == "UTF-8";
        CloseLocale(session);
        return isUtf8;
    }

    [LibraryImport("libc", EntryPoint = "newlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenLocale(int part, string name, nint basis);

    [LibraryImport("libc", EntryPoint = "nl_langinfo_l")]
    private static partial nint TellOf(int what, nint locale);

    [LibraryImport("libc", EntryPoint = "freelocale")]
    private static partial void CloseLocale(nint locale);
}
