using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A basic attack at what this button is for: heroes, minions or towers.</summary>
public sealed class BacicAttackAdapter : Button
{
    static readonly Colour dull = new(0.5f, 0.5f, 0.5f);

    readonly IAutoDedicateAttackTargetFinder autoDedicatedAttackTargetFinder;
    HeroInfo? heroOwner;

    public BacicAttackAdapter(IAutoDedicateAttackTargetFinder finder, Sprite? picture, float size, Key key)
    {
        autoDedicatedAttackTargetFinder = finder;
        Icon = picture;
        Size = new(size, size);
        Style = Theme.Danger with { Face = Theme.Danger.Face with { Corner = size / 2 }, IconSize = size * 0.5f };
        Clicked = OnBasicAttackClicked;
        Pressed += _ => ShowRange(true);
        Released += _ => ShowRange(false);
        Put(new KeySign($"{key}") { Position = new(0, -2) });
    }

    /// <summary>The others beside it: only one holds an order.</summary>
    public BacicAttackAdapter[] ConcurentAttackAdapters { get; set; } = [];

    /// <summary>An order has been given, and stands until the hero is sent elsewhere.</summary>
    public bool AttackIsLocked { get; set; }

    Transform? ordered;

    /// <summary>He is sent elsewhere.</summary>
    public void Release() => AttackIsLocked = false;

    public void Create(HeroInfo hero) => (heroOwner, AttackIsLocked) = (hero, false);

    public void Forget()
    {
        ShowRange(false);
        heroOwner = null;
    }

    /// <summary>As long as the button is held, the player sees how far the hero reaches.</summary>
    void ShowRange(bool isShown)
    {
        if (heroOwner.OrNull() is not { RangeMarks.Basic: { } circle } hero || hero.weapons[0] is not { } weapon)
            return;
        circle.SetActive(isShown);
        circle.Transform.LocalScale = new(2 * weapon.range, 1, 2 * weapon.range);
        Refresh();
    }

    /// <summary>Once for each drawn frame. The circle goes with the hero.</summary>
    public void Refresh()
    {
        if (heroOwner is not { currentWeapon: { GUIicon: 0 } } owner || owner.AttackTarget2 != ordered)
            AttackIsLocked = false;
        if (heroOwner.OrNull() is { RangeMarks.Basic: { IsActive: true } circle } hero)
            circle.Transform.Position = hero.meshTransform.Position;
    }

    /// <summary>Grey while the hero can't strike. Silence doesn't matter.</summary>
    public void SetEnabledWeapon(bool enable) => Tint = enable ? Colour.White : dull;

    /// <summary>Since this button has named a tower, a minion or a creature: the next press means him.</summary>
    bool HasHeroCome(Transform current, HeroInfo hero) => current.Parent?.Get<ObjectActor>() is { } unit && !unit.IsHero()
        && autoDedicatedAttackTargetFinder.FindTarget(hero.Nearby, hero) is { } found && found.IsHero();

    public void OnBasicAttackClicked()
    {
        if (heroOwner is not { } hero || hero == null)
            return;
        if (Hindrance.To(hero) is { } reason)
        {
            if (!hero.dead) // of whom nobody expects it
                TextCursorMessage.Warn(reason);
            return;
        }
        var hindrance = Hindrance.ToStriking(hero);
        if (hindrance is not null)
            TextCursorMessage.Warn(hindrance); // he strikes as soon as he can
        // Between two strikes the next one can go elsewhere.
        if (hero.weapons[0] is not { PermanentDisable: false }
            || AttackIsLocked && hero.AttackTarget2 is { } current && current == ordered && hero is { IsSettingOff: false, IsCalledHome: false }
                && !HasHeroCome(current, hero))
            return;
        foreach (var other in ConcurentAttackAdapters)
            other.Release();
        if (hero.WaitsForLanding(OnBasicAttackClicked, givesWay: true)) // whoever is near where he comes down
            return;
        if (autoDedicatedAttackTargetFinder.FindTarget(hero.Nearby, hero) is not { } target)
        {
            var building = autoDedicatedAttackTargetFinder is not TowerAttackTagetFinderByDisntace ? null
                : ActorUtils.GetClosestActor(hero, hero.Nearby.Where(actor => actor is ObjectBuilding { dead: false } && actor.gameTeam != hero.gameTeam));
            TextCursorMessage.Warn(hindrance ?? (building as ObjectBuilding)?.WhatProtects ?? "target_not_found_msg");
            return;
        }
        (AttackIsLocked, ordered) = (true, target.meshTransform);
        hero.AttackActor(target, 0);
    }
}
