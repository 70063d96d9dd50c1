namespace Tessaroon;

/// <summary>Draws one planet: body, orbit ring, glow, tail, sparks, face, costume and its explosion.</summary>
public partial class PlanetRenderer : QuorBase
{
    /// <summary>Saved colours that stand for a special look.</summary>
    public static readonly Color goldColor = new(1, 0, 0, 0);
    public static readonly Color rainbowColor = new(0, 1, 0, 0);
    public static readonly Color transPinkColor = new(0.5f, 0, 0, 0);
    public static readonly Color transBlueColor = new(0, 0.5f, 0, 0);
    public static readonly Color nbYellowColor = new(0.1f, 0, 0, 0);
    public static readonly Color nbPurpleColor = new(0, 0.1f, 0, 0);
    public static readonly Color overseerColor = new(0, 0.2f, 0.3f, 0);

    public PlanetSprite sprite = null!;
    public scrRing ringComp = null!;
    public ParticleSystem coreParticles = null!, tailParticles = null!, sparks = null!;
    public SpriteRenderer ring = null!, glow = null!;
    public ParticleSystem deathExplosion = null!;
    public SpriteRenderer faceSprite = null!, faceDetails = null!;
    public Transform faceHolder = null!;
    public SpriteRenderer? costumeSprite;
    public SceneObject? planetGold, planetOverseer, ringGold, ringOverseer;
    public scrCostume? scrCostume;
    public PlanetColor currentPlanetColor;
    public bool onlyRing;
    public Tween? facePulseTween;
    public int faceIndex = -1;
    public bool emojiMode;
    public bool rainbow;
    /// <summary>For a planet that only shows where the ring will be: its tile.</summary>
    public int attachedDummyFloor;
    /// <summary>Set when the planet is shown as a decoration: it keeps its own look.</summary>
    public scrObjectDecoration? objectDecoration;

    public static float rainbowHue => (float)(Time.RealNow / 5 % 1);
    public Component[] appearanceRenderers => []; // declared only

    /// <summary>Hides the planet, all but its ring if asked to.</summary>
    public void Destroy(bool keepRing, bool atOnce = false) { } // declared only
    public void Explode(float size) { } // declared only
    public void Revive(bool light = false) { } // declared only
    public void PlayParticles() { } // declared only
    public void StopParticles() { } // declared only
    public void DisableParticles() { } // declared only
    public void ClearParticles() { } // declared only
}
