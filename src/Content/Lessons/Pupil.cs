using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Does what each lesson asks for, with nothing but orders and buttons: to watch a level, and to try whether it can be finished.</summary>
public sealed class Pupil : Component
{
    const float thinks = 0.5f;

    readonly Dictionary<Type, double> lasted = [];
    double next;

    static GameManager Match => GameManager.Instance!;

    /// <summary>The seconds that each lesson has taken.</summary>
    public IReadOnlyDictionary<Type, double> Lasted => lasted;

    protected override void Step()
    {
        if (TutorialTaskManager.Instance.OrNull()?.Current is not { } lesson || Match.playerHeroInfo is not { dead: false } hero)
            return;
        lasted[lesson.GetType()] = lasted.GetValueOrDefault(lesson.GetType()) + Clock.Delta;
        if (Clock.Now < next)
            return;
        next = Clock.Now + thinks;
        if (UITutorialControl.BlockRaycast)
            UITutorialControl.instance.OrNull()?.PressAnywhere();
        else
            Learn(lesson, hero);
    }

    void Learn(TutorialTask lesson, HeroInfo hero)
    {
        var way = LookAtArrow.Instance.OrNull()?.transformTarget;
        switch (lesson)
        {
            case TutorialFightWithSP:
                Use(hero, 1);
                break;
            case TutorialFightGroundableSP:
                Use(hero, 2);
                break;
            case UsePowerUpFromFight when hero.weapons[ObjectActor.PowerUpSlot].OrNull() is not null:
                Use(hero, ObjectActor.PowerUpSlot);
                break;
            case TutorialWelcomeTask or UsePowerUpFromFight or CollectAllGolds when way != null:
                hero.moveToPosition(way.Position);
                break;
            default:
                Attack(hero, way);
                break;
        }
    }

    static ObjectActor? Nearest(HeroInfo hero, bool alsoBuildings) => World.FindAll<ObjectActor>()
        .Where(actor => actor.gameTeam == GameVars.GameTeam.TeamB && actor.IsAttackable() && (alsoBuildings || !actor.IsBuilding()))
        .MinBy(actor => Vector3.DistanceSquared(actor.meshTransform.Position, hero.meshTransform.Position));

    /// <summary>First the key, then the place.</summary>
    static void Use(HeroInfo hero, int slot)
    {
        if (Nearest(hero, alsoBuildings: false) is not { } victim)
            return;
        if (hero.currentWeapon?.GUIicon != slot)
            Match.weaponActivate(slot);
        else
            hero.SetActionTarget(victim.meshTransform, victim.meshTransform.Position, GameVars.ClickState.down);
    }

    static void Attack(HeroInfo hero, Transform? way)
    {
        if (Nearest(hero, alsoBuildings: true) is { } enemy)
            hero.SetActionTarget(enemy.meshTransform, enemy.meshTransform.Position, GameVars.ClickState.down);
        else if (way != null)
            hero.moveToPosition(way.Position);
    }
}
