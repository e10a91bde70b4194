using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

/// <summary>
/// Tournaments of teams, one at a time: players apply at fixed hours, are called, and play three steps. Whoever applies waits
/// in front of a box without buttons, so he always gets an answer.
/// </summary>
public sealed partial class LobbyTournaments : LobbyPart
{
    /// <summary>Hours in which players may apply, by the clock of the services, and the first minute that is too late.</summary>
    internal static readonly int[] hours = [17, 20];
    internal const int minutes = 16;

    /// <summary>Seconds: from an administrator's application at any other time to the call; to accept it; between two words about the wait, and when somebody new is there.</summary>
    const int alone = 20, toAccept = 30, toTell = 15, toGather = 1;

    readonly List<LobbyPlayer> applicants = [];
    readonly HashSet<LobbyPlayer> accepted = [];

    /// <summary>When the applicants are called; and until when they may accept.</summary>
    double? callAt, acceptUntil;
    double tellAt;
    bool isStored = true;

    /// <summary>The one that is being played.</summary>
    Cup? cup;

    [Message(Sender.Anyone)]
    void TournamentApplicationRequest(int id, RoomType type, LinkPeer from) => Lobby.For(from, player => Lobby.Ask(Lobby.Backend.Account(player.Id), account =>
    {
        player.Account = account ?? player.Account;
        var left = SecondsLeft;
        if (acceptUntil is not null || cup is not null || !isStored || player.Account.banSeconds > 0
            || player.Account.arena_games < Lobby.Rules.fake_casual_treshold
            || !Lobby.Backend.IsOpen || Engagements.WhyNot(player, LobbyEngagements.Wish.Cup) is not null || left <= 0 && callAt is null && player.Account.role != "admin")
        {
            from.tournamentApplicationSuccess(false);
            from.tournamentInviteCanceled(true, 0);
            return;
        }
        callAt ??= Clock.Now + (left > 0 ? left : alone);
        if (!applicants.Contains(player))
        {
            applicants.Add(player);
            tellAt = Math.Min(tellAt, Clock.Now + toGather); // many may come at the same moment
        }
        from.tournamentApplicationSuccess(true);
        Engagements.Changed(player);
        TellWait(player);
    }));

    /// <summary>Until applications close; 0 when they aren't open.</summary>
    double SecondsLeft => Lobby.Backend.Now is var now && hours.Contains(now.Hour) && now.Minute < minutes
        ? (now.Date.AddHours(now.Hour).AddMinutes(minutes) - now).TotalSeconds : 0;

    void TellWait()
    {
        tellAt = Clock.Now + toTell;
        applicants.ForEach(TellWait);
    }

    void TellWait(LobbyPlayer player) =>
        player.Peer?.updateTournamentWaitInfo(applicants.Count, (int)Math.Max(0, (callAt ?? Clock.Now) - Clock.Now));

    [Message(Sender.Anyone)]
    void CancelTournamentApplication(int id, LinkPeer from) => Lobby.For(from, Withdraw);

    [Message(Sender.Anyone)]
    void AcceptTournamentInvite(int id, bool accepts, LinkPeer from) => Lobby.For(from, player =>
    {
        if (acceptUntil is null || !applicants.Contains(player))
            from.tournamentInviteCanceled(true, 0);
        else if (accepts)
        {
            accepted.Add(player);
            Engagements.Changed(player);
        }
        else
            Withdraw(player);
    });

    void Withdraw(LobbyPlayer player)
    {
        applicants.Remove(player);
        accepted.Remove(player);
        Engagements.Changed(player);
    }

    LobbyEngagements Engagements => Get<LobbyEngagements>()!;

    internal PlayerStanding.InCup Of(LobbyPlayer player) =>
        cup?.Of(player.Id) is { isOut: false, hasWon: false } ? PlayerStanding.InCup.playing
        : !applicants.Contains(player) ? PlayerStanding.InCup.none
        : acceptUntil is null ? PlayerStanding.InCup.listed
        : accepted.Contains(player) ? PlayerStanding.InCup.accepted : PlayerStanding.InCup.called;

