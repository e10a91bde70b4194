using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A basic attack at what this button is for: heroes, minions or towers.</summary>
public sealed class BacicAttackAdapter : Button
{
    const float longestStrike = 1.5f;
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

    /// <summary>Until when a press counts that came during a strike at somebody else, and at whom that was.</summary>
    double wantedUntil;
    float wantedAt;
    Transform? struck;

    /// <summary>He is sent elsewhere.</summary>
    public void Release() => (AttackIsLocked, wantedUntil) = (false, 0);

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
        if (Clock.Now < wantedUntil && heroOwner.OrNull() is { IsDisabled: false, Vkf: { inForcedAttack: false, InAttack: false } } free && !UsesAbilityFirst(free))
        {
            wantedUntil = 0;
            if (!free.WasSentAwaySince(wantedAt) && (free.AttackTarget2 ?? struck) == struck) // else a later order counts
                OnBasicAttackClicked();
        }
        if (heroOwner.OrNull() is { RangeMarks.Basic: { IsActive: true } circle } hero)
            circle.Transform.Position = hero.meshTransform.Position;
    }

    /// <summary>On whom he is sent to: the blows come after it.</summary>
    static bool UsesAbilityFirst(HeroInfo hero) =>
        hero is { IsSettingOff: false, AttackTarget2: not null, currentWeapon: { GUIicon: > 0 } ability } && ability.CanActivate();

    /// <summary>Grey while the hero can't strike. Silence doesn't matter.</summary>
    public void SetEnabledWeapon(bool enable) => Tint = enable ? Colour.White : dull;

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
        if (Hindrance.ToStriking(hero) is { } hindrance)
        {
            TextCursorMessage.Warn(hindrance);
            return;
        }
        // Between two strikes the next one can go elsewhere.
        if (hero.weapons[0] is not { PermanentDisable: false } || AttackIsLocked && hero.AttackTarget2 is { } current && current == ordered && !hero.IsSettingOff)
            return;
        wantedUntil = 0;
        foreach (var other in ConcurentAttackAdapters)
            other.Release();
        if (autoDedicatedAttackTargetFinder.FindTarget(hero.Nearby, hero) is not { } target)
        {
            var building = autoDedicatedAttackTargetFinder is not TowerAttackTagetFinderByDisntace ? null
                : ActorUtils.GetClosestActor(hero, hero.Nearby.Where(actor => actor is ObjectBuilding { dead: false } && actor.gameTeam != hero.gameTeam));
            TextCursorMessage.Warn((building as ObjectBuilding)?.WhatProtects ?? "target_not_found_msg");
            return;
        }
        // Whom he fights by himself he follows only when he is told to.
        if (hero.Vkf.inForcedAttack || hero.Vkf.InAttack || hero.IsDisabled || target.meshTransform == hero.AttackTarget2 && UsesAbilityFirst(hero))
        {
            (wantedUntil, wantedAt, struck) = (Clock.Now + longestStrike, Clock.Time, hero.AttackTarget2);
            return;
        }
        (AttackIsLocked, ordered) = (true, target.meshTransform);
        hero.AttackActor(target, 0);
    }
}
