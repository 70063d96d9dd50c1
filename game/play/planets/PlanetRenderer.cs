namespace Tessaroon;

/// <summary>Draws one planet: body, orbit ring, glow, tail, sparks, face, costume and its explosion.</summary>
[LateOrder(FrameOrders.LatePlanets)]
public class PlanetRenderer : QuorBase
{
    private const int ExplosionParticles = 2000;
    private const float ExplosionSeconds = 1.2f;

    public PlanetSprite sprite = null!;
    public scrRing ringComp = null!;
    public ParticleSystem coreParticles = null!, tailParticles = null!, sparks = null!;
    public SpriteRenderer ring = null!, glow = null!;
    public ParticleSystem deathExplosion = null!;
    public bool onlyRing;
    /// <summary>Whether the planet shows its orbit, whatever its look.</summary>
    public bool showsOrbit = true;
    /// <summary>Number of the tile, for guide planets, see <see cref="RingGuides"/>.</summary>
    public int attachedDummyFloor;
    /// <summary>The decoration that shows this planet, if any. The player's choice of colours then doesn't apply.</summary>
    public scrObjectDecoration? objectDecoration;

    // The colours of a planet's parts.
    private const float RingAlpha = 0.4f;

    /// <summary>Lets all particles of a tail fade alike, so that it looks like a single light.</summary>
    private static readonly MinMaxGradient tailFade = new(MakeFadeGradient(1, 0.55f));
    /// <summary>Particles darken and fade, each by its own random mix of these two gradients.</summary>
    private static readonly MinMaxGradient particleFade = new(MakeFadeGradient(1, 0.4f), MakeFadeGradient(0.6f, 0.6f));

    /// <summary>Whether the colours cycle through all hues.</summary>
    public bool rainbow;

    // The face and the costume of a planet. At most one of them is shown.
    private const int RareFaceOnceIn = 1000, MaxFaceDraws = 101;

    public SpriteRenderer faceSprite = null!, faceDetails = null!;
    /// <summary>Parent of the face. Stays upright on the screen.</summary>
    public Transform faceHolder = null!;
    /// <summary>Created when first worn, because few players use it.</summary>
    public SpriteRenderer? costumeSprite;
    public scrCostume? scrCostume;
    public Tween? facePulseTween;
    public int faceIndex = -1;
    /// <summary>Whether the planet has a face.</summary>
    public bool emojiMode;
    private bool wearsCostume;

    // Looks that players can choose: colours, and two special looks with parts of their own.

    /// <summary>Saved colours that stand for a special look. Their alpha of 0 distinguishes them from real colours.</summary>
    public static readonly Color goldColor = new(1, 0, 0, 0);
    public static readonly Color rainbowColor = new(0, 1, 0, 0);
    public static readonly Color transPinkColor = new(0.5f, 0, 0, 0);
    public static readonly Color transBlueColor = new(0, 0.5f, 0, 0);
    public static readonly Color nbYellowColor = new(0.1f, 0, 0, 0);
    public static readonly Color nbPurpleColor = new(0, 0.1f, 0, 0);
    public static readonly Color overseerColor = new(0, 0.2f, 0.3f, 0);

    private static readonly Color savedDefaultRed = new(1, 0, 0), savedDefaultBlue = new(0, 0, 1);
    private static readonly PlanetColor[] allPlanetColors = Enum.GetValues<PlanetColor>();

    /// <summary>The parts of the special looks. They are created when first shown, because few players use them.</summary>
    public SceneObject? planetGold, planetOverseer;
    public PlanetColor currentPlanetColor;

    /// <summary>The renderers that make up the planet's look, without face and costume.</summary>
    public Renderer[] appearanceRenderers => [sprite.meshRenderer, coreParticles, tailParticles, sparks, ring, glow];

    public override void OnCreate()
    {
        sprite.Init();
        faceHolder.Object.SetActive(false);
    }

    public override void LateUpdate()
    {
        if (emojiMode) faceHolder.Rotation = controller.camy.Transform.Rotation;
        if (rainbow) UpdateRainbow();
    }

    /// <summary>Hides the planet, except for its ring if <paramref name="keepRing"/> is set.</summary>
    public void Destroy(bool keepRing)
    {
        onlyRing = keepRing;
        sprite.visible = false;
        ring.Enabled = keepRing;
        glow.Enabled = false;
        faceHolder.Object.SetActive(false);
        costumeSprite.OrNull()?.Object.SetActive(false);
        DisableParticles();
        deathExplosion.Clear();
    }

    public void Explode(float size)
    {
        Destroy(keepRing: false);
        deathExplosion.Object.SetActive(true);
        deathExplosion.StartLifetimeSeconds = size * ExplosionSeconds;
        deathExplosion.Burst((int)(size * ExplosionParticles));
    }

