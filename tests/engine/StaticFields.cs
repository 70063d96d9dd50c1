using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>
/// The game's run state is static and outlives a test. This class stores the initial values of the static fields that other
/// classes may write, and <see cref="EngineTest"/> restores them. Private fields, such as caches, keep their values.
/// </summary>
internal static class StaticFields
{
    private const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static (FieldInfo Field, object? Value)[] noted = [];

    /// <summary>Runs before the fields of the first test class are initialised.</summary>
    [ModuleInitializer]
    internal static void Note()
    {
        FieldInfo[] fields =
        [
            .. typeof(StaticFields).Assembly.GetReferencedAssemblies().Where(static name => name.Name!.StartsWith(nameof(Tessaroon)))
                .SelectMany(static name => Assembly.Load(name).GetTypes())
                .Where(static type => !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
                .SelectMany(FieldsOf)
                // Leave out the current scene, because each reset of the world creates a new one.
                .Where(static field => field.FieldType != typeof(Scene)),
        ];
        // Run all static constructors first, because some of them set fields of other classes.
        foreach (FieldInfo field in fields) RuntimeHelpers.RunClassConstructor(field.DeclaringType!.TypeHandle);
        noted = [.. fields.Select(static field => (field, Copy(field.GetValue(null))))];
    }

    public static void PutBack()
    {
        foreach ((FieldInfo field, object? value) in noted) field.SetValue(null, Copy(value));
    }

    /// <summary>Arrays and lists are copied, because tests may change their contents.</summary>
    private static object? Copy(object? value) => value switch
    {
        Array array => array.Clone(),
        IList => Activator.CreateInstance(value.GetType(), value),
        _ => value,
    };

    private static IEnumerable<FieldInfo> FieldsOf(Type type) =>
    [
        .. type.GetFields(Static).Where(static field => field is { IsPrivate: false, IsInitOnly: false, IsLiteral: false }),
        .. type.GetProperties(Static).Where(static property => property.SetMethod is { IsPrivate: false })
            .Select(property => type.GetField($"<{property.Name}>k__BackingField", Static)).OfType<FieldInfo>(),
    ];
}
