namespace Tessaroon;

/// <summary>
/// Creates planets: a glowing disc with a soft tail, and a dashed orbit, which is visible while the planet is the pivot. Sizes
/// are in units of the world, before the planet's own scale.
/// </summary>
public static class PlanetTemplate
{
    private const float BodySize = 0.81f, GlowSize = 2.6f * BodySize, TailSize = 1.05f;
    /// <summary>Opacity of the glow if the planet isn't faded.</summary>
    public const float GlowAlpha = 0.55f;
    private const float TailParticlesPerUnit = 16;
    /// <summary>The orbit's quad is a little larger than the circle on it, which has radius 1.</summary>
    private const float OrbitSize = 2 * 1.04f;

    /// <summary>
    /// Radius of a thin dark rim around the body, as a share of the glow's size; the body is a little smaller than its quad. The
    /// rim separates planet and path, which are about equally bright. If it were thinner, their contrast would be below 3 : 1.
    /// </summary>
    private const float RimRadiusPerGlowSize = 0.51f * BodySize / GlowSize;

    private static readonly Material bodyMaterial = new("Shapes/Planet"), tailMaterial = new("Shapes/Glow"), glowMaterial = new("Shapes/Glow"),
        orbitMaterial = new("Shapes/Orbit");

    static PlanetTemplate() => glowMaterial.SetFloat("_Dark", RimRadiusPerGlowSize);

    /// <summary>
    /// Creates the red and the blue planet, each as the other's partner. The planetary system itself creates any others.
    /// </summary>
    public static PlanetarySystem MakePlanetarySystem()
    {
        var holder = new SceneObject("Planets");
        var planetarySystem = holder.Add<PlanetarySystem>();
        planetarySystem.planetRed = Make("PlanetRed", planetarySystem);
        planetarySystem.planetBlue = Make("PlanetBlue", planetarySystem);
        planetarySystem.planetRed.other = planetarySystem.planetBlue;
        planetarySystem.planetBlue.other = planetarySystem.planetRed;
        planetarySystem.chosenPlanet = planetarySystem.planetRed;
        return planetarySystem;
    }

    /// <summary>
    /// Creates the parts of a special look, hidden. While the look is shown, they replace the planet's own parts.
    /// </summary>
    public static SceneObject MakeSpecialParts(PlanetRenderer planet, string suffix, Texture? picture, Color color)
    {
        var specialParts = new SceneObject(suffix, planet.Transform);
        AddParts(specialParts, suffix);
        var sprite = AddSprite(specialParts, "Planet" + suffix, bodyMaterial, BodySize, 0).Object.Add<PlanetSprite>();
        sprite.Init();
        sprite.sprite = picture;
        specialParts.FindChild("Ring" + suffix)!.Add<scrRing>().planet = planet.ringComp.planet;
        specialParts.FindChild("Ring" + suffix)!.Get<SpriteRenderer>()!.Color = color.WithAlpha(0.4f);
        specialParts.FindChild("Glow" + suffix)!.Get<SpriteRenderer>()!.Color = color.WithAlpha(GlowAlpha);
        foreach (string part in new[] { "Tail", "Core", "Sparks" })
            PlanetRenderer.SetParticleSystemColor(specialParts.FindChild(part + suffix)!.Get<ParticleSystem>()!, color);
        specialParts.SetActive(false);
        return specialParts;
    }

    public static void AddCostume(PlanetRenderer planet)
    {
        if (QuorBase.gc.costumeSprites is not [var restSprite, var beatSprite]) return;
        var holder = new SceneObject("Costume", planet.Transform) { Layer = planet.Object.Layer };
        var picture = holder.Add<SpriteRenderer>();
        picture.Sprite = restSprite;
        picture.SortingLayerName = "Default";
        picture.SortingOrder = 1;
        planet.costumeSprite = picture;
        planet.scrCostume = new scrCostume { baseSprite = restSprite, bobSprite = beatSprite, spriteRenderer = picture };
        holder.Add(planet.scrCostume);
    }

    /// <summary>Creates a planet for show, without an orbit and without the script that moves it.</summary>
    public static PlanetRenderer MakeDisplayPlanet(string name, Transform parent)
    {
        PlanetRenderer renderer = null!;
        World.Construct(() =>
        {
            var holder = new SceneObject(name, parent);
            renderer = MakeRenderer(holder);
            renderer.showsOrbit = false;
            renderer.ring.Object.SetActive(false);
            holder.Add(renderer);
        });
        return renderer;
    }

    private static scrPlanet Make(string name, PlanetarySystem planetarySystem)
    {
        var holder = new SceneObject(name, planetarySystem.Transform);
        PlanetRenderer renderer = MakeRenderer(holder);
        var planet = new scrPlanet { planetRenderer = renderer, planetarySystem = planetarySystem };
        renderer.ringComp.planet = planet;
        holder.Add(renderer);
        holder.Add(planet);
        return planet;
    }

