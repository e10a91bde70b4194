using Ruckus.App;

namespace Ruckus.Tests;

/// <summary>What is written after ./play counts, or is told: whoever measures something else than he wrote doesn't notice.</summary>
public class OptionsTests
{
    [Theory]
    [InlineData("match --sedes 300", "--sedes")]
    [InlineData("match --seeds 3OO", "3OO")]
    [InlineData("match --seeds 0", "from 1")]
    [InlineData("match --seeds", "such as 100")]
    public void A_slip_is_told(string written, string told)
    {
        var options = new Options(written.Split(' '));
        Assert.Contains(told, Assert.Throws<SlipException>(() =>
        {
            options.BeKnown();
            options.Whole("seeds", 100, least: 1);
        }).Message);
    }

    [Fact]
    public void What_is_right_counts()
    {
        var options = new Options(["battle", "--ahead", "-2", "--AFTER", "1.5"]);
        options.BeKnown();
        Assert.Equal((-2, 1.5f, 7), (options.Number("ahead", 0), options.Seconds("after", 2), options.Whole("seed", 7)));
    }
}
