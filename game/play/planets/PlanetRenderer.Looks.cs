/*
 * Turns a player's colour choice into what the planet shows, and back again when a saved choice is
 * loaded. SetColor and LoadPlanetColor both work with the saved form of a colour and pass it to
 * Show, which picks a red or blue picture, a tinted white one, or a special look. Special looks
 * have their own parts, and ToggleSpecialPlanet redirects the fields for sprite, ring, glow and
 * particles to them. Colours therefore have to be set after the parts are swapped, or they land on
 * hidden ones.
 */
namespace Tessaroon;

/// <summary>The looks a player can choose: plain colours, and two that bring parts of their own.</summary>
public partial class PlanetRenderer
{
    /// <summary>Saved colours that stand for a special look. Their opacity of 0 keeps them apart from all real ones.</summary>
    public static readonly Color goldColor = new(1, 0, 0, 0);
    /// <summary>
    /// These values are written to the player's settings and matched by nearness on loading. A
    /// changed value would no longer match earlier saves, and a new one must not be near any other.
    /// </summary>
    public static readonly Color rainbowColor = new(0, 1, 0, 0);
    public static readonly Color transPinkColor = new(0.5f, 0, 0, 0);
    public static readonly Color transBlueColor = new(0, 0.5f, 0, 0);
    public static readonly Color nbYellowColor = new(0.1f, 0, 0, 0);
    public static readonly Color nbPurpleColor = new(0, 0.1f, 0, 0);
    public static readonly Color overseerColor = new(0, 0.2f, 0.3f, 0);

    /// <summary>
    /// Plain red shares its hue with goldColor, so only the opacity tells the two apart.
    /// </summary>
    private static readonly Color savedRed = new(1, 0, 0), savedBlue = new(0, 0, 1);
    private static readonly PlanetColor[] choices = Enum.GetValues<PlanetColor>();

    /// <summary>Made when first shown: few players wear them.</summary>
    public SceneObject? planetGold, planetOverseer;
    public PlanetColor currentPlanetColor;

    /// <summary>What a player sees of a saved colour: plain red and blue are drawn in our own.</summary>
    public static Color ShownColor(Color saved) =>
        saved.IsNear(savedRed) ? gc.GetPlanetColor(PlanetColor.DefaultRed)
        : saved.IsNear(savedBlue) ? gc.GetPlanetColor(PlanetColor.DefaultBlue)
        : scrMisc.PlayerColorToRealColor(saved);

    /// <summary>The tail that goes with a flag colour.</summary>
    internal static Color? FlagTail(Color saved)
    {
        // Null means that the colour has no tail of its own; Show then gives the tail the planet's
        // colour.
        if (saved.IsNear(nbPurpleColor)) return Color.Black;
        return saved.IsNear(transPinkColor) || saved.IsNear(transBlueColor) || saved.IsNear(nbYellowColor) ? Color.White : null;
    }

    /// <summary>
    /// Looks have to go first: until then the sprite field points to the body of the look, which
    /// would get the white picture instead.
    /// </summary>
    public void EnableCustomColor()
    {
        DisableAllSpecialPlanets();
        sprite.sprite = gc.tex_planetWhite;
    }

    /// <summary>Back to the red (0) or the blue (1) look; with -1 to the planet's own of the two, but for its core.</summary>
    public void DisableCustomColor(bool isRed, int choice = -1)
    {
        rainbow = false;
        DisableAllSpecialPlanets();
        // Any other number only removes rainbow and special looks, and leaves picture and colours
        // as they are.
        if (choice is < -1 or > 1) return;
        // An explicit choice outranks isRed: with choice 0 a blue planet turns red as well.
        bool showsRed = choice == -1 ? isRed : choice == 0;
        Color color = gc.GetPlanetColor(showsRed ? PlanetColor.DefaultRed : PlanetColor.DefaultBlue);
        sprite.sprite = showsRed ? gc.tex_planetRed : gc.tex_planetBlue;
        // White leaves the red or blue picture untinted.
        sprite.color = Color.White;
        SetRingColor(color);
        SetTailColor(color);
        SetFaceColor(color);
        if (choice != -1) SetCoreColor(color);
    }

    public void SwitchToGold()
    {
        // Made once and then kept, so later switches only show and hide it.
        planetGold ??= PlanetTemplate.MakeLook(this, "Gold", gc.tex_planetGold, gc.GetPlanetColor(PlanetColor.Gold));
        ToggleSpecialPlanet(planetGold, true, "Gold");
        // The explosion isn't among the swapped parts, so it is coloured here. SetTailColor gives
        // it a plain colour again when another look follows.
        SetExplosionColor(gc.goldExplosionColor1, gc.goldExplosionColor2);
        // The ring is now that of the look; its colour is faint, hence the full opacity for the
        // face.
        SetFaceColor(ring.Color.WithAlpha(1));
    }

    public void SwitchToOverseer()
    {
        planetOverseer ??= PlanetTemplate.MakeLook(this, "Ov", gc.tex_planetWhite, gc.GetPlanetColor(PlanetColor.Overseer));
        ToggleSpecialPlanet(planetOverseer, true, "Ov");
        SetExplosionColor(gc.overseerExplosionColor1, gc.overseerExplosionColor2);
        // The body of this look uses the white picture, so it needs a tint. It is the same shade
        // that PlayerColorToRealColor returns for overseerColor.
        sprite.color = new Color(0.105882354f, 0.64705884f, 0.78431374f);
        SetFaceColor(ring.Color.WithAlpha(1));
    }