    /// <summary>
    /// Adds all parts to the planet's object. The caller adds the renderer component, once it is connected to them.
    /// </summary>
    private static PlanetRenderer MakeRenderer(SceneObject holder)
    {
        SetUpSprite(holder.Add<SpriteRenderer>(), bodyMaterial, BodySize, 0);
        var renderer = new PlanetRenderer { sprite = holder.Add<PlanetSprite>() };
        AddParts(holder, "");
        renderer.coreParticles = holder.FindChild("Core")!.Get<ParticleSystem>()!;
        renderer.tailParticles = holder.FindChild("Tail")!.Get<ParticleSystem>()!;
        renderer.sparks = holder.FindChild("Sparks")!.Get<ParticleSystem>()!;
        renderer.glow = holder.FindChild("Glow")!.Get<SpriteRenderer>()!;
        renderer.ring = holder.FindChild("Ring")!.Get<SpriteRenderer>()!;
        renderer.ringComp = renderer.ring.Add<scrRing>();
        renderer.deathExplosion = AddExplosion(holder);
        AddFace(holder, renderer);
        return renderer;
    }

    private static void AddParts(SceneObject planet, string suffix)
    {
        AddSprite(planet, "Ring" + suffix, orbitMaterial, OrbitSize, -4);
        AddSprite(planet, "Glow" + suffix, glowMaterial, GlowSize, -3).Color = Color.White.WithAlpha(GlowAlpha);

        ParticleSystem tail = AddParticles(planet, "Tail" + suffix, -2);
        tail.SharedMaterial = tailMaterial;
        tail.Sprite = WhiteSquare.Sprite;
        tail.StartSize = TailSize;
        tail.SizeOverLife = MinMaxCurve.Ramp(1, 0.15f);
        tail.StartLifetimeSeconds = 0.36f;
        tail.ParticlesPerSecond = 0;
        tail.ParticlesPerUnit = TailParticlesPerUnit;

        ParticleSystem core = AddParticles(planet, "Core" + suffix, -1);
        core.IsInWorldSpace = false;
        core.StartSize = MinMaxCurve.Between(0.3f, 0.6f);
        core.SizeOverLife = MinMaxCurve.Ramp(1, 2);
        core.StartLifetimeSeconds = 0.8f;
        core.ParticlesPerSecond = 6;

        ParticleSystem sparks = AddParticles(planet, "Sparks" + suffix, -1);
        sparks.StartSize = MinMaxCurve.Between(0.03f, 0.07f);
        sparks.StartLifetimeSeconds = MinMaxCurve.Between(0.4f, 0.9f);
        sparks.StartSpeed = MinMaxCurve.Between(0.2f, 0.7f);
        sparks.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        sparks.ParticlesPerSecond = 7;
    }

    private static ParticleSystem AddExplosion(SceneObject planet)
    {
        ParticleSystem explosion = AddParticles(planet, "Explosion", 0);
        explosion.ParticlesPerSecond = 0;
        explosion.MaxParticles = 2400;
        explosion.StartSize = MinMaxCurve.Between(0.03f, 0.13f);
        explosion.StartSpeed = MinMaxCurve.Between(0.5f, 9);
        explosion.Drag = 3;
        explosion.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        explosion.Object.SetActive(false);
        return explosion;
    }

    private static void AddFace(SceneObject planet, PlanetRenderer renderer)
    {
        renderer.faceHolder = new SceneObject("Face", planet.Transform).Transform;
        renderer.faceSprite = new SceneObject("Base", renderer.faceHolder).Add<SpriteRenderer>();
        renderer.faceDetails = new SceneObject("Details", renderer.faceHolder).Add<SpriteRenderer>();
        foreach (SpriteRenderer part in (ReadOnlySpan<SpriteRenderer>)[renderer.faceSprite, renderer.faceDetails])
        {
            part.SortingLayerName = "Default";
            // Draw the face above the bodies of special looks, which are created later.
            part.SortingOrder = 1;
        }
    }

    private static SpriteRenderer AddSprite(SceneObject planet, string name, Material material, float size, int order)
    {
        SpriteRenderer renderer = new SceneObject(name, planet.Transform).Add<SpriteRenderer>();
        SetUpSprite(renderer, material, size, order);
        return renderer;
    }

    private static void SetUpSprite(SpriteRenderer renderer, Material material, float size, int order)
    {
        renderer.Sprite = WhiteSquare.Sprite;
        renderer.SharedMaterial = material;
        renderer.Fill = SpriteFill.Stretched;
        renderer.Size = new Vector2(size);
        renderer.SortingLayerName = "Default";
        renderer.SortingOrder = order;
    }

    private static ParticleSystem AddParticles(SceneObject planet, string name, int order)
    {
        ParticleSystem particles = new SceneObject(name, planet.Transform).Add<ParticleSystem>();
        particles.IsInWorldSpace = true;
        particles.PlaysOnStart = false;
        particles.SortingLayerName = "Default";
        particles.SortingOrder = order;
        return particles;
    }
}
