using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Does what each lesson asks for, with nothing but orders and buttons: to watch a level, and to try whether it can be finished.</summary>
public sealed class Pupil : Component
{
    const float thinks = 0.5f;

    const float errs = 8;

    readonly Dictionary<Type, double> lasted = [];
    double next;

    /// <summary>Whether the pupil does everything else first: runs away, throws what he has at nobody, buys, dies, and listens to nobody.</summary>
    public bool IsNaughty { get; set; }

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
        if (UITutorialControl.instance.OrNull() is { } lessons && (UITutorialControl.BlockRaycast || lessons.IsReading))
        {
            if (lessons.IsReading || IsNaughty)
                lessons.PressAnywhere(); // a good pupil listens to the end
        }
        else if (IsNaughty && lasted[lesson.GetType()] < errs)
            Err(hero);
        else
            Learn(lesson, hero);
    }

    static void Err(HeroInfo hero)
    {
        Match.weaponActivate(Chance.Range(0, hero.weapons.Length));
        hero.moveToPosition(hero.meshTransform.Position + new Vector3(Chance.Range(-9, 9), 0, Chance.Range(-9, 9)));
        if (hero._shop is ShopPlayer { items.Count: > 0 } shop)
            shop.sendItemBuyRequest(shop.items[0].PlantType);
        if (Chance.Range(0, 12) == 0)
            hero.hit(1_000_000, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
    }

    void Learn(TutorialTask lesson, HeroInfo hero)
    {
        var way = LookAtArrow.Instance.OrNull()?.transformTarget;
        switch (lesson)
        {
            case TutorialFightWithSP or MinionRevangePhaseSecond:
                Use(hero, 1);
                break;
            case TutorialFightGroundableSP:
                Use(hero, 2);
                break;
            case UsePowerUpFromFight when hero.weapons[ObjectActor.PowerUpSlot].OrNull() is not null:
                Use(hero, ObjectActor.PowerUpSlot);
                break;
            case TutorialWelcomeWithGliderTask when hero.gliderState == HeroInfo.GliderState.wait:
                hero.StartFlying();
                break;
            case TutorialWelcomeWithGliderTask when hero.gliderState == HeroInfo.GliderState.flight:
                hero.ReleaseFromGliderClicked();
                break;
            case TutorialUnlockSPTask unlock:
                Match.weaponUpgrade(unlock.unlockWeaponIndex + 1);
                break;
            case GoAndFight fight: // waves keep coming, so he doesn't wait for the last one
                Strike(hero, fight.mainBase);
                break;
            case TutorialLearnToMove:
                hero.moveToPosition(hero.meshTransform.Position + new Vector3(5, 0, 5));
                break;
            case TutoriaWelcome4Level3 when hero.weapons.FirstOrDefault(weapon => weapon.OrNull() is { GUIicon: > 0, IsUpgradeAvailable: true }) is { } ability:
                Match.weaponUpgrade(ability.GUIicon);
                break;
            case TutoriaWelcome4Level3 when hero.activatorCatcherControll.Activator is BombActivator bomb:
                Deliver(bomb, hero);
                break;
            case TutoriaWelcome4Level3 match when FreeBomb(match) is { } bomb:
                if (bomb.IsEnabled || !bomb._detonator.Info.IsAttackable())
                    hero.moveToPosition(bomb.Transform.Position);
                else
                    Strike(hero, bomb._detonator.Info);
                break;
            case PlantTask plant when way == null && hero._shop is ShopPlayer shop && UITutorialControl.instance!.wantedPlant == plant.wantedPlant:
                shop.sendItemBuyRequest(plant.wantedPlant);
                break;
            case UsePowerUp:
                Use(hero, ObjectActor.PowerUpSlot);
                break;
            case ByPlantFromShop when way == null && hero._shop is ShopPlayer { items.Count: > 0 } shop:
                shop.sendItemBuyRequest(shop.items.MinBy(item => item.Price)!.PlantType);
                break;
            case TutorialWelcomeTask or UsePowerUpFromFight or CollectAllGolds or GoWithHero or CollectGolds or TutorialHeroMeeting or ByPlantFromShop or GetPowerUp
                or UseFountainTask or TutorialTowerIntroduction when way != null:
                hero.moveToPosition(way.Position);
                break;
            default:
                Attack(hero, way);
                break;
        }
    }

    static BombActivator? FreeBomb(TutoriaWelcome4Level3 match)
    {
        var (a, b) = match.detonationManager.GetBombers();
        return ((BombActivator[])[a.Activator, b.Activator]).FirstOrDefault(bomb => bomb is { IsActivated: false, IsPickedUp: false });
    }

    /// <summary>To the nearest building of the enemy, and down with it there.</summary>
    static void Deliver(BombActivator bomb, HeroInfo hero)
    {
        if (bomb.FindNearestAvailableObject(hero.gameTeam) is not null)
            Match.weaponActivate(ObjectActor.PowerUpSlot);
        else if (BombActivator.GetAllBuildingActors(hero.gameTeam)
            .MinBy(building => Vector3.Distance(building.meshTransform.Position, hero.meshTransform.Position)) is { } goal)
            hero.moveToPosition(goal.meshTransform.Position);
    }

    static ObjectActor? Nearest(HeroInfo hero, bool alsoBuildings) => World.FindAll<ObjectActor>()
        .Where(actor => actor.gameTeam == GameVars.GameTeam.TeamB && actor.IsAttackable() && (alsoBuildings || !actor.IsBuilding()))
        .MinBy(actor => Vector3.Distance(actor.meshTransform.Position, hero.meshTransform.Position));

    /// <summary>First the key, then the place.</summary>
    static void Use(HeroInfo hero, int slot)
    {
        if (Nearest(hero, alsoBuildings: false) is not { } victim)
            return;
        if (hero.currentWeapon?.GUIicon != slot)
            Match.weaponActivate(slot);
        else
            hero.SetActionForLeftClick(victim.meshTransform, victim.meshTransform.Position);
    }

    static void Strike(HeroInfo hero, ObjectActor enemy) =>
        hero.SetActionForRightClick(enemy.meshTransform, enemy.meshTransform.Position, GameVars.ClickState.down);

    static void Attack(HeroInfo hero, Transform? way)
    {
        var shown = way == null ? null : way.Get<ObjectActor>() ?? way.Parent?.Get<ObjectActor>();
        if ((shown is not null && shown.IsAttackable() ? shown : Nearest(hero, alsoBuildings: true)) is { } enemy)
            Strike(hero, enemy);
        else if (way != null)
            hero.moveToPosition(way.Position);
    }
}
