using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Game.GameVars;

namespace Ruckus.Game;

/// <summary>
/// The roster of one automatic battle: who fights, how many are left, and what elixir the player has. Nobody enters the battle
/// past it. How a unit is made stands in its other file (Units).
/// </summary>
public sealed partial class ActorsDistribution : Component
{
    const int shopElixir = 1000;

    readonly Dictionary<GameTeam, int> actors = new() { [GameTeam.TeamA] = 0, [GameTeam.TeamB] = 0 };
    readonly List<ObjectActor> allActors = [];
    AutoBattlerFormation formation = new();
    Transform battleLocation = null!;
    int availableID = 1;
    float elixirAmount;

    // ---- set by the scene
    public PowerupBox.PowerupType[] globalPowers = [];

    /// <summary>Of minion1, minion2, minion3 and miniBoss.</summary>
    public Template[] minionPrefabs = [];

    /// <summary>What minions march to while they see nobody.</summary>
    public List<ObjectActor> staticTargets = [];

    /// <summary>The side that has lost: the last one who counts there has fallen.</summary>
    public event Action<GameTeam>? OnGameOver;

    public event Action<float>? OnElixirUpdate;
    public event Action? OnFirstHeroCreated, OnPlantSpawned;
    public event Action<TypeOfHero>? OnNonFirstHeroCreated, OnHeroLevelUp;
    public event Action<Weapon>? OnWeaponFiredActivated;

    /// <summary>How many who count are left in team A and team B.</summary>
    public event Action<int, int>? OnUpdateGameScore;

    /// <summary>Somebody has come, or has fallen.</summary>
    public event Action<ObjectActor>? OnAllActorsChanged;

    /// <summary>An enemy has fallen, and has left so much elixir.</summary>
    public event Action<ObjectActor, float>? OnEarned;

    public ElixirPrices ElixirPrices { get; private set; } = new();

    /// <summary>Until the player has placed somebody.</summary>
    public bool FirstHero { get; private set; } = true;

    public IReadOnlyList<ObjectActor> GetAllActors => allActors;

    /// <summary>What the player can let happen on the field. They come with his first hero, and are his.</summary>
    public List<GlobalPower> Powers { get; } = [];

    public float ElixirAmount
    {
        get => elixirAmount;
        private set
        {
            elixirAmount = value;
            OnElixirUpdate?.Invoke(value);
        }
    }

    /// <param name="formation">The player's side. Levels that he buys are written into it, so it mustn't be the account's own.</param>
    public void Init(ElixirPrices prices, AutoBattlerFormation formation, Transform battleLocation)
    {
        ElixirPrices = prices;
        this.formation = formation;
        this.battleLocation = battleLocation;
        ElixirAmount = prices.start;
    }

    // ---- the player's units

    /// <summary>Puts one of the player's units onto the field.</summary>
    /// <param name="point">Where it shall stand; zero for any place around the middle.</param>
    /// <returns>Whether there was anybody to place. Only then it costs something.</returns>
    public bool Place(AutoBattlerUnit unit, Vector3 point, float price)
    {
        if (GameBlocked)
            return false;
        var placed = unit.typeOfActor switch
        {
            TypeOfActor.plant => PlacePlant(unit, point),
            TypeOfActor.minion => PlaceMinion(unit, point),
            TypeOfActor.hero => PlaceHero(unit, point),
            _ => false,
        };
        if (placed)
            ElixirAmount -= price;
        return placed;
    }

    /// <summary>Plants need somebody who looks after them.</summary>
    bool PlacePlant(AutoBattlerUnit unit, Vector3 point)
    {
        if (!allActors.Exists(actor => actor.IsHero() && actor.gameTeam == GameTeam.TeamA) || createPlant(unit, GameTeam.TeamA, point) is not { } plant)
            return false;
        plant.OnDeath += RemoveFromAllActors;
        AddToAllActors(plant);
        heroesList.Find(hero => hero.playerID == playerInfo?.playerID)?.rewardStats.UsedPlant(ConvertCategoryToPlant(unit.typeOfCategory));
        OnPlantSpawned?.Invoke();
        return true;
    }

    bool PlaceMinion(AutoBattlerUnit unit, Vector3 point)
    {
        if (createMinion(unit, GameTeam.TeamA, point) is not { } minion)
            return false;
        EnterMinion(minion);
        return true;
    }

    void EnterMinion(HeroInfo minion)
    {
        if (COUNTMINIONDEATHS)
            Count(minion, countDeaths);
        else
            minion.OnDeath += RemoveFromAllActors;
        AddToAllActors(minion);
    }

    void EnterHero(HeroInfo hero)
    {
        Count(hero, countDeaths);
        AddToAllActors(hero);
        GiveShopElixir(hero);
    }