    /// <summary>Shows the planet again. If <paramref name="light"/> is set, body, face and costume stay as they are.</summary>
    public void Revive(bool light = false)
    {
        onlyRing = false;
        if (!light) sprite.visible = true;
        ring.Enabled = glow.Enabled = true;
        PlayParticles();
        deathExplosion.Object.SetActive(false);
        if (light) return;
        if (wearsCostume) costumeSprite.OrNull()?.Object.SetActive(true);
        else if (emojiMode) faceHolder.Object.SetActive(true);
    }

    public void PlayParticles()
    {
        tailParticles.Play();
        coreParticles.Play();
        sparks.Play();
    }

    /// <summary>Stops emitting particles. Existing ones live on, except for those of the explosion.</summary>
    public void StopParticles()
    {
        tailParticles.StopEmitting();
        coreParticles.StopEmitting();
        sparks.StopEmitting();
        deathExplosion.Object.SetActive(false);
    }

    public void DisableParticles()
    {
        StopParticles();
        ClearParticles();
    }

    public void ClearParticles()
    {
        tailParticles.Clear();
        coreParticles.Clear();
        sparks.Clear();
    }

    /// <summary>
    /// In the player's ring, only the pivot emits core particles. Tails need no switch, because only moving planets leave one.
    /// </summary>
    internal void UpdateCoreParticles(bool isPivot)
    {
        if (coreParticles.IsEmitting == isPivot || !sprite.visible) return;
        if (isPivot)
        {
            // Remove particles that are left from the last landing of a fast planet.
            coreParticles.Clear();
            coreParticles.Play();
        }
        else coreParticles.StopEmitting();
    }

    public static float rainbowHue => (float)(Time.RealNow / 5 % 1);

    /// <summary>The colour with which the planet fills the strip of a hold.</summary>
    internal Color HoldColor =>
        planetGold is { IsActive: true } ? scrMisc.PlayerColorToRealColor(goldColor)
        : planetOverseer is { IsActive: true } ? scrMisc.PlayerColorToRealColor(overseerColor)
        : coreParticles.StartColor.Color;

    public Color GetPlanetColor() => sprite.color;
    public Color GetTailColor() => tailParticles.StartColor.Color;
    public void SetRainbow(bool enabled) => rainbow = enabled;

    public void SetRingColor(Color color) => ring.Color = color.WithAlpha(color.A * RingAlpha);
    public void SetFaceColor(Color color) => faceSprite.Color = color;

    public void SetCoreColor(Color color)
    {
        glow.Color = color.WithAlpha(color.A * PlanetTemplate.GlowAlpha);
        SetParticleSystemColor(coreParticles, color);
    }

    public void SetPlanetColor(Color color)
    {
        rainbow = false;
        ApplyColor(color);
    }

    public void SetTailColor(Color color)
    {
        SetParticleSystemColor(tailParticles, color);
        tailParticles.ColorOverLife = tailFade;
        SetExplosionColor(color, Color.Clear);
    }

    internal static void SetParticleSystemColor(ParticleSystem system, Color color)
    {
        system.StartColor = color;
        system.ColorOverLife = particleFade;
    }

    /// <summary>
    /// Each particle of the explosion gets a random mix of both colours, or only the first one if the second is
    /// <see cref="Color.Clear"/>.
    /// </summary>
    public void SetExplosionColor(Color color1, Color color2)
    {
        Color other = color2.IsNear(Color.Clear) ? color1 : color2;
        deathExplosion.StartColor = new MinMaxGradient(color1, other);
    }

    private void ApplyColor(Color color)
    {
        sprite.color = color;
        SetRingColor(color);
        SetCoreColor(color);
        SetFaceColor(color);
    }

    private void UpdateRainbow()
    {
        Color color = Color.FromHsv(rainbowHue, 1, 1);
        ApplyColor(color);
        SetTailColor(color);
    }

    private static Gradient MakeFadeGradient(float brightness, float alpha)
    {
        var gradient = new Gradient();
        Color from = new(brightness, brightness, brightness);
        gradient.SetKeys([new(from, 0), new(from * 0.6f, 1)], [new(alpha, 0), new(0, 1)]);
        return gradient;
    }

    /// <summary>Switches the costume. Without one, the planet shows the face that the player has chosen, if any.</summary>
    public void ToggleCostume(bool on, bool isRed)
    {
        SetCostumeActive(on);
        SetEmojiMode(!on && Persistence.GetEmojiMode(isRed));
    }

