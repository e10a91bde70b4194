using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How one hero fares: how many it has felled in a row and in a short time, and who keeps felling it.</summary>
public sealed class PlayerNotificationObject(ObjectActor hero)
{
    /// <summary>Seconds in which the next kill counts as one of several at once.</summary>
    public const float multiKillTimer = 10;

    /// <summary>So many kills of one hero, without one in return, make a nemesis.</summary>
    const int killsOfNemesis = 4;

    sealed class Nemesis(int playerID)
    {
        public int playerID { get; } = playerID;
        public int killCount = 1;
    }

    readonly List<Nemesis> nemeses = [], potentialNemeses = [];
    float lastKillTime;

    public int playerID { get; } = hero.playerID;
    public ObjectActor actor => hero;
    public ObjectActor? lastKill { get; private set; }
    public ObjectActor[] lastKillasssists { get; private set; } = [];
    public int currentStreak { get; private set; }
    public int multiKillCount { get; private set; }

    public Action<PlayerNotificationObject>? killingStreakOccured, multiKillOccured;
    public Action<PlayerNotificationObject, ObjectActor>? nemesisOccured, revengeOccured;

    public void HasKilled(ObjectActor killed, ObjectActor[] assists)
    {
        (lastKill, lastKillasssists) = (killed, assists);
        currentStreak++;
        killingStreakOccured?.Invoke(this);
        if (multiKillCount != 0 && Clock.Time - lastKillTime <= multiKillTimer)
        {
            multiKillCount++;
            multiKillOccured?.Invoke(this);
            (actor as HeroInfo)?.MultiKillOccured(multiKillCount);
        }
        else
            multiKillCount = 1;
        lastKillTime = Clock.Time;
        removeNemesis(killed);
    }

    public void WasKilledBy(ObjectActor killer)
    {
        (currentStreak, multiKillCount) = (0, 0);
        addNemesis(killer);
    }

    /// <summary>To help against the own nemesis is revenge too.</summary>
    public void HasAssistedToKill(ObjectActor killed) => removeNemesis(killed);

    void addNemesis(ObjectActor killer)
    {
        if (Find(potentialNemeses, killer) is { } potential)
        {
            if (++potential.killCount < killsOfNemesis)
                return;
            potentialNemeses.Remove(potential);
            nemeses.Add(potential);
            nemesisOccured?.Invoke(this, killer);
        }
        else if (Find(nemeses, killer) is { } nemesis)
        {
            nemesis.killCount++;
            nemesisOccured?.Invoke(this, killer);
        }
        else
            potentialNemeses.Add(new(killer.playerID));
    }

    void removeNemesis(ObjectActor killed)
    {
        if (Find(potentialNemeses, killed) is { } potential)
            potentialNemeses.Remove(potential);
        else if (Find(nemeses, killed) is { } nemesis)
        {
            nemeses.Remove(nemesis);
            revengeOccured?.Invoke(this, killed);
        }
    }

    static Nemesis? Find(List<Nemesis> among, ObjectActor actor) => among.Find(one => one.playerID == actor.playerID);
}
