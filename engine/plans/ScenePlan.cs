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
    private const double CheckIntervalSeconds = 0.3;
    private const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly Dictionary<string, SceneObject> objects = [];
    /// <summary>Names of the objects that fields of scripts have received by name.</summary>
    private readonly HashSet<string> assignedNames = [];
    private List<PlanEntry> entries = [];
    private string path = "";
    private DateTime lastWriteTime;
    private double nextCheckTime;

    /// <summary>The object layer for each camera name that plans can use. The game declares them once.</summary>
    public static IReadOnlyDictionary<string, int> CameraLayers { get; set; } = new Dictionary<string, int>();

    /// <summary>Creates the objects of a plan as descendants of a new object with the plan's name.</summary>
    public static ScenePlan Load(string name)
    {
        ScenePlan plan = new SceneObject(name).Add<ScenePlan>();
        plan.path = Content.PathOf($"scenes/{name}.txt");
        plan.Apply();
        return plan;
    }

    /// <summary>The pictures that a plan uses, so that they can be painted before it is loaded.</summary>
    public static IEnumerable<string> PicturesInPlan(string name)
    {
        string path = Content.PathOf($"scenes/{name}.txt");
        return File.Exists(path)
            ? File.ReadAllText(path).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Where(static word => word.Contains('/'))
            : [];
    }

    /// <summary>Null when the plan has no such object.</summary>
    public SceneObject? Find(string name) => objects.GetValueOrDefault(name).OrNull();

    /// <summary>The objects with a tag, in the order of the plan.</summary>
    public List<SceneObject> FindAll(string tag) =>
        entries.Where(entry => entry.TagList.Contains(tag)).Select(entry => Find(entry.Name)).OfType<SceneObject>().ToList();

    /// <summary>Fills all fields of a script that have a <see cref="PartAttribute"/>, and logs what is missing.</summary>
    public void AssignParts(object script)
    {
        var missing = new List<string>();
        for (Type? type = script.GetType(); type != null; type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(OwnFields))
                if (field.GetCustomAttribute<PartAttribute>() is { } part) AssignParts(script, field, part.Name ?? field.Name, missing);
        if (missing.Count > 0) Log.Error($"{path} lacks what {script.GetType().Name} needs: {string.Join(", ", missing)}");
    }

    public override void Update()
    {
        if (!Content.IsFromSources || Time.RealNow < nextCheckTime) return;
        nextCheckTime = Time.RealNow + CheckIntervalSeconds;
        if (File.GetLastWriteTimeUtc(path) != lastWriteTime) Apply();
        Content.ReloadChangedDrawings();
    }

    private void AssignParts(object script, FieldInfo field, string name, List<string> missing)
    {
        Type type = field.FieldType;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (SceneObject target in FindAll(name))
                if (FindPart(target, type.GenericTypeArguments[0]) is { } part) list.Add(part);
            if (list.Count == 0) missing.Add($"anything tagged \"{name}\"");
            field.SetValue(script, list);
            return;
        }
        if (Find(name) == null)
        {
            missing.Add($"\"{name}\" (empty for now)");
            AddPlaceholder(name, hasPicture: type == typeof(SpriteRenderer));
        }
        else if (FindPart(objects[name], type) == null) missing.Add($"a {type.Name} on \"{name}\"");
        assignedNames.Add(name);
        field.SetValue(script, FindPart(objects[name], type));
    }

    /// <summary>
    /// Creates an empty object in place of a missing one, whose line may still be added to the plan while the scene runs.
    /// </summary>
    private void AddPlaceholder(string name, bool hasPicture)
    {
        SceneObject placeholder = objects[name] = new SceneObject(name, Transform);
        if (hasPicture) placeholder.Add<SpriteRenderer>();
    }

    private static object? FindPart(SceneObject target, Type type)
    {
        if (type == typeof(SceneObject)) return target;
        foreach (Component component in target.Components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    private void Apply()
    {
        lastWriteTime = File.GetLastWriteTimeUtc(path);
        List<PlanEntry> before = entries, read;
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
        entries = read;
        foreach (PlanEntry entry in entries) Apply(entry, before.Find(old => old.Name == entry.Name));
        foreach (PlanEntry previousEntry in before)
            if (!entries.Exists(entry => entry.Name == previousEntry.Name) && objects.Remove(previousEntry.Name, out SceneObject? old))
            {
                if (assignedNames.Contains(previousEntry.Name))
                    Log.Warning($"{path} no longer has \"{previousEntry.Name}\", which a script moves; it is gone until the scene begins anew");
                old.Destroy();
            }
        foreach (PlanEntry entry in entries) ApplyMask(entry);
    }

    /// <summary>
    /// Applies an object's mask. This is done when all objects are set up, because the mask may be anywhere in the plan.
    /// </summary>
    private void ApplyMask(PlanEntry entry)
    {
        if (Find(entry.Name)?.Get<SpriteRenderer>() is not { } renderer) return;
        renderer.Mask = entry.Mask == "" ? null : Find(entry.Mask)?.Get<SpriteRenderer>();
        renderer.IsOutsideMask = entry.IsOutsideMask;
        if (entry.Mask != "" && renderer.Mask == null)
            Log.Warning($"{path}: \"{entry.Mask}\", the mask of \"{entry.Name}\", is no picture; all of it shows");
    }

    private void Apply(PlanEntry entry, PlanEntry? before)
    {
        SceneObject? existing = Find(entry.Name);
        if (entry == before && existing != null) return;
        Transform parent = Find(entry.Parent)?.Transform ?? Transform;
        SceneObject sceneObject = objects[entry.Name] = existing ?? new SceneObject(entry.Name, parent);
        sceneObject.Transform.SetParent(parent, keepWorldPosition: false);
        sceneObject.Tag = entry.TagList.FirstOrDefault() ?? "";
        if (entry.Position != before?.Position) sceneObject.Transform.LocalPosition = entry.Position;
        if (entry.Scale != before?.Scale) sceneObject.Transform.LocalScale = new Vector3(entry.Scale, 1);
        if (entry.AngleDeg != before?.AngleDeg) sceneObject.Transform.LocalEulerDeg = new Vector3(0, 0, entry.AngleDeg);
        sceneObject.Layer = entry.ObjectLayer;
        if (entry.IsHidden != before?.IsHidden) sceneObject.SetActive(!entry.IsHidden);
        if (entry.Picture != null || entry.Layer != null) sceneObject.GetOrAdd<SpriteRenderer>();
        if (sceneObject.Get<SpriteRenderer>() is not { } sprite) return;
        if (existing == null || entry.Picture != before?.Picture)
            sprite.Sprite = entry.Picture == null ? null : Content.FindSprite(entry.Picture, $"\"{entry.Name}\" in {path}");
        if (entry.Color != before?.Color) sprite.Color = entry.Color;
        sprite.SortingOrder = entry.Order;
        if (existing == null || entry.Layer != before?.Layer) sprite.SortingLayerName = entry.Layer ?? SortingLayers.Names[0];
    }
}
