namespace Tessaroon;

/// <summary>A button on each line of a list of hit sounds (except "None"), which plays the sound without choosing it.</summary>
public sealed class HitSoundPreviewPlayer : Component
{
    private const float Size = 28, RightMargin = 18;

    public HitSound hitSound;
    /// <summary>Created when the sound is first played.</summary>
    public AudioSource? audioSource;

    public static void AddTo(TweakableDropdownItem item)
    {
        HitSound sound = item.value.ToEnum(HitSound.None);
        if (sound == HitSound.None) return;
        RectTransform area = Widgets.Area(
            item.Object.RectTransform, "Listen", new Vector2(1, 0.5f), new Vector2(-RightMargin, 0), new Vector2(Size));
        Button button = Widgets.IconButton(area, "editor/inspector/play", inset: 7);
        (button.Colors, button.TakesFocus) = (KitStyle.FlatButtonColors, false);
        var player = (HitSoundPreviewPlayer)area.Object.Add(new HitSoundPreviewPlayer { hitSound = sound });
        button.Clicked += player.OnClick;
        item.checkmark.Object.RectTransform.SetAnchorPosX(-1.5f * RightMargin - Size);
    }

    public void OnClick()
    {
        if (!audioSource.Exists())
        {
            audioSource = AudioManager.Instance.MakeSource("snd" + hitSound);
            // Play the preview even while sound is paused, as it is after a playtest.
            audioSource.IgnoresPause = true;
        }
        audioSource.Stop();
        audioSource.Play();
    }

    public override void OnDestroy() => audioSource.OrNull()?.Object.Destroy();
}
