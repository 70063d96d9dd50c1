namespace Tessaroon;

/// <summary>
/// The methods of a level script that the level's events can call. Names and arguments come from level files, so a script lists
/// these methods, and no others can be called.
/// </summary>
public sealed class ScriptMethods
{
    private readonly Dictionary<string, (int Arguments, Action<object[]> Call)> methods = [];

    public void Add(string name, Action method) => methods[name] = (0, _ => method());
    public void Add<T>(string name, Action<T> method) => methods[name] = (1, a => method(ConvertTo<T>(a[0])));
    public void Add<T1, T2>(string name, Action<T1, T2> method) => methods[name] = (2, a => method(ConvertTo<T1>(a[0]), ConvertTo<T2>(a[1])));

    public bool Has(string name) => methods.ContainsKey(name);

    /// <summary>Calls a method. If the arguments don't fit, logs a warning and does nothing.</summary>
    public void Call(string name, object[] arguments)
    {
        (int count, Action<object[]> call) = methods[name];
        try
        {
            if (arguments.Length != count) throw new InvalidCastException($"takes {count} arguments, not {arguments.Length}");
            call(arguments);
        }
        catch (InvalidCastException error)
        {
            Log.Warning($"The level's call of {name} has no effect: {error.Message}");
        }
    }

    private static T ConvertTo<T>(object value)
    {
        if (typeof(T) == typeof(float) && value is int integer) value = (float)integer;
        return value is T fitting ? fitting : throw new InvalidCastException($"\"{value}\" is {DescribeMismatch(typeof(T))}");
    }

    private static string DescribeMismatch(Type type) =>
        type == typeof(string) ? "no text" : type == typeof(bool) ? "neither true nor false" : type == typeof(int) ? "no whole number" : "no number";
}
