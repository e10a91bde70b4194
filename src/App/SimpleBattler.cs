using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Plays an automatic battle as somebody does who has understood it: he sends in whoever he can pay, and keeps a power for the crowd.</summary>
sealed class SimpleBattler
{
    /// <summary>Seconds between two things that he does, and what he keeps for levels once so many fight.</summary>
    const float pause = 0.8f;
    const int enough = 5;

    double next;

    public int Placed { get; private set; }
    public int Raised { get; private set; }
    public int Planted { get; private set; }
    public int MostActors { get; private set; }

    public void Play()
    {
        if (GameManager4AutoBattler.Instance is not { } battle || GameVars.GameBlocked)
            return;
        var roster = battle.actorsDistribution;
        MostActors = Math.Max(MostActors, roster.GetAllActors.Count);
        if (Clock.Now < next)
            return;
        next = Clock.Now + pause;
        var mine = roster.GetAllActors.Count(actor => actor.IsHero() && actor.gameTeam == GameVars.GameTeam.TeamA);
        var offer = battle.actorSpawnManager.Offers.FirstOrDefault(battle.actorSpawnManager.MayPlace);
        if (Strikes(roster, battle.formationScheduler.IsLastWave))
            return;
        if (battle.actorSpawnManager.Plant(Somewhere()))
            Planted++;
        else if ((mine < enough || Chance.Of(0.5f)) && offer is not null && battle.actorSpawnManager.Place(offer, Somewhere()))
            Placed++;
        else if (mine >= enough && battle.autoBattlerFormationA.units.Find(unit => unit.typeOfActor == GameVars.TypeOfActor.hero
            && roster.CountOf(unit.typeOfCategory) > 0 && roster.MayRise(unit)) is { } strongest && roster.OnHeroLevelControlClicked(strongest))
            Raised++;
    }

    static Vector3 Somewhere() => new(Chance.Range(-4.5f, -1.5f), 0, Chance.Range(-3f, 3f));

    /// <summary>Where most of them stand together, and late: then it is worth most.</summary>
    static bool Strikes(ActorsDistribution roster, bool isLastWave)
    {
        const int crowd = 6;
        const float reach = 3.5f;
        var foes = roster.GetAllActors.Where(actor => actor.gameTeam == GameVars.GameTeam.TeamB).Select(actor => actor.meshTransform.Position).ToArray();
        if (!isLastWave || foes.Length < crowd || roster.Powers.Find(power => power.IsPowerActive) is not { } power)
            return false;
        var middle = foes.MaxBy(foe => foes.Count(other => Vector3.Distance(other, foe) < reach));
        return foes.Count(other => Vector3.Distance(other, middle) < reach) >= crowd && power.Fire(middle);
    }
}
