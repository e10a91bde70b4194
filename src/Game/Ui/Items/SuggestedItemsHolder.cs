using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the player may need right now: at most two things, the most urgent first.</summary>
public sealed class SuggestedItemsHolder
{
    public enum SuggestedItemType { heal, respawn, recall, glider, item }

    const float baseAttackedTimeOut = 6, bigBossSpawnedTimeOut = 10, bomberSpawnedTimeOut = 10, healActivatePercentage = 0.2f;

    readonly HeroInfo hero;
    readonly MainBase? own, other;
    readonly BigBossManager? boss;
    readonly DetonationManager? bombers;
    double ownAttackedUntil, otherAttackedUntil, bossUntil, bombersUntil;

    public SuggestedItemsHolder(HeroInfo hero)
    {
        this.hero = hero;
        if (ArenaMap.Singleton == null)
            return;
        own = ArenaMap.GetMainBase(hero.gameTeam);
        other = ArenaMap.GetMainBase(hero.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA);
        own?.OnUnderAttack += OwnAttacked;
        other?.OnUnderAttack += OtherAttacked;
        boss = ArenaMap.GetBigBossManager();
        boss?.OnBossSpawn += BigBossSpawned;
        bombers = ArenaMap.Singleton.detonationManager;
        bombers?.OnActivatorStarted += BomberSpawned;
    }

    public void Forget()
    {
        own?.OnUnderAttack -= OwnAttacked;
        other?.OnUnderAttack -= OtherAttacked;
        boss?.OnBossSpawn -= BigBossSpawned;
        bombers?.OnActivatorStarted -= BomberSpawned;
    }

    void OwnAttacked(ObjectActor actor) => ownAttackedUntil = Clock.Now + baseAttackedTimeOut;
    void BigBossSpawned() => bossUntil = Clock.Now + bigBossSpawnedTimeOut;
    void BomberSpawned() => bombersUntil = Clock.Now + bomberSpawnedTimeOut;
    void OtherAttacked(ObjectActor actor) => otherAttackedUntil = Clock.Now + baseAttackedTimeOut;

    /// <summary>Among equals, what stands further down the list is first.</summary>
    public List<IHeroItem> Choose(ItemElixirManager shop, IEnumerable<IHeroItem> sorted) =>
        [.. sorted.Reverse().Where(item => IsAvailable(shop, item) && IsWanted(item)).OrderBy(item => GetSuggestPriorityIndex(TypeOf(item))).Take(2)];

    public static bool IsAvailable(ItemElixirManager shop, IHeroItem item) =>
        shop.IsOnOffer(item) && shop.CostOf(item) <= shop.currentElixir && item.CanBeActivated();

    bool IsWanted(IHeroItem item)
    {
        var type = TypeOf(item);
        if (type == SuggestedItemType.item)
            return true;
        if (hero.dead)
            return type == SuggestedItemType.respawn;
        if (type == SuggestedItemType.heal)
            return hero.health < hero.maxHealth * healActivatePercentage;
        if (hero.IsHeroOnGlider || IsAtHome(hero.meshTransform.Position))
            return false;
        return type switch
        {
            SuggestedItemType.recall => Clock.Now < ownAttackedUntil,
            SuggestedItemType.glider => Clock.Now < otherAttackedUntil || Clock.Now < bossUntil || Clock.Now < bombersUntil || IsFlagHeld,
            _ => false,
        };
    }

    bool IsFlagHeld => ArenaMap.Singleton != null && ArenaMap.GetFlags().Exists(flag => flag?.gameTeamConquested == hero.gameTeam);

    bool IsAtHome(Vector3 place) =>
        AreaDetector.IsPointInArea(place, hero.gameTeam == GameVars.GameTeam.TeamA ? AreaEnums.TeamA_Base_Area : AreaEnums.TeamB_Base_Area);

    static SuggestedItemType TypeOf(IHeroItem item) => item.Key switch
    {
        "healing" => SuggestedItemType.heal,
        "respawn" => SuggestedItemType.respawn,
        "paraglyder" => SuggestedItemType.glider,
        "recall" => SuggestedItemType.recall,
        _ => SuggestedItemType.item,
    };

    /// <summary>The smallest matters most.</summary>
    public static int GetSuggestPriorityIndex(SuggestedItemType type) => type switch
    {
        SuggestedItemType.respawn => 1,
        SuggestedItemType.item => 2,
        SuggestedItemType.heal => 3,
        SuggestedItemType.glider => 4,
        SuggestedItemType.recall => 5,
        _ => 0,
    };
}
