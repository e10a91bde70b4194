using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The oldest list of rooms: those that the lobby has told of last, each a button that leads there.</summary>
public sealed class JoinGamePanel : Column
{
    const float again = 10;

    public JoinGamePanel()
    {
        Gap = 6;
        Add<Renewal>();
    }

    public void makeGUIserverList()
    {
        Clear();
        if (ClientNetworkManagerNew.Instance.OrNull() is not { } client)
            return;
        foreach (var room in client.availableServers ?? [])
            Put(new ButtonJoinGameIndividual(room, client) { Height = 40 });
    }

    sealed class Renewal : ElementComponent
    {
        protected override void Enabled()
        {
            base.Enabled();
            Run(Renew());
        }

        IEnumerator<Wait> Renew()
        {
            while (true)
            {
                ((JoinGamePanel)Element).makeGUIserverList();
                yield return Wait.RealSeconds(again);
            }
        }
    }
}
