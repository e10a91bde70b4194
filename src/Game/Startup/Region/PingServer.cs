using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far a region is: three times to its lobby and back, within five seconds. Without its accounts it is of no use.</summary>
public sealed class PingServer : Component
{
    const int number_of_pings = 3, silence = 5000;
    const float budget = 5, poll = 0.05f;

    /// <param name="answer">With the milliseconds of one way there and back.</param>
    public void PingUrl(Region region, Action<int> answer) => Run(Measure(region, answer));

    IEnumerator<Wait> Measure(Region region, Action<int> answer)
    {
        var accounts = region.base_url is "" ? null : Http.Get($"{region.base_url}healthcheck.json");
        var (begin, total) = (Clock.Now, 0);
        var (host, port) = Link.Place(region.ip, Lobby.Port);
        for (var i = 0; i < number_of_pings; i++)
        {
            var took = -1;
            if (Clock.Now - begin < budget)
            {
                var (link, asked) = (Link.Join(host, port), Clock.Now);
                link.Connected += _ => took = link.Peers[0].Ping is >= 0 and var ping ? ping : (int)((Clock.Now - asked) * 1000);
                while (took < 0 && Clock.Now - begin < budget)
                    yield return Wait.Seconds(poll);
                link.Close(0);
            }
            total += took < 0 ? silence : took;
        }
        while (accounts is { IsDone: false } && Clock.Now - begin < budget)
            yield return Wait.Seconds(poll);
        answer(accounts is null or { Status: 200 } ? total / number_of_pings : silence);
    }
}
