using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Somebody who plays a part in a lesson. He comes when he is needed, and does only what the lesson says.</summary>
public class TutorialHeroInfo : Component
{
    /// <summary>Apart from the numbers of players and bots.</summary>
    const int firstActor = -301;

    static int made;

    // ---- set by the scene
    public Template hero = null!;
    public GameVars.GameTeam team = GameVars.GameTeam.TeamA;
    public string nameKey = "";

    HeroInfo? entered;

    /// <summary>The hero on the stage.</summary>
    public HeroInfo Hero => entered.OrNull() ?? (entered = Enter());

    public Transform InfoPoint => Hero.infoPosition!;
    public bool IsHere => entered.OrNull() is { dead: false, Object.IsActive: true };

    HeroInfo Enter()
    {
        var number = firstActor - made++ % 100;
        var actor = hero.Make(Transform.Position, Transform.Rotation).Get<HeroInfo>()!;
        actor.TutorialActor = true;
        actor.setUp(nameKey == "" ? Object.Name : Localization.Localize(nameKey), team, number, Transform.Position, isBot: true, number,
            GameVars.LobbyAbility.rangedHealth, rank: 1);
        actor.Vkf.Agent?.Warp(Transform.Position);
        actor.DamageRecieved += (_, _) => Hurt();
        return actor;
    }

    /// <summary>Nobody who helps can fall.</summary>
    protected virtual void Hurt() { }

    public void SetHeroActive(bool isHere)
    {
        if (isHere || IsHere)
            Hero.Object.SetActive(isHere);
    }

    /// <summary>The hero's part is over, and he doesn't come back to life for it.</summary>
    public void Leave()
    {
        if (entered.OrNull() is not { } hero)
            return;
        GameVars.heroesList.Remove(hero);
        hero.Object.Destroy();
        Object.SetActive(false);
    }

    public void SetHeroMovement(Transform target) => SetHeroMovement(target.Position);
    public void SetHeroMovement(Vector3 place) => Hero.moveToPosition(place);

    public void Face(Transform other) => Hero.meshTransform.LookAt(other.Position with { Y = Hero.meshTransform.Position.Y });
}

/// <summary>
/// A friendly hero who leads the player's one: he walks ahead, waits for those who fall behind and calls them.
/// When a lesson wants him to fight, he does.
/// </summary>
public class TutorialHeroInfoTeacher : TutorialHeroInfo
{
    protected const float leash = 9, arrived = 1.5f;
    const float thinks = 0.4f, close = 1.7f, stepsBack = 2.4f, together = 5, outOfSight = 14;

    ObjectActor? foe;
    double next;
    bool hasCalled, hasBroughtPupil;

    /// <summary>He has made room for the player. Where his goal was then: if that goes on, so does he.</summary>
    Vector3? aside;

    protected Transform? target { get; private set; }

    /// <summary>The hero goes to his target without waiting for anybody.</summary>
    public bool IgnoreDistance { get; set; }

    public Action? Arrived;

    static HeroInfo? Pupil => GameManager.Instance.OrNull()?.playerHeroInfo;

    public void SetHeroMovement(Transform target, bool ignoreDistance)
    {
        this.target = target;
        IgnoreDistance = ignoreDistance;
        foe = null;
        hasCalled = hasBroughtPupil = false;
        aside = null;
        next = 0;
        Hero.ResetAllTargetSetup();
    }

    public void DisableHeroMovement()
    {
        (target, foe, aside) = (null, null, null);
        if (!IsHere)
            return;
        Hero.ResetAllTargetSetup();
        Hero.moveToPosition(Hero.meshTransform.Position);
    }

    /// <summary>The hero attacks this foe until it falls.</summary>
    public void Fight(ObjectActor foe) => (this.foe, target) = (foe, null);

    protected override void Hurt()
    {
        if (team == GameVars.GameTeam.TeamA)
            Hero.health = Hero.maxHealth;
    }

    protected override void Step()
    {
        if (!IsHere || Clock.Now < next)
            return;
        next = Clock.Now + thinks;
        if (foe is { dead: false })
            Hero.AttackActor(foe, 0);
        else if (Pupil is { } pupil && !StepsAside(pupil) && target != null)
            Go(target, pupil);
    }

    /// <summary>Whoever has nowhere to go makes room for the player, who would stand in him, and stays there.</summary>
    bool StepsAside(HeroInfo pupil)
    {
        var goal = target == null ? default : target.Position;
        var isAside = aside is { } then && Vector3.Distance(goal, then) < close;
        if (UITutorialControl.BlockRaycast || target != null && !isAside && !HasArrived(target))
            return false;
        if (Away(pupil.meshTransform.Position) > close)
            return isAside && Away(pupil.meshTransform.Position) < leash;
        (aside, hasBroughtPupil) = (goal, true);
        var away = (Hero.meshTransform.Position - pupil.meshTransform.Position) with { Y = 0 };
        if (away.Length() < 0.3f)
            away = -Vector3.UnitX;
        SetHeroMovement(pupil.meshTransform.Position + stepsBack * Vector3.Normalize(away));
        return true;
    }

    protected virtual bool HasArrived(Transform target) => Away(target.Position) < arrived;

    protected virtual void Go(Transform target, HeroInfo pupil)
    {
        var isThere = HasArrived(target);
        if (isThere && Arrived is { } then)
        {
            Arrived = null;
            then();
            return;
        }
        hasBroughtPupil |= isThere && Away(pupil.meshTransform.Position) < together;
        if (IgnoreDistance || hasBroughtPupil || Away(pupil.meshTransform.Position) < (isThere ? outOfSight : leash))
        {
            if (hasCalled)
                UITutorialControl.instance.OrNull()?.Conversation.HasCome();
            hasCalled = false;
            if (!isThere)
                SetHeroMovement(target);
        }
        else
        {
            SetHeroMovement(Hero.meshTransform.Position);
            Face(pupil.meshTransform);
            if (hasCalled || UITutorialControl.instance.OrNull() is not { Conversation: { IsActive: false } conversation })
                return; // others finish first
            hasCalled = true;
            conversation.Call(InfoPoint);
        }
    }

    protected float Away(Vector3 place) => Vector3.Distance(Hero.meshTransform.Position with { Y = 0 }, place with { Y = 0 });
}

/// <summary>Goes with the teacher, and never says where.</summary>
public sealed class TutorialHeroInfoFollower : TutorialHeroInfoTeacher
{
    const float near = 2, behind = 5;

    protected override bool HasArrived(Transform target) => Away(target.Position) <= (IgnoreDistance ? near + 0.5f : behind);

    /// <summary>At a distance, but close by where everybody is wanted; never where somebody stands already.</summary>
    protected override void Go(Transform target, HeroInfo pupil)
    {
        if (!HasArrived(target))
            SetHeroMovement(target.Position + near * Vector3.Normalize((Hero.meshTransform.Position - target.Position) with { Y = 0 }));
    }
}
