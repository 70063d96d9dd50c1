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
    private const int MaxCloseWaitMs = 500;

    private static readonly ConcurrentQueue<FileChoice> failed = [];
    private readonly SdlSurface surface;
    /// <summary>The latest dialog; null once it is closed, or was cancelled in the game and can't be closed.</summary>
    private ShownDialog? openDialog;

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
        if (openDialog is not { IsAnswered: false } dialog) return;
        dialog.Choice.Answer([]);
        // Wait for the dialog's answer, which still needs SDL.
        if (CloseZenityDialogs()) SpinWait.SpinUntil(() => dialog.IsAnswered, MaxCloseWaitMs);
    }

    /// <summary>
    /// Reports dialogs that the system could not show, and closes cancelled ones. Called between frames, because SDL may report
    /// failures on other threads.
    /// </summary>
    public void ReportFailures()
    {
        while (failed.TryDequeue(out FileChoice? choice)) FileDialogs.HandleFailure(choice);
        CloseCancelled();
    }

    /// <summary>
    /// Closes a dialog that was cancelled in the game, if possible. It may be hidden behind the game's window, and a choice made
    /// there later would be ignored. The dialog can take a moment to appear.
    /// </summary>
    private void CloseCancelled()
    {
        if (openDialog is not { Choice.IsMade: true } dialog) return;
        if (dialog.IsAnswered || (!CloseZenityDialogs() && dialog.HadTimeToAppear)) openDialog = null;
    }

    /// <summary>
    /// Closes this game's Zenity dialogs; returns false if there are none. Zenity shows the dialogs on Linux desktops without a
    /// service for them, and its windows don't stay above the game's.
    /// </summary>
    private static bool CloseZenityDialogs()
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
        CloseCancelled();
        ShownDialog shown = openDialog = new ShownDialog(choice);
        SDL_PropertiesID properties = SDL_CreateProperties();
        SDL_SetPointerProperty(properties, SDL_PROP_FILE_DIALOG_WINDOW_POINTER, (nint)surface.Handle);
        SDL_SetStringProperty(properties, SDL_PROP_FILE_DIALOG_TITLE_STRING, choice.Title);
        SDL_SetBooleanProperty(properties, SDL_PROP_FILE_DIALOG_MANY_BOOLEAN, choice.Kind == FileDialogKind.OpenSeveral);
        if (choice.InitialPath.Length > 0) SDL_SetStringProperty(properties, SDL_PROP_FILE_DIALOG_LOCATION_STRING, choice.InitialPath);
        if (shown.FilterCount > 0)
        {
            SDL_SetPointerProperty(properties, SDL_PROP_FILE_DIALOG_FILTERS_POINTER, (nint)shown.Filters);
            SDL_SetNumberProperty(properties, SDL_PROP_FILE_DIALOG_NFILTERS_NUMBER, shown.FilterCount);
        }
        SDL_FileDialogType kind = choice.Kind == FileDialogKind.Save
            ? SDL_FileDialogType.SDL_FILEDIALOG_SAVEFILE : SDL_FileDialogType.SDL_FILEDIALOG_OPENFILE;
        SDL_ShowFileDialogWithProperties(kind, &OnAnswered, (nint)GCHandle.Alloc(shown), properties);
        SDL_DestroyProperties(properties);
    }

    /// <summary>Called by SDL, on any thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnAnswered(nint handle, byte** files, int filter)
    {
        GCHandle gcHandle = GCHandle.FromIntPtr(handle);
        var shown = (ShownDialog)gcHandle.Target!;
        gcHandle.Free();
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
    private sealed class ShownDialog
    {
        private const int MaxAppearMs = 2000;

        private readonly List<nint> allocatedTexts = [];
        private readonly long shownAt = Environment.TickCount64;
        private volatile bool isAnswered;

        public ShownDialog(FileChoice choice)
        {
            Choice = choice;
            FilterCount = choice.Filters.Length;
            nuint capacity = (nuint)Math.Max(1, FilterCount);
            Filters = (SDL_DialogFileFilter*)NativeMemory.AllocZeroed(capacity, (nuint)sizeof(SDL_DialogFileFilter));
            for (int i = 0; i < FilterCount; i++)
            {
                Filters[i].name = AllocateText(choice.Filters[i].Description);
                Filters[i].pattern = AllocateText(string.Join(';', choice.Filters[i].Extensions));
            }
        }

        public FileChoice Choice { get; }
        /// <summary>Whether the system has closed the dialog, or failed to show it.</summary>
        public bool IsAnswered { get => isAnswered; set => isAnswered = value; }
        /// <summary>Whether the dialog has had enough time to appear, if it ever does.</summary>
        public bool HadTimeToAppear => Environment.TickCount64 - shownAt > MaxAppearMs;
        public SDL_DialogFileFilter* Filters { get; }
        public int FilterCount { get; }

        public void Free()
        {
            foreach (nint text in allocatedTexts) Marshal.FreeCoTaskMem(text);
            NativeMemory.Free(Filters);
        }

        private byte* AllocateText(string text)
        {
            nint copy = Marshal.StringToCoTaskMemUTF8(text);
            allocatedTexts.Add(copy);
            return (byte*)copy;
        }
    }
}
