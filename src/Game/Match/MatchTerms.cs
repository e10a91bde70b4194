using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The settings that one kind of match needs otherwise. They go back to what they were when its scene ends, however it ends,
/// so that the next match finds nothing of it.
/// </summary>
public sealed class MatchTerms : Component
{
    /// <summary>The last change of a setting decides. First stands what holds without any of them.</summary>
    static readonly Dictionary<FieldInfo, List<(MatchTerms? By, object Value)>> changes = [];

    /// <param name="setting">Its name in <see cref="GameVars"/>.</param>
    public MatchTerms Set(string setting, object value)
    {
        var field = typeof(GameVars).GetField(setting) ?? throw new ArgumentException($"Matches have no {setting}.");
        if (!changes.TryGetValue(field, out var values))
            changes[field] = values = [(null, field.GetValue(null)!)];
        values.RemoveAll(change => ReferenceEquals(change.By, this));
        values.Add((this, value));
        field.SetValue(null, value);
        return this;
    }

    protected override void Destroyed()
    {
        foreach (var (field, values) in changes.ToArray())
        {
            if (values.RemoveAll(change => ReferenceEquals(change.By, this)) == 0)
                continue;
            field.SetValue(null, values[^1].Value);
            if (values.Count == 1)
                changes.Remove(field);
        }
    }
}
