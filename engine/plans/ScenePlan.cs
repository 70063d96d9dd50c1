using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Tessaroon.Engine;

/// <summary>
/// The objects that a text file in the content's scenes folder describes; see <see cref="PlanReader"/>. If the game runs from its
/// sources, changes to the file or to a drawing show while the scene runs: what has changed in the file is applied, and
/// everything else usually stays as the game has left it.
/// </summary>
public sealed class ScenePlan : Component
{
    private const double SecondsBetweenLooks = 0.3;
    private const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly Dictionary<string, SceneObject> things = [];
    /// <summary>Names of the objects that fields of scripts have received by name.</summary>
    private readonly HashSet<string> inUse = [];
    private List<PlannedThing> planned = [];
    private string path = "";
    private DateTime writtenAt;
    private double nextLook;

    /// <summary>The object layer for each camera name that plans can use. The game declares them once.</summary>
    public static IReadOnlyDictionary<string, int> Cameras { get; set; } = new Dictionary<string, int>();

    /// <summary>Creates the objects of a plan as descendants of a new object with the plan's name.</summary>
    public static ScenePlan Load(string name)
    {
        ScenePlan plan = new SceneObject(name).Add<ScenePlan>();
        plan.path = Content.PathOf($"scenes/{name}.txt");
        plan.SetUp();
        return plan;
    }

    /// <summary>The pictures that a plan uses, so that they can be painted before it is loaded.</summary>
    public static IEnumerable<string> PicturesOf(string name)
    {
        string path = Content.PathOf($"scenes/{name}.txt");
        return File.Exists(path)
            ? File.ReadAllText(path).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Where(static word => word.Contains('/'))
            : [];
    }

    /// <summary>Null when the plan has no such thing.</summary>
    public SceneObject? Find(string name) => things.GetValueOrDefault(name).OrNull();

    /// <summary>The objects with a tag, in the order of the plan.</summary>
    public List<SceneObject> FindAll(string tag) =>
        planned.Where(thing => thing.TagList.Contains(tag)).Select(thing => Find(thing.Name)).OfType<SceneObject>().ToList();

    /// <summary>Fills all fields of a script that have a <see cref="PartAttribute"/>, and logs what is missing.</summary>
    public void Give(object script)
    {
        var missing = new List<string>();
        for (Type? type = script.GetType(); type != null; type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(OwnFields))
                if (field.GetCustomAttribute<PartAttribute>() is { } part) Give(script, field, part.Name ?? field.Name, missing);
        if (missing.Count > 0) Log.Error($"{path} lacks what {script.GetType().Name} needs: {string.Join(", ", missing)}");
    }

    public override void Update()
    {
        if (!Content.IsFromSources || Time.RealNow < nextLook) return;
        nextLook = Time.RealNow + SecondsBetweenLooks;
        if (File.GetLastWriteTimeUtc(path) != writtenAt) SetUp();
        Content.RenewDrawings();
        foreach (PlannedThing thing in planned)
            if (Find(thing.Name)?.Get<SpriteRenderer>() is { } shown) shown.Sprite = Content.Newest(shown.Sprite);
    }

    private void Give(object script, FieldInfo field, string name, List<string> missing)
    {
        Type type = field.FieldType;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (SceneObject thing in FindAll(name))
                if (PartOf(thing, type.GenericTypeArguments[0]) is { } one) list.Add(one);
            if (list.Count == 0) missing.Add($"anything tagged \"{name}\"");
            field.SetValue(script, list);
            return;
        }
        if (Find(name) == null)
        {
            missing.Add($"\"{name}\" (empty for now)");
            AddEmpty(name, isPicture: type == typeof(SpriteRenderer));
        }
        else if (PartOf(things[name], type) == null) missing.Add($"a {type.Name} on \"{name}\"");
        inUse.Add(name);
        field.SetValue(script, PartOf(things[name], type));
    }

    /// <summary>
    /// Creates an empty object in place of a missing one, whose line may still be added to the plan while the scene runs.
    /// </summary>
    private void AddEmpty(string name, bool isPicture)
    {
        SceneObject empty = things[name] = new SceneObject(name, Transform);
        if (isPicture) empty.Add<SpriteRenderer>();
    }

    private static object? PartOf(SceneObject thing, Type type)
    {
        if (type == typeof(SceneObject)) return thing;
        foreach (Component component in thing.Components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    private void SetUp()
    {
        writtenAt = File.GetLastWriteTimeUtc(path);
        List<PlannedThing> before = planned, read;
        try
        {
            read = PlanReader.Read(File.ReadAllText(path), path, before);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The scene's plan cannot be read: {error.Message}");
            return;
        }
        // Some editors empty a file before they write it.
        if (read.Count == 0) return;
        planned = read;
        foreach (PlannedThing thing in planned) SetUp(thing, before.Find(old => old.Name == thing.Name));
        foreach (PlannedThing thing in planned) Mask(thing);
        foreach (PlannedThing gone in before)
            if (!planned.Exists(thing => thing.Name == gone.Name) && things.Remove(gone.Name, out SceneObject? old))
            {
                if (inUse.Contains(gone.Name))
                    Log.Warning($"{path} no longer has \"{gone.Name}\", which a script moves; it is gone until the scene begins anew");
                old.Destroy();
            }
    }

    /// <summary>
    /// Applies an object's mask. This is done when all objects are set up, because the mask may be anywhere in the plan.
    /// </summary>
    private void Mask(PlannedThing thing)
    {
        if (Find(thing.Name)?.Get<SpriteRenderer>() is not { } cut) return;
        cut.Mask = thing.Mask == "" ? null : Find(thing.Mask)?.Get<SpriteRenderer>();
        cut.IsOutsideMask = thing.IsOutsideMask;
        if (thing.Mask != "" && cut.Mask == null)
            Log.Warning($"{path}: \"{thing.Mask}\", the mask of \"{thing.Name}\", is no picture; all of it shows");
    }

    private void SetUp(PlannedThing thing, PlannedThing? before)
    {
        SceneObject? known = Find(thing.Name);
        if (thing == before && known != null) return;
        Transform parent = Find(thing.Parent)?.Transform ?? Transform;
        SceneObject stands = things[thing.Name] = known ?? new SceneObject(thing.Name, parent);
        stands.Transform.SetParent(parent, keepWorldPosition: false);
        stands.Tag = thing.TagList.FirstOrDefault() ?? "";
        if (thing.Place != before?.Place) stands.Transform.LocalPosition = thing.Place;
        if (thing.Scale != before?.Scale) stands.Transform.LocalScale = new Vector3(thing.Scale, 1);
        if (thing.AngleDeg != before?.AngleDeg) stands.Transform.LocalEulerDeg = new Vector3(0, 0, thing.AngleDeg);
        stands.Layer = thing.ObjectLayer;
        if (thing.IsHidden != before?.IsHidden) stands.SetActive(!thing.IsHidden);
        if (thing.Picture != null || thing.Layer != null) stands.GetOrAdd<SpriteRenderer>();
        if (stands.Get<SpriteRenderer>() is not { } sprite) return;
        if (known == null || thing.Picture != before?.Picture)
            sprite.Sprite = thing.Picture == null ? null : Content.FindSprite(thing.Picture, $"\"{thing.Name}\" in {path}");
        if (thing.Color != before?.Color) sprite.Color = thing.Color;
        sprite.SortingOrder = thing.Order;
        if (thing.Layer != null) sprite.SortingLayerName = thing.Layer;
    }
}
