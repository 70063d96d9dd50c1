namespace Tessaroon;

/// <summary>
/// Switches autoplay on and off. The mascot watches the presses of a playing level, looks nervous while a fast level is edited
/// and, with autoplay on, likes to be stroked with the pointer.
/// </summary>
public sealed class EditorMascot : QuorBase
{
    private const float SecondsToEnjoy = 1.5f;

    private Image face = null!;
    private float strokedSeconds;
    private Vector2 lastPointer;
    private double blinkEnd;
    private bool looksLeft;
    private string shownLook = "";

    public static EditorMascot Make(RectTransform area)
    {
        Button button = Widgets.IconButton(area, "editor/mascot/off")
            .Named("status.autoplay", QelEditorUtils.KeyComboToString(false, false, KeyCode.A));
        button.TakesFocus = false;
        var mascot = new EditorMascot { face = area.Object.Child("Icon")!.Get<Image>()! };
        button.Clicked += () => editor.ToggleAuto();
        area.Object.Add(mascot);
        return mascot;
    }

    private static bool IsFast => customLevel.highestBPM >= 300;

    /// <summary>Plays the sound for autoplay being switched on or off.</summary>
    public void ShowAuto()
    {
        SfxSound sound = !QelC.auto ? SfxSound.MascotDeactivate : IsFast ? SfxSound.MascotActivateNervous
            : SfxSound.MascotActivate;
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent);
    }

    /// <summary>Looks to the other side for half a beat, or for the length of a hold; first to the right.</summary>
    public void Blink()
    {
        scrFloor? tile = controller.currFloor;
        double seconds = tile is { holdLength: >= 0, nextfloor: { } next }
            ? next.entryTime - tile.entryTime : 30 / (conductor.bpm * conductor.song.Pitch * controller.speed);
        blinkEnd = Time.RealNow + seconds;
        Show(looksLeft ? "left" : "right");
        looksLeft = !looksLeft;
    }

    public override void Update()
    {
        FollowStrokes();
        if (editor.paused) looksLeft = false;
        if (editor.autoFailed) blinkEnd = 0;
        if (Time.RealNow < blinkEnd) return;
        bool isNervous = IsFast && editor.paused;
        Show(!QelC.auto ? isNervous ? "nervous" : "off"
            : editor.autoFailed ? "miss"
            : strokedSeconds >= SecondsToEnjoy ? "stroked"
            : isNervous ? "nervous" : "on");
    }

    private void FollowStrokes()
    {
        if (!QelC.auto || !EditorInput.CheckPointerInObject(this)) strokedSeconds = 0;
        else if (Vector2.DistanceSquared(lastPointer, Input.MousePosition) > 1e-10f)
        {
            bool enjoyed = strokedSeconds >= SecondsToEnjoy;
            strokedSeconds += Time.RealDelta;
            if (!enjoyed && strokedSeconds >= SecondsToEnjoy) scrSfx.instance.OrNull()?.PlaySfx(SfxSound.MascotHappy, MixerGroup.InterfaceParent);
        }
        lastPointer = Input.MousePosition;
    }

    private void Show(string look)
    {
        if (shownLook != look) face.Sprite = Icons.Load("editor/mascot/" + look);
        shownLook = look;
        face.Color = IsFast ? QelC.auto ? Palette.Coral : Color.Mix(Palette.Off, Palette.Coral, 0.5f)
            : QelC.auto ? Palette.Mint : Palette.Off;
    }
}
