/*
 * Shows a decoration as either a tile or a planet and turns the settings of its level event into
 * calls on that object. SetUpAppearance ends the running tweens, lets SetType create or reactivate
 * the right object, and then hands over to SetUpFloor or SetUpPlanet. SetType has to come first,
 * since the other methods use the tile, the planet or activeObject without a null check. Tile
 * opacity and glow are linked: a change of opacity also needs the glow colour to be computed
 * again.
 */
namespace Tessaroon;

/// <summary>A tile or a planet that is used as a decoration (AddObject events).</summary>
public sealed class scrObjectDecoration : scrDecoration
{
    public ObjectDecorationType objectType;
    /// <summary>The tile or the planet, whichever is shown. The other one is created when it is first needed.</summary>
    public SceneObject activeObject = null!;
    public scrFloor? floor;
    public PlanetRenderer? planet;
    /// <summary>
    /// Tweens by the property they change, at most one for each type. SetUpAppearance kills and
    /// clears them, so that none goes on changing a freshly set up object.
    /// </summary>
    public readonly Dictionary<ObjectDecorationTweenType, Tween> objectTweens = [];

    // The look of an object decoration that is a tile.
    public Color floorGlowColor = Color.White;
    public CustomFloorIcon floorCustomIcon;
    /// <summary>In degrees.</summary>
    public float floorIconAngle;

    /// <summary>
    /// Stays true once the glow has been enabled for the first time. Until then SetFloorGlowColor
    /// only stores its colour and leaves topGlow alone.
    /// </summary>
    private bool isFloorGlowCreated;

    // The look of an object decoration that is a planet.
    public PlanetDecorationColorType planetColorType;
    public Color planetTailColor = Color.White;

    public override string gameObjectName => sourceLevelEvent["objectType"]?.ToString() ?? "";
    public override string decorationName => QelString.GetEnumValue(nameof(ObjectDecorationType), gameObjectName);

    private bool IsFloor => objectType == ObjectDecorationType.Floor;

    /// <summary>A planet counts as visible even if its colour is transparent, so that it is still positioned.</summary>
    public override bool GetVisible() => rendererEnabled && (!IsFloor || GetAlpha() != 0);

    public override void SetVisible(bool visible)
    {
        rendererEnabled = visible;
        activeObject.SetActive(visible);
    }

    public override float GetAlpha() => IsFloor ? floor!.opacity : planet!.sprite.color.A;

    public override void SetDepth(int depth)
    {
        if (IsFloor)
        {
            SetFloorDepth(depth);
            return;
        }
        // In older levels, planets stay in front, like the player's own.
        if (controller.legacyTween) return;
        foreach (Renderer part in planet!.appearanceRenderers) SortByFloorOrDepth(part, depth);
    }

    public override void ApplyColor()
    {
        if (!IsFloor) return;
        // The opacity goes first because SetFloorGlowColor multiplies the glow's alpha by
        // floor.opacity.
        floor!.SetOpacity(opacity);
        SetFloorGlowColor(floorGlowColor);
    }

    public Color GetColor() => IsFloor ? floor!.floorRenderer.color : planet!.sprite.color;

    public void SetType(ObjectDecorationType type)
    {
        // IsFloor is derived from this field, so it is set before the choice below. Both objects
        // are hidden, then the wanted one is shown; switching back to an earlier type reuses its
        // object instead of making another.
        objectType = type;
        floor?.Object.SetActive(false);
        planet?.Object.SetActive(false);
        if (IsFloor) floor ??= DecorationTemplates.MakeTile(childTransform);
        else planet ??= DecorationTemplates.MakePlanet(this);
        activeObject = IsFloor ? floor!.Object : planet!.Object;
        activeObject.SetActive(true);
    }

    protected override Vector2 ClickSize => new(scrPlanet.basePlanetScale);
    protected override Vector2[] ClickOutline => IsFloor ? FloorOutline : base.ClickOutline;

    protected override void SetUpAppearance(LevelEvent ev)
    {
        foreach (Tween tween in objectTweens.Values) tween.Kill();
        objectTweens.Clear();
        SetType(ev.Get<ObjectDecorationType>("objectType"));
        // The event holds a percentage: 50 becomes 0.5. It is only stored here and reaches the
        // tile through ApplyColor.
        opacity = ev.GetFloat("trackOpacity") / 100;
        if (IsFloor) SetUpFloor(ev);
        else SetUpPlanet(ev);
    }

