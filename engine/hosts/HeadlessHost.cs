using System.Numerics;
using Tessaroon.Engine.OpenGL;

namespace Tessaroon.Engine;

/// <summary>
/// Runs the game on a virtual clock: each frame lasts <see cref="FrameSeconds"/>, however long the machine needs for it. Draws
/// only when asked to, and needs no display for that.
/// </summary>
public sealed class HeadlessHost : GameHost
{
    private const double DialogSeconds = 1;

    private readonly SdlSurface? surface;
    private readonly OpenGLDevice? device;
    private readonly Queue<string[]> answers = [];
    private readonly Queue<(double End, FileChoice Choice, string[] Paths)> openDialogs = [];
    private readonly HashSet<KeyCode> held = [];
    private readonly (int Width, int Height) sizeBefore = (Window.Width, Window.Height);
    private float widestAspect = Window.WidestAspect;

    public HeadlessHost(int width = 1280, int height = 720, bool hasPictures = false)
    {
        Window.Room = (Window.Width, Window.Height) = (width, height);
        Wait.TasksTakeNoTime = true;
        FileDialogs.Presenter = Answer;
        if (!hasPictures) return;
        surface = SdlSurface.Offscreen();
        Drawing.Device = device = new OpenGLDevice(surface.LoadGL());
    }

    public double FrameSeconds { get; set; } = 1.0 / 60;

    /// <summary>False skips drawing, for frames that nobody will look at.</summary>
    public bool Draws { get; set; } = true;

    /// <summary>False simulates a system without file dialogs.</summary>
    public bool HasDialogs { get; set; } = true;

    /// <summary>
    /// Whether file dialogs, background threads and downloads take some frames, as in a window, or finish immediately.
    /// </summary>
    public bool OthersTakeTime { get; set => Wait.TasksTakeNoTime = !(field = value); }

    /// <summary>Presses a key between the last frame and the next one. As in a window, this also types its character.</summary>
    public void Press(KeyCode key)
    {
        held.Add(key);
        Input.Queue(new InputEvent(InputEventKind.KeyDown, key));
        if (SignOf(key) is { } sign) Write(sign);
    }

    public void Release(KeyCode key)
    {
        held.Remove(key);
        Input.Queue(new InputEvent(InputEventKind.KeyUp, key));
    }

    public void Write(string text) => Input.Queue(new InputEvent(InputEventKind.Text, Text: text));
    /// <param name="pixel">Counted from the lower left corner.</param>
    public void MovePointer(Vector2 pixel) => Input.Queue(new InputEvent(InputEventKind.MouseMove, Amount: pixel));
    /// <param name="steps">Positive is up.</param>
    public void TurnWheel(float steps) => Input.Queue(new InputEvent(InputEventKind.Wheel, Amount: new Vector2(0, steps)));

    public void PlugPad(int player) => Input.Queue(new InputEvent(InputEventKind.PadConnected, Pad: player));
    public void UnplugPad(int player) => Input.Queue(new InputEvent(InputEventKind.PadDisconnected, Pad: player));
    public void Press(int player, PadButton button) =>
        Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Pad: player, Button: button));
    public void Release(int player, PadButton button) =>
        Input.Queue(new InputEvent(InputEventKind.PadButtonUp, Pad: player, Button: button));

    /// <summary>Queues the answer to the next file dialog that has none yet; without paths, the dialog is cancelled.</summary>
    public void AnswerDialog(params string[] paths) => answers.Enqueue(paths);

    public override bool RunFrame()
    {
        if (Window.WantedSize != null || widestAspect != Window.WidestAspect)
        {
            (int width, int height) = Window.WantedSize ?? Window.Room;
            Window.Fill(width, height);
            Window.WantedSize = null;
            widestAspect = Window.WidestAspect;
        }
        while (openDialogs.TryPeek(out var dialog) && Time.RealNow >= dialog.End) openDialogs.Dequeue().Choice.Answer(dialog.Paths);
        // Give other threads some time, because the frames themselves can take almost none.
        if (OthersTakeTime) Thread.Sleep(1);
        Drawing.Device = Draws ? device : null;
        GameLoop.RunFrame(FrameSeconds);
        return !Application.IsQuitting;
    }

    public override void Dispose()
    {
        Wait.TasksTakeNoTime = false;
        FileDialogs.Presenter = null;
        // Restore the size for other runs in the same program.
        Window.Room = (Window.Width, Window.Height) = sizeBefore;
        if (device == null) return;
        Drawing.Device = null;
        device.Dispose();
        surface!.Dispose();
    }

    /// <summary>The character that a key types: a capital with Shift, none with Control, Alt or Command.</summary>
    private string? SignOf(KeyCode key)
    {
        if (key is < KeyCode.Space or >= KeyCode.Delete) return null;
        if (held.Any(static other => other is >= KeyCode.RightControl and <= KeyCode.RightWindows)) return null;
        bool isCapital = held.Contains(KeyCode.LeftShift) || held.Contains(KeyCode.RightShift);
        char sign = (char)key;
        return (isCapital ? char.ToUpperInvariant(sign) : sign).ToString();
    }

    private void Answer(FileChoice choice)
    {
        if (!HasDialogs)
        {
            FileDialogs.Fail(choice);
            return;
        }
        string[] paths = answers.TryDequeue(out string[]? chosen) ? chosen : [];
        if (OthersTakeTime) openDialogs.Enqueue((Time.RealNow + DialogSeconds, choice, paths));
        else choice.Answer(paths);
    }
}
