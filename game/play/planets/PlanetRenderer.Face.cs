namespace Tessaroon;

/// <summary>The face and the costume of a planet; one hides the other.</summary>
public partial class PlanetRenderer
{
    private const int RareFaceOnceIn = 1000, MostDraws = 101;

    public SpriteRenderer faceSprite = null!, faceDetails = null!;
    /// <summary>Stays upright on the screen.</summary>
    public Transform faceHolder = null!;
    /// <summary>Made when it is first put on: few players wear it.</summary>
    public SpriteRenderer? costumeSprite;
    public scrCostume? scrCostume;
    public Tween? facePulseTween;
    public int faceIndex = -1;
    /// <summary>The face is shown.</summary>
    public bool emojiMode;
    private bool wearsCostume;

    /// <summary>Without a costume the planet shows the face that the player has chosen for it, if any.</summary>
    public void ToggleCostume(bool on, bool isRed)
    {
        WearCostume(on);
        SetEmojiMode(!on && Persistence.GetEmojiMode(isRed));
    }

    /// <summary>Neither costume nor face, whatever the player has chosen.</summary>
    internal void Undress()
    {
        WearCostume(false);
        SetEmojiMode(false);
    }

    public void SetEmojiMode(bool enabled, bool pulse = false)
    {
        if (enabled && wearsCostume) return;
        emojiMode = enabled;
        faceHolder.Object.SetActive(enabled);
        if (enabled) ChangeFace(pulse);
    }

    /// <summary>Another face than now; the last one comes once in a thousand times.</summary>
    public void ChangeFace(bool pulse, bool unscaled = false)
    {
        if (!emojiMode) return;
        int count = gc.faceBaseSprites.Length;
        if (count == 0) return;
        int drawn = faceIndex;
        for (int i = 0; i < MostDraws && drawn == faceIndex; i++)
            drawn = count == 1 || Chance.Range(0, RareFaceOnceIn - 1) == 0 ? count - 1 : Chance.Range(0, count - 2);
        faceIndex = drawn;
        faceSprite.Sprite = gc.faceBaseSprites[drawn];
        faceDetails.Sprite = gc.faceBaseDetailSprites[drawn];
        if (pulse) PulseFace(unscaled);
    }

    private void WearCostume(bool on)
    {
        wearsCostume = on;
        if (on && !costumeSprite.Exists()) PlanetTemplate.AddCostume(this);
        costumeSprite.OrNull()?.Object.SetActive(on);
    }

    private void PulseFace(bool unscaled)
    {
        const float grown = 1.25f, seconds = 0.33f;
        facePulseTween?.Kill();
        faceHolder.ScaleXY(grown);
        facePulseTween = Tweens.To(() => faceHolder.LocalScale.X, scale => faceHolder.ScaleXY(scale), 1, seconds)
            .WithEase(Ease.OutCubic).OnRealTime(unscaled).WithTarget(faceHolder);
    }
}
