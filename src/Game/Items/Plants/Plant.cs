using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Something that a hero has planted: it lives for a while, does its work on whoever comes near, and can be destroyed.
/// The room decides; every peer counts its seconds for the bar above it.
/// </summary>
public abstract class Plant : ObjectActor
{
    const float secondsToVanish = 2;

    /// <summary>Steps until a new sensor has noticed who stands there.</summary>
    protected const int sensesAfter = 4;

    IExperienceSystem _experienceSystem = null!;
    IPlantTeamEffect plantTeamEffect = new PlantEffectBothTeam();
    IPlantCollisionDetectionType plantCollsionType = new PlantCollisionDetectHeroes();
    List<PlantSpecialParameter> specialParameters = [];
    bool isGone;

    // ---- set on the template
    public PlantFactory.PlantType plantType;
    public PlantPlaceRestrictionType placeRestrictionType;
    public PlantCollisionDetector plantCollisionDetector = null!;
    public SceneObject? destoyEffect;
    public Animator? animator;

    protected int secondsLived;

    public readonly List<ObjectActor> actorsInRange = [];

    public PlantLifeTime plantLifeTime { get; private set; } = new PlantLifeTimePermanent();
    public PlantDuration Duration { get; private set; } = null!;
    public PlantEffectOnObject EffectOnObject { get; private set; } = null!;
    public PlantDamage Damage { get; private set; } = null!;
    public PlantCooldown Cooldown { get; private set; } = null!;
    public PlantRangeAttribute Range { get; private set; } = null!;

    /// <summary>Planted, and not yet dead: only then it can be hurt.</summary>
    public bool plantActivated { get; protected set; }

    /// <summary>The hero who has planted it; none for those that a mode sets for a team.</summary>
    public HeroInfo? owner { get; private set; }
    public HeroInfo? GetHeroOwner() => owner.OrNull();

    // ---- planting

    protected override void Created()
    {
        base.Created();
        plantCollisionDetector.SubscribeOnEvents(AddActorInRangeList, RemoveActorFromRangeList);
    }

    /// <summary>Clients learn whose it is when it arrives.</summary>
    protected override void CreatedOverNetwork(Packet values)
    {
        var planter = values.Read<int>();
        if (NetworkUtils.IsClient && GameVars.heroesList.Find(hero => hero.networkID == planter) is { } hero)
            SetOwner(hero);
    }

    public void SetOwner(HeroInfo hero)
    {
        owner = hero;
        SetPlantTeam(hero.gameTeam);
    }

    public void SetPlantTeam(GameVars.GameTeam team)
    {
        gameTeam = team;
        if (owner is not null)
            Level.Value = plantType == PlantFactory.PlantType.none ? owner.level : owner._shop?.GetPlantLevel(plantType) ?? 1;
        OnVarsChanged();
        SetTeamLayer(team);
        _experienceSystem = new ExperienceShareSystem(this);
        dead = false;
        objectState = ObjectState.none;
        plantActivated = true;
        if (!NetworkUtils.IsServer && Camera.Main is { } eye)
            meshTransform.Rotation = Turn.Heading(eye.Transform.Euler.Y + 180); // each player sees its face
        animator.OrNull()?.Trigger("grow");
        Init();
        PlantTerrainRangeSystem.instance?.AddPlant(this);
        if (NetworkUtils.IsServer)
            View.Call(nameof(GrowTo), To.OthersKept, level, TimeUtils.GetTime());
    }

    /// <summary>Only the planter's own machine knows his shop, and who comes late doesn't know since when it stands.</summary>
    [Remote(From.Server)]
    public void GrowTo(int newLevel, float plantedAt)
    {
        (Level.Value, secondsLived) = (newLevel, (int)(TimeUtils.GetTime() - plantedAt));
        OnVarsChanged();
        LiveAsLongAsLevelSays();
    }

    /// <summary>Reads the plant's numbers. Its level is that of the shop's offer, the hero's for what no shop sells.</summary>
    public void OnVarsChanged()
    {
        if (GameVars.actorVars?.GetValueOrDefault(typeCategory.ToString()) is not { } entry)
            return;
        Health.initializeValues(entry);
        Armor.initializeValues(entry);
        SpellPower.initializeValues(entry);
        healthRegenrationValue = 0;
        (Duration = new(Level)).initializeValues(entry);
        (EffectOnObject = new(Level)).initializeValues(entry);
        (Damage = new(Level)).initializeValues(entry);
        (Cooldown = new(Level)).initializeValues(entry);
        (Range = new(Level)).initializeValues(entry);
        specialParameters = PlantSpecialParameter.Read(entry["specialParameters"]);
        if (weapons.Length == 0 || weapons[0] is not { } weapon)
            return;
        (weapon.damage, weapon.range) = (Damage.Value, Range.Value);
        weapon.SetCooldown(Cooldown.Value, ignoreEffect: false);
    }

