using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the lobby tells about the cup, wherever in the town the player is: the call, who plays whom, and how it went.</summary>
public sealed class TournamentMode : Component
{
    ClientNetworkManagerNew? client;
    TournamentInviteBox? invitation;
    double callAt;

    /// <summary>The player is about to read how far his team came.</summary>
    bool isResultComing;

    public static TournamentMode? instance => World.Only<TournamentMode>();

    /// <summary>The player is on the list, or that has changed.</summary>
    public event Action? Changed;

    public bool HasApplied { get; private set; }

    /// <summary>The pairs of teams; empty while the player isn't in it.</summary>
    public string Schedule { get; private set; } = "";

    /// <summary>The player's team goes on, or he is about to read how far it came.</summary>
    public bool HasNews => Schedule != "" || isResultComing;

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
        ClientLobbyCommunicator.OnLobbyReConnected += client.CheckPlayerTournamentStatus;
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
        ClientLobbyCommunicator.OnLobbyReConnected -= client.CheckPlayerTournamentStatus;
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
        OpenTree?.ShowWait();
    }

    /// <summary>The pairs of teams, if the player is looking at them.</summary>
    static TournamentScheldulePanel? OpenTree =>
        GuiOrganize.instance.OrNull()?.Panel<TournamentScheldulePanel>() is { IsActive: true } tree ? tree : null;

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

    /// <summary>The tree comes up by itself whenever the player's team has come a step further. What happens to others changes it where it is open.</summary>
    void SetPlayers(string schedule)
    {
        var isFurther = SchelduleParser.GetOwnStep(schedule) > SchelduleParser.GetOwnStep(Schedule);
        Schedule = schedule;
        Apply(false);
        if (isFurther)
            Run(ShowTree());
        else
            OpenTree?.SetPlayers(schedule);
    }

    IEnumerator<Wait> ShowTree()
    {
        yield return Engine.Wait.Until(() => GuiOrganize.instance.OrNull() is { HasBegun: true });
        if (Schedule != "")
            GuiOrganize.Open<TournamentScheldulePanel>()?.SetPlayers(Schedule);
    }

    void Status(bool takesPart, int result)
    {
        if (!takesPart && Schedule != "")
        {
            Schedule = "";
            OpenTree?.Close();
        }
        var hasLostLine = WayToMatch.HasLostCup;
        if (hasLostLine && (takesPart || result == 0))
            Run(TellOfLostMatch(takesPart ? "cup_goes_on" : "cup_out"));
        WayToMatch.HasLostCup = false;
        if (result == 0 || isResultComing)
            return;
        isResultComing = true;
        Run(ShowResult(hasLostLine));
    }

    static IEnumerator<Wait> TellOfLostMatch(string news)
    {
        yield return Engine.Wait.Until(() => GuiOrganize.instance.OrNull() is { HasBegun: true });
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("cup"), Localization.Localize(news));
    }

    /// <summary>After all that greets the player.</summary>
    IEnumerator<Wait> ShowResult(bool hasLostLine)
    {
        yield return Engine.Wait.Until(() => GuiOrganize.instance.OrNull() is { HasGreeted: true });
        TournamentResultPanel.ShowTournamentResult(hasLostLine);
        yield return Engine.Wait.Seconds(5); // by then the services know that it has been told
        isResultComing = false;
    }
}
