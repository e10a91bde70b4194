using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Only its own side sees it. The first enemy hero who steps on it flies home and stands there dazed. The room alone moves him.</summary>
public sealed class PlantCatapultTrap : Plant
{
    const float armsAfter = 2, heldFor = 0.5f, springsFor = 0.1f, maxHeight = 30, liftPerStep = 7, glidePerStep = 3, dropPerStep = 15, stunInBaseDuration = 2;

    // ---- set on the template
    public SceneObject activateParticle = null!;

    protected override void Init()
    {
        Initialize(new PlantLifeTimePermanent(), new PlantEffectEnemyTeam());
        invulnerable = true;
        setInvisibility(gameTeam, isVisible: false);
        setInvisibleCount(true); // an enemy in the same thicket doesn't see it either
        plantCollisionDetector.Object.SetActive(false);
        After(armsAfter, () => plantCollisionDetector.Object.SetActive(true));
    }

    /// <summary>Whom another trap has caught, it leaves alone.</summary>
    protected override void AddActorInRangeList(ObjectActor actor)
    {
        if (!actor.catapultActive)
            base.AddActorInRangeList(actor);
    }

    protected override void Step()
    {
        base.Step();
        if (plantActivated && NetworkUtils.IsServerOrDebug && actorsInRange.Find(IsCaught) is HeroInfo hero)
            Run(Throw(hero));
    }

    /// <summary>Who leaps or falls passes over it, until he stands there.</summary>
    static bool IsCaught(ObjectActor actor) =>
        actor is HeroInfo { dead: false, catapultActive: false, Vkf.Agent.IsOn: true, IsDisabledNavigationMovement: false }
        && (actor.IsHero() || GameVars.TUTORIAL && actor.IsMinion());

    IEnumerator<Wait> Throw(HeroInfo hero)
    {
        plantActivated = false;
        hero.hit(Damage.Value, this, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
        if (!hero.dead)
        {
            (hero.inTransition, hero.catapultActive) = (true, true);
            hero.Vkf.BreakOffStrike(); // a leap that has begun would lead back here
            var owed = hero.Owed;
            var held = owed.Join(owed.Disable(), owed.Show(hero.StunMark));
            yield return Wait.Seconds(heldFor);
            if (held.IsReturned) // he was felled meanwhile: he lies where he fell, or is back already
            {
                (hero.inTransition, hero.catapultActive) = (false, false);
                Die();
                yield break;
            }
            Spring(hero.networkID);
            hero.ShakeOffPursuers();
            hero.DropEverything(); // from home he would have to run through the whole arena
            hero.Vkf.ClearPath();
            var carried = owed.Join(owed.ForbidAgent(), owed.SwitchAgentOff(), owed.Stun());
            yield return Wait.Seconds(springsFor);
            yield return Wait.Until(Run(FlyHome(hero)));
            hero.meshTransform.Position = hero.spawnPosition;
            hero.PutDown(hero.spawnPosition);
            hero.ForceRepositionFromServer(hero.spawnPosition);
            hero.InvokeShakeCamera();
            yield return Wait.Seconds(stunInBaseDuration);
            carried.Return();
            held.Return();
            (hero.inTransition, hero.catapultActive) = (false, false);
            hero.ForceRepositionFromServer(hero.meshTransform.Position);
        }
        Die();
    }

    /// <summary>Up, over the roofs, and down, no longer than that takes: a leap of his own may pull him elsewhere. A dead one stays where he is.</summary>
    static IEnumerator<Wait> FlyHome(HeroInfo hero)
    {
        var body = hero.meshTransform;
        for (; body.Position.Y < maxHeight && !hero.dead; body.Position += new Vector3(0, liftPerStep, 0))
            yield return Wait.EndOfStep;
        for (var left = Way().Length(); left >= 1 && !hero.dead; left -= glidePerStep)
        {
            yield return Wait.EndOfStep;
            body.Position += Way().Length() <= glidePerStep ? Way() : Vector3.Normalize(Way()) * glidePerStep;
        }
        for (; body.Position.Y > dropPerStep && !hero.dead; body.Position -= new Vector3(0, dropPerStep, 0))
            yield return Wait.EndOfStep;

        Vector3 Way() => (hero.spawnPosition - body.Position) with { Y = 0 };
    }

    /// <summary>Now everybody sees it. The victim is told what happens to him, and by whom.</summary>
    [Remote(From.Server)]
    public void Spring(int thrown)
    {
        TellOthers(nameof(Spring), thrown);
        if (GameVars.heroesList.Exists(hero => hero.networkID == thrown && hero.isMyHero()))
            InGameUtils.GetInGameGUI()?.showKillInfo("", string.Format(Localization.Localize("thrown_home"),
                InGameUtils.NameOf(owner.OrNull() ?? (ObjectActor)this)), immediate: true);
        setInvisibleCount(false);
        setInvisibility(gameTeam, isVisible: true);
        IgnoreVisibilityChange = true; // its victim leaves the thicket, which would close over it
        animator!.Trigger("catapult");
        activateParticle.SetActive(false);
        activateParticle.SetActive(true);
    }
}
