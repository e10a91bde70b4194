using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One of the player's units that he can place next, as a control shows it.</summary>
public sealed class SpawnOffer
{
    /// <summary>Null when the formation has nobody for this place.</summary>
    public AutoBattlerUnit? Unit { get; internal set; }

    /// <summary>Seconds until it can be used again, and how many it took altogether.</summary>
    public float CooldownLeft { get; internal set; }
    public float Cooldown { get; internal set; }
    public bool IsCooling => CooldownLeft > 0;
}

/// <summary>
/// What the player may place, and for how much. Each placement makes the next one dearer; plants cost nothing, but need their time.
/// <see cref="GameVars.InGameUIvariant"/> says how heroes are offered: 0 any unit, 1 any hero, 2 always the same one, who needs his time too.
/// </summary>
public sealed class ActorSpawnManager : Component
{
    const int controls = 4, cards = 5;

    ActorsDistribution actorsDistribution = null!;
    AutoBattlerFormation formation = new();
    int numberOfHeroesSpawned;

    public IReadOnlyList<SpawnOffer> Offers { get; private set; } = [];
    public SpawnOffer PlantOffer { get; private set; } = new();

    /// <summary>A plant can be placed, for the first time or again.</summary>
    public event Action? OnPlantActivated;

    static bool IsSteady => GameVars.InGameUIvariant == 2;

    /// <summary>Of the next unit, whoever it is.</summary>
    public float Price => ElixirPrices.Of(actorsDistribution.ElixirPrices.spawn, numberOfHeroesSpawned);

    public void Init(ActorsDistribution roster, AutoBattlerFormation formation)
    {
        actorsDistribution = roster;
        this.formation = formation;
        numberOfHeroesSpawned = 0;
        Offers = [.. Enumerable.Range(0, IsSteady ? cards : controls).Select(_ => new SpawnOffer())];
        PlantOffer = new();
        Draw();
    }

    protected override void Step()
    {
        foreach (var offer in Offers)
            offer.CooldownLeft = MathF.Max(0, offer.CooldownLeft - Clock.Delta);
        var wasReady = MayPlant;
        PlantOffer.CooldownLeft = MathF.Max(0, PlantOffer.CooldownLeft - Clock.Delta);
        if (MayPlant && !wasReady)
            OnPlantActivated?.Invoke();
    }

    /// <summary>Fills what is free.</summary>
    void Draw()
    {
        foreach (var (id, offer) in Offers.Index())
            offer.Unit ??= Prepare(id);
        if (GameVars.InGameUIvariant > 0)
            PlantOffer.Unit ??= Priced(AnyOf([.. formation.units.Where(unit => unit.typeOfActor == GameVars.TypeOfActor.plant)]), 0);
    }

    AutoBattlerUnit? Prepare(int id)
    {
        AutoBattlerUnit[] heroes = [.. formation.units.Where(unit => unit.typeOfActor == GameVars.TypeOfActor.hero)];
        return Priced(IsSteady ? heroes.ElementAtOrDefault(id)
            : AnyOf(actorsDistribution.FirstHero || GameVars.InGameUIvariant == 1 ? heroes : [.. formation.units]), Price);
    }

    static AutoBattlerUnit? Priced(AutoBattlerUnit? unit, float price)
    {
        if (unit is null)
            return null;
        unit.price = price;
        Log.Info($"Prepare: {unit.typeOfCategory}");
        return unit;
    }

    static AutoBattlerUnit? AnyOf(AutoBattlerUnit[] units) => units.Length == 0 ? null : Chance.Pick(units);

    public bool MayPlace(SpawnOffer offer) =>
        offer is { Unit: not null, IsCooling: false } && !GameVars.GameBlocked && actorsDistribution.ElixirAmount >= Price;

    public bool MayPlant => PlantOffer is { Unit: not null, IsCooling: false } && !GameVars.GameBlocked && !actorsDistribution.FirstHero;

    /// <param name="point">Where the unit shall stand; zero for any place.</param>
    public bool Place(SpawnOffer offer, Vector3 point)
    {
        if (!MayPlace(offer) || !actorsDistribution.Place(offer.Unit!, point, Price))
            return false;
        numberOfHeroesSpawned++;
        if (IsSteady)
            offer.Cooldown = offer.CooldownLeft = actorsDistribution.ElixirPrices.hero_cd[0];
        else
            offer.Unit = null;
        Draw();
        return true;
    }

    public bool Plant(Vector3 point)
    {
        if (!MayPlant || !actorsDistribution.Place(PlantOffer.Unit!, point, price: 0))
            return false;
        PlantOffer.Unit = null;
        PlantOffer.Cooldown = PlantOffer.CooldownLeft = actorsDistribution.ElixirPrices.plant_cd[0];
        Draw();
        return true;
    }
}
