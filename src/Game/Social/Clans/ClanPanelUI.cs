using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's own clan; or, for who is in none, those that there are, and a way to found one.</summary>
public sealed class ClanPanelUI : HubPage
{
    readonly Awaited page;
    ClanPageUI? ownPage;

    public ClanPanelUI() : base("clan", Quarter.People)
    {
        Body.Children = [new Awaited { Dock = Dock.Fill }.As(out page)];
        WhileSeen(() => Client?.OnClanChanged += Follow, () => Client?.OnClanChanged -= Follow);
        WhileSeen(() => Client?.OnNotificationsChanged += CountRequests, () => Client?.OnNotificationsChanged -= CountRequests);
    }

    static ClientNetworkManagerNew? Client => ClientNetworkManagerNew.Instance.OrNull();

    [Page("Own clan")]
    static ClanPanelUI Example() => Shown(new()
    {
        status = "owner", clanName = "Löwenherz", leader = "Nana Knuckles", descriptions = "We meet at eight. Bring snacks.", countNumbers = 5,
            goldCup = 4, silverCup = 7, bronzeCup = 31,
        users =
        [
            new() { name = "Nana Knuckles", playerID = 1, status = "owner", bronzeCup = 20 },
            new() { name = "Zed", playerID = 2, status = "admin", goldCup = 4 }, new() { name = "Pia", playerID = 3, status = "member" },
            new() { name = "Hammertime", playerID = 4, status = "member", silverCup = 2 }, new() { name = "Mister Moss", playerID = 5, status = "vip" }
        ],
    });

    [Page("Clan just founded")]
    static ClanPanelUI Founded() => Shown(new()
    {
        status = "owner", clanName = "Duck Patrol", leader = "Zed", countNumbers = 1, users = [new() { name = "Zed", playerID = 2, status = "owner" }],
    });

    [Page("No clan")]
    static ClanPanelUI Empty()
    {
        var panel = new ClanPanelUI { IsActive = true };
        panel.page.Show(new Company("fisherman_skin_0", "clans_about", new ClanListUI(ClanListUI.Examples)));
        return panel;
    }

    static ClanPanelUI Shown(ClanInfo clan)
    {
        var panel = new ClanPanelUI { IsActive = true };
        panel.page.Show(new ClanPageUI(clan, isOwn: true));
        return panel;
    }

    /// <summary>Something has changed; a page that is closed asks when it is opened again.</summary>
    public void Renew()
    {
        if (isDisplayed)
            Read();
    }

    protected override void Refresh()
    {
        page.Wait();
        Read();
    }

    void Read()
    {
        PHPCommunicator.Read(new ReadClan { userID = GameVars.playerID }, reply =>
        {
            if (this == null)
                return;
            if (reply is [var own, ..])
            {
                if (ownPage != null)
                    page.Renew(ownPage = new(own, isOwn: true));
                else
                {
                    CloseOthers();
                    page.Show(ownPage = new(own, isOwn: true));
                    ownPage.Appear();
                }
                ownPage.CountRequests();
            }
            else
                LoadClans();
        }, Fail, isQuiet: true);
    }

    /// <summary>Closes what other clans offer: one has taken the player in.</summary>
    void CloseOthers()
    {
        foreach (var sheet in Canvas?.Children.OfType<Sheet>().ToArray() ?? [])
            sheet.Close();
    }

    /// <summary>Others come, go and rise while the page is open: it is shown anew, unless the player would lose what he is writing there.</summary>
    void Follow(string clan)
    {
        if (ownPage.OrNull() is not { IsBeingWritten: true })
            Read();
    }

    void LoadClans() => PHPCommunicator.Read(new RankedClans { type = "global" }, clans =>
    {
        if (this == null)
            return;
        var list = new ClanListUI(clans);
        page.Show(clans.Count == 0 ? list : new Company("fisherman_skin_0", "clans_about", list));
    }, Fail, isQuiet: true);

    void Fail(string answer, long status)
    {
        if (this != null)
            page.Fail(Refresh);
    }

    void CountRequests() => ownPage.OrNull()?.CountRequests();
}