    protected float GetSpecialParameters(string key) => specialParameters.Find(parameter => parameter.Key == key)?.GetValue(level) ?? 0;

    /// <summary>Each kind sets itself up here, on every peer.</summary>
    protected abstract void Init();

    protected void Initialize(PlantLifeTime lifeTime, IPlantTeamEffect team, IPlantCollisionDetectionType? kinds = null)
    {
        plantLifeTime = lifeTime;
        plantTeamEffect = team;
        plantCollsionType = kinds ?? plantCollsionType;
        LiveAsLongAsLevelSays();
        plantCollisionDetector.SetColliderSize(Range.Value);
    }

    void LiveAsLongAsLevelSays()
    {
        if (plantLifeTime is PlantLifeTimeSeconds seconds)
            seconds.MaxTime = (int)Duration.Value;
    }

    /// <summary>Counts the seconds on every peer, for the bar; the room ends it.</summary>
    protected IEnumerator<Wait> Live()
    {
        for (secondsLived = 0; plantLifeTime.CalculateLifeTime(secondsLived) && !dead; secondsLived++)
            yield return Wait.Seconds(1);
        Die();
    }

    // ---- who is near

    protected virtual void AddActorInRangeList(ObjectActor actor)
    {
        if (actor == this || actor.dead || !plantTeamEffect.Effect(gameTeam, actor.gameTeam)
            || !plantCollsionType.TypeAvailable(actor) || actorsInRange.Contains(actor))
            return;
        actorsInRange.Add(actor);
        actor.OnDeath += RemoveDeathActors;
    }

    protected virtual void RemoveActorFromRangeList(ObjectActor actor) => RemoveDeathActors(actor);

    void RemoveDeathActors(ObjectActor actor)
    {
        actor.OnDeath -= RemoveDeathActors;
        actorsInRange.Remove(actor);
    }

    // ---- damage and death

    public override void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType)
    {
        if (!plantActivated || dead)
            return;
        damage = Armor.Blunt(damage);
        health = MathF.Max(0, health - damage);
        if (health <= 0)
            CreditKiller();
        var shown = AttackDamageFactory.Create(damageType, damage, Armor, hitOwner?.ArmorPenetration, MagicResistance, hitOwner?.MagicPenetration)!;
        ShowDamageTo(hitOwner, shown.Value, damageType, isCrit: false);
        if (health <= 0)
            Die();
    }

    protected virtual void CreditKiller()
    {
        LastDeathInfo.SetDeathInfo(hitOwner);
        _experienceSystem.CalculateOnKill();
    }

    public override void updateState() { }

    /// <summary>Once. Clients hear of it.</summary>
    public virtual void Die()
    {
        if (dead || !NetworkUtils.IsServerOrDebug)
            return;
        plantActivated = false;
        objectState = ObjectState.dead;
        dead = true;
        InvokeOnDeath();
        DestroyEffect();
        After(secondsToVanish, () => Utils.NetworkDestroy(Object));
    }

    [Remote(From.Server)]
    public void DestroyEffect()
    {
        TellOthers(nameof(DestroyEffect));
        (plantActivated, dead) = (false, true);
        mesh.SetActive(false);
        if (!NetworkUtils.IsServer)
            destoyEffect?.SetActive(true);
        Leave();
    }

    protected override void Destroyed()
    {
        Leave();
        base.Destroyed();
    }

    void Leave()
    {
        if (isGone)
            return;
        isGone = true;
        PlantTerrainRangeSystem.instance?.RemovePlant(this);
        foreach (var actor in actorsInRange.ToArray())
            RemoveDeathActors(actor);
    }

    protected ObjectActor[] Attackable => [.. actorsInRange.Where(actor => actor != null && actor.IsAttackable())];

    protected void LookAt(Vector3 place) => meshTransform.LookAt(place with { Y = meshTransform.Position.Y });
}
