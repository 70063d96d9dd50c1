/*
 * Builds decorations as two nested objects, so that the script on the pivot and the drawn child
 * have separate transforms. The methods for images, texts, objects, particles and prefabs create a
 * script and a child, then pass both to Assemble, which joins them and adds a parallax component.
 * MakePlanet works on a finished object decoration, because it attaches the planet to the
 * childTransform that Assemble has set. MakeTile only needs a parent and adds no decoration
 * script.
 */
namespace Tessaroon;

/// <summary>Builds the objects of each kind of decoration: a pivot with the script, and a child that is drawn.</summary>
public static class DecorationTemplates
{
    private const int TextSize = 48;
    /// <summary>
    /// Scales text units down to the world: a text size of 48 becomes 48 * 0.01 = 0.48 world units,
    /// before any scaling of the pivot.
    /// </summary>
    private const float WorldUnitsPerTextUnit = 0.01f;

    public static scrVisualDecoration MakeImage(Transform parent)
    {
        var decoration = new scrVisualDecoration { decType = DecorationType.Image };
        Assemble(new SceneObject("Image", parent), decoration, new SceneObject("Picture", null));
        // The renderer can only be added after Assemble, since childTransform isn't set before.
        decoration.spriteRenderer = decoration.childTransform.Object.Add<SpriteRenderer>();
        return decoration;
    }

    public static scrTextDecoration MakeText(Transform parent)
    {
        SceneObject textObject = SceneObject.MakeRect("Text");
        textObject.RectTransform.SizeDelta = Vector2.Zero;
        textObject.RectTransform.LocalScale = new Vector3(WorldUnitsPerTextUnit);
        var decoration = new scrTextDecoration
        {
            decType = DecorationType.Text,
            startingSize = TextSize,
            startingSpacing = 1,
            canvas = (Canvas)textObject.Add(new Canvas { IsInWorld = true }),
            text = (Text)textObject.Add(new Text { Wraps = false, TakesPointer = false }),
        };
        Assemble(new SceneObject("Text", parent), decoration, textObject);
        return decoration;
    }

    /// <summary>The tile or planet is added when the decoration reads its event.</summary>
    public static scrObjectDecoration MakeObject(Transform parent)
    {
        var decoration = new scrObjectDecoration { decType = DecorationType.Object };
        Assemble(new SceneObject("Object", parent), decoration, new SceneObject("Look"));
        return decoration;
    }

    public static scrParticleDecoration MakeParticles(Transform parent)
    {
        var emitter = new SceneObject("Particles");
        var decoration = new scrParticleDecoration
        {
            decType = DecorationType.Particle,
            particleSystem = (ParticleSystem)emitter.Add(new ParticleSystem { PlaysOnStart = false }),
        };
        Assemble(new SceneObject("Particles", parent), decoration, emitter);
        return decoration;
    }

    public static scrPrefabDecoration MakeReadyMade(Transform parent, string name)
    {
        // A name that can't be parsed isn't rejected: kind is then the enum's zero value, while
        // both objects still carry the given name.
        Enum.TryParse(name, out PublicPrefabType kind);
        scrPrefabDecoration decoration = kind == PublicPrefabType.Torch ? new Torch() : new scrPrefabDecoration();
        (decoration.decType, decoration.readyMadeType) = (DecorationType.Prefab, kind);
        Assemble(new SceneObject(name, parent), decoration, new SceneObject(name));
        return decoration;
    }

    public static scrFloor MakeTile(Transform parent)
    {
        scrFloor tile = TileTemplates.MakeMeshTile("Tile", parent.Position, parent, isDisabled: true);
        // Marks the tile as one that only decorates and isn't part of the level's path.
        tile.isFake = true;
        return tile;
    }

    /// <summary>Adds a planet that doesn't move. It has the decoration's colours, not the player's.</summary>
    public static PlanetRenderer MakePlanet(scrObjectDecoration owner)
    {
        // Except in older levels, all parts share the decoration's sorting order, so their depth decides which is in front.
        const float partDepthStep = 0.01f;
        PlanetRenderer planet = PlanetTemplate.MakeDisplayPlanet("Planet", owner.childTransform);
        planet.objectDecoration = owner;
        planet.Transform.LocalScale = new Vector3(scrPlanet.basePlanetScale);
        int depthIndex = 0;
        // The sprite's own renderer keeps its position and uses up no step, so the other parts lie
        // at 0.01, 0.02, 0.03 and so on, in the order of the list.
        foreach (Renderer part in planet.appearanceRenderers)
            if (part != planet.sprite.meshRenderer) part.Transform.LocalPosition = new Vector3(0, 0, partDepthStep * ++depthIndex);
        return planet;
    }

    private static void Assemble(SceneObject pivot, scrDecoration decoration, SceneObject child)
    {
        // Keeps the child's local values, so the scale of 0.01 that MakeText sets beforehand stays
        // relative to the pivot.
        child.Transform.SetParent(pivot.Transform, keepWorldPosition: false);
        decoration.childTransform = child.Transform;
        pivot.Add(decoration);
        // Parallax starts switched off, so it has no updates until other code enables it.
        decoration.parallax = (scrParallax)pivot.Add(new scrParallax { Enabled = false, decoration = decoration });
    }
}
