/*
 * Assembles a decoration's sprites, particles and behaviour components in code, according to its
 * readyMadeType. scrPrefabDecoration destroys its old children and then calls AddParts, which
 * creates a fresh holder under childTransform and passes it to the builder for the type. Where a
 * component animates the result, the builder creates the sprites first and hands them over, since
 * these components work on given references and on the hierarchy around them. No state is kept
 * between calls, so a rebuild starts from unbroken, unlit and unfaded parts.
 */
namespace Tessaroon;

/// <summary>Builds the ready-made objects of built-in levels from the drawing "cellar".</summary>
public static class SceneryTemplates
{
    /// <summary>
    /// The depth of a pane determines how it flies in <see cref="Shatter"/>. WindowScaleZ squashes the window, so that the depth
    /// isn't visible.
    /// </summary>
    private const float WindowScaleZ = 0.001f, PieceDepth = 40;

    private static readonly Color mint = Color.Hex("5ff0c0"), gold = Color.Hex("ffc857"), night = Color.Hex("16284a"),
        nightLand = Color.Hex("0a1426");

    /// <summary>Adds the parts for the decoration's type; nothing if it has none.</summary>
    public static void AddParts(scrPrefabDecoration decoration)
    {
        Transform holder = new SceneObject("Look", decoration.childTransform).Transform;
        switch (decoration.readyMadeType)
        {
            case PublicPrefabType.Window:
                AddWindow(holder);
                break;
            case PublicPrefabType.Lantern:
                AddLantern(holder);
                break;
            case PublicPrefabType.LanternWithChain:
                // Links hang at heights 1.75, 3.05, 4.35 and 5.65. Their order, -12, puts them
                // between the lantern's halo (-13) and its body (-11).
                for (int i = 0; i < 4; i++) AddSprite(holder, "links", -12, new Vector2(0, 1.75f + 1.3f * i));
                AddLantern(holder);
                break;
            case PublicPrefabType.Torch:
                // The cast throws unless a decoration of this type is a Torch, whose fields
                // AddTorch fills in.
                AddTorch((Torch)decoration, holder);
                break;
            case PublicPrefabType.MonsterChase:
                AddMonsters(holder);
                break;
            case PublicPrefabType.NightScenery:
                AddNightScenery(holder);
                break;
            case PublicPrefabType.Skeletons:
                AddSkeletons(holder);
                break;
        }
    }

    private static void AddWindow(Transform holder)
    {
        AddSprite(holder, "niche", -18);
        SceneObject window = new("Panes", holder);
        window.Transform.LocalScale = new Vector3(1, 1, WindowScaleZ);
        Transform[] panes = [.. Content.LoadDrawing("figures/cellar")!.GetFrames("pane").Select(pane => AddPane(window.Transform, pane))];
        // StartShatter hides the bars at once, while the panes fly and fade. The niche isn't
        // handed over, so it stays as the background of the broken window.
        window.Add(new Shatter
        {
            pieceTransforms = panes, windowFrame = [AddSprite(holder, "bars", -16).Object],
            // Pieces at the top fly up, those at the bottom down, and all of them to the right.
            angle0 = 80, angle1 = -70, speed0 = 3, speed1 = 7, angleSpeed = 3, animDuration = 1.2f, fadeDuration = 1.2f,
            ease = Ease.OutCubic, colorEase = Ease.InQuad,
        });
    }

    /// <summary>Adds a pane that turns about its own centre.</summary>
    private static Transform AddPane(Transform window, Sprite sprite)
    {
        // Distance from the sprite's own pivot to its centre. A pane of size (2, 1) with its pivot
        // at (0, 0) gives (1, 0.5). Placing the recentred sprite there keeps the picture where it
        // was drawn.
        Vector2 middle = (new Vector2(0.5f) - sprite.Pivot) * sprite.Size;
        SpriteRenderer pane = AddSprite(window, sprite with { Pivot = new Vector2(0.5f) }, -17, middle);
        // Sets the position again, because AddSprite leaves the depth at 0. Shatter reads this
        // local depth: a pane at height 1 or more gets 40 and flies at 80 degrees, one at -1 or
        // less gets -40 and flies at -70. A pane at height 0 flies at 5 degrees, and fastest.
        // PieceDepth must therefore match Shatter's MaxPieceDepth.
        pane.Transform.LocalPosition = new Vector3(middle, Math.Clamp(middle.Y, -1, 1) * PieceDepth);
        return pane.Transform;
    }

