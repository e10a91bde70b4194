using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What the lobby tells about the cup: the call, who plays whom, and how it went. It outlives the town: the call is heard wherever the player is.
/// </summary>
public sealed class TournamentMode : Component
{
    ClientNetworkManagerNew client = null!;
    TournamentInviteBox? invitation;
    double callAt;

    /// <summary>The player is about to read how far his team came.</summary>
    bool isResultComing;

    /// <summary>How far he was when the lobby told it last.</summary>
    PlayerStanding.InCup last;

    /// <summary>He has said himself that he doesn't come.</summary>
    bool hasWithdrawn;

    public static TournamentMode? instance => World.Only<TournamentMode>();

    /// <summary>The player is on the list, or that has changed.</summary>
    public event Action? Changed;

    public bool HasApplied => IsWaiting(InCup);
    PlayerStanding.InCup InCup => client.Standing.cup;

    static bool IsWaiting(PlayerStanding.InCup step) =>
        step is PlayerStanding.InCup.listed or PlayerStanding.InCup.called or PlayerStanding.InCup.accepted;

    /// <summary>The pairs of teams; empty while the player isn't in it.</summary>
    public string Schedule { get; private set; } = "";

    public bool IsCalled => InCup == PlayerStanding.InCup.called;

    /// <summary>The call is still to come.</summary>
    public bool IsListed => InCup == PlayerStanding.InCup.listed && SecondsLeft > 0;

    /// <summary>The player's team goes on, or he is about to read how far it came.</summary>
    public bool HasNews => Schedule != "" || isResultComing;

    /// <summary>Until the lobby goes on.</summary>
    public double SecondsLeft => Math.Max(0, callAt - Clock.Real);

    protected override void Created()
    {
        client = Get<ClientNetworkManagerNew>()!;
        client.OnTournamentRequestAccepted += TournamentRequestAccepted;
        client.OnTournamentSchedule += SetPlayers;
        client.OnTournamentWait += Wait;
        client.OnTournamentStatus += Status;
        client.OnStanding += Follow;
        ClientLobbyCommunicator.OnLobbyReConnected += client.CheckPlayerTournamentStatus;
    }

    protected override void Destroyed()
    {
        ClientLobbyCommunicator.OnLobbyReConnected -= client.CheckPlayerTournamentStatus;
        base.Destroyed();
    }

    public void SendTournamentRequest()
    {
        client.SendTournamentRequest();
        MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("cup"), Localization.Localize("please_wait"));
    }

    public void CancelTournamentRequest()
    {
        hasWithdrawn = true;
        client.CancelTournamentRequest();
    }

    /// <summary>Who has to wait for trophies has to wait for the cup too.</summary>
    void TournamentRequestAccepted(bool isAccepted)
    {
        if (isAccepted)
            return;
        var (title, why) = client.SecondsOfBan > 0 ? ("bannedMessageTitle", "bannedMessageDescription") : ("cup", "cup_refused");
        client.Bell.Tell(why, title);
    }

    /// <summary>The lobby has told how far the player is.</summary>
    void Follow()
    {
        if (client.Standing.seconds > 0 || InCup == PlayerStanding.InCup.playing)
            callAt = Clock.Real + client.Standing.seconds;
        if (IsCalled && Doorbell.For(Visitor.Cup, client.At) == Doorbell.Door.Open)
            ShowInviteBox();
        else if (InCup != PlayerStanding.InCup.accepted)
            HideInviteBox();
        if (InCup == PlayerStanding.InCup.none && !hasWithdrawn && IsWaiting(last))
            if (last == PlayerStanding.InCup.listed)
                client.SendTournamentRequest(); // a lobby that has started anew has an empty list, and the player may be in the middle of a match
            else
                client.Bell.Tell("cup_missed", "cup");
        (last, hasWithdrawn) = (InCup, hasWithdrawn && HasApplied);
        ShowNextRound();
        Changed?.Invoke();
    }

    void Wait(int seconds)
    {
        callAt = Clock.Real + seconds;
        ShowNextRound();
        Changed?.Invoke();
        OpenTree?.ShowWait();
    }

    Canvas? nextRound;

    /// <summary>Over whatever scene there is, until he is fetched.</summary>
    void ShowNextRound()
    {
        nextRound.OrNull()?.Destroy();
        nextRound = null;
        if (InCup != PlayerStanding.InCup.playing || SecondsLeft <= 0)
            return;
        var canvas = nextRound = new("next round") { Survives = true, Order = Theme.OverAll - 2 };
        canvas.Put(new NextRound(SecondsLeft, () => OpenTree is null ? client.At : null, canvas.Destroy));
    }

    /// <summary>The pairs of teams, if the player is looking at them.</summary>
    static TournamentScheldulePanel? OpenTree =>
        GuiOrganize.instance.OrNull()?.Panel<TournamentScheldulePanel>() is { IsActive: true } tree ? tree : null;

    /// <summary>Over whatever scene there is. In a fight it lies at the edge.</summary>
    void ShowInviteBox()
    {
        if (invitation.OrNull() is null)
            new Canvas("cup call") { Survives = true }.Put(invitation = new(Answer, client.Standing.seconds, client.At == Whereabouts.Busy,
                GameVars.gameMode == GameModeType.competitive && !GameVars.spectateMode && !ClientNetworkManagerNew.loadingLevel));
    }

    void Answer(bool accepts)
    {
        hasWithdrawn = !accepts;
        client.SendTournamentInviteAnswer(accepts);
    }

    void HideInviteBox()
    {
        invitation.OrNull()?.Canvas!.Destroy();
        invitation = null;
    }

    /// <summary>The town in which the player has seen who plays whom. When he comes home again, his next match may begin at any moment.</summary>
    GuiOrganize? seenIn;

    /// <summary>The tree comes up by itself whenever the player has come home, or his team a step further. What happens to others changes it where it is open.</summary>
    void SetPlayers(string schedule)
    {
        var isFurther = SchelduleParser.GetOwnStep(schedule) > SchelduleParser.GetOwnStep(Schedule);
        Schedule = schedule;
        Changed?.Invoke();
        if (isFurther || GuiOrganize.instance.OrNull() is { } town && town != seenIn)
            Run(ShowTree());
        else
            OpenTree?.SetPlayers(schedule);
    }

    IEnumerator<Wait> ShowTree()
    {
        yield return Engine.Wait.Until(() => GuiOrganize.instance.OrNull() is { HasBegun: true });
        seenIn = GuiOrganize.instance;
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
        var hasLostLine = WayToMatch.TakeLostCup();
        if (hasLostLine && (takesPart || result == 0))
            client.Bell.Tell(takesPart ? "cup_goes_on" : "cup_out", "cup");
        if (result == 0 || isResultComing)
            return;
        isResultComing = true;
        Run(ShowResult(hasLostLine));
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
