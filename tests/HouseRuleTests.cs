using Ruckus.Services;

namespace Ruckus.Tests;

/// <summary>What everybody has agreed on and nobody should have to remember. Others of the kind are checks of ./play check.</summary>
public class HouseRuleTests
{
    /// <summary>Its static state belongs to one player. A request that read it would mix players up.</summary>
    [Fact]
    public void Services_know_the_engine_alone()
    {
        var known = typeof(Backend).Assembly.GetReferencedAssemblies().Select(assembly => assembly.Name!).Where(name => name.StartsWith("Ruckus"));
        Assert.Equal(["Ruckus.Engine"], known);
    }
}
