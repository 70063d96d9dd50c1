namespace Tessaroon;

/// <summary>What a level may put on a decoration by name. Names come from strangers: only these are made.</summary>
public static class AddableBehaviours
{
    private static readonly Dictionary<string, Func<Component>> known = new(
    [
        // It moves.
        Known<dfxCircleMovement>(), Known<dfxFollowPlanet>(), Known<dfxRotate>(), Known<scrRotate>(), Known<scrMove>(),
        Known<scrGfxFloat>(), Known<scrFloatTween>(), Known<scrLanternShake>(), Known<RandomRotator3D>(),
        // It goes along with the camera, or fits the screen.
        Known<scrLockToCamera>(), Known<scrScroller>(), Known<scrComingSoon>(), Known<scrBackgroundSizeFollowCamera>(),
        Known<scrScaleToScreenSize>(), Known<scrScaleByAspectRatio>(), Known<PaintingStretch>(), Known<WiderScreen>(),
        // It shows how loud the song is, or letters that nobody can read.
        Known<scrVolumeTrackerFade>(), Known<scrVolumeTrackerScale>(), Known<scrScrambleText>(),
        // It is there only in some places, for some players or at some times.
        Known<SetInactiveOnStart>(), Known<scrDisableIfMinimumVFX>(), Known<scrDisableIfMobile>(), Known<scrDisableIfNotMobile>(),
        Known<scrDisableIfNotEditingLevel>(), Known<scrDisableIfNotGameWorld>(), Known<scrDisableIfNoCheat>(),
        Known<scrDisableIfBooth>(), Known<scrDisableIfNotJudge>(), Known<scrDisableIfNotMessupPossible>(),
        Known<scrDisableIfSteamworksDisabled>(), Known<scrEnableOnlyForLanguage>(), Known<scrDisableIfNotAllLevelsComplete>(),
        Known<scrDisableIfOverallProgressStage>(), Known<scrDisableIfPastProgressStage>(), Known<scrDisableIfWorldNotComplete>(),
        Known<scrDisableIfWorldNotCompleteString>(), Known<scrDisableIfNotUnlockedXtra>(), Known<scrDisableIfUnlockedXtra>(),
        Known<scrEnableIfAprilFools>(),
    ]);

    /// <summary>Null for a name that is not listed, or members that are no JSON object.</summary>
    public static Component? Add(string name, SceneObject owner, object? members)
    {
        if (members is not Dictionary<string, object?> values) return null;
        if (ScreenFilters.Find(name) is { } filter) return AddFilter(owner, filter, values);
        if (!known.TryGetValue(name, out Func<Component>? make)) return null;
        Component behaviour = make();
        AddableEffects.Fill(behaviour, values);
        return owner.Add(behaviour);
    }

    private static KeyValuePair<string, Func<Component>> Known<T>() where T : Component, new() =>
        new(typeof(T).Name, static () => new T());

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