    /// <summary>The outline of the tile in its current shape.</summary>
    private Vector2[] FloorOutline
    {
        get
        {
            // SetFloorAngle and SetFloorMidspin only change fields of the mesh, so it is brought
            // up to date before the collider takes its points from it.
            Mesh.UpdateMesh();
            Mesh.GenerateCollider();
            // Disable the tile's collider, of which only the points are needed: clicks are tested against the decoration's shape.
            Mesh.polygonCollider!.Enabled = false;
            return Mesh.polygonCollider.Points;
        }
    }

    private FloorMesh Mesh => floor!.floorRenderer;

    public void SetFloorMidspin(bool midspin)
    {
        // Both cases end with an angle of 360, where the two arms coincide. A tile that isn't a
        // midspin therefore needs a call of SetFloorAngle afterwards.
        Mesh._curvaturePoints = midspin ? 3 : FloorMesh.defaultCurvaturePoints;
        SetFloorAngle(360);
    }

    /// <summary>Sets the angle between the two arms, in degrees: 180 is straight.</summary>
    public void SetFloorAngle(float angle)
    {
        // The first arm stays at -180 and only the second one turns: an angle of 180 puts it at 0,
        // 90 at 90, and 360 at -180, on top of the first.
        Mesh._angle0 = -180;
        Mesh._angle1 = 180 - angle;
    }

    public float GetFloorAngle() => 180 - Mesh._angle1;

    /// <summary>Null values leave the tile's current ones unchanged.</summary>
    public void SetFloorColor(
        Color color, Color? color2, FloorDecorationColorType colorType, float? colorAnimDuration, float duration, Ease ease)
    {
        // The division comes before the ?? operator, so a null duration stays null and the tile
        // keeps its current one, which isn't divided by the pitch again. A given duration of 2 at
        // pitch 2 becomes 1.
        floor!.ColorFloor(
            Enum.Parse<TrackColorType>(colorType.ToString()), color, color2 ?? floor.specialColor2,
            colorAnimDuration / conductor.song.Pitch ?? floor.specialAnimDuration, TrackColorPulse.None, 0, 0, duration, ease);
        // Without a duration the colour tween is completed at once, so the new colour doesn't wait
        // for a later frame.
        if (duration <= 0) floor.moveTweens.Complete(TweenType.Color);
    }

    public void SetFloorStyle(TrackStyle style) => floor!.SetTrackStyle(style, false);
    public void SetFloorRedSwirl(bool redSwirl) => floor!.redSwirl = redSwirl;

    public void SetFloorGlowEnabled(bool enable)
    {
        // Hiding a glow that was never shown needs no work, and topGlow stays untouched.
        if (!enable && !isFloorGlowCreated) return;
        isFloorGlowCreated = true;
        floor!.topGlow.Object.SetActive(enable);
        // Catches up on a colour that was only stored while the glow had not been created.
        SetFloorGlowColor(floorGlowColor);
    }

    public void SetFloorGlowColor(Color color)
    {
        const float strength = 0.8f;
        floorGlowColor = color;
        // The field keeps the unscaled colour, so repeated calls don't fade the glow further. An
        // alpha of 1 on a tile of opacity 0.5 gives 1 * 0.8 * 0.5 = 0.4.
        if (isFloorGlowCreated) floor!.topGlow.Color = color.WithAlpha(color.A * strength * floor.opacity);
    }

    /// <param name="setSpeedIconBpm">Tempo at which an animated speed icon jumps.</param>
    public void SetFloorIcon(CustomFloorIcon icon, bool graySetSpeedIcon, float setSpeedIconBpm)
    {
        floorCustomIcon = icon;
        floor!.usedCustomFloorIcon = true;
        floor.floorIcon = Enum.Parse<FloorIcon>(icon.ToString());
        floor.graySetSpeedIcon = graySetSpeedIcon;
        // Speed is a ratio to the conductor's tempo: 200 at a tempo of 100 gives 2.
        floor.speed = setSpeedIconBpm / conductor.bpm;
        floor.UpdateIconSprite(false);
    }

