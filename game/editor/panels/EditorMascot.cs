/*
 * Builds the autoplay button and chooses its face in each frame. Blink sets a look to one side
 * that lasts until blinkEnd; after that, Update picks the face from autoplay, autoFailed, the
 * stroking time and the level's speed. ShowExpression is the one place that changes the picture
 * and its colour.
 */
namespace Tessaroon;

/// <summary>
/// Switches autoplay on and off. The mascot watches the presses of a playing level, looks nervous while a fast level is edited
/// and, with autoplay on, likes to be stroked with the pointer.
/// </summary>
public sealed class EditorMascot : QuorBase
{
    private const float StrokeSecondsUntilHappy = 1.5f;

    private Image face = null!;
    /// <summary>
    /// Counts only time in which the pointer moves over the mascot. A resting pointer keeps the
    /// sum; leaving the mascot or switching autoplay off clears it.
    /// </summary>
    private float strokedSeconds;
    private Vector2 lastPointerPosition;
    private double blinkEnd;
    private bool looksLeft;
    private string shownExpression = "";

    public static EditorMascot Make(RectTransform area)
    {
        Button button = Widgets.IconButton(area, "editor/mascot/off")
            .WithTooltip("status.autoplay", QelEditorUtils.KeyComboToString(false, false, alt: true, KeyCode.A));
        button.TakesFocus = false;
        var mascot = new EditorMascot { face = area.Object.FindChild("Icon")!.Get<Image>()! };
        button.Clicked += () => editor.ToggleAuto();
        area.Object.Add(mascot);
        return mascot;
    }

    private static bool IsLevelFast => customLevel.highestBPM >= 300;

    /// <summary>
    /// Reads the state of autoplay as it is now, so call this after switching it.
    /// </summary>
    public void PlayAutoSound()
    {
        SfxSound sound = !QelC.auto ? SfxSound.MascotDeactivate : IsLevelFast ? SfxSound.MascotActivateNervous
            : SfxSound.MascotActivate;
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent);
    }

    /// <summary>Looks to the other side for half a beat, or for the length of a hold; first to the right.</summary>
    public void Blink()
    {
        scrFloor? tile = controller.currFloor;
        // Half a beat is 30 / BPM seconds: 0.25 at 120 BPM with normal pitch and speed. A hold
        // without a next tile, or no current tile, also gets half a beat.
        double seconds = tile is { holdLength: >= 0, nextfloor: { } next }
            ? next.entryTime - tile.entryTime : 30 / (conductor.bpm * conductor.song.Pitch * controller.speed);
        blinkEnd = Time.RealNow + seconds;
        ShowExpression(looksLeft ? "left" : "right");
        looksLeft = !looksLeft;
    }

    public override void Update()
    {
        UpdateStroking();
        // Makes the first look of the next run go to the right.
        if (editor.paused) looksLeft = false;
        // Ends a look to the side early, so that the "miss" face appears in this frame.
        if (editor.autoFailed) blinkEnd = 0;
        if (Time.RealNow < blinkEnd) return;
        bool isNervous = IsLevelFast && editor.paused;
        // The order decides which face wins. With autoplay on, a failure comes before stroking,
        // and stroking before nervousness.
        ShowExpression(!QelC.auto ? isNervous ? "nervous" : "off"
            : editor.autoFailed ? "miss"
            : strokedSeconds >= StrokeSecondsUntilHappy ? "stroked"
            : isNervous ? "nervous" : "on");
    }

    private void UpdateStroking()
    {
        if (!QelC.auto || !EditorInput.CheckPointerInObject(this)) strokedSeconds = 0;
        else if (Vector2.DistanceSquared(lastPointerPosition, Input.MousePosition) > 1e-10f)
        {
            bool wasEnjoying = strokedSeconds >= StrokeSecondsUntilHappy;
            strokedSeconds += Time.RealDelta;
            // True only in the frame that crosses the limit, such as from 1.49 to 1.51 seconds, so
            // the sound plays once per stroking.
            if (!wasEnjoying && strokedSeconds >= StrokeSecondsUntilHappy)
                scrSfx.instance.OrNull()?.PlaySfx(SfxSound.MascotHappy, MixerGroup.InterfaceParent);
        }
        // Stored in each frame, even away from the mascot, so that only movement since the
        // previous frame counts.
        lastPointerPosition = Input.MousePosition;
    }

    private void ShowExpression(string expression)
    {
        // Update calls this in nearly every frame, so the picture is loaded only when the name
        // changes. The colour is set each time, because "nervous" is used with autoplay on and
        // off, in different colours.
        if (shownExpression != expression) face.Sprite = Icons.Load("editor/mascot/" + expression);
        shownExpression = expression;
        face.Color = IsLevelFast ? QelC.auto ? Palette.Coral : Color.Mix(Palette.Off, Palette.Coral, 0.5f)
            : QelC.auto ? Palette.Mint : Palette.Off;
    }
}
