using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends the team to the services, one change after the other: the last one is what counts. A battle waits for it.</summary>
sealed class FormationKeeper
{
    AutoBattlerFormation? next;
    Action? afterwards;
    bool isSending;

    /// <summary>The team is as it was before.</summary>
    public Action? Refused { get; set; }

    public void SaveFormation(AutoBattlerFormation formation, Element by)
    {
        if (AccountUserLoginData.IsOffline)
        {
            Take(formation);
            return;
        }
        if (isSending)
        {
            next = formation;
            return;
        }
        isSending = true; // before asking: an answer may be there at once
        if (!Deal.Make(APIServices.formationSave, new() { ["heroes"] = Records.Write(formation).ToString(), ["hack"] = 0 }, 0,
            UICoinHandler.CurrencyType.soft, by, done: _ =>
            {
                Take(formation);
                GoOn(by);
            }, failed: () =>
            {
                if (next is null)
                {
                    afterwards = null;
                    Refused?.Invoke();
                }
                GoOn(by);
            }))
            isSending = false;
    }

    public void WhenKept(Action then)
    {
        if (isSending)
            afterwards = then;
        else
            then();
    }

    void GoOn(Element by)
    {
        isSending = false;
        var (waiting, then) = (next, afterwards);
        next = null;
        if (waiting is not null)
        {
            SaveFormation(waiting, by);
            return;
        }
        afterwards = null;
        then?.Invoke();
    }

    static void Take(AutoBattlerFormation formation)
    {
        var account = AccountUserLoginData.Instance;
        account.AutoBattlerFormationA = account.Record.formation = formation;
    }
}