    public void SetFloorIconAngle(float angle)
    {
        floorIconAngle = angle;
        // The sign is reversed along with the conversion: 90 degrees are passed on as about -1.57
        // radians.
        floor!.SetIconAngle(-float.DegreesToRadians(angle));
    }

    public void SetFloorIconFlipped(bool flipped) => floor!.SetIconFlipped(flipped);

    public void SetFloorIconOutlines(bool enable)
    {
        floor!.outline = enable;
        floor.UpdateIconSprite(false);
    }

    private void SetUpFloor(LevelEvent ev)
    {
        bool isMidspin = ev.Get<ObjectTrackType>("trackType") == ObjectTrackType.Midspin;
        SetFloorMidspin(isMidspin);
        // Comes after SetFloorMidspin, which would overwrite the angle with 360.
        if (!isMidspin) SetFloorAngle(ev.GetFloat("trackAngle"));
        SetFloorColor(
            QelUtils.HexToColor(ev.GetString("trackColor")), QelUtils.HexToColor(ev.GetString("secondaryTrackColor")),
            ev.Get<FloorDecorationColorType>("trackColorType"), ev.GetFloat("trackColorAnimDuration"), 0, Ease.Linear);
        SetFloorStyle(ev.Get<TrackStyle>("trackStyle"));
        // Set directly because SetFloorGlowEnabled applies it. If the glow stays off, the colour
        // is kept for when it is first enabled.
        floorGlowColor = QelUtils.HexToColor(ev.GetString("trackGlowColor"));
        SetFloorGlowEnabled(ev.GetBool("trackGlowEnabled"));
        SetFloorRedSwirl(ev.GetBool("trackRedSwirl"));
        // Set without SetFloorIconOutlines, since SetFloorIcon updates the sprite right after.
        floor!.outline = ev.GetBool("trackIconOutlines");
        SetFloorIcon(
            ev.Get<CustomFloorIcon>("trackIcon"), ev.GetBool("trackGraySetSpeedIcon"), ev.GetFloat("trackSetSpeedIconBpm"));
        SetFloorIconAngle(ev.GetFloat("trackIconAngle"));
        SetFloorIconFlipped(ev.GetBool("trackIconFlipped"));
    }

    private void SetFloorDepth(int depth)
    {
        SortByFloorOrDepth(floor!.floorRenderer, depth);
        // The rest of the tile takes the order that the renderer has just been given, and portal
        // particles, even inactive ones, are sorted above it. The renderer therefore has to be
        // sorted first.
        floor.SetSortingOrder(floor.floorRenderer.SortingOrder);
        floor.Object.GetInChildren<scrPortalParticles>(includeInactive: true)?.SortAbove(floor.floorRenderer);
    }

    public void SetPlanetColorType(PlanetDecorationColorType colorType)
    {
        planetColorType = colorType;
        if (colorType != PlanetDecorationColorType.Custom)
            planet!.SetColor(Enum.Parse<PlanetColor>(colorType.ToString()), isRed: true, skipSaving: true);
    }

    /// <summary>Has no effect on planets without a custom colour, unless forced.</summary>
    public void SetPlanetColor(Color color, bool force = false)
    {
        if (!force && planetColorType != PlanetDecorationColorType.Custom) return;
        planet!.EnableCustomColor();
        planet.SetPlanetColor(color);
    }

    public void SetPlanetTailColor(Color color, bool force = false)
    {
        if (!force && planetColorType != PlanetDecorationColorType.Custom) return;
        planet!.SetTailColor(color);
        planetTailColor = color;
    }

    private void SetUpPlanet(LevelEvent ev)
    {
        // The type has to be current before the next two calls, which return early unless it is
        // Custom.
        SetPlanetColorType(ev.Get<PlanetDecorationColorType>("planetColorType"));
        SetPlanetColor(QelUtils.HexToColor(ev.GetString("planetColor")));
        SetPlanetTailColor(QelUtils.HexToColor(ev.GetString("planetTailColor")));
        // Otherwise the planet's tail would stay on the screen after play.
        planet!.DisableParticles();
        planet.Revive();
    }
}
