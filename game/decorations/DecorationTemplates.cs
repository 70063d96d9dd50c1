namespace Tessaroon;

/// <summary>Builds the objects of each kind of decoration: a pivot with the script, and a child that is drawn.</summary>
public static class DecorationTemplates
{
    private const int TextSize = 48;
    private const float WorldUnitsPerTextUnit = 0.01f;

    public static scrVisualDecoration Image(Transform parent)
    {
        var decoration = new scrVisualDecoration { decType = DecorationType.Image };
        AddTo(new SceneObject("Image", parent), decoration, new SceneObject("Picture", null));
        decoration.spriteRenderer = decoration.childTransform.Object.Add<SpriteRenderer>();
        return decoration;
    }

    public static scrTextDecoration Text(Transform parent)
    {
        SceneObject page = SceneObject.Rect("Text");
        page.RectTransform.SizeDelta = Vector2.Zero;
        page.RectTransform.LocalScale = new Vector3(WorldUnitsPerTextUnit);
        var decoration = new scrTextDecoration
        {
            decType = DecorationType.Text,
            startingSize = TextSize,
            startingSpacing = 1,
            canvas = (Canvas)page.Add(new Canvas { IsInWorld = true }),
            text = (Text)page.Add(new Text { Wraps = false, TakesPointer = false }),
        };
        AddTo(new SceneObject("Text", parent), decoration, page);
        return decoration;
    }

    /// <summary>The tile or planet is added when the decoration reads its event.</summary>
    public static scrObjectDecoration Object(Transform parent)
    {
        var decoration = new scrObjectDecoration { decType = DecorationType.Object };
        AddTo(new SceneObject("Object", parent), decoration, new SceneObject("Look"));
        return decoration;
    }

    public static scrParticleDecoration Particles(Transform parent)
    {
        var emitter = new SceneObject("Particles");
        var decoration = new scrParticleDecoration
        {
            decType = DecorationType.Particle,
            particleSystem = (ParticleSystem)emitter.Add(new ParticleSystem { PlaysOnStart = false }),
        };
        AddTo(new SceneObject("Particles", parent), decoration, emitter);
        return decoration;
    }

    public static scrPrefabDecoration ReadyMade(Transform parent, string name)
    {
        Enum.TryParse(name, out PublicPrefabType kind);
        scrPrefabDecoration decoration = kind == PublicPrefabType.Torch ? new Torch() : new scrPrefabDecoration();
        (decoration.decType, decoration.readyMadeType) = (DecorationType.Prefab, kind);
        AddTo(new SceneObject(name, parent), decoration, new SceneObject(name));
        return decoration;
    }

    public static scrFloor Tile(Transform parent)
    {
        scrFloor tile = TileTemplates.MeshTile("Tile", parent.Position, parent, isAsleep: true);
        tile.isFake = true;
        return tile;
    }

    /// <summary>Adds a planet that doesn't move. It has the decoration's colours, not the player's.</summary>
    public static PlanetRenderer Planet(scrObjectDecoration owner)
    {
        // Except in older levels, all parts share the decoration's sorting order, so their depth decides which is in front.
        const float apart = 0.01f;
        PlanetRenderer planet = PlanetTemplate.MakeStill("Planet", owner.childTransform);
        planet.objectDecoration = owner;
        planet.Transform.LocalScale = new Vector3(scrPlanet.basePlanetScale);
        int place = 0;
        foreach (Renderer part in planet.appearanceRenderers)
            if (part != planet.sprite.meshRenderer) part.Transform.LocalPosition = new Vector3(0, 0, apart * ++place);
        return planet;
    }

    private static void AddTo(SceneObject pivot, scrDecoration decoration, SceneObject child)
    {
        child.Transform.SetParent(pivot.Transform, keepWorldPosition: false);
        decoration.childTransform = child.Transform;
        pivot.Add(decoration);
        decoration.parallax = (scrParallax)pivot.Add(new scrParallax { Enabled = false, decoration = decoration });
    }
}
