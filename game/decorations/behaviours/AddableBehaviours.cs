namespace Tessaroon;

/// <summary>
/// The components that a level may add to decorations by name. Level files aren't trusted, so only these and screen filters are
/// created.
/// </summary>
public static class AddableBehaviours
{
    /// <summary>Grouped by purpose, in the order of the editor's list.</summary>
    public static readonly (string Kind, AddableBehaviour[] Members)[] Kinds =
    [
        ("moves",
        [
            Define<dfxCircleMovement>("amplitude: 0.6, period: 2, useLocalPos: true"),
            Define<dfxFollowPlanet>("isBlue: false, scale: 1"), Define<dfxRotate>("angle: 5, speed: 0.5"),
            Define<scrRotate>("degreesPerSecond: 30"), Define<scrMove>("velocity: [1, 0]"),
            Define<scrGfxFloat>("amplitude: 0.3, period: 1, useLocalPos: true"), Define<scrFloatTween>("distance: 1, duration: 1"),
            Define<scrLanternShake>("swingoffsetpct: 0"), Define<RandomRotator3D>("rotationSpeed: 1"), Define<scrScrambleText>(),
        ]),
        ("view",
        [
            Define<scrLockToCamera>("lockPos: true, lockRot: false, lockScale: true, offset: [3, 2], scaleMultiplier: [2.4, 2.4]"),
            Define<scrScroller>("scrollspeed: -1"), Define<scrComingSoon>("minX: 0, maxX: 10"),
            Define<scrBackgroundSizeFollowCamera>(), Define<scrScaleToScreenSize>(), Define<scrScaleByAspectRatio>(),
            Define<PaintingStretch>(), Define<WiderScreen>(),
        ]),
        ("song",
        [
            Define<scrVolumeTrackerScale>("minmultiplier: 1, maxmultiplier: 1.5"),
            Define<scrVolumeTrackerFade>("minmultiplier: 1.5, maxmultiplier: 3"),
        ]),
        // These show the decoration only in some places, for some players or at some times.
        ("only",
        [
            Define<SetInactiveOnStart>(), Define<scrDisableIfMinimumVFX>(), Define<scrDisableIfMobile>(), Define<scrDisableIfNotMobile>(),
            Define<scrDisableIfNotEditingLevel>(), Define<scrDisableIfNotGameWorld>(), Define<scrDisableIfNoCheat>(),
            Define<scrDisableIfBooth>(), Define<scrDisableIfNotJudge>(), Define<scrDisableIfNotMessupPossible>(),
            Define<scrDisableIfSteamworksDisabled>(), Define<scrEnableOnlyForLanguage>("chinese: false, english: true"),
            Define<scrDisableIfNotAllLevelsComplete>(), Define<scrDisableIfOverallProgressStage>("requiredStage: 1"),
            Define<scrDisableIfPastProgressStage>("requiredStage: 1"), Define<scrDisableIfWorldNotComplete>("world: 0"),
            Define<scrDisableIfWorldNotCompleteString>("world: \"1\""), Define<scrDisableIfNotUnlockedXtra>(),
            Define<scrDisableIfUnlockedXtra>(), Define<scrEnableIfAprilFools>(),
        ]),
    ];

    private static readonly Dictionary<string, Func<Component>> factories =
        Kinds.SelectMany(static kind => kind.Members).ToDictionary(static each => each.Name, static each => each.Make);

    public static bool Exists(string name) => factories.ContainsKey(name) || ScreenFilters.Find(name) != null;

    /// <summary>
    /// Whether the component also works while a level is edited: only screen filters and the group "view", because others could
    /// hide the decoration or move it away.
    /// </summary>
    public static bool WorksWhileEditing(string name) => ScreenFilters.Find(name) != null
        || Kinds.Any(kind => kind.Kind == "view" && kind.Members.Any(each => each.Name == name));

    /// <summary>Null if there is no such component or filter, or if the members aren't a JSON object.</summary>
    public static Component? Add(string name, SceneObject owner, object? members)
    {
        if (members is not Dictionary<string, object?> values) return null;
        if (ScreenFilters.Find(name) is { } filter) return AddFilter(owner, filter, values);
        if (!factories.TryGetValue(name, out Func<Component>? make)) return null;
        Component behaviour = make();
        AddableEffects.SetFields(behaviour, values);
        return owner.Add(behaviour);
    }

    private static AddableBehaviour Define<T>(string members = "") where T : Component, new() =>
        new(typeof(T).Name, members, static () => new T());

    private static ScreenFilter AddFilter(SceneObject owner, Shader shader, Dictionary<string, object?> values)
    {
        ScreenFilter filter = ScreenFilter.AddTo(owner, shader);
        foreach (ShaderProperty field in ScreenFilters.FieldsOf(shader))
            if (values.GetValueOrDefault(field.Name) is { } number and (float or int))
                filter.Material.SetFloat(field.Id, LevelValues.ToFloat(number));
        filter.Enabled = true;
        return filter;
    }
}