    public void RemoveGold() => ToggleSpecialPlanet(planetGold, false, "Gold");
    public void RemoveOverseer() => ToggleSpecialPlanet(planetOverseer, false, "Ov");

    public void DisableAllSpecialPlanets()
    {
        // Only an active look is removed, since removing one shows the base parts and sets the
        // fields to them.
        if (planetGold is { ActiveSelf: true }) RemoveGold();
        if (planetOverseer is { ActiveSelf: true }) RemoveOverseer();
    }

    /// <summary>Swaps the planet's parts for those of a look, so that all colours act on what is shown.</summary>
    public void ToggleSpecialPlanet(SceneObject? look, bool on, string suffix)
    {
        if (!look.Exists()) return;
        // Another look has to hand the fields back first, or ShowBaseParts below would hide its
        // parts instead of the planet's own.
        if (on) DisableAllSpecialPlanets();
        // Read before the swap, while the field still points to the old tail; the new parts emit
        // only if the old ones did.
        bool isAlight = tailParticles.IsEmitting;
        look.SetActive(on);
        // ShowBaseParts acts on whatever the fields point to. So the base parts are hidden before
        // the fields move to the look, and shown only after the fields have come back.
        if (on) ShowBaseParts(false);
        TakePartsOf(on ? look : Object, on ? suffix : "");
        if (!on) ShowBaseParts(true);
        // Comes last because ShowBaseParts switches the ring on regardless of hasOrbit.
        ring.Object.SetActive(hasOrbit);
        if (isAlight) PlayParticles();
    }

    /// <summary>Applies a choice of the player and, unless told not to, remembers it.</summary>
    public void SetColor(PlanetColor choice, bool isRed, bool skipSaving = false)
    {
        currentPlanetColor = choice;
        Color saved = SavedAs(choice);
        Show(saved, isRed);
        // Stores the marker, not the colour shown, so that loading can tell gold or rainbow from a
        // plain colour.
        if (!skipSaving) Persistence.SetPlayerColor(saved, isRed);
    }

    public void LoadPlanetColor(bool isRed)
    {
        // The player's choice doesn't apply to planets that a decoration shows.
        if (objectDecoration.Exists()) return;
        rainbow = false;
        ToggleCostume(Persistence.GetCostumeMode(isRed), isRed);
        Color saved = GCS.d_forceGoldPlanets ? goldColor : Persistence.GetPlayerColor(isRed);
        // Looks the choice up backwards through SavedAs. The first match wins, and a colour that
        // matches none gives the enum's zero value.
        currentPlanetColor = Array.Find(choices, choice => SavedAs(choice).IsNear(saved));
        Show(saved, isRed);
        scrLogoText.instance.OrNull()?.UpdateColors();
    }

    private static Color SavedAs(PlanetColor choice) => choice switch
    {
        PlanetColor.DefaultRed => savedRed,
        PlanetColor.DefaultBlue => savedBlue,
        PlanetColor.Gold => goldColor,
        PlanetColor.Rainbow => rainbowColor,
        PlanetColor.Overseer => overseerColor,
        _ => QelUtils.GetColor(choice),
    };

    private void Show(Color saved, bool isRed)
    {
        if (saved.IsNear(goldColor) || saved.IsNear(overseerColor))
        {
            // Clears rainbow and any other look, and gives the base parts their red or blue before
            // the special parts cover them.
            DisableCustomColor(isRed);
            if (saved.IsNear(goldColor)) SwitchToGold();
            else SwitchToOverseer();
        }
        else if (saved.IsNear(savedRed)) DisableCustomColor(isRed, 0);
        else if (saved.IsNear(savedBlue)) DisableCustomColor(isRed, 1);
        else
        {
            EnableCustomColor();
            Color real = scrMisc.PlayerColorToRealColor(saved);
            SetPlanetColor(real);
            SetTailColor(FlagTail(saved) ?? real);
            // Has to follow SetPlanetColor, which switches rainbow off.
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
        // The planet's own body sits on the same object as this component, so only its drawing is
        // switched; deactivating the object would take the whole planet along.
        sprite.visible = shown;
    }

    /// <summary>
    /// Finds parts by name plus suffix, such as CoreGold for gold and plain Core for the base. A
    /// part that isn't found leaves its field unchanged.
    /// </summary>
    private void TakePartsOf(SceneObject look, string suffix)
    {
        T Part<T>(string name, T old) where T : Component => look.Child(name + suffix)?.Get<T>() ?? old;
        coreParticles = Part("Core", coreParticles);
        tailParticles = Part("Tail", tailParticles);
        sparks = Part("Sparks", sparks);
        ring = Part("Ring", ring);
        // The new ring takes over the animation from the old one, so this must happen before
        // ringComp is replaced.
        if (ring.Get<scrRing>() is { } animator && animator != ringComp)
        {
            animator.GoOnFrom(ringComp);
            ringComp = animator;
        }
        glow = Part("Glow", glow);
        // The base body is a component of the planet itself, while a look has its body in a child
        // such as PlanetGold.
        sprite = suffix.Length == 0 ? Get<PlanetSprite>() ?? sprite : Part("Planet", sprite);
    }
}
