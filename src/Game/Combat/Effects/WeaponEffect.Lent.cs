using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What an effect does to units for a while. All of it ends with the effect at the latest.</summary>
public partial class WeaponEffect
{
    readonly List<Action> atEnd = [];
    readonly List<(OwedChanges.Entry Change, double Until)> timed = [];

    protected HeroInfo Hero => (HeroInfo)owner!;

    /// <summary>Done when the effect goes back to its pool, whatever ends it.</summary>
    protected void AtEnd(Action action) => atEnd.Add(action);

    protected OwedChanges.Entry Lend(OwedChanges.Entry change)
    {
        if (IsRunning)
            AtEnd(change.Return);
        else
            change.Return(); // the effect is over, and nothing else would end it
        return change;
    }

    protected OwedChanges.Entry Lend(OwedChanges.Entry change, float seconds)
    {
        After(seconds, change.Return);
        timed.Add((change, Clock.Now + seconds));
        return Lend(change);
    }

    /// <summary>Ends it because a unit is freed of it. What was lent to that unit may end early then.</summary>
    internal void KnockOff(ObjectActor freed)
    {
        canceledWeapon = true;
        timed.RemoveAll(one => freed.Owed.Has(one.Change));
        stop();
    }

    protected override void Disabled()
    {
        foreach (var action in atEnd)
            action();
        atEnd.Clear();
        timed.Clear();
        base.Disabled();
    }

    /// <summary>Takes a share of a unit's speed. Nothing is owed where nothing is decided.</summary>
    protected OwedChanges.Entry? Slow(ObjectActor victim, float share, float seconds)
    {
        if (victim.dead || victim.IsBuilding() || victim.IsPlant() || seconds <= 0 || !NetworkUtils.IsServerOrDebug)
            return null;
        var slow = victim.Owed.ScaleSpeed(-share, this);
        return Lend(victim.Owed.Grip(slow, victim.Owed.Show("VFX.Slow"), victim.Owed.ShowTime(seconds)), seconds);
    }

    /// <summary>Holds a unit still, with stars round its head.</summary>
    protected OwedChanges.Entry Stun(ObjectActor victim, float seconds, bool isCounted = true)
    {
        if (isCounted && victim.IsHero())
            Hero.rewardStats.Stunned();
        return Lend(victim.Owed.Grip(victim.Owed.SwitchAgentOff(), victim.Owed.Stun(this), victim.Owed.Show(victim.StunMark)), seconds);
    }

    /// <summary>Keeps a unit where it is; it may still fight.</summary>
    protected OwedChanges.Entry Root(ObjectActor victim, float seconds)
    {
        if (victim.IsHero())
            Hero.rewardStats.Rooted();
        return Lend(victim.Owed.Grip(victim.Owed.Root(this), victim.Owed.Show("VFX.Root")), seconds);
    }

    /// <summary>Blows take less from a hero, by a share.</summary>
    protected static OwedChanges.Entry ReduceDamage(HeroInfo hero, float share) => Raise(hero, hero.GetTemporaryDamageReduction, share);

    /// <summary>A hero's own blows take less from others, by a share.</summary>
    protected static OwedChanges.Entry WeakenBlows(HeroInfo hero, float share) => Raise(hero, hero.WeakenedBlows, share);

    static OwedChanges.Entry Raise(HeroInfo hero, TemporaryDamageReduction store, float share)
    {
        var added = store.IncreaseDamageReductionPercent(share);
        return hero.Owed.Owe(() => store.DecreaseDamageReduction(added));
    }

    /// <summary>
    /// Only this effect moves the hero now. When it gets itself back it stays where it is, or goes where it is sent meanwhile.
    /// Somebody else's arm stands still: a leap that it has begun comes afterwards, or both would pull at him.
    /// </summary>
    protected OwedChanges.Entry TakeOver(HeroInfo hero)
    {
        hero.Vkf.ClearPath();
        var held = hero.Owed.Join(hero == owner ? hero.Owed.Disable(this) : hero.Owed.Stun(this), hero.Owed.ForbidAgent(), hero.Owed.SwitchAgentOff());
        return Lend(hero.Owed.Owe(() =>
        {
            hero.PutDown(hero.meshTransform.Position);
            held.Return();
            if (NetworkUtils.IsServerOrDebug || hero.isMyHero()) // others still see him on the way, and hear from the room where it ends
                hero.ForceRepositionFromServer(hero.meshTransform.Position);
        }));
    }

    /// <summary>The last place on the way where one can stand. At the very edge there is none but the hero's own.</summary>
    protected static Vector3 WhereOneCanStand(Vector3 from, Vector3 to) => NavigationUtils.ValidateTeleport(from, ref to) ? to : from;

    /// <summary>Carries a hero that was taken over in a straight line. Clients carry only their player's own; the others follow the stream.</summary>
    /// <param name="moving">In each step, on all machines: what goes along with him is seen by everybody.</param>
    protected Wait Dash(HeroInfo hero, Vector3 to, float speed, Action? moving = null)
    {
        if (!NetworkUtils.IsServerOrDebug && !hero.isMyHero())
        {
            const float streamBehind = 0.25f; // he is seen on the way for longer than it takes
            var takes = Vector3.Distance(hero.meshTransform.Position, to) / speed;
            if (moving is not null)
                Run(Watch(Clock.Now + takes + streamBehind, moving));
            return Wait.Seconds(takes);
        }
        hero.meshTransform.LookAt(to with { Y = hero.meshTransform.Position.Y });
        return Run(NavigationUtils.MoveTo(hero.meshTransform, new()
        {
            Target = to with { Y = 0 }, Speed = speed, IgnoreObstacles = true, EnableNavigation = false
        }, moving));
    }

    static IEnumerator<Wait> Watch(double end, Action moving)
    {
        while (Clock.Now < end)
        {
            yield return Wait.Next;
            moving();
        }
    }

    /// <summary>Units that are pushed or thrown this way are helpless until they stand again.</summary>
    protected T Helpless<T>(T push) where T : RepositionEffectBase
    {
        Dictionary<Transform, OwedChanges.Entry> helpless = [];
        push.OnRepositionStarted = body =>
        {
            var owed = body.Parent!.Get<ObjectActor>()!.Owed;
            helpless[body] = owed.Join(owed.SwitchAgentOff(), owed.Stun(this));
        };
        push.OnRepositionFinished = body =>
        {
            helpless[body].Return();
            if (body.OrNull()?.Parent?.Get<ObjectActor>() is not HeroInfo victim)
                return;
            victim.ForceRepositionFromServer(body.Position);
            victim.OnPushedOverCall();
        };
        return push;
    }

    /// <summary>Hears of each basic attack of the owner, and whom it is meant for.</summary>
    protected void OnBasicAttack(Action<ObjectActor?> fired)
    {
        var weapon = OwnerWeapon(0);
        weapon.WeaponFired += Hear;
        AtEnd(() => weapon.WeaponFired -= Hear);

        void Hear(object? sender, WeaponFiredEventArgs shot)
        {
            if (!shot.IsOfSameAttack)
                fired(shot.Reciever);
        }
    }
}
