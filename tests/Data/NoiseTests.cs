/*
 * Samples the noise from -50 to 49.99 in steps of 0.01 and checks its range, smoothness, spread
 * and variety.
 */
using Ruckus.Engine;

namespace Ruckus.Tests;

public class NoiseTests
{
    [Fact]
    public void It_wanders_about_without_a_jump()
    {
        var line = Enumerable.Range(-5000, 10000).Select(i => Noise.At(i / 100f)).ToArray();
        Assert.All(line, value => Assert.InRange(value, 0, 1));
        Assert.All(line.Zip(line.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, -0.02, 0.02));
        Assert.True(line.Max() > 0.75 && line.Min() < 0.25);
        Assert.True(line.Distinct().Count() > 9000);
        // At these whole coordinates the noise is at its middle.
        Assert.Equal(0.5f, Noise.At(-3, 8), 0.0001f);
    }
}
