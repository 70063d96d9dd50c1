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
    private readonly Queue<string[]> dialogAnswers = [];
    private readonly Queue<(double End, FileChoice Choice, string[] Paths)> openDialogs = [];
    private readonly HashSet<KeyCode> heldKeys = [];
    private readonly (int Width, int Height) previousSize = (Window.Width, Window.Height);
    private float lastMaxAspect = Window.MaxAspect;

    public HeadlessHost(int width = 1280, int height = 720, bool canDraw = false)
    {
        Window.AvailableSize = (Window.Width, Window.Height) = (width, height);
        Wait.BlocksOnTasks = true;
        FileDialogs.Presenter = Answer;
        if (!canDraw) return;
        surface = SdlSurface.CreateOffscreen();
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
    public bool TasksTakeTime { get; set => Wait.BlocksOnTasks = !(field = value); }

    /// <summary>Presses a key between the last frame and the next one. As in a window, this also types its character.</summary>
    public void Press(KeyCode key)
    {
        heldKeys.Add(key);
        Input.Queue(new InputEvent(InputEventKind.KeyDown, key));
        if (CharacterOf(key) is { } character) TypeText(character);
    }

    public void Release(KeyCode key)
    {
        heldKeys.Remove(key);
        Input.Queue(new InputEvent(InputEventKind.KeyUp, key));
    }

    public void TypeText(string text) => Input.Queue(new InputEvent(InputEventKind.Text, Text: text));
    /// <param name="pixel">Counted from the lower left corner.</param>
    public void MovePointer(Vector2 pixel) => Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: pixel));
    /// <param name="steps">Positive is up.</param>
    public void TurnWheel(float steps) => Input.Queue(new InputEvent(InputEventKind.Wheel, Value: new Vector2(0, steps)));

    public void ConnectPad(int player) => Input.Queue(new InputEvent(InputEventKind.PadConnected, Player: player));
    public void DisconnectPad(int player) => Input.Queue(new InputEvent(InputEventKind.PadDisconnected, Player: player));
    public void Press(int player, PadButton button) =>
        Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Player: player, Button: button));
    public void Release(int player, PadButton button) =>
        Input.Queue(new InputEvent(InputEventKind.PadButtonUp, Player: player, Button: button));

    /// <summary>Queues the answer to the next file dialog that has none yet; without paths, the dialog is cancelled.</summary>
    public void AnswerDialog(params string[] paths) => dialogAnswers.Enqueue(paths);

    public override bool RunFrame()
    {
        if (Window.RequestedSize != null || lastMaxAspect != Window.MaxAspect)
        {
            (int width, int height) = Window.RequestedSize ?? Window.AvailableSize;
            Window.FitPicture(width, height);
            Window.RequestedSize = null;
            lastMaxAspect = Window.MaxAspect;
        }
        while (openDialogs.TryPeek(out var dialog) && Time.RealNow >= dialog.End) openDialogs.Dequeue().Choice.Answer(dialog.Paths);
        // Give other threads some time, because the frames themselves can take almost none.
        if (TasksTakeTime) Thread.Sleep(1);
        Drawing.Device = Draws ? device : null;
        GameLoop.RunFrame(FrameSeconds);
        return !Application.IsQuitting;
    }

    public override void Dispose()
    {
        Wait.BlocksOnTasks = false;
        FileDialogs.Presenter = null;
        // Restore the size for other runs in the same program.
        Window.AvailableSize = (Window.Width, Window.Height) = previousSize;
        if (device == null) return;
        Drawing.Device = null;
        device.Dispose();
        surface!.Dispose();
    }

    /// <summary>The character that a key types: a capital with Shift, none with Control, Alt or Command.</summary>
    private string? CharacterOf(KeyCode key)
    {
        if (key is < KeyCode.Space or >= KeyCode.Delete) return null;
        if (heldKeys.Any(static other => other is >= KeyCode.RightControl and <= KeyCode.RightWindows)) return null;
        bool isCapital = heldKeys.Contains(KeyCode.LeftShift) || heldKeys.Contains(KeyCode.RightShift);
        char character = (char)key;
        return (isCapital ? char.ToUpperInvariant(character) : character).ToString();
    }

    private void Answer(FileChoice choice)
    {
        if (!HasDialogs)
        {
            FileDialogs.HandleFailure(choice);
            return;
        }
        string[] paths = dialogAnswers.TryDequeue(out string[]? chosen) ? chosen : [];
        if (TasksTakeTime) openDialogs.Enqueue((Time.RealNow + DialogSeconds, choice, paths));
        else choice.Answer(paths);
    }
}
