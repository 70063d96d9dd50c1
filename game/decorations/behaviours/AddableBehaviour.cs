using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>Something that a decoration can do by itself.</summary>
/// <param name="Members">What one would set first, with names that lack their quotes.</param>
public sealed partial record AddableBehaviour(string Name, string Members, Func<Component> Make)
{
    /// <summary>As it is written into a level.</summary>
    public string Text => $"\"{Name}\": {{{MemberName().Replace(Members, "\"$1\":")}}}";

    [GeneratedRegex(@"(\w+):")]
    private static partial Regex MemberName();
}