    /// <summary>The first one goes by the player's own record, the others are bots of his team.</summary>
    bool PlaceHero(AutoBattlerUnit unit, Vector3 point)
    {
        var kind = ConvertCategoryToHero(unit.typeOfCategory);
        if (kind == TypeOfHero.undefined)
            return false;
        var player = FirstHero && playerInfo is { } own ? own : AddBot(GameTeam.TeamA, kind, unit.skin);
        (player.heroType, player.skin, player.masteryCurrentPower) = (kind, unit.skin, FigureInMatch.MasteryOf(kind));
        var hero = createHero(unit, player, point);
        EnterHero(hero);
        if (FirstHero)
        {
            SetupGlobalPowers(hero);
            hero.myVoice.OrNull()?.setNarrator();
            OnFirstHeroCreated?.Invoke();
            FirstHero = false;
        }
        else
            OnNonFirstHeroCreated?.Invoke(kind);
        return true;
    }

    PlayerInfo AddBot(GameTeam team, TypeOfHero hero, int skin)
    {
        var bot = BOTHelpers.CreatePlayerInfo(team, hero, skin, team == playerInfo?.gameTeam ? playerInfo.lobyAbbility : LobbyAbility.rangedHealth, 0, "", -availableID++, isBot: true);
        playersList.Add(bot);
        return bot;
    }

    /// <summary>For the cards that heroes buy themselves in a match.</summary>
    void GiveShopElixir(HeroInfo hero) => hero.After(Chance.Range(4f, 5f), () => hero.elixirManager?.AddElixir(shopElixir));

    public IEnumerator<Wait> AddGold(HeroInfo hero, float delay)
    {
        const int gold = 100;
        yield return Wait.Seconds(delay);
        hero.OrNull()?.AddGold(gold);
    }

    /// <summary>A present for the player.</summary>
    public void elixirUpdate(float amount) => ElixirAmount += amount;

    /// <summary>The whole formation, for a side that nobody plays. One comes after the other, the plants last.</summary>
    public IEnumerator<Wait> CreateMyTeam(GameTeam team)
    {
        var own = playerInfo?.gameTeam == team ? playerInfo : null;
        yield return Wait.Next;
        foreach (var unit in formation.units.ToArray())
            if (unit.typeOfActor == TypeOfActor.hero && ConvertCategoryToHero(unit.typeOfCategory) is not TypeOfHero.undefined and var kind)
            {
                var player = own ?? AddBot(team, kind, unit.skin);
                own = null;
                (player.heroType, player.skin) = (kind, unit.skin);
                var hero = createHero(unit, player, default);
                yield return Wait.Next;
                EnterHero(hero);
            }
            else if (unit.typeOfActor == TypeOfActor.minion && createMinion(unit, team, default) is { } minion)
            {
                yield return Wait.Next;
                EnterMinion(minion);
            }
        foreach (var unit in formation.units.Where(unit => unit.typeOfActor == TypeOfActor.plant).ToArray())
        {
            yield return Wait.Next;
            if (createPlant(unit, team, default) is not { } plant)
                continue;
            plant.OnDeath += RemoveFromAllActors;
            AddToAllActors(plant);
        }
    }

    // ---- the enemy's

    /// <summary>One of a wave. Null for somebody whom nobody can make.</summary>
    public ObjectActor? CreateActor(ScheduleUnit unit, GameTeam team, Transform spawnPoint)
    {
        ObjectActor? made = unit.typeOfActor switch
        {
            TypeOfActor.minion => createMinion(unit, team, spawnPoint),
            TypeOfActor.hero => CreateWaveHero(unit, team, spawnPoint),
            TypeOfActor.plant => createPlant(unit, team, spawnPoint),
            _ => null,
        };
        if (made is null)
            return null;
        if (made.IsHero() || made.IsPlant() || COUNTMINIONDEATHS)
            Count(made, countEnemyDeaths);
        else
            made.OnDeath += PayFor;
        AddToAllActors(made);
        return made;
    }

    HeroInfo CreateWaveHero(ScheduleUnit unit, GameTeam team, Transform spawnPoint)
    {
        if (unit.role != "")
            unit.typeOfCategory = GetHeroByRole(unit.role);
        var hero = createHero(unit, AddBot(team, ConvertCategoryToHero(unit.typeOfCategory), unit.skin), spawnPoint);
        GiveShopElixir(hero);
        return hero;
    }

    // ---- who is left

    void Count(ObjectActor actor, Action<ObjectActor> handler)
    {
        actors[actor.gameTeam]++;
        actor.OnDeath += handler;
        updateGameScore();
    }

    void countDeaths(ObjectActor actor)
    {
        RemoveFromAllActors(actor);
        actors[actor.gameTeam]--;
        updateGameScore();
        if (actors[actor.gameTeam] <= 0)
            OnGameOver?.Invoke(actor.gameTeam);
    }

