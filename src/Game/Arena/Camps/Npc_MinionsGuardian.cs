using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whichever hero brings it down gets an escort of small minions, or has his own completed and healed.</summary>
public sealed class Npc_MinionsGuardian : Npc_Creature
{
    readonly List<Npc_MinionMini> teamMembers = [];

    // ---- set by the arena
    public Template _minionTemplate = null!;
    public int _count = 3;

    public event Action<Npc_MinionMini>? OnMiniMinionCreated;

    public override void Stop()
    {
        base.Stop();
        teamMembers.ForEach(member => member.Stop());
    }

    protected override void OnDeath(ObjectActor info)
    {
        base.OnDeath(info);
        if (!NetworkUtils.IsServerOrDebug || Info.hitOwner.OrNull() is not HeroInfo { dead: false } killer || !killer.IsHero())
            return;
        var rank = Math.Max(1, ArenaMap.GetHigherMinionRankForTeam(killer.gameTeam));
        for (var missing = _count - killer.NumberOfConqueredMiniMinions(); missing > 0; missing--)
            Release(killer, rank);
        killer.RehalAllMiniMinions();
    }

    void Release(HeroInfo killer, int rank)
    {
        var place = NavigationUtils.GetRandomPointInArea(Info.meshTransform.Position, _count);
        if (Escort.Make(_minionTemplate, place, killer.gameTeam, rank).Get<Npc_MinionMini>() is not { } mini)
            return;
        mini.Info.UpdateMinionRank(rank);
        mini.Capture(killer, Info);
        var swiftness = killer.Speed.Value; // theirs comes on top, so that they keep up
        mini.After(1, () => mini.Info.Owed.LendSpeed(swiftness));
        mini.Info.OnDied += () =>
        {
            teamMembers.Remove(mini);
            Run(Escort.Remove(mini.Info));
        };
        teamMembers.Add(mini);
        OnMiniMinionCreated?.Invoke(mini);
    }
}

/// <summary>How small followers enter and leave the arena.</summary>
static class Escort
{
    const string name = "npc_minion_mini";

    public static SceneObject Make(Template template, System.Numerics.Vector3 place, GameVars.GameTeam team, int rank)
    {
        var made = Utils.NetworkCreate(template, place, System.Numerics.Quaternion.Identity, name, team, rank)!;
        if (NetworkUtils.IsDebug)
            made.Get<HeroInfo>()!.setUp(name, team, 0, place, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank);
        return made;
    }

    public static IEnumerator<Wait> Remove(HeroInfo unit)
    {
        unit.ghost = true;
        yield return Wait.Next;
        Utils.NetworkDestroy(unit.Object);
    }
}
