using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Health bar, minimap icon and the numbers that fly up. A room has none of them.</summary>
public abstract partial class ObjectActor
{
    const float iconSizeFactor = 1.2f;
    const float HPbarSizeReduction = 0.8f, HPbarHeightOffset = -0.3f;

    bool iconIsVisible;
    Vector2 iconPlace;
    int framesToIcon = 5;

    // ---- set on the template
    public Func<HealthBarController>? healthBarNewPrefab;
    public Func<SimpleIconOnMiniMap>? icon4MiniMap;
    public Template? respawnEffectPrefab, levelUpEffectPrefab;
    public float healthBarSizeFactor = 0.7f;

    public HealthBarController? healthBarController;
    public SimpleIconOnMiniMap? actorIcon;
    public bool renderHealthBar = true;
    public SceneObject? respawnEffect, levelUpEffect;

    void PlaceInInterface()
    {
        if (healthBarController != null)
        {
            if (renderHealthBar && !dead)
            {
                healthBarController.SetActive(true);
                SetHealthBarPosition();
            }
            else if (dead && healthBarController.IsActiveInScene)
                healthBarController.DisableHPBar();
        }
        if (!GameVars.GameBlocked && !this.IsBuilding())
            SetActorIconPosition();
    }

    public void setHPbarController()
    {
        if (healthBarController != null || healthBarNewPrefab is null || InGameUtils.GetHPBarHolder(gameTeam, isMyHero()) is not { } holder)
            return;
        healthBarController = healthBarNewPrefab();
        holder.Put(healthBarController);
        SetHealthBarPosition();
        UpdateHealthBarColor();
        healthBarController.RegisterEvents(this);
        SetRenderHealthBar(GameVars.TUTORIAL || !invulnerable);
        UpdateHealthBarSize();
        healthBarController.setHealth(health, maxHealth);
    }

    public void UpdateHealthBarColor()
    {
        if (healthBarController != null)
            healthBarController.color = InGameUtils.GetHealthbarColor(gameTeam, isMyHero());
    }

    public void UpdateHealthBarSize()
    {
        var smaller = NetworkUtils.IsDebug ? isBot : !isMyHero();
        healthBarController.OrNull()?.SetSize(healthBarSizeFactor * (smaller ? HPbarSizeReduction : 1));
    }

    /// <summary>Nobody has a bar in the air, whatever still acts on him there.</summary>
    bool IsHiddenHere => IsUnseen || this is HeroInfo { IsHeroOnGlider: true };
    bool HasBarHere => GameVars.wHPbars && !IsHiddenHere;

    public void SetHealthBarPosition()
    {
        var anchor = infoPosition.Position;
        healthBarController!.show(HasBarHere);
        healthBarController.PlaceAt(anchor + new Vector3(0, anchor.Y * HPbarHeightOffset, 0));
    }

    [Remote(From.Server)]
    public void SetRenderHealthBar(bool shouldRender)
    {
        renderHealthBar = shouldRender;
        healthBarController.OrNull()?.show(shouldRender && HasBarHere);
        TellOthers(nameof(SetRenderHealthBar), shouldRender);
    }

    public void AddMark(IMark mark) => healthBarController.OrNull()?.AddMark(mark);
    public void RemoveMark(IMark mark) => healthBarController.OrNull()?.RemoveMark(mark);
    public void AddMarkBot(IMark mark) => healthBarController.OrNull()?.AddMarkBot(mark);
    public void RemoveMarkBot(IMark mark) => healthBarController.OrNull()?.RemoveMarkBot(mark);

    /// <summary>Something acts on this unit for a while: its kind or picture, the seconds, and whether it harms. With 0 seconds it is over.</summary>
    public event Action<string, float, bool>? OnStatus;

    /// <summary>Only a hero's own player hears of it, and whoever watches.</summary>
    [Remote(From.Server)]
    public void ShowStatus(string kind, float seconds, bool harms)
    {
        OnStatus?.Invoke(kind, seconds, harms);
        if (this.IsHero())
            TellViewers(nameof(ShowStatus), kind, seconds, harms);
    }