    /// <summary>Removes costume and face, whatever the player has chosen.</summary>
    internal void RemoveCostumeAndFace()
    {
        SetCostumeActive(false);
        SetEmojiMode(false);
    }

    public void SetEmojiMode(bool enabled, bool pulse = false)
    {
        if (enabled && wearsCostume) return;
        emojiMode = enabled;
        faceHolder.Object.SetActive(enabled);
        if (enabled) ChangeFace(pulse);
    }

    /// <summary>Shows another random face. The last one is rare: it appears about once in a thousand times.</summary>
    public void ChangeFace(bool pulse, bool unscaled = false)
    {
        if (!emojiMode) return;
        int count = gc.faceBaseSprites.Length;
        if (count == 0) return;
        int newFaceIndex = faceIndex;
        for (int i = 0; i < MaxFaceDraws && newFaceIndex == faceIndex; i++)
            newFaceIndex = count == 1 || Chance.Range(0, RareFaceOnceIn - 1) == 0 ? count - 1 : Chance.Range(0, count - 2);
        faceIndex = newFaceIndex;
        faceSprite.Sprite = gc.faceBaseSprites[newFaceIndex];
        faceDetails.Sprite = gc.faceBaseDetailSprites[newFaceIndex];
        if (pulse) PulseFace(unscaled);
    }

    private void SetCostumeActive(bool on)
    {
        wearsCostume = on;
        if (on && !costumeSprite.Exists()) PlanetTemplate.AddCostume(this);
        costumeSprite.OrNull()?.Object.SetActive(on);
    }

    private void PulseFace(bool unscaled)
    {
        const float startScale = 1.25f, seconds = 0.33f;
        facePulseTween?.Kill();
        faceHolder.ScaleXY(startScale);
        facePulseTween = Tweens.To(() => faceHolder.LocalScale.X, scale => faceHolder.ScaleXY(scale), 1, seconds)
            .WithEase(Ease.OutCubic).OnRealTime(unscaled).WithTarget(faceHolder);
    }

    /// <summary>The colour shown for a saved one. Plain red and blue stand for the game's own red and blue.</summary>
    public static Color ShownColor(Color saved) =>
        saved.IsNear(savedDefaultRed) ? gc.GetPlanetColor(PlanetColor.DefaultRed)
        : saved.IsNear(savedDefaultBlue) ? gc.GetPlanetColor(PlanetColor.DefaultBlue)
        : scrMisc.PlayerColorToRealColor(saved);

    /// <summary>The colour of the tail that belongs to a flag colour; null for other colours.</summary>
    internal static Color? FlagTailColor(Color saved)
    {
        if (saved.IsNear(nbPurpleColor)) return Color.Black;
        return saved.IsNear(transPinkColor) || saved.IsNear(transBlueColor) || saved.IsNear(nbYellowColor) ? Color.White : null;
    }

    public void EnableCustomColor()
    {
        DisableAllSpecialPlanets();
        sprite.sprite = gc.tex_planetWhite;
    }

    /// <summary>Returns to the red (0) or blue (1) look; -1 uses the planet's own, but leaves core and glow unchanged.</summary>
    public void DisableCustomColor(bool isRed, int choice = -1)
    {
        rainbow = false;
        DisableAllSpecialPlanets();
        if (choice is < -1 or > 1) return;
        bool showsRed = choice == -1 ? isRed : choice == 0;
        Color color = gc.GetPlanetColor(showsRed ? PlanetColor.DefaultRed : PlanetColor.DefaultBlue);
        sprite.sprite = showsRed ? gc.tex_planetRed : gc.tex_planetBlue;
        sprite.color = Color.White;
        SetRingColor(color);
        SetTailColor(color);
        SetFaceColor(color);
        if (choice != -1) SetCoreColor(color);
    }

    public void SwitchToGold()
    {
        planetGold ??= PlanetTemplate.MakeSpecialParts(this, "Gold", gc.tex_planetGold, gc.GetPlanetColor(PlanetColor.Gold));
        ToggleSpecialPlanet(planetGold, true, "Gold");
        SetExplosionColor(gc.goldExplosionColor1, gc.goldExplosionColor2);
        SetFaceColor(ring.Color.WithAlpha(1));
    }

    public void SwitchToOverseer()
    {
        planetOverseer ??= PlanetTemplate.MakeSpecialParts(this, "Ov", gc.tex_planetWhite, gc.GetPlanetColor(PlanetColor.Overseer));
        ToggleSpecialPlanet(planetOverseer, true, "Ov");
        SetExplosionColor(gc.overseerExplosionColor1, gc.overseerExplosionColor2);
        sprite.color = new Color(0.105882354f, 0.64705884f, 0.78431374f);
        SetFaceColor(ring.Color.WithAlpha(1));
    }

