namespace Ruckus.Game;

/// <summary>
/// The classes that may write a member of <see cref="GameVars"/>. Without it only documents and <see cref="MatchTerms"/> do.
/// A test tells of all others; developers' tools are free to.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SetByAttribute(params string[] classes) : Attribute
{
    public IReadOnlyList<string> Classes => classes;
}
