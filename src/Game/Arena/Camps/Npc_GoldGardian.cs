using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Scatters coins when it falls. When it is back it stands on the side of whoever brought it down, and pays that whole side after a while,
/// unless somebody kills it before.
/// </summary>
public sealed class Npc_GoldGardian : Npc_Creature
{
    const int scatter = 7;

    Routine? timerRoutine;

    /// <summary>Seconds until it pays, and whom; below 0 when nothing comes of it.</summary>
    public event Action<int, GameVars.GameTeam>? TimeChanged;

    protected override void OnDeath(ObjectActor info)
    {
        base.OnDeath(info);
        if (!NetworkUtils.IsServerOrDebug)
            return;
        Info.SetTeam(GameVars.GameTeam.TeamNeutral);
        if (Info.hitOwner.OrNull() is { } killer)
            InstantiateGoldsReward(killer.gameTeam);
        if (timerRoutine is null)
            return;
        TimeChanged?.Invoke(-1, Info.gameTeam);
        timerRoutine.Stop();
        timerRoutine = null;
    }

    protected override void OnAlive(ObjectActor info)
    {
        base.OnAlive(info);
        if (!NetworkUtils.IsServerOrDebug || Info.hitOwner.OrNull() is not { } captor)
            return;
        Info.SetTeam(captor.gameTeam);
        timerRoutine = Run(GlobalReward(captor.gameTeam));
    }

    /// <summary>A coin names the side that can't take it.</summary>
    void InstantiateGoldsReward(GameVars.GameTeam killers)
    {
        var others = killers == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        for (var coins = ForLevel(GameVars.NPC_GOLD_INSTANT_COINS_REWARD); coins > 0; coins--)
            GoldInstantiateManager.instance.OrNull()?.InstantiateGoldCustom(NavigationUtils.GetRandomPointInArea(Info.meshTransform.Position, scatter), others);
    }

    int ForLevel(int[] reward) => reward[0] + reward[1] * (Info.level - 1);

    IEnumerator<Wait> GlobalReward(GameVars.GameTeam team)
    {
        if (!goldRewardActive)
            yield break;
        for (var left = GameVars.NPC_GOLD_TIME_REWARD; left > 0; left--)
        {
            TimeChanged?.Invoke(left, team);
            yield return Wait.Seconds(1);
        }
        TimeChanged?.Invoke(0, team);
        var gold = ForLevel(GameVars.NPC_GOLD_REWARD);
        foreach (var hero in GameVars.heroesList)
            if (hero.gameTeam == team)
                Pay(hero, gold);
        timerRoutine = null;
        Info.SetTeam(GameVars.GameTeam.TeamNeutral);
    }

    static void Pay(HeroInfo hero, int gold)
    {
        hero.ServerShop?.goldObtained(gold);
        hero.SendUpdateGoldInfoAmmount(gold);
    }
}
