/*
 * Checks that Application.Browse hands only web addresses to the browser, in normalised form,
 * while file paths, options, scripts and empty text never reach it.
 */
using Ruckus.Engine;

namespace Ruckus.Tests;

public class BrowserTests : InWorld
{
    [Theory]
    [InlineData("https://example.org/a page?x=1", "https://example.org/a%20page?x=1")]
    [InlineData("HTTP://example.org", "http://example.org/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("/usr/bin/env", null)]
    [InlineData("--help", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("", null)]
    public void Only_web_pages_open(string address, string? opened)
    {
        // Browser and log output are shared by the whole program, so both are put back after the
        // call.
        var (browser, seen) = (Application.Browser, (string?)null);
        Application.Browser = page => seen = page.AbsoluteUri;
        Log.Output = null;
        Application.Browse(address);
        (Application.Browser, Log.Output) = (browser, Console.Error);
        Assert.Equal(opened, seen);
    }
}
