using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>The character encoding of a Linux session, which the system's file dialogs use for file names.</summary>
internal static partial class SessionEncoding
{
    // LC_CTYPE_MASK and CODESET in the system's headers.
    private const int CharacterTypeMask = 1, CodeSetItem = 14;

    /// <summary>Also false if the session's locale is not installed.</summary>
    public static bool IsUtf8()
    {
        // Open the session's locale separately, so that the program's own stays unchanged.
        nint sessionLocale = OpenLocale(CharacterTypeMask, "", 0);
        if (sessionLocale == 0) return false;
        bool isUtf8 = Marshal.PtrToStringUTF8(GetLocaleInfo(CodeSetItem, sessionLocale)) == "UTF-8";
        CloseLocale(sessionLocale);
        return isUtf8;
    }

    [LibraryImport("libc", EntryPoint = "newlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenLocale(int categories, string name, nint baseLocale);

    [LibraryImport("libc", EntryPoint = "nl_langinfo_l")]
    private static partial nint GetLocaleInfo(int item, nint locale);

    [LibraryImport("libc", EntryPoint = "freelocale")]
    private static partial void CloseLocale(nint locale);
}