    void countEnemyDeaths(ObjectActor actor)
    {
        actors[actor.gameTeam]--;
        updateGameScore();
        PayFor(actor);
    }

    /// <summary>The player's only income.</summary>
    void PayFor(ObjectActor actor)
    {
        RemoveFromAllActors(actor);
        var reward = actor.type switch
        {
            TypeOfActor.hero => ElixirPrices.Of(ElixirPrices.hero_killed, actor.level),
            TypeOfActor.minion => ElixirPrices.Of(ElixirPrices.minion_killed, actor.level),
            TypeOfActor.plant => ElixirPrices.Of(ElixirPrices.plant_killed, actor.level),
            _ => 0,
        };
        ElixirAmount += reward;
        OnEarned?.Invoke(actor, reward);
    }

    void updateGameScore() => OnUpdateGameScore?.Invoke(actors[GameTeam.TeamA], actors[GameTeam.TeamB]);

    void AddToAllActors(ObjectActor actor)
    {
        allActors.Add(actor);
        OnAllActorsChanged?.Invoke(actor);
    }

    void RemoveFromAllActors(ObjectActor actor)
    {
        if (allActors.Remove(actor))
            OnAllActorsChanged?.Invoke(actor);
    }

    /// <summary>How many of a kind fight for the player.</summary>
    public int CountOf(TypeOfCategory category) =>
        allActors.Count(actor => actor.gameTeam == GameTeam.TeamA && !actor.dead && actor.typeCategory == category);

    // ---- levels

    /// <summary>The next level of this unit. Copies rise together, so the highest of them that still can tells what it costs.</summary>
    public float LevelPrice(AutoBattlerUnit unit)
    {
        var most = GetMaxUnitLevel(unit.typeOfCategory);
        var highest = formation.units.Where(one => one.typeOfCategory == unit.typeOfCategory && one.level < most).Select(one => one.level).DefaultIfEmpty(unit.level).Max();
        return ElixirPrices.Of(ElixirPrices.hero_levelup, highest - 1);
    }

    public bool MayRise(AutoBattlerUnit unit) =>
        !GameBlocked && !FirstHero && CanPay(unit);

    bool CanPay(AutoBattlerUnit unit) => unit.level < GetMaxUnitLevel(unit.typeOfCategory) && ElixirAmount >= LevelPrice(unit);

    /// <summary>Elixir that could have raised one of the heroes; 0 if it wasn't enough for that.</summary>
    public float Unspent => formation.units.Any(unit => unit.typeOfActor == TypeOfActor.hero && CanPay(unit)) ? ElixirAmount : 0;

    /// <summary>Raises a kind of hero: those who fight, and those who come later from any of his copies.</summary>
    public bool OnHeroLevelControlClicked(AutoBattlerUnit unit)
    {
        if (!MayRise(unit))
            return false;
        ElixirAmount -= LevelPrice(unit);
        Raise(unit.typeOfCategory);
        return true;
    }

    /// <summary>The same through one who fights, at the price of his own level.</summary>
    public bool OnHeroLevelControlClicked(HeroInfo hero)
    {
        var price = ElixirPrices.Of(ElixirPrices.hero_levelup, hero.level - 1);
        if (GameBlocked || ElixirAmount < price || hero.level >= HeroLevel(GetMaxUnitLevel(hero.typeCategory)))
            return false;
        ElixirAmount -= price;
        Raise(hero.typeCategory);
        return true;
    }

    void Raise(TypeOfCategory kind)
    {
        var most = GetMaxUnitLevel(kind);
        foreach (var unit in formation.units.Where(unit => unit.typeOfCategory == kind && unit.level < most))
            unit.level++;
        foreach (var hero in allActors.OfType<HeroInfo>().Where(hero => hero.gameTeam == GameTeam.TeamA && hero.typeCategory == kind && !hero.dead))
        {
            if (hero.level >= HeroLevel(most))
                continue;
            for (var step = 1; step <= levelsOfUnit; step++)
                hero.ForceUpdateLevel(withEffect: step == levelsOfUnit);
            updateHeroWeaponLevels(hero, ReverseHeroLevel(hero.level));
        }
        OnHeroLevelUp?.Invoke(ConvertCategoryToHero(kind));
    }

    // ---- powers

    void SetupGlobalPowers(HeroInfo owner)
    {
        foreach (var type in globalPowers)
            Powers.Add(Object.Add(new GlobalPower(type, owner, AccountUserLoginData.IfAny?.IsGlobalPowerLocked(type) ?? false, OnWeaponFired)));
    }

    void OnWeaponFired(Weapon weapon)
    {
        Log.Info($"Weapon fired: {weapon}");
        OnWeaponFiredActivated?.Invoke(weapon);
    }
}
