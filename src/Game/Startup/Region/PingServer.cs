using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far a lobby is: three times there and back, within five seconds.</summary>
public sealed class PingServer : Component
{
    const int number_of_pings = 3, silence = 5000;
    const float budget = 5, poll = 0.05f;

    /// <param name="answer">With the milliseconds of one way there and back.</param>
    public void PingUrl(string address, Action<int> answer) => Run(Measure(address, answer));

    IEnumerator<Wait> Measure(string address, Action<int> answer)
    {
        var (begin, total) = (Clock.Now, 0);
        var (host, port) = Link.Place(address, Lobby.Port);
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
        answer(total / number_of_pings);
    }
}