    public void RemoveGold() => ToggleSpecialPlanet(planetGold, false, "Gold");
    public void RemoveOverseer() => ToggleSpecialPlanet(planetOverseer, false, "Ov");

    public void DisableAllSpecialPlanets()
    {
        if (planetGold is { ActiveSelf: true }) RemoveGold();
        if (planetOverseer is { ActiveSelf: true }) RemoveOverseer();
    }

    /// <summary>Swaps the planet's parts with those of a special look, so that colours apply to the visible parts.</summary>
    public void ToggleSpecialPlanet(SceneObject? specialParts, bool on, string suffix)
    {
        if (!specialParts.Exists()) return;
        if (on) DisableAllSpecialPlanets();
        bool wasEmitting = tailParticles.IsEmitting;
        (bool wasVisible, bool wasRingEnabled, bool wasGlowEnabled) = (sprite.visible, ring.Enabled, glow.Enabled);
        specialParts.SetActive(on);
        if (on) ShowBaseParts(false);
        UsePartsOf(on ? specialParts : Object, on ? suffix : "");
        if (!on) ShowBaseParts(true);
        // Hidden planets stay hidden with any look, and visible ones visible.
        sprite.visible = wasVisible;
        ring.Enabled = wasRingEnabled;
        glow.Enabled = wasGlowEnabled;
        ring.Object.SetActive(showsOrbit);
        if (wasEmitting) PlayParticles();
        else DisableParticles();
    }

    /// <summary>
    /// Applies a colour that players can choose, and saves it as theirs unless <paramref name="skipSaving"/> is set.
    /// </summary>
    public void SetColor(PlanetColor choice, bool isRed, bool skipSaving = false)
    {
        currentPlanetColor = choice;
        Color saved = ToSavedColor(choice);
        Show(saved, isRed);
        if (!skipSaving) Persistence.SetPlayerColor(saved, isRed);
    }

    public void LoadPlanetColor(bool isRed)
    {
        if (objectDecoration.Exists()) return;
        rainbow = false;
        ToggleCostume(Persistence.GetCostumeMode(isRed), isRed);
        Color saved = GCS.d_forceGoldPlanets ? goldColor : Persistence.GetPlayerColor(isRed);
        currentPlanetColor = Array.Find(allPlanetColors, choice => ToSavedColor(choice).IsNear(saved));
        Show(saved, isRed);
        scrLogoText.instance.OrNull()?.UpdateColors();
    }

    private static Color ToSavedColor(PlanetColor choice) => choice switch
    {
        PlanetColor.DefaultRed => savedDefaultRed,
        PlanetColor.DefaultBlue => savedDefaultBlue,
        PlanetColor.Gold => goldColor,
        PlanetColor.Rainbow => rainbowColor,
        PlanetColor.Overseer => overseerColor,
        _ => QelUtils.GetColor(choice),
    };

    private void Show(Color saved, bool isRed)
    {
        if (saved.IsNear(goldColor) || saved.IsNear(overseerColor))
        {
            DisableCustomColor(isRed);
            if (saved.IsNear(goldColor)) SwitchToGold();
            else SwitchToOverseer();
        }
        else if (saved.IsNear(savedDefaultRed)) DisableCustomColor(isRed, 0);
        else if (saved.IsNear(savedDefaultBlue)) DisableCustomColor(isRed, 1);
        else
        {
            EnableCustomColor();
            Color real = scrMisc.PlayerColorToRealColor(saved);
            SetPlanetColor(real);
            SetTailColor(FlagTailColor(saved) ?? real);
            if (saved.IsNear(rainbowColor)) SetRainbow(true);
        }
    }

    private void ShowBaseParts(bool shown)
    {
        tailParticles.Object.SetActive(shown);
        sparks.Object.SetActive(shown);
        coreParticles.Object.SetActive(shown);
        ring.Object.SetActive(shown);
        glow.Object.SetActive(shown);
        sprite.visible = shown;
    }

    private void UsePartsOf(SceneObject parent, string suffix)
    {
        T Part<T>(string name, T fallback) where T : Component => parent.FindChild(name + suffix)?.Get<T>() ?? fallback;
        coreParticles = Part("Core", coreParticles);
        tailParticles = Part("Tail", tailParticles);
        sparks = Part("Sparks", sparks);
        ring = Part("Ring", ring);
        if (ring.Get<scrRing>() is { } animator && animator != ringComp)
        {
            animator.CopyAnimationFrom(ringComp);
            ringComp = animator;
        }
        glow = Part("Glow", glow);
        sprite = suffix.Length == 0 ? Get<PlanetSprite>() ?? sprite : Part("Planet", sprite);
    }
}
