using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends the team to the services, one change after the other: the last one is what counts. A battle waits for it.</summary>
sealed class FormationKeeper
{
    (AutoBattlerFormation Team, Element By)? next;
    Action? afterwards;

    /// <summary>On its way, with the coins that it holds once it is there.</summary>
    (AutoBattlerFormation Team, int Paid)? sent;

    /// <summary>The team is as it was before.</summary>
    public Action? Refused { get; set; }

    /// <summary>In coins, with what is on its way already; below 0 what comes back.</summary>
    public int PriceOf(AutoBattlerFormation team)
    {
        var record = AccountUserLoginData.IfAny?.Record ?? new();
        var (before, paid) = sent ?? (record.formation, record.team_paid);
        return GameVars.autoBattlerConfiguration?.PriceOf(team, before, paid) ?? 0;
    }

    /// <param name="by">Where the price goes, or where it comes back from.</param>
    public void SaveFormation(AutoBattlerFormation formation, Element by)
    {
        if (AccountUserLoginData.IsOffline)
        {
            var (account, costs) = (AccountUserLoginData.Instance, PriceOf(formation));
            (account.Soft, account.Record.team_paid) = (account.Soft - costs, account.Record.team_paid + costs);
            Take(formation);
            return;
        }
        if (sent is not null)
        {
            next = (formation, by);
            return;
        }
        var record = AccountUserLoginData.Instance.Record;
        if (Records.Write(formation).ToString() == Records.Write(record.formation).ToString())
        {
            GoOn(); // changed there and back
            return;
        }
        var price = PriceOf(formation);
        sent = (formation, record.team_paid + price); // before asking: an answer may be there at once
        if (!Deal.Make(new SaveTeam { heroes = Records.Write(formation), hack = 0 }, Math.Max(0, price), by, done: answer =>
            {
                Take(formation);
                record.team_paid = answer.team_paid;
                if (price < 0)
                    CurrencyPanelUI.Beside(by)?.Take(by, -price, UICoinHandler.CurrencyType.soft);
                GoOn();
            }, failed: GiveUp))
            GiveUp();
    }

    public void WhenKept(Action then)
    {
        if (sent is not null)
            afterwards = then;
        else
            then();
    }

    void GiveUp()
    {
        sent = null;
        if (next is null)
        {
            afterwards = null;
            Refused?.Invoke();
        }
        GoOn();
    }

    void GoOn()
    {
        sent = null;
        var (waiting, then) = (next, afterwards);
        next = null;
        if (waiting is var (team, by))
        {
            SaveFormation(team, by);
            return;
        }
        afterwards = null;
        then?.Invoke();
    }

    internal static void Take(AutoBattlerFormation formation)
    {
        var account = AccountUserLoginData.Instance;
        account.AutoBattlerFormationA = account.Record.formation = formation;
    }
}