    internal void Describe(LobbyPlayer player, PlayerStanding standing)
    {
        standing.cup = Of(player);
        var until = standing.cup switch
        {
            PlayerStanding.InCup.none => 0, PlayerStanding.InCup.listed => callAt ?? 0,
            PlayerStanding.InCup.playing => cup!.Of(player.Id)! is var team && RoomOf(team) is null && cup.IsNext(team) ? nextAt : 0, // a lobby that has started anew may wait for others' rooms
            _ => acceptUntil ?? 0
        };
        standing.seconds = (int)Math.Max(0, Math.Ceiling(until - Clock.Now));
    }

    internal override void Gone(LobbyPlayer player) => Withdraw(player);

    /// <summary>His line was dead when his team's match began. Nobody comes into it later.</summary>
    internal override void Arrived(LobbyPlayer player)
    {
        if (cup?.Of(player.Id) is { } team && RoomOf(team) is { HasBegun: true } room && !Array.Exists(room.Match.seats, seat => seat.player == player.Id && seat.wasIn))
            player.Peer?.NotNow("cup_goes_on");
    }

    protected override void Created()
    {
        base.Created();
        // Another lobby may have begun one.
        isStored = false;
        Lobby.Ask(Lobby.Backend.OpenCup(), stored =>
        {
            isStored = true;
            if (stored is { teams.Length: Cup.Places })
                Begin(stored, wasStored: true);
        });
    }

    protected override void Step()
    {
        base.Step();
        if (callAt is { } call && Clock.Now >= call)
        {
            (callAt, acceptUntil) = (null, Clock.Now + toAccept);
            Engagements.Changed(applicants);
            foreach (var player in applicants)
                player.Peer?.tournamentInvite();
        }
        else if (callAt is not null && Clock.Now >= tellAt)
            TellWait();
        if (acceptUntil is { } end && (Clock.Now >= end || accepted.Count == applicants.Count))
            Close();
    }

    /// <summary>Teams that have accepted play; the others, and those for whom there is no place, have missed it.</summary>
    void Close()
    {
        LobbyPlayer[] people = [.. InTurn(accepted).Take(Cup.Places * MatchMaker.TeamSize)];
        foreach (var player in applicants)
            player.Peer?.tournamentInviteCanceled(!people.Contains(player), people.Length);
        Engagements.Changed(applicants);
        applicants.Clear();
        accepted.Clear();
        acceptUntil = null;
        if (people.Length > 0)
            Begin(Cup.Of(Lobby.Backend.Now.ToString(LobbyDocuments.DateForm), people));
    }

    /// <summary>One of each connection to the network, then a second one, and so on. Who has played more comes first.</summary>
    static IEnumerable<LobbyPlayer> InTurn(IEnumerable<LobbyPlayer> people) => people.GroupBy(player => player.Place)
        .SelectMany(place => place.OrderByDescending(player => player.Account.arena_games).Index())
        .OrderBy(one => one.Index).ThenByDescending(one => one.Item.Account.arena_games).Select(one => one.Item);

    /// <summary>Asked whenever the hub opens.</summary>
    [Message(Sender.Anyone)]
    void PlayerTournamentStatus(int id, LinkPeer from) => Lobby.For(from, TellStatus);

    /// <summary>Tells a player what his team meets next and when, or how far it has come. His client forgets a running ban with this, so that is told anew.</summary>
    void TellStatus(LobbyPlayer player) => Lobby.Ask(Lobby.Backend.Account(player.Id), account =>
    {
        if (player.Peer is not { } client)
            return;
        var team = cup?.Of(player.Id);
        var isPlaying = team is { isOut: false, hasWon: false };
        client.PlayerTournamentStatus(isPlaying, isPlaying ? Document(cup!) : "", isPlaying ? 0 : account?.bracketResult ?? 0);
        if (isPlaying && cup!.IsNext(team!) && nextAt > Clock.Now)
            client.updateTournamentWaitInfo(cup.teams.Count(one => !one.isOut), (int)(nextAt - Clock.Now));
        if (account?.banSeconds > 0)
            client.SetRemainigBanTime(account.banSeconds);
    });
}