    readonly Dictionary<int, TimeProgressMark> clocks = [];
    int lastClock;

    /// <summary>On the unit's bar, wherever somebody sees it. Returns its number, to take it away before it has run out.</summary>
    internal int ShowClock(float seconds)
    {
        AddClock(++lastClock, seconds);
        TellOthers(nameof(AddClock), lastClock, seconds);
        return lastClock;
    }

    internal void TakeClock(int number)
    {
        RemoveClock(number);
        TellOthers(nameof(RemoveClock), number);
    }

    [Remote(From.Server)]
    public void AddClock(int number, float seconds)
    {
        if (NetworkUtils.IsServer || healthBarController == null)
            return;
        var clock = clocks[number] = new();
        clock.OnCompleted += _ => clocks.Remove(number);
        AddMark(clock);
        clock.SetTime(seconds);
    }

    [Remote(From.Server)]
    public void RemoveClock(int number)
    {
        if (clocks.Remove(number, out var clock))
            RemoveMark(clock);
    }

    public virtual void setActorIcon()
    {
        if (actorIcon == null && icon4MiniMap is not null && InGameUtils.GetMapIconsHolder(this, gameTeam, isMyHero()) is { } holder)
        {
            actorIcon = icon4MiniMap();
            holder.Put(actorIcon);
            (actorIcon as TowerIconOnMiniMap)?.RegisterEvents(this);
            actorIcon.Turn(InGameUtils.GetMapAngleForTeam(GameVars.gameTeam), this.IsHero() ? iconSizeFactor : 1);
        }
        if (actorIcon == null)
            return;
        actorIcon.SetActive(true);
        iconIsVisible = true;
        UpdateIconOnMinimapColor();
        SetActorIconPosition();
    }

    public void UpdateIconOnMinimapColor()
    {
        if (!this.IsHero())
            actorIcon.OrNull()?.SetTeam(gameTeam);
    }

    public void SetActorIconPosition()
    {
        if (actorIcon == null || InGameUtils.GetInGameGUI() is null)
            return;
        var hidden = IsHiddenHere && this is not HeroInfo { IsHeroOnGlider: true };
        if (iconIsVisible != (!dead && !hidden))
            actorIcon.SetActive(iconIsVisible = !iconIsVisible);
        if (!iconIsVisible)
            return;
        // The many small ones are moved every fifth frame.
        if (type is GameVars.TypeOfActor.minion or GameVars.TypeOfActor.npc or GameVars.TypeOfActor.npc_MinionMini
            && iconPlace != default && --framesToIcon > 0)
            return;
        framesToIcon = 5;
        var at = infoPosition.Position;
        var place = Minimap.ToMap(at);
        if (place != iconPlace || iconPlace == default)
            actorIcon.Place(iconPlace = place);
    }

    public void setRespawnEffect() => respawnEffect ??= MakeOnModel(respawnEffectPrefab);

    public void setLevelUpEffect()
    {
        levelUpEffect ??= MakeOnModel(levelUpEffectPrefab);
        levelUpEffect?.SetActive(false);
    }

    /// <summary>A child of the model that keeps its own size.</summary>
    protected SceneObject? MakeOnModel(Template? template)
    {
        if (template is null)
            return null;
        var made = template.Make(meshTransform);
        made.Transform.LocalScale = Vector3.One / meshTransform.LocalScale;
        return made;
    }

    // ---- floating texts

    /// <summary>A hit's number, for the one whose hit it was: a plant's planter, else the attacker. Bots and buildings see none.</summary>
    protected void ShowDamageTo(ObjectActor? attacker, float value, DamageType damageType, bool isCrit)
    {
        if (attacker is Plant plant)
            attacker = plant.GetHeroOwner();
        if (attacker is not HeroInfo { isBot: false } hero || !hero.IsHero())
            return;
        if (NetworkUtils.IsServer)
            View.Call(isCrit ? nameof(showDamageCrit) : nameof(showDamage), hero.View.Owner, value, damageType);
        else if (hero.isMyHero())
            setDamageHUD(GameVars.wDps ? value * hero.attackSpeed / 1000 : value, damageType, isCrit);
    }

