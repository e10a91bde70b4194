namespace Ruckus.Tests;

/// <summary>Tells all that was found: xUnit's own checks of texts and lists cut it off.</summary>
static class Found
{
    internal static void Nothing(IEnumerable<string> problems)
    {
        var all = string.Join('\n', problems.Take(20));
        Assert.True(all == "", all);
    }

    /// <summary>Warnings and errors that the peers have logged.</summary>
    internal static void NothingIn(params Peer[] peers) =>
        Nothing(peers.SelectMany(peer => peer.Logged.Where(line => !line.StartsWith("Info")).Select(line => $"{peer.Name}: {line}"
            + (line.Contains("nobody listens") ? $". First ask whether {peer.Name} is to be told that at all, or was chosen by mistake. Only if he is, he lacks a reader of this name" : ""))));
}
