using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>Shows the system's file dialogs.</summary>
internal sealed unsafe class SdlDialogs : IDisposable
{
    private const int MsToAnswer = 500;

    private static readonly ConcurrentQueue<FileChoice> failed = [];
    private readonly SdlSurface surface;
    /// <summary>The latest dialog; null once it is closed, or was cancelled in the game and can't be closed.</summary>
    private Shown? open;

    public SdlDialogs(SdlSurface surface)
    {
        this.surface = surface;
        FileDialogs.Presenter = Show;
        if (!OperatingSystem.IsLinux() || SessionEncoding.IsUtf8()) return;
        // Set the encoding to UTF-8. With any other, the programs that show dialogs would write "?" for letters such as é. Read
        // the game's own language first, because it depends on the same variable.
        _ = CultureInfo.CurrentUICulture;
        SDL_setenv_unsafe("LC_ALL", "C.UTF-8", 1);
    }

    public void Dispose()
    {
        FileDialogs.Presenter = null;
        if (open is not { IsAnswered: false } left) return;
        left.Choice.Answer([]);
        // Wait for the dialog's answer, which still needs SDL.
        if (EndZenity()) SpinWait.SpinUntil(() => left.IsAnswered, MsToAnswer);
    }

    /// <summary>
    /// Reports dialogs that the system could not show, and closes cancelled ones. Called between frames, because SDL may report
    /// failures on other threads.
    /// </summary>
    public void TellFailures()
    {
        while (failed.TryDequeue(out FileChoice? choice)) FileDialogs.Fail(choice);
        CloseLeft();
    }

    /// <summary>
    /// Closes a dialog that was cancelled in the game, if possible. It may be hidden behind the game's window, and a choice made
    /// there later would be ignored. The dialog can take a moment to appear.
    /// </summary>
    private void CloseLeft()
    {
        if (open is not { Choice.IsMade: true } left) return;
        if (left.IsAnswered || (!EndZenity() && left.HasAppeared)) open = null;
    }

    /// <summary>
    /// Closes this game's Zenity dialogs; returns false if there are none. Zenity shows the dialogs on Linux desktops without a
    /// service for them, and its windows don't stay above the game's.
    /// </summary>
    private static bool EndZenity()
    {
        if (!OperatingSystem.IsLinux()) return false;
        bool hasEnded = false;
        foreach (Process found in Process.GetProcessesByName("zenity"))
        {
            using Process dialog = found;
            if (ParentOf(dialog.Id) != Environment.ProcessId) continue;
            dialog.Kill();
            hasEnded = true;
        }
        return hasEnded;
    }

    /// <summary>ID of the parent process; 0 if the process has just ended.</summary>
    private static int ParentOf(int process)
    {
        try
        {
            // The file contains "ID (zenity) S PARENT …".
            return int.Parse(File.ReadAllText($"/proc/{process}/stat").Split(' ')[3], CultureInfo.InvariantCulture);
        }
        catch (IOException)
        {
            return 0;
        }
    }

    private void Show(FileChoice choice)
    {
        CloseLeft();
        Shown shown = open = new Shown(choice);
        SDL_PropertiesID wishes = SDL_CreateProperties();
        SDL_SetPointerProperty(wishes, SDL_PROP_FILE_DIALOG_WINDOW_POINTER, (nint)surface.Handle);
        SDL_SetStringProperty(wishes, SDL_PROP_FILE_DIALOG_TITLE_STRING, choice.Title);
        SDL_SetBooleanProperty(wishes, SDL_PROP_FILE_DIALOG_MANY_BOOLEAN, choice.Kind == FileDialogKind.OpenSeveral);
        if (choice.Location.Length > 0) SDL_SetStringProperty(wishes, SDL_PROP_FILE_DIALOG_LOCATION_STRING, choice.Location);
        if (shown.FilterCount > 0)
        {
            SDL_SetPointerProperty(wishes, SDL_PROP_FILE_DIALOG_FILTERS_POINTER, (nint)shown.Filters);
            SDL_SetNumberProperty(wishes, SDL_PROP_FILE_DIALOG_NFILTERS_NUMBER, shown.FilterCount);
        }
        SDL_FileDialogType kind = choice.Kind == FileDialogKind.Save
            ? SDL_FileDialogType.SDL_FILEDIALOG_SAVEFILE : SDL_FileDialogType.SDL_FILEDIALOG_OPENFILE;
        SDL_ShowFileDialogWithProperties(kind, &TakeAnswer, (nint)GCHandle.Alloc(shown), wishes);
        SDL_DestroyProperties(wishes);
    }

    /// <summary>Called by SDL, on any thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void TakeAnswer(nint handle, byte** files, int filter)
    {
        GCHandle kept = GCHandle.FromIntPtr(handle);
        var shown = (Shown)kept.Target!;
        kept.Free();
        shown.IsAnswered = true;
        if (files != null)
        {
            var paths = new List<string>();
            for (byte** file = files; *file != null; file++) paths.Add(Marshal.PtrToStringUTF8((nint)(*file))!);
            shown.Choice.Answer(paths);
        }
        // A dialog that the game has closed also reports a failure.
        else if (!shown.Choice.IsMade)
        {
            Log.Warning($"The system shows no file dialog: {SDL_GetError()}");
            failed.Enqueue(shown.Choice);
        }
        shown.Free();
    }

    /// <summary>A dialog and the unmanaged strings that it uses until it is closed.</summary>
    private sealed class Shown
    {
        private const int MsToAppear = 2000;

        private readonly List<nint> texts = [];
        private readonly long since = Environment.TickCount64;
        private volatile bool isAnswered;

        public Shown(FileChoice choice)
        {
            Choice = choice;
            FilterCount = choice.Filters.Length;
            nuint room = (nuint)Math.Max(1, FilterCount);
            Filters = (SDL_DialogFileFilter*)NativeMemory.AllocZeroed(room, (nuint)sizeof(SDL_DialogFileFilter));
            for (int i = 0; i < FilterCount; i++)
            {
                Filters[i].name = Keep(choice.Filters[i].Description);
                Filters[i].pattern = Keep(string.Join(';', choice.Filters[i].Extensions));
            }
        }

        public FileChoice Choice { get; }
        /// <summary>Whether the system has closed the dialog, or failed to show it.</summary>
        public bool IsAnswered { get => isAnswered; set => isAnswered = value; }
        /// <summary>Whether the dialog has had enough time to appear, if it ever does.</summary>
        public bool HasAppeared => Environment.TickCount64 - since > MsToAppear;
        public SDL_DialogFileFilter* Filters { get; }
        public int FilterCount { get; }

        public void Free()
        {
            foreach (nint text in texts) Marshal.FreeCoTaskMem(text);
            NativeMemory.Free(Filters);
        }

        private byte* Keep(string text)
        {
            nint copy = Marshal.StringToCoTaskMemUTF8(text);
            texts.Add(copy);
            return (byte*)copy;
        }
    }
}
