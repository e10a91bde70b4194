using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where his side needs the bot: he goes there, and fights for it. On the way he strikes in passing, unless his own town hall is in danger, and follows nobody.</summary>
public sealed class StateRally(StateMachineContext context, StateAttack attack) : ContextState(context)
{
    const int reach = 6;
    const float near = 18, chase = 8, far = 60, nearHome = 40, arrived = 2;

    Vector3? place;
    Vector3 walkPoint;
    bool hasCome;

    HeroInfo Hero => Input.GetInfo();

    public override void EntryAction()
    {
        (place, hasCome) = (null, false);
        Action();
    }

    public override void Action()
    {
        var wanted = Context.WantedAt;
        if ((wanted ?? Context.SecondFlag) is not { } there)
            return;
        if (wanted is null && !Context.HaveHeroTargets() && !(IsNear(there) && Context.IsStruck))
            Go(there); // and waits until it is up; minions too can kill him there
        else if (IsNear(there) && Context.HaveTargets())
            attack.Strike(Context.OpenHall);
        else if (Context.IsCalledHome || !StrikesInPassing())
            Travel(there);
    }

    /// <summary>Who has come follows a foe a little further, or he would turn back and forth where the place ends.</summary>
    bool IsNear(Vector3 there) => hasCome = Vector3.Distance(there, Input.Position) < (hasCome ? near + chase : near);

    bool StrikesInPassing()
    {
        if (Context.IsAimedByTower() || Input.GetClosestActor(Context.GetAllTargets().Where(actor => actor.IsHero())) is not { } foe
            || !Input.IsActorInWeaponRange(foe, WeaponType.DefaultWeapon))
            return false;
        attack.Strike(foe);
        return true;
    }

    /// <summary>Who is near home goes there first, to get well and fly.</summary>
    void Travel(Vector3 there)
    {
        var isFar = Vector3.Distance(there, Input.Position) > far;
        if (isFar && Hero.CanTakeOffAtHome)
        {
            Hero.TakeOffHere(there);
            return;
        }
        if (place is not { } last || Vector3.Distance(last, there) > reach)
            (place, walkPoint) = (there, isFar && Hero.hangGlider != null && Input.GetDistanceFromMainBase() < nearHome
                ? Input.GetBase() : NavigationUtils.GetRandomPointInArea(there, reach));
        Go(walkPoint);
    }

    void Go(Vector3 there)
    {
        Context.UsePowerupOnTheWay();
        if (Vector3.Distance(there, Input.Position) >= arrived)
            Output.WalkToPoint(there);
    }
}
