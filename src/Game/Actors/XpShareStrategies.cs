using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The killer first, then the heroes near the dead unit; together they get a bonus, which they divide.</summary>
public abstract class SharedXpStrategy : IStrategyXpShare
{
    protected abstract float Worth(ObjectActor dead);

    /// <summary>Whether a hero near the dead unit has a right to a share.</summary>
    protected virtual bool Shares(HeroInfo hero, ObjectActor dead, ObjectActor? killer) => hero.gameTeam != dead.gameTeam;

    public float CalculateXPShare(ObjectActor owner)
    {
        var sharers = GetActorsForShare(owner).Count;
        return Worth(owner) * (sharers > 1 ? GameVars.XPMULTYACTORSBONUS : 1) / Math.Max(1, sharers);
    }

    public List<ObjectActor> GetActorsForShare(ObjectActor owner)
    {
        var killer = owner.LastDeathInfo.KillerActor.OrNull();
        if (killer is null)
            return [];
        List<ObjectActor> sharers = killer.IsHero() ? [killer] : [];
        var place = owner.meshTransform.Position;
        foreach (var hero in GameVars.heroesList)
            if (hero != killer && hero.IsHero() && Shares(hero, owner, killer)
                && ActorUtils.IsInWeaponRange(place, hero.meshTransform.Position, GameVars.XPEFFECTIVERANGE))
                sharers.Add(hero);
        return sharers;
    }
}

public sealed class HeroXpShareStrategy : SharedXpStrategy
{
    protected override float Worth(ObjectActor dead) =>
        ActorAttributeUtil.RequiredExperienceForNextLevel(dead.level) * GameVars.HEROKILLPERCENTSHAREOFNEXTLEVELXP;
}

public sealed class MinionXpShareStrategy : SharedXpStrategy
{
    protected override float Worth(ObjectActor dead) => GameVars.MINIONKILLXP + GameVars.MINIONLEVELBONUS * GameVars.MINIONKILLXP * dead.level;
}

public sealed class PlantsXpShareStrategy : SharedXpStrategy
{
    protected override float Worth(ObjectActor dead) => GameVars.XP_PLANT + GameVars.XP_PLANT * GameVars.PLANTLVLBONUS * (dead.level - 1);
}

/// <summary>Camp creatures belong to nobody, so the killer's team shares.</summary>
public sealed class NPCXpShareStrategy : SharedXpStrategy
{
    protected override bool Shares(HeroInfo hero, ObjectActor dead, ObjectActor? killer) => hero.gameTeam == killer!.gameTeam;

    protected override float Worth(ObjectActor dead)
    {
        var worth = dead.typeCategory switch
        {
            GameVars.TypeOfCategory.npc_park_1 => GameVars.XP_NPC_PARK_1,
            GameVars.TypeOfCategory.npc_park_2 => GameVars.XP_NPC_PARK_2,
            GameVars.TypeOfCategory.npc_park_3 => GameVars.XP_NPC_PARK_3,
            GameVars.TypeOfCategory.npc_cemetery_1 => GameVars.XP_NPC_CEMETERY_1,
            GameVars.TypeOfCategory.npc_cemetery_2 => GameVars.XP_NPC_CEMETERY_2,
            GameVars.TypeOfCategory.npc_cemetery_3 => GameVars.XP_NPC_CEMETERY_3,
            _ => 0,
        };
        return worth + worth * GameVars.XP_NPC_LEVEL_INCREASE * dead.level;
    }
}

/// <summary>Every enemy hero gets the whole reward, wherever it is.</summary>
public sealed class TowerXpShareStrategy : IStrategyXpShare
{
    public float CalculateXPShare(ObjectActor owner) => GameVars.TOWERKILLXP + GameVars.TOWERLEVELBONUS * GameVars.TOWERKILLXP * owner.level;
    public List<ObjectActor> GetActorsForShare(ObjectActor owner) => [.. GameVars.heroesList.Where(hero => hero.gameTeam != owner.gameTeam)];
}

public sealed class InhibitorXpShareStrategy : IStrategyXpShare
{
    public float CalculateXPShare(ObjectActor owner) => GameVars.INHIBITORKILLXP;

    public List<ObjectActor> GetActorsForShare(ObjectActor owner) =>
        [.. GameVars.heroesList.Where(hero => hero.gameTeam != owner.gameTeam && hero != owner.LastDeathInfo.KillerActor)];
}

public sealed class DetonatorXpShareStrategy : IStrategyXpShare
{
    public float CalculateXPShare(ObjectActor owner) => GameVars.XP_BOMBER;

    public List<ObjectActor> GetActorsForShare(ObjectActor owner) =>
        owner.LastDeathInfo.KillerActor is { } killer && killer != null && killer.IsHero() ? [killer] : [];
}
