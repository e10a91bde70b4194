using System.Reflection;
using Ruckus.Services;

namespace Ruckus.Tests;

/// <summary>What everybody has agreed on and nobody should have to remember. Others of the kind are checks of ./play check.</summary>
public class HouseRuleTests
{
    /// <summary>Its static state belongs to one player. A request that read it would mix players up.</summary>
    [Fact]
    public void Services_know_the_contract_and_never_the_game()
    {
        var known = typeof(Backend).Assembly.GetReferencedAssemblies().Select(assembly => assembly.Name!).Where(name => name.StartsWith("Ruckus"));
        Assert.Equal(["Ruckus.Contract", "Ruckus.Engine"], known.Order());
    }

    /// <summary>Many players share it in one process, and so do versions of the game that are a year apart.</summary>
    [Fact]
    public void What_is_agreed_never_changes_while_it_runs()
    {
        var fields = typeof(Currency).Assembly.GetTypes().SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic));
        Assert.Empty(fields.Where(field => !field.IsLiteral && !field.IsInitOnly && !field.Name.StartsWith('<')).Select(field => $"{field.DeclaringType}.{field.Name}"));
    }
}
