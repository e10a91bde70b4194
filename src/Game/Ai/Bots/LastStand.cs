using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What the bots of a side do together comes before what each would do by himself: they follow a player's call, late in a match all fight
/// for one building until a town hall has fallen, and who is behind sends for the big boss.
/// </summary>
public sealed class LastStand(StateMachineContext context, BehaviourHSM own) : ContextState(context)
{
    const int reach = 6;
    const float near = 18, chase = 8, far = 60, nearHome = 40, arrived = 2;

    readonly StateAttack attack = StateMachineUtil.AttackOf(context.Input.GetInfo().heroType, context);
    readonly Transitions when = new(context);
    readonly Func<bool> canUsePlant = new Transitions(context).TransitionCanUsePlant();

    Vector3? place;
    Vector3 walkPoint;
    bool hasCome;

    public bool IsOn { get; private set; }

    HeroInfo Hero => Input.GetInfo();

    /// <summary>The enemy's town hall, if it stands open before the bot. Whoever fells it has won.</summary>
    ObjectActor? OpenHall => Context.GetAllTargets().Find(actor => actor is MainBase);

    /// <summary>Who carries a bomb, gets well, flies or minds the boss isn't called away, and nobody is called to his death.</summary>
    bool IsFree => !Context.IsNearDeath() && own.CurrentState?.Id is BotState.Idle or BotState.SearchPowerup or BotState.RaiseFlag
        or BotState.DefendTower or BotState.AttackNPCSingle or BotState.Lane or BotState.Push or BotState.Attack or BotState.PersonalProtect
        or BotState.WalkToNearestNPC;

    /// <summary>Makes one decision, if this is the time for it.</summary>
    public bool Leads()
    {
        Context.Reset();
        if (!IsOn && !IsFree)
            return false;
        if (Hero.dead || Hero.IsActivatorPickedUp() || AISession.GetInstance()!.Manager.IsLAvaActive())
            return GoOnWith(BotState.Idle);
        var hall = OpenHall;
        var wanted = hall?.meshTransform.Position ?? Context.WantedAt;
        var flag = wanted is null ? SecondFlag : null;
        if ((wanted ?? flag) is not { } there || flag is null && IsNear(there) && !Context.HaveTargets())
            return GoOnWith(BotState.Idle);
        if (!IsOn)
        {
            own.CurrentState!.ExitAction();
            when.ReturnToLane();
        }
        IsOn = true;
        if (when.TransitionCloserToDeath())
            return GoOnWith(BotState.GoToHeal);
        if (flag is not null && !Context.HaveHeroTargets() && !(IsNear(there) && IsStruck))
            Go(there);
        else if (!IsNear(there))
            return StrikesInPassing() || Travel(there);
        else if (canUsePlant())
            return GoOnWith(BotState.UsePlant);
        else
            attack.Strike(hall);
        return true;
    }

    bool GoOnWith(BotState state)
    {
        if (!IsOn)
            return false;
        ReturnTo(state);
        return true;
    }

    /// <summary>Back to his own ways, which begin with this.</summary>
    public void ReturnTo(BotState state)
    {
        (IsOn, hasCome) = (false, false);
        place = null;
        own.CurrentState = own.States.First(other => (BotState)other.Id == state);
        own.CurrentState.EntryAction();
    }

    /// <summary>Minions too can kill who waits for a flag.</summary>
    bool IsStruck => Context.GetAllTargets().Exists(actor => actor.attackTarget == Hero);

    /// <summary>An enemy hero whom his weapon reaches. He follows nobody.</summary>
    bool StrikesInPassing()
    {
        if (Context.IsAimedByTower() || Input.GetClosestActor(Context.GetAllTargets().Where(actor => actor.IsHero())) is not { } foe
            || !Input.IsActorInWeaponRange(foe, WeaponType.DefaultWeapon))
            return false;
        attack.Strike(foe);
        return true;
    }

    /// <summary>Who is near home goes there first, to get well and fly.</summary>
    bool Travel(Vector3 there)
    {
        var isFar = Vector3.Distance(there, Input.Position) > far;
        if (isFar && Hero.CanTakeOffAtHome)
        {
            Hero.TakeOffAtHome();
            return GoOnWith(BotState.FlightWithGlider);
        }
        if (place != there)
            (place, walkPoint) = (there, isFar && Hero.hangGlider != null && Input.GetDistanceFromMainBase() < nearHome ? Input.GetBase() : NavigationUtils.GetRandomPointInArea(there, reach));
        Go(walkPoint);
        return true;
    }

    void Go(Vector3 there)
    {
        if (Vector3.Distance(there, Input.Position) >= arrived)
            Output.WalkToPoint(there);
    }

    /// <summary>Who has come follows a foe a little further, or he would turn back and forth where the place ends.</summary>
    bool IsNear(Vector3 there) => hasCome = Vector3.Distance(there, Input.Position) < (hasCome ? near + chase : near);

    /// <summary>Two flags bring the big boss. Who holds one, and has felled no more towers than the others, sends for the second if a bot is near it.</summary>
    Vector3? SecondFlag
    {
        get
        {
            var team = Input.GetTeam();
            if (ArenaMap.GetFlag(team)?.gameTeamConquested != team || ArenaMap.GetFlag(Input.GetEnemyTeam()) is not { IsUnlocked: true } other
                || other.gameTeamConquested == team || GameStateController.Instance.OrNull() is not { Score: var (a, b) }
                || (team == GameVars.GameTeam.TeamA ? a - b : b - a) > 0)
                return null;
            var flag = other.Transform.Position;
            return Vector3.Distance(flag, Input.Position) < far && GameVars.heroesList.Where(hero => hero.isBot && !hero.dead && hero.gameTeam == team)
                .MinBy(hero => Vector3.DistanceSquared(hero.meshTransform.Position, flag)) == Hero ? flag : null;
        }
    }
}
