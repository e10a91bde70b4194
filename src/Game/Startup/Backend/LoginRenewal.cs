using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Requests that found their log-in run out. They wait for the new one and are sent once more, so that everybody who asked gets an answer.</summary>
static class LoginRenewal
{
    static readonly List<(Action Again, Action GiveUp)> waiting = [];

    /// <summary>For which a new log-in has been asked for.</summary>
    static string renewed = "";

    /// <param name="token">With which the request was sent.</param>
    internal static void Await(string token, Action again, Action giveUp)
    {
        if (token != GameVars.PHP_TOKEN)
        {
            again(); // there is a new one already
            return;
        }
        if (ClientNetworkManagerNew.Instance.OrNull() is not { } client)
        {
            giveUp();
            return;
        }
        waiting.Add((again, giveUp));
        if (renewed == token)
            return;
        renewed = token;
        client.Unauthorized();
    }

    internal static void Succeeded() => End(request => request.Again);
    internal static void Failed() => End(request => request.GiveUp);

    static void End(Func<(Action Again, Action GiveUp), Action> way)
    {
        (var all, renewed) = (waiting.ToArray(), "");
        waiting.Clear();
        foreach (var request in all)
            way(request)();
    }
}
