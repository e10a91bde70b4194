using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Effects, projectiles and marks that are asked for by a name under which there are none. Pools pass over what isn't built yet.</summary>
sealed class TemplateNames : ICheck
{
    public IEnumerable<string> Run()
    {
        var templates = Templates.Make();
        var known = ((IEnumerable<Template>[])[templates.WeaponEffects, templates.WeaponProjectiles, templates.VisualEffects])
            .SelectMany(kind => kind).Select(template => template.Name).ToHashSet();
        string[] kinds = [.. known.Where(name => name.Contains('.')).Select(name => name[..(name.IndexOf('.') + 1)]).Distinct()];
        return Instruction.All.Where(one => one.Method.DeclaringType != typeof(PoolsController) && one.Text is { } name
            && kinds.Any(name.StartsWith) && !known.Contains(name) && !known.Any(other => other.StartsWith(name)))
            .Select(one => $"{one.Method.DeclaringType!.Name}.{one.Method.Name} names {one.Text}, which there isn't").Distinct();
    }
}