    private static void AddLantern(Transform holder)
    {
        AddSprite(holder, "halo", -13).Color = gold;
        AddSprite(holder, "lantern", -11);
    }

    private static void AddTorch(Torch torch, Transform holder)
    {
        const float unlitScale = 0.4f;
        AddSprite(holder, "torch", -9);
        torch.flame = AddFlame(holder);
        SpriteRenderer mask = AddSprite(holder, "light", -14);
        mask.Color = Color.Clear;
        torch.glowMask = mask.Transform;
        // Torch.HitFloor multiplies this scale by 5, so the light grows from 0.4 to 2. Halo and
        // rim are children of the mask and grow with it.
        torch.glowMask.LocalScale = new Vector3(unlitScale, unlitScale, 1);
        AddSprite(torch.glowMask, "halo", -13).Color = mint;
        // The rim must be a direct child of the mask, because MaskLightGradient takes its parent's
        // renderer as the shape to cut out.
        AddSprite(torch.glowMask, "rim", -12).Object.Add<MaskLightGradient>();
    }

    private static ParticleSystem AddFlame(Transform holder)
    {
        // Doesn't play on start, because Torch.HitFloor starts the flame and does nothing if it
        // already emits.
        var flame = (ParticleSystem)new SceneObject("Flame", holder).Add(new ParticleSystem
        {
            Sprite = Content.FindSprite("figures/cellar/flame"), PlaysOnStart = false, ParticlesPerSecond = 9,
            StartSize = MinMaxCurve.Between(0.75f, 0.95f),
            StartLifetimeSeconds = 0.34f, StartTurnDeg = MinMaxCurve.Between(-7, 7), SizeOverLife = MinMaxCurve.Ramp(1, 0.8f), VelocityY = 0.3f,
        });
        SetSorting(flame, -7);
        var sparks = (ParticleSystem)new SceneObject("Sparks", flame.Transform).Add(new ParticleSystem
        {
            Sprite = Content.FindSprite("figures/cellar/drop"), PlaysOnStart = false, StartColor = new(mint), ParticlesPerSecond = 5,
            StartSize = MinMaxCurve.Between(0.08f, 0.2f), StartLifetimeSeconds = MinMaxCurve.Between(0.5f, 1), SizeOverLife = MinMaxCurve.Ramp(1, 0),
            VelocityX = MinMaxCurve.Between(-0.4f, 0.4f), VelocityY = MinMaxCurve.Between(1, 2.2f),
        });
        SetSorting(sparks, -8);
        flame.Transform.LocalPosition = new Vector3(0, 0.42f, 0);
        return flame;
    }

    /// <summary>Adds the monsters, which are drawn behind the path, except for their eyes.</summary>
    private static void AddMonsters(Transform holder)
    {
        const int count = 4;
        const float spacing = 1.15f;
        // Two levels, because MonsterChase moves the crowd after the planets' tile and separately
        // sets the carrier's local position to positionOffset.
        SceneObject crowd = new("Crowd", holder), carrier = new("Carrier", crowd.Transform);
        var monsters = new List<SpriteRenderer>();
        for (int i = 0; i < count; i++)
        {
            // The list's order is the order of appearance, so the monster at the front comes
            // first. Eyes are children of their monster, so that MonsterChase fades both together.
            SpriteRenderer monster = AddSprite(carrier.Transform, $"monster-{i}", 2 * i, new Vector2(-spacing * i, 0.1f * (i % 2)));
            // The eyes stay visible in the dark.
            AddSprite(monster.Transform, $"eyes-{i}", 2 * i + 1).SortingLayerName = "FloorTop";
            monsters.Add(monster);
        }
        // With 0.08, a distance of 10 shrinks to 9.2 in a sixtieth of a second at pitch 1.
        crowd.Add(new MonsterChase
        {
            monsters = monsters, offsetTransform = carrier.Transform, positionOffset = new Vector2(-3.2f, 0.35f), movementLerpT = 0.08f,
        });
    }

