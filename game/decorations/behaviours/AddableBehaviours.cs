namespace Tessaroon;

/// <summary>What a level may put on a decoration by name. Names come from strangers: only these are made.</summary>
public static class AddableBehaviours
{
    private static readonly Dictionary<string, Func<Component>> known = new()
    {
        [nameof(dfxCircleMovement)] = static () => new dfxCircleMovement(),
        [nameof(dfxFollowPlanet)] = static () => new dfxFollowPlanet(),
        [nameof(dfxRotate)] = static () => new dfxRotate(),
        [nameof(scrLockToCamera)] = static () => new scrLockToCamera(),
    };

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
