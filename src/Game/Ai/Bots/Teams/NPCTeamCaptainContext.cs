using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How the bots of one team take a camp together: some gather before it, strike, and turn on whoever attacks them meanwhile.</summary>
public sealed class NPCTeamCaptainContext(Npc_Manager? npcManager, GameVars.GameTeam team, float teamNpcChance)
{
    const float _interval = 60, gathered = 5, scratched = 100;

    double _startTime;
    List<HeroInfo> _actorsForNpcAttack = [], _enemyWhoAttackMyTeam = [];

    public Npc_Creature? CreatureToAttack { get; private set; }
    public Npc_Creature? LastCreatureAttacked { get; private set; }

    IEnumerable<HeroInfo> Bots => GameVars.heroesList.Where(hero => hero.isBot && hero.gameTeam == team);

    /// <summary>The first bot of the team. His question makes the plan.</summary>
    HeroInfo? _teamCaptain => Bots.FirstOrDefault();

    /// <summary>Whether this bot takes part now. Nobody does while the other team's grove stands on the own side.</summary>
    public bool IsReadyForNPCTeamAttack(HeroInfo bot)
    {
        if (ArenaMap.GetNpcGrooveGuardianFromSide(team) is { IsMinionGrooveReleased: true } guardian && guardian.GetGrooveTeam != team
            || _teamCaptain is not { } captain || Clock.Now - _startTime < _interval || Chance.Value >= teamNpcChance)
            return false;
        if (bot == captain && CreatureToAttack is null)
            MakeAttackNPCTeamStrategy(captain);
        return _actorsForNpcAttack.Contains(bot);
    }

    /// <summary>Creatures on the own half that heroes of this level can take, and the least experienced of those who are well.</summary>
    void MakeAttackNPCTeamStrategy(HeroInfo captain)
    {
        var preys = npcManager?.GetAllCreatures().FindAll(creature => !creature.IsAway && creature.Info.gameTeam != team && creature.Side == team
            && creature.KillWeightValue.PredictedKillOnAvarageLevel <= captain.level) ?? [];
        LastCreatureAttacked = CreatureToAttack = preys.Count > 0 ? Chance.Pick(preys) : null;
        if (CreatureToAttack is not { } prey)
        {
            ResetAction(captain);
            return;
        }
        var needed = prey.KillWeightValue.PredictetKillWithHero;
        _actorsForNpcAttack = [.. Bots.Where(bot => !bot.dead && bot.maxHealth - bot.health < scratched)
            .OrderBy(bot => bot.level).ThenBy(bot => Vector3.Distance(bot.meshTransform.Position, prey.Info.meshTransform.Position)).Take(needed)];
        foreach (var actor in _actorsForNpcAttack.Append(prey.Info))
            actor.OnDeath += ResetAction;
        if (_actorsForNpcAttack.Count < needed)
            ResetAction(captain);
    }

    /// <summary>The creature has fallen, or one of the group, or there is no plan. The next one takes its time.</summary>
    void ResetAction(ObjectActor actor)
    {
        foreach (var member in _actorsForNpcAttack)
            member.OnDeath -= ResetAction;
        if (CreatureToAttack is { } prey)
            prey.Info.OnDeath -= ResetAction;
        _actorsForNpcAttack = [];
        _enemyWhoAttackMyTeam = [];
        CreatureToAttack = null;
        _startTime = Clock.Now;
    }

    public bool IsTeamGatheredToNPC() => CreatureToAttack?.Camp.EnterPoint is { } place
        && _actorsForNpcAttack.TrueForAll(bot => Vector3.Distance(bot.meshTransform.Position, place.Position) < gathered);

    /// <summary>The first of the group keeps watch. An enemy who has gone back to his own half is forgotten.</summary>
    public bool IsTeamAttackedBySomeHero(HeroInfo bot)
    {
        if (bot == _actorsForNpcAttack.FirstOrDefault())
            _enemyWhoAttackMyTeam = GameVars.heroesList.FindAll(hero => !hero.dead
                && (IsStriking(hero) || _enemyWhoAttackMyTeam.Contains(hero) && !ArenaMap.IsActorOnTeamSide(hero)));
        return _enemyWhoAttackMyTeam.Exists(hero => !hero.dead);

        bool IsStriking(HeroInfo hero) => hero.Vkf.InAttack && _actorsForNpcAttack.Exists(member => hero.attackTarget == member);
    }

    public HeroInfo? GetActorForAttackToDefenceTeam(HeroInfo bot) =>
        _enemyWhoAttackMyTeam.Where(hero => !hero.dead).MinBy(hero => Vector3.Distance(hero.meshTransform.Position, bot.meshTransform.Position));
}
