using Ruckus.Engine;
using Kind = Ruckus.Game.NotificationSystemPriorityMessageType;

namespace Ruckus.Game;

/// <summary>Decides which notices the kills of a match are worth. Lives where kills are decided.</summary>
public sealed class IngameNotificationSystem
{
    readonly List<PlayerNotificationObject> playerObjects = [];
    bool firstblood;

    /// <summary>Where notices go: to everybody.</summary>
    public Action<ServerKillNotificationInfo> Sending { get; set; } =
        notice => KillNotificationCommunicationController.instance.OrNull()?.SetKillNotification(notice);

    public void Inicalize()
    {
        playerObjects.Clear();
        firstblood = false;
    }

    public void AddHero(ObjectActor hero)
    {
        playerObjects.RemoveAll(tally => tally.actor == null);
        playerObjects.Add(TallyFor(hero));
    }

    PlayerNotificationObject TallyFor(ObjectActor hero) => new(hero)
    {
        killingStreakOccured = killingSpreeCallback,
        multiKillOccured = tally => Send(tally.actor, tally.lastKill!, tally.lastKillasssists, (Kind)Math.Min(tally.multiKillCount + 10, (int)Kind.RAMPAGE)),
        nemesisOccured = (victim, nemesis) => Send(nemesis, victim.actor, [], Kind.NEMESIS),
        revengeOccured = (avenger, nemesis) => Send(avenger.actor, nemesis, [], Kind.REVENGE),
    };

    /// <summary>Hears of every hero, tower and book that falls.</summary>
    public void KillOccured(ObjectActor killer, ObjectActor killed, ObjectActor[] assists)
    {
        if (killer.IsHero() && killed.IsHero())
        {
            TallyOf(killer)?.HasKilled(killed, assists);
            TallyOf(killed)?.WasKilledBy(killer);
            if (!playerObjects.Exists(tally => tally.actor != null && tally.actor.gameTeam == killed.gameTeam && !tally.actor.dead))
                Send(killer, killed, assists, Kind.ACE);
        }
        else
            Send(killer, killed, assists, Kind.KILL);
        if (killed.IsHero())
            foreach (var helper in assists)
                if (helper.IsHero())
                    TallyOf(helper)?.HasAssistedToKill(killed);
    }

    void killingSpreeCallback(PlayerNotificationObject tally)
    {
        var kind = firstblood ? (Kind)Math.Clamp(tally.currentStreak - 2, (int)Kind.KILL, (int)Kind.BEYONDGOLDLIKE) : Kind.FIRSTBLOOD;
        firstblood = true;
        Send(tally.actor, tally.lastKill!, tally.lastKillasssists, kind);
    }

    PlayerNotificationObject? TallyOf(ObjectActor hero) => playerObjects.Find(tally => tally.playerID == hero.playerID);

    void Send(ObjectActor killer, ObjectActor killed, ObjectActor[] assists, Kind kind) => Sending(new(killer, killed, assists, kind));
}