    private static void AddNightScenery(Transform holder)
    {
        SpriteRenderer sky = AddSprite(holder, WhiteSquare.Sprite, -40), land = AddSprite(holder, WhiteSquare.Sprite, -39, new Vector2(0, -12.7f));
        sky.Color = night;
        sky.Fill = SpriteFill.Stretched;
        sky.Size = new Vector2(80, 50);
        land.Color = nightLand;
        land.Fill = SpriteFill.Stretched;
        land.Size = new Vector2(80, 20);
        // FadeOut fades only the sprites listed here, then deactivates the component's object.
        // That is the holder, so a new part needs an entry in the list or it will vanish abruptly.
        holder.Object.Add(new NightScenery
        {
            sprites =
            [
                sky, land, AddSprite(holder, "moon", -39, new Vector2(4, 3.2f)),
                .. Enumerable.Range(0, 8).Select(i => AddSprite(holder, "stars", -39, new Vector2(-14 + 3.6f * i, 2.2f + 1.3f * (i % 2)))),
                .. Enumerable.Range(0, 9).Select(i => AddSprite(holder, "house", -38 + i % 2, new Vector2(-14 + 3.4f * i, -3.4f + 0.7f * (i % 3)))),
            ],
        });
    }

    private static void AddSkeletons(Transform holder)
    {
        SceneObject chains = new("Chains", holder), dancers = new("Skeletons", holder);
        for (int i = 0; i < 7; i++) AddSprite(chains.Transform, "chain", -20, new Vector2(-9 + 3 * i, 0));
        Sprite[] steps = [.. Content.LoadDrawing("figures/cellar")!.GetFrames("bones")];
        foreach (float x in new[] { -2.2f, 0, 2.2f })
            AddSprite(dancers.Transform, steps[0], -4, new Vector2(x, 0)).Object.Add(new scrFlipOnBeat { sprites = steps });
        // The parallax components have to be in place before Skeletons is added to the holder,
        // whose OnCreate collects them from its children. Show and Hide realign only those
        // collected.
        AddParallax(chains, new Vector2(0, 4.2f), 0.9f);
        dancers.Transform.LocalScale = new Vector3(1.4f, 1.4f, 1);
        AddParallax(dancers, new Vector2(5.8f, -4.7f), 0.88f);
        holder.Object.Add(new Skeletons { chains = chains, skeletons = dancers });
    }

    /// <summary>Keeps an object at the same height in the view, while it passes by slowly.</summary>
    private static void AddParallax(SceneObject target, Vector2 position, float parallax)
    {
        // Sets the world position, not the local one, so the decoration's own place doesn't shift
        // the object.
        target.Transform.Position = new Vector3(position, 0);
        target.Add(new scrParallax { multiplier = new Vector2(parallax, 1) });
    }

    private static SpriteRenderer AddSprite(Transform holder, string frame, int order, Vector2 position = default) =>
        AddSprite(holder, Content.FindSprite("figures/cellar/" + frame), order, position);

    private static SpriteRenderer AddSprite(Transform holder, Sprite? sprite, int order, Vector2 position = default)
    {
        SpriteRenderer part = WorldParts.Picture(holder, "Part", sprite);
        part.Transform.LocalPosition = new Vector3(position, 0);
        SetSorting(part, order);
        return part;
    }

    /// <summary>
    /// Puts a part in the shared background layer; higher orders are drawn in front. A caller that
    /// wants another sorting layer, as for the monsters' eyes, must set it afterwards.
    /// scrPrefabDecoration ignores SetDepth, so a level's depth doesn't replace these orders.
    /// </summary>
    private static void SetSorting(Renderer part, int order)
    {
        part.SortingLayerName = "Bg";
        part.SortingOrder = order;
        part.Object.Layer = Layers.BackDecorations;
    }
}