    bool CanShowText => HUDSystemManager.instance != null && healthBarController is { visible: true };

    public void setDamageHUD(float damage, DamageType damageType, bool isCrit)
    {
        if (!CanShowText)
            return;
        var kind = damageType == DamageType.Physical ? HUDSystemManager.HudType.PhysicalDamage : HUDSystemManager.HudType.MagicDamage;
        if (isCrit)
            HUDSystemManager.instance!.InitializeHUDTextCrit(kind, damage, healthBarController!);
        else
            HUDSystemManager.instance!.InitializeHUDText(kind, damage, healthBarController!);
    }

    public void setHealHealthHUD(float heal)
    {
        if (CanShowText && !dead)
            HUDSystemManager.instance!.InitializeHUDText(HUDSystemManager.HudType.Health, heal, healthBarController!);
    }

    /// <summary>The number of an ability's heal, for the healed hero's own player or for everybody.</summary>
    public void TellHeal(float heal, bool all = false)
    {
        if (NetworkUtils.IsServer && all)
            View.Call(nameof(showHealHealthHud), To.Others, heal);
        else if (NetworkUtils.IsServer)
            TellOwner(nameof(showHealHealthHud), heal);
        else if (NetworkUtils.IsDebug && (all || isMyHero() || GameManager4AutoBattler.Instance != null)) // there nobody has a hero of his own
            showHealHealthHud(heal);
    }

    /// <summary>What a hero has learnt, for his own player.</summary>
    void TellExperience(int xp)
    {
        if (xp <= 0 || isBot)
            return;
        if (NetworkUtils.IsServer)
            TellOwner(nameof(setXPHUD), xp);
        else if (isMyHero())
            setXPHUD(xp);
    }

    [Remote(From.Server)]
    public void setXPHUD(int xp)
    {
        if (CanShowText && !isBot && !dead)
            HUDSystemManager.instance!.InitializeHUDText(HUDSystemManager.HudType.XP, xp, healthBarController!);
    }

    [Remote(From.Server)]
    public void setMessageHud(string message, float duration, Palette.Colour colour, float scale)
    {
        if (healthBarController != null)
            HUDSystemManager.instance.OrNull()?.InitializeDeffaultHUDText(message, colour, healthBarController);
    }

    /// <summary>Said where it is decided, only that team reads it, and whoever watches, each in his own language.</summary>
    /// <param name="message">The key of a text.</param>
    [Remote(From.Server)]
    public void setMessageHud4MyTeam(string message, float duration, Palette.Colour colour, float scale, GameVars.GameTeam team)
    {
        TellOthers(nameof(setMessageHud4MyTeam), message, duration, colour, scale, team);
        if (NetworkUtils.IsClientOrDebug && (GameVars.spectateMode || team == GameVars.gameTeam))
            setMessageHud(Localization.Localize(message), duration, colour, scale);
    }

    /// <summary>It stands over the one who does it: where the name says what befalls others, such as "Slow", there is a text for what he does.</summary>
    [Remote(From.Server)]
    public void CallOut(string key, float duration) =>
        setMessageHud(string.Format(Localization.Localize("called_out"), Localization.Find($"{key}_act") ?? Localization.Localize(key)), duration, Palette.Colour.Magenta, 1);

    [Remote(From.Server)] public void showDamage(float damage, DamageType damageType) => setDamageHUD(damage, damageType, isCrit: false);
    [Remote(From.Server)] public void showDamageCrit(float damage, DamageType damageType) => setDamageHUD(damage, damageType, isCrit: true);
    [Remote(From.Server)] public void showHealHealthHud(float heal) => setHealHealthHUD(heal);
}
