using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the lobby tells about the cup, wherever in the town the player is: the call, who plays whom, and how it went.</summary>
public sealed class TournamentMode : Component
{
    ClientNetworkManagerNew? client;
    TournamentInviteBox? invitation;
    double callAt;

    public static TournamentMode? instance => World.Only<TournamentMode>();

    /// <summary>The player is on the list, or that has changed.</summary>
    public event Action? Changed;

    public bool HasApplied { get; private set; }

    /// <summary>The pairs of teams; empty while the player isn't in it.</summary>
    public string Schedule { get; private set; } = "";

    /// <summary>Until the lobby goes on.</summary>
    public double SecondsLeft => Math.Max(0, callAt - Clock.Real);

    protected override void Created()
    {
        client = ClientNetworkManagerNew.Instance.OrNull();
        if (client == null)
            return;
        client.OnTournamentRequestAccepted += TournamentRequestAccepted;
        client.OnTournamentInvite += ShowInviteBox;
        client.OnTournamentInviteCanceled += InviteCanceled;
        client.OnTournamentSchedule += SetPlayers;
        client.OnTournamentWait += Wait;
        client.OnTournamentStatus += Status;
        client.CheckPlayerTournamentStatus();
    }

    protected override void Destroyed()
    {
        if (client == null)
            return;
        client.OnTournamentRequestAccepted -= TournamentRequestAccepted;
        client.OnTournamentInvite -= ShowInviteBox;
        client.OnTournamentInviteCanceled -= InviteCanceled;
        client.OnTournamentSchedule -= SetPlayers;
        client.OnTournamentWait -= Wait;
        client.OnTournamentStatus -= Status;
    }

    public void SendTournamentRequest() => client.OrNull()?.SendTournamentRequest();

    public void CancelTournamentRequest()
    {
        client.OrNull()?.CancelTournamentRequest();
        Apply(false);
    }

    /// <summary>A refusal is followed by word that the call was missed, which then means nothing.</summary>
    void TournamentRequestAccepted(bool isAccepted)
    {
        Apply(isAccepted);
        if (!isAccepted)
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("cup"), Localization.Localize("cup_refused"));
    }

    void Apply(bool hasApplied)
    {
        HasApplied = hasApplied;
        Changed?.Invoke();
    }

    void Wait(int seconds)
    {
        callAt = Clock.Real + seconds;
        Changed?.Invoke();
        if (Schedule != "" && GuiOrganize.instance.OrNull()?.Panel<TournamentScheldulePanel>() is { IsActive: true } tree)
            tree.ShowWait();
    }

    void ShowInviteBox() => invitation = GuiOrganize.instance.OrNull()?.Put(new TournamentInviteBox(Answer));

    void Answer(bool accepts)
    {
        client.OrNull()?.SendTournamentInviteAnswer(accepts);
        if (!accepts)
            Apply(false);
    }

    void HideInviteBox()
    {
        if (invitation != null)
            invitation.Destroy();
    }

    void InviteCanceled(bool isTotal)
    {
        HideInviteBox();
        if (!isTotal || !HasApplied)
            return;
        Apply(false);
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("cup"), Localization.Localize("cup_missed"));
    }

    void SetPlayers(string schedule)
    {
        Schedule = schedule;
        Apply(false);
        GuiOrganize.Open<TournamentScheldulePanel>()?.SetPlayers(schedule);
    }

    void Status(bool takesPart, int result)
    {
        if (!takesPart)
            Schedule = "";
        if (result > 0)
            Run(ShowResult());
    }

    /// <summary>After all that greets the player.</summary>
    static IEnumerator<Wait> ShowResult()
    {
        yield return Engine.Wait.Until(() => GuiOrganize.instance.OrNull() is { HasGreeted: true });
        TournamentResultPanel.ShowTournamentResult();
    }
}
